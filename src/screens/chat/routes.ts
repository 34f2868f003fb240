import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';

export const chatRoutes = {
  '/ContactCustomerSupport': page<AnyParams>(comingSoon),
};
