import { page } from '@/core/navigation/routes';
import type { PrivateShelfFinishParams } from './PrivateShelfFinishView';
import type { PrivateShelfParams } from './PrivateShelfView';

export const privateRoutes = {
  '/PrivateShelfView': page<PrivateShelfParams>(() => import('./PrivateShelfView'), {
    title: 'title_private_transactions',
    login: true,
    // A swipe back would lose the typed prices.
    gestureEnabled: false,
  }),
  '/PrivateShelfFinishView': page<PrivateShelfFinishParams>(() => import('./PrivateShelfFinishView'), {
    title: 'title_private_transactions',
    login: true,
  }),
};
