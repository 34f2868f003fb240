import { Role, TradeType } from '@/core/api/orders';
import { Router } from '@/core/navigation/router';
import type { NeedSendOfferNotice } from '@/core/events';

interface OpenedOrder extends Pick<NeedSendOfferNotice, 'orderIds' | 'tradeKind' | 'isBatch'> {
  /** For the seller or owner. By default the user is the buyer or renter. */
  isSeller?: boolean;
}

/** Opens the page of an order; after a batch, the list of orders. */
export function openOrder({
  orderIds: [orderId = ''],
  tradeKind: orderType,
  isBatch,
  isSeller = false,
}: OpenedOrder): void {
  const roleType = isSeller ? Role.seller : Role.buyer;
  if (isBatch) Router.push('/OrderBuyListController', { roleType: 0, index: 0 });
  else if (orderType >= TradeType.purchase && orderType <= TradeType.supply)
    Router.push('/OrderBuyDetail', { orderId, roleType, orderType });
  else if (orderType === TradeType.counterOffer)
    Router.push('/OrderCounterOfferDetail', { orderId, roleType, orderType });
  else if (orderType === TradeType.rent)
    Router.push('/OrderRentDetail', { orderId, roleType: isSeller ? 2 : 1, orderType });
}
