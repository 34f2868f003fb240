import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { OrderFilterParams } from '@/trade/payment/shortcuts';
import type { ChangeReceiveSteamParams, OrderDetailParams, ResaleParams, ResellChangePriceParams } from './params';

export const ordersRoutes = {
  '/OrderBuyListController': page<AnyParams>(comingSoon, { title: 'mine_buy_list', headerShown: false }),
  '/OrderBuyListSearch': page<AnyParams>(comingSoon, { login: true }),
  '/OrderDealPrice': page<AnyParams>(comingSoon, { title: 'offer_handle' }),
  '/OrderBuyDetail': page<OrderDetailParams>(() => import('./OrderBuyDetail'), { title: 'area_orders', login: true }),
  '/OrderResellDatail': page<ResaleParams>(() => import('./OrderResellDatail'), { title: 'resell', login: true }),
  '/OrderResellChangePrice': page<ResellChangePriceParams>(comingSoon, { title: 'resell' }),
  '/OrderStatistics': page<AnyParams>(comingSoon, { title: 'ob_statistics_new' }),
  '/OrderCounterOfferDetail': page<AnyParams>(comingSoon),
  '/OrderSelectFillter': overlay<OrderFilterParams>(comingSoon),
  '/OrderResellListSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/ChangeReceiveSteam': overlay<ChangeReceiveSteamParams>(comingSoon),
};
