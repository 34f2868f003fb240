import { hasEnteredSince } from '@/core/navigation/leaving';
import type { PaidOrders, StoredPage } from '@/core/store';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { CashDeskParams } from '@/trade/payment/payable';
import type { End } from '@/trade/payment/usePaymentEnd';
import { pageOfOrder } from '@/trade/orders/openOrder';
import { businessOf, closesForm, type Outcome } from './businesses';

/** The screens that close with the desk, by their keys. The page of an order stays, and loads again. */
export function closedWith(params: CashDeskParams, outcome: Outcome): string[] {
  const { closesOpener = closesForm } = businessOf(params);
  const outcomes = typeof closesOpener === 'function' ? closesOpener(params) : closesOpener;
  if (!params.opener || params.isFromOrder || !outcomes.includes(outcome)) return [];
  // What was filled in there since is another purchase, or a choice of other things.
  if ('body' in params && hasEnteredSince(params.opener, params.entry)) return [];
  // Nothing was ordered when they are gone: the user can select others there, with the same conditions.
  const selectedOn = outcome !== 'gone' && 'selectedOn' in params && params.selectedOn;
  return selectedOn ? [params.opener, selectedOn] : [params.opener];
}

/** The page that opens once the desk has closed. */
export const pageAfter = (params: CashDeskParams, end: End, [orderId]: readonly string[]): StoredPage | undefined =>
  params.isFromOrder && end === 'unpaid' ? ['/OrderPayfail', {}] : businessOf(params).opens?.(params, end, orderId);

const isBatch = (params: CashDeskParams) => params.type === CashDeskType.buy && !!params.goodsList;

/** The page of what a payment has ordered. */
export function pageOf(params: CashDeskParams, orderIds: readonly string[]): StoredPage | undefined {
  const { order } = businessOf(params);
  const [orderId] = orderIds;
  if (!order || !orderId) return undefined;
  return typeof order === 'object'
    ? [order[0], { orderId, ...order[1] }]
    : pageOfOrder({ orderIds: [...orderIds], tradeKind: order, isBatch: isBatch(params) });
}

/** The orders whose Steam offers go out once they are paid. */
export function offersToSend(
  params: CashDeskParams,
  orderIds: readonly string[],
  sellerSends: string[],
): PaidOrders | undefined {
  const tradeType = businessOf(params).offers?.(params);
  if (tradeType === undefined || !orderIds.length || params.isFromOrder) return undefined;
  return { orderIds: [...orderIds], tradeType, isBatch: isBatch(params), goodsImg: params.goodsImg, sellerSends };
}
