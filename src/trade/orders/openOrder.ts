import { Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { Router, type RouteName } from '@/core/navigation/router';
import type { NeedSendOfferNotice } from '@/core/events';

export type OrderPage = [name: RouteName, params: object];

/** The page of a purchase or sale, by its record. An agreed counter-offer has one of its own. */
export const pageOfRecord = (
  { OrderNo, TradeType: orderType, IsPurchasePreSale }: OrderRecord,
  roleType: number,
): OrderPage => [
  orderType === TradeType.counterOffer && !IsPurchasePreSale ? '/OrderCounterOfferDetail' : '/OrderBuyDetail',
  { orderId: OrderNo, roleType, orderType },
];

interface OpenedOrder extends Pick<NeedSendOfferNotice, 'orderIds' | 'tradeKind' | 'isBatch'> {
  /** For the seller or owner. By default the user is the buyer or renter. */
  isSeller?: boolean;
}

/** The page of an order; after a batch, the list of orders. */
export function pageOfOrder({
  orderIds: [orderId = ''],
  tradeKind: orderType,
  isBatch,
  isSeller = false,
}: OpenedOrder): OrderPage | undefined {
  const params = { orderId, roleType: isSeller ? Role.seller : Role.buyer, orderType };
  if (isBatch) return ['/OrderBuyListController', { roleType: 0, index: 0 }];
  if (orderType === TradeType.counterOffer) return ['/OrderCounterOfferDetail', params];
  if (orderType === TradeType.rent) return ['/OrderRentDetail', { ...params, roleType: isSeller ? 2 : 1 }];
  return orderType >= TradeType.purchase && orderType <= TradeType.supply ? ['/OrderBuyDetail', params] : undefined;
}

export function openOrder(order: OpenedOrder): void {
  const page = pageOfOrder(order);
  if (page) Router.push(...(page as [never, never]));
}
