import { later, page, type AnyParams } from '@/shell/routes';

export const goodsRoutes = {
  '/View3D': page<AnyParams>(later, { title: 'sy_3d_inspect_title', headerStyle: { backgroundColor: '#000' }, headerTintColor: 'white', headerTitleStyle: { color: 'white' } }),
  '/HomeSearchGoods': page<AnyParams>(later, { login: true }),
  '/GoodsDetailContainer': page<AnyParams>(later, { headerShown: false, statusBarStyle: 'light' }),
  '/GoodsDetail': page<AnyParams>(later, { headerShown: false }),
  '/GoodsBoxDetail': page<AnyParams>(later),
  '/GoodsBoxController': page<AnyParams>(later, { headerShown: false }),
  '/SellerStoreContainer': page<AnyParams>(later, { headerShown: false }),
  '/GoodsBoxListParent': page<AnyParams>(later, { headerShown: false }),
  '/ViewCsPlay': page<AnyParams>(later, { headerShown: false }),
};
