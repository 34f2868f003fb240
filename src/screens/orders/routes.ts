import { overlay, page } from '@/core/navigation/routes';
import type { OrderFilterParams } from './list/openOrderFilter';
import type { OrderListParams } from './list/OrderBuyListController';
import type { OrderSearchParams } from './list/OrderBuyListSearch';
import type { OrderStatisticsParams } from './list/OrderStatistics';
import type {
  CounterOfferParams,
  ChangeReceiveSteamParams,
  OrderDetailParams,
  ResaleParams,
  ResellChangePriceParams,
} from './params';

export const ordersRoutes = {
  '/OrderBuyListController': page<OrderListParams | undefined>(() => import('./list/OrderBuyListController'), {
    title: 'mine_buy_list',
    headerShown: false,
    login: true,
    restorable: true,
  }),
  '/OrderBuyListSearch': page<OrderSearchParams | undefined>(() => import('./list/OrderBuyListSearch'), {
    headerShown: false,
    login: true,
  }),
  '/OrderDealPrice': page(() => import('./deals/OrderDealPrice'), { title: 'offer_handle', login: true }),
  '/OrderBuyDetail': page<OrderDetailParams>(() => import('./OrderBuyDetail'), {
    title: 'title_order',
    login: true,
    restorable: true,
  }),
  '/OrderResellDatail': page<ResaleParams>(() => import('./OrderResellDatail'), {
    title: 'resell',
    login: true,
    restorable: true,
  }),
  '/OrderResellChangePrice': page<ResellChangePriceParams>(() => import('./presale/OrderResellChangePrice'), {
    title: 'resell',
    login: true,
  }),
  '/OrderStatistics': page<OrderStatisticsParams | undefined>(() => import('./list/OrderStatistics'), {
    title: 'ob_statistics_new',
    login: true,
  }),
  '/OrderCounterOfferDetail': page<CounterOfferParams>(() => import('./counteroffer/OrderCounterOfferDetail'), {
    title: 'title_counter_offer',
    login: true,
    restorable: true,
  }),
  '/OrderSelectFillter': overlay<OrderFilterParams>(() => import('./list/OrderSelectFillter')),
  '/OrderResellListSearch': page(() => import('./list/OrderResellListSearch'), { headerShown: false, login: true }),
  '/ChangeReceiveSteam': overlay<ChangeReceiveSteamParams>(() => import('./presale/ChangeReceiveSteam'), {
    login: true,
  }),
};
