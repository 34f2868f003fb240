import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';
import type { GoodsPagerParams } from '@/trade/listings/goodsPager';
import type { GoodsDetailParams, View3DParams } from './params';

export const goodsRoutes = {
  '/View3D': page<View3DParams>(() => import('./View3D'), {
    title: 'sy_3d_inspect_title',
    headerStyle: { backgroundColor: '#000' },
    headerTintColor: 'white',
    headerTitleStyle: { color: 'white' },
  }),
  '/HomeSearchGoods': page<AnyParams>(comingSoon, { login: true }),
  '/GoodsDetailContainer': page<GoodsPagerParams>(() => import('./GoodsDetailContainer'), {
    headerShown: false,
    statusBarStyle: 'light',
  }),
  '/GoodsDetail': page<GoodsDetailParams>(() => import('./GoodsDetail'), {
    headerShown: false,
    statusBarStyle: 'light',
  }),
  '/GoodsBoxDetail': page<AnyParams>(comingSoon),
  '/GoodsBoxController': page<AnyParams>(comingSoon, { headerShown: false }),
  '/SellerStoreContainer': page<AnyParams>(comingSoon, { title: 'title_seller_store', headerShown: false }),
  '/GoodsBoxListParent': page<AnyParams>(comingSoon, { headerShown: false }),
  '/ViewCsPlay': page<AnyParams>(comingSoon, { title: 'title_game_watch', headerShown: false }),
};
