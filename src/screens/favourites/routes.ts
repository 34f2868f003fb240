import { page } from '@/core/navigation/routes';

export const favouritesRoutes = {
  '/CollectAndAttent': page(() => import('./CollectAndAttent'), {
    title: 'mine_collect',
    headerShown: false,
    login: true,
  }),
};
