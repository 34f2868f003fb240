import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { OrderFilterParams } from '@/trade/shortcuts';

export const ordersRoutes = {
  '/OrderBuyListController': page<AnyParams>(later, { title: 'mine_buy_list', headerShown: false }),
  '/OrderBuyListSearch': page<AnyParams>(later, { login: true }),
  '/OrderDealPrice': page<AnyParams>(later, { title: 'offer_handle' }),
  '/OrderBuyDetail': page<AnyParams>(later),
  '/OrderResellDatail': page<AnyParams>(later),
  '/OrderResellChangePrice': page<AnyParams>(later, { title: 'resell' }),
  '/OrderStatistics': page<AnyParams>(later, { title: 'ob_statistics_new' }),
  '/OrderCounterOfferDetail': page<AnyParams>(later),
  '/OrderSelectFillter': overlay<OrderFilterParams>(later),
  '/OrderResellListSearch': page<AnyParams>(later, { headerShown: false }),
  '/ChangeReceiveSteam': overlay<AnyParams>(later),
};
