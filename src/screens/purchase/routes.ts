import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const purchaseRoutes = {
  '/Buy': page<AnyParams>(comingSoon, { login: true, headerShown: false }),
  '/PublishedPurchaseList': page<AnyParams>(comingSoon, { login: true, title: 'ask_qiugoushipin' }),
  '/PublishAskBuyDetails': page<AnyParams>(comingSoon, { login: true, title: 'ask_qiugoushipin' }),
  '/PurchaseFastPricingList': page<AnyParams>(comingSoon, {
    title: '一键定价',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/EditPurchaseCountModal': overlay<AnyParams>(comingSoon, { animation: 'none' }),
  '/BuyingSupply': page<AnyParams>(comingSoon, { login: true, title: 'title_qiugou_gongying' }),
  '/PublishWeaponCasePurchase': page<AnyParams>(comingSoon, { title: 'ask_publish' }),
  '/BatchSupply': page<AnyParams>(comingSoon, { login: true }),
};
