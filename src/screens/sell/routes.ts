import { overlay, page } from '@/core/navigation/routes';
import type { EditShopNameParams } from './EditShopName';
import type { PreferenceSettingParams } from './PreferenceSetting';
import type { SellTabParams } from './Sell';
import type { StoreManagementParams } from './StoreManagement';

export const sellRoutes = {
  '/Sell': page<SellTabParams | undefined>(() => import('./Sell'), {
    login: true,
    headerShown: false,
    restorable: true,
  }),
  '/StoreManagement': page<StoreManagementParams | undefined>(() => import('./StoreManagement'), {
    title: 'title_shop_manage',
    login: true,
  }),
  '/EditShopName': page<EditShopNameParams | undefined>(() => import('./EditShopName'), {
    title: 'title_edit_shop_name',
    login: true,
  }),
  '/PreferenceSetting': overlay<PreferenceSettingParams | undefined>(() => import('./PreferenceSetting'), {
    login: true,
  }),
};
