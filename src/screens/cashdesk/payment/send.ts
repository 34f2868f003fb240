import { OrderState, type OrderRecord } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { compareMoney } from '@/core/helpers/money';
import { callApi, Failure, isUnanswered } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { findOwnOrders, sentBySeller } from '@/trade/orders/ownOrder';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import type { PaymentAnswer } from '../api';
import { businessOf, requestOf } from './businesses';
import { bodyOf, listOf, type Tap } from './payRequests';

/** The server's code for what was sold meanwhile, or has another price. */
export const isChanged = (error: unknown): error is Failure => error instanceof Failure && error.is(300201);

/** Whether the request alone may do all: from the balance, or since nothing is due. Otherwise nothing is paid before the payment app opens. */
export const needsNoApp = ({ way, due, params }: Tap): boolean =>
  way === PayType.balance || !!businessOf(params).mayBeFree || compareMoney(due, 0) === 0;

/** For a purchase: the listings whose orders tell whether it is paid. */
export const boughtBy = (desk: CashDeskParams): string[] | undefined =>
  requestOf(desk, desk.orderIds).isPurchase && listOf(desk.goodsNums);

/** The response that was lost when these orders were made. */
function responseOf(orders: readonly OrderRecord[]): PaymentAnswer {
  const OrderNum = orders.map(({ OrderNo }) => OrderNo);
  const Orders = OrderNum.map((OrderId) => ({ OrderId }));
  return { OrderNum, OrderNums: OrderNum, Orders, SellSendOfferOrder: sentBySeller(orders) };
}

/** Sends the request of a tap on the pay button. Resolves with what it has made, with an `error` when it was refused, or with nothing: then nobody knows. */
export async function send(tap: Tap) {
  const { params, orderIds } = tap;
  const request = requestOf(params, orderIds);
  let response: PaymentAnswer;
  let isPaid: boolean;
  try {
    response = params.authInfo ?? (await callApi(request.call, bodyOf(request, tap))) ?? {};
    isPaid = tap.way === PayType.balance || (needsNoApp(tap) && !response.ActionParam);
  } catch (error) {
    const isGone = isChanged(error);
    const isUnsure = isUnanswered(error);
    // The client's toast says “try again”, which could pay twice.
    if (isUnsure) ToastUtil.hideAllTips();
    // A lost response, or a request that the browser has repeated, may have made the order all the same. However slow the line is, nobody
    // reads that they may have paid for what somebody else has bought.
    const goodsNums = boughtBy({ ...params, orderIds }) ?? [];
    const own = isGone || isUnsure ? await findOwnOrders(goodsNums, { quiet: true }).catch(() => undefined) : [];
    isPaid = !!own?.every(({ State }) => State !== OrderState.unpaid);
    // Cancelled: another account is in use by now.
    if (!own || (!own.length && (isUnsure || (error instanceof Failure && error.cancelled)))) return undefined;
    // An order that was there before can be refused like any other.
    if (!own.length || (isGone && !isPaid && orderIds.length)) return { error };
    response = responseOf(own);
  }
  const created = request.created && listOf(request.created(response, tap));
  // Only a supply may have failed for each of its items.
  if (created?.length === 0 && !response.FailCount) return undefined;
  const payOrderId = String((request.payment ? request.payment(response, tap) : response.OrderId) || '');
  return { isPaid, response, orderIds: created ?? orderIds, payOrderId };
}
