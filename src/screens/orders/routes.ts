import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { OrderFilterParams } from '@/trade/payment/shortcuts';

export const ordersRoutes = {
  '/OrderBuyListController': page<AnyParams>(comingSoon, { title: 'mine_buy_list', headerShown: false }),
  '/OrderBuyListSearch': page<AnyParams>(comingSoon, { login: true }),
  '/OrderDealPrice': page<AnyParams>(comingSoon, { title: 'offer_handle' }),
  '/OrderBuyDetail': page<AnyParams>(comingSoon),
  '/OrderResellDatail': page<AnyParams>(comingSoon),
  '/OrderResellChangePrice': page<AnyParams>(comingSoon, { title: 'resell' }),
  '/OrderStatistics': page<AnyParams>(comingSoon, { title: 'ob_statistics_new' }),
  '/OrderCounterOfferDetail': page<AnyParams>(comingSoon),
  '/OrderSelectFillter': overlay<OrderFilterParams>(comingSoon),
  '/OrderResellListSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/ChangeReceiveSteam': overlay<AnyParams>(comingSoon),
};
