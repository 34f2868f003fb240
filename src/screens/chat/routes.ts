import { page } from '@/core/navigation/routes';

export const chatRoutes = {
  '/ContactCustomerSupport': page(() => import('./ContactCustomerSupport'), { title: 'mine_support_title' }),
};
