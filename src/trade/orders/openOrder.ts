import { Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { frontPage } from '@/core/navigation/page';
import type { RouteName } from '@/core/navigation/router';
import type { NeedSendOfferNotice } from '@/core/events';

export type OrderPage = [name: RouteName, params: object];

/** The page of a purchase or sale. Agreed counter-offers have a page of their own. */
export const pageOfRecord = (
  { OrderNo, TradeType: orderType, IsPurchasePreSale }: OrderRecord,
  roleType: number,
): OrderPage => [
  orderType === TradeType.counterOffer && !IsPurchasePreSale ? '/OrderCounterOfferDetail' : '/OrderBuyDetail',
  { orderId: OrderNo, roleType, orderType },
];

interface OpenedOrder extends Pick<NeedSendOfferNotice, 'orderIds' | 'tradeKind' | 'isBatch'> {
  /** The user is the seller or owner. By default they are the buyer or renter. */
  isSeller?: boolean;
}

/** The page of an order or, for several orders, their list. */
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
  if (page) frontPage().push(...(page as [never, never]));
}
