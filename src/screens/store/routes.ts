import { page } from '@/core/navigation/routes';
import type { StoreParams, StoreSearchParams } from './params';

export const storeRoutes = {
  '/SellerStoreContainer': page<StoreParams>(() => import('./SellerStoreContainer'), {
    title: 'title_seller_store',
    headerShown: false,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/HomeSearchGoods': page<StoreSearchParams>(() => import('./HomeSearchGoods'), { headerShown: false, login: true }),
};
