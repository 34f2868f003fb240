import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const sellRoutes = {
  '/Sell': page<AnyParams>(comingSoon, { login: true, headerShown: false }),
  '/PrivateShelfView': page<AnyParams>(comingSoon, { title: 'title_private_transactions' }),
  '/PrivateShelfFinishView': page<AnyParams>(comingSoon, { title: 'title_private_transactions' }),
  '/StoreManagement': page<AnyParams>(comingSoon, { title: 'title_shop_manage' }),
  '/EditShopName': page<AnyParams>(comingSoon, { title: 'title_edit_shop_name' }),
  '/PreferenceSetting': overlay<AnyParams>(comingSoon),
};
