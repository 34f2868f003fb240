import { overlay, page } from '@/core/navigation/routes';
import type { BatchSupplyParams, SupplyParams } from '@/trade/supply/openSupply';
import type { BuyParams } from './Buy';
import type { WeaponCasePurchaseParams } from './cases/params';
import type { PublishAskBuyParams } from './publish/params';
import type { PublishedPurchaseParams } from './PublishedPurchaseList';
import type { EditCountParams } from './requests/EditPurchaseCountModal';

const login = true;

export const purchaseRoutes = {
  '/Buy': page<BuyParams | undefined>(() => import('./Buy'), { login, headerShown: false, restorable: true }),
  '/PublishedPurchaseList': page<PublishedPurchaseParams>(() => import('./PublishedPurchaseList'), {
    login,
    title: 'ask_qiugoushipin',
  }),
  '/PublishAskBuyDetails': page<PublishAskBuyParams>(() => import('./publish/PublishAskBuyDetails'), {
    login,
    title: 'ask_qiugoushipin',
  }),
  '/PurchaseFastPricingList': page(() => import('./PurchaseFastPricingList'), {
    login,
    title: '一键定价',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
    headerShadowVisible: false,
  }),
  '/EditPurchaseCountModal': overlay<EditCountParams>(() => import('./requests/EditPurchaseCountModal'), {
    animation: 'none',
  }),
  '/BuyingSupply': page<SupplyParams>(() => import('./supply/BuyingSupply'), {
    login,
    title: 'title_qiugou_gongying',
  }),
  '/PublishWeaponCasePurchase': page<WeaponCasePurchaseParams>(() => import('./cases/PublishWeaponCasePurchase'), {
    login,
    title: 'ask_new',
  }),
  '/BatchSupply': page<BatchSupplyParams>(() => import('./supply/BatchSupply'), { login }),
};
