import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const sellRoutes = {
  '/Sell': page<AnyParams>(later, { login: true, headerShown: false }),
  '/PrivateShelfView': page<AnyParams>(later, { title: 'title_private_transactions' }),
  '/PrivateShelfFinishView': page<AnyParams>(later, { title: 'title_private_transactions' }),
  '/StoreManagement': page<AnyParams>(later, { title: 'title_shop_manage' }),
  '/EditShopName': page<AnyParams>(later, { title: 'title_edit_shop_name' }),
  '/PreferenceSetting': overlay<AnyParams>(later),
};
