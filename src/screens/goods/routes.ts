import { later, page, type AnyParams } from '@/shell/routes';
import type { GoodsPagerParams } from '@/trade/goodsPager';
import type { GoodsDetailParams, View3DParams } from './params';

export const goodsRoutes = {
  '/View3D': page<View3DParams>(() => import('./View3D'), { title: 'sy_3d_inspect_title', headerStyle: { backgroundColor: '#000' }, headerTintColor: 'white', headerTitleStyle: { color: 'white' } }),
  '/HomeSearchGoods': page<AnyParams>(later, { login: true }),
  '/GoodsDetailContainer': page<GoodsPagerParams>(() => import('./GoodsDetailContainer'), { headerShown: false, statusBarStyle: 'light' }),
  '/GoodsDetail': page<GoodsDetailParams>(() => import('./GoodsDetail'), { headerShown: false, statusBarStyle: 'light' }),
  '/GoodsBoxDetail': page<AnyParams>(later),
  '/GoodsBoxController': page<AnyParams>(later, { headerShown: false }),
  '/SellerStoreContainer': page<AnyParams>(later, { title: 'title_seller_store', headerShown: false }),
  '/GoodsBoxListParent': page<AnyParams>(later, { headerShown: false }),
  '/ViewCsPlay': page<AnyParams>(later, { title: 'title_game_watch', headerShown: false }),
};
