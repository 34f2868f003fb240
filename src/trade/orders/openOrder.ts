import { Router } from '@/core/navigation/router';
import type { NeedSendOfferNotice } from '@/core/events';

/** Opens what was paid for: the order, or the list of orders after a batch. */
export function openOrder({
  orderIds: [orderId],
  tradeKind: orderType,
  isBatch,
}: Pick<NeedSendOfferNotice, 'orderIds' | 'tradeKind' | 'isBatch'>): void {
  if (isBatch) Router.push('/OrderBuyListController', { roleType: 0, index: 0 });
  else if (orderType >= 1 && orderType <= 3) Router.push('/OrderBuyDetail', { orderId, roleType: 0, orderType });
  else if (orderType === 4) Router.push('/OrderCounterOfferDetail', { orderId, roleType: 0, orderType });
  else if (orderType === 5) Router.push('/OrderRentDetail', { orderId, roleType: 1, orderType });
}
