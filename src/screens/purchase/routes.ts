import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const purchaseRoutes = {
  '/Buy': page<AnyParams>(later, { login: true, headerShown: false }),
  '/PublishedPurchaseList': page<AnyParams>(later, { login: true, title: 'ask_qiugoushipin' }),
  '/PublishAskBuyDetails': page<AnyParams>(later, { login: true, title: 'ask_qiugoushipin' }),
  '/PurchaseFastPricingList': page<AnyParams>(later, { title: '一键定价', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/EditPurchaseCountModal': overlay<AnyParams>(later, { animation: 'none' }),
  '/BuyingSupply': page<AnyParams>(later, { login: true, title: 'title_qiugou_gongying' }),
  '/PublishWeaponCasePurchase': page<AnyParams>(later, { title: 'ask_publish' }),
  '/BatchSupply': page<AnyParams>(later, { login: true }),
};
