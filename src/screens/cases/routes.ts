import { page } from '@/core/navigation/routes';
import type { CollectionsParams, GoodsBoxDetailParams, SubgroupsParams } from './params';

export const casesRoutes = {
  '/GoodsBoxDetail': page<GoodsBoxDetailParams>(() => import('./GoodsBoxDetail'), { restorable: true }),
  '/GoodsBoxController': page<CollectionsParams>(() => import('./GoodsBoxController'), {
    headerShown: false,
    restorable: true,
  }),
  '/GoodsBoxListParent': page<SubgroupsParams>(() => import('./GoodsBoxListParent'), {
    title: 'sy_allofcollections',
    restorable: true,
  }),
};
