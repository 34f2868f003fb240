import { later, page, type AnyParams } from '@/shell/routes';

export const chatRoutes = {
  '/ContactCustomerSupport': page<AnyParams>(later),
};
