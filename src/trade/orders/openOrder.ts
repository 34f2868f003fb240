import { TradeType } from '@/core/api/orders';
import { Router } from '@/core/navigation/router';
import type { NeedSendOfferNotice } from '@/core/events';

/** Opens the page of a paid order; after a batch, the list of orders. */
export function openOrder({
  orderIds: [orderId = ''],
  tradeKind: orderType,
  isBatch,
}: Pick<NeedSendOfferNotice, 'orderIds' | 'tradeKind' | 'isBatch'>): void {
  if (isBatch) Router.push('/OrderBuyListController', { roleType: 0, index: 0 });
  else if (orderType >= TradeType.purchase && orderType <= TradeType.supply)
    Router.push('/OrderBuyDetail', { orderId, roleType: 0, orderType });
  else if (orderType === TradeType.counterOffer)
    Router.push('/OrderCounterOfferDetail', { orderId, roleType: 0, orderType });
  else if (orderType === TradeType.rent) Router.push('/OrderRentDetail', { orderId, roleType: 1, orderType });
}
