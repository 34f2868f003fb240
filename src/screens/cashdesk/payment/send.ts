import { OrderState } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { compareMoney } from '@/core/helpers/money';
import { callApi, Failure, isUnanswered } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { findOwnOrders, sentBySeller } from '@/trade/orders/ownOrder';
import type { PaymentAnswer } from '../api';
import { bodyOf, listOf, type Tap } from './business';
import { businessOf, requestOf } from './businesses';

/** The server's code for what was sold meanwhile, or has another price. */
export const isChanged = (error: unknown): error is Failure => error instanceof Failure && error.is(300201);

/** Whether the request alone may pay: from the balance, or since nothing is due. Otherwise nothing is paid before the payment app opens. */
export const mayPayAtOnce = ({ way, due, params }: Tap): boolean =>
  way === PayType.balance || !!businessOf(params).mayBeFree || compareMoney(due, 0) === 0;

/** Sends the request of a tap. Resolves with what exists now, with the `error` of a refusal, or with nothing when nobody knows. */
export async function send(tap: Tap) {
  const { params, orderIds } = tap;
  const request = requestOf(params, orderIds);
  let response: PaymentAnswer;
  try {
    response = params.authInfo ?? (await callApi(request.call, bodyOf(request, tap))) ?? {};
  } catch (error) {
    const isGone = isChanged(error);
    const isUnsure = isUnanswered(error);
    // The client's toast says “try again”, which could pay twice.
    if (isUnsure) ToastUtil.hideAllTips();
    // A lost response, or a request that the browser has repeated, may have made the order all the same. However slow the line is, nobody
    // reads that they may have paid for what somebody else has bought.
    const goodsNums = request.isPurchase ? listOf(params.goodsNums) : [];
    const own = isGone || isUnsure ? await findOwnOrders(goodsNums, { quiet: true }).catch(() => undefined) : [];
    // Cancelled: another account is in use by now.
    if (!own || (!own.length && (isUnsure || (error instanceof Failure && error.cancelled)))) return undefined;
    const isPaid = own.every(({ State }) => State !== OrderState.unpaid);
    // An order that was there before can be refused like any other.
    if (!own.length || (isGone && !isPaid && orderIds.length)) return { error };
    response = { SellSendOfferOrder: sentBySeller(own) };
    return { orderIds: own.map(({ OrderNo }) => OrderNo), payOrderId: '', isPaid, response };
  }
  const created = request.created && listOf(request.created(response));
  // Only a supply may have failed for each of its items.
  if (created?.length === 0 && !response.FailCount) return undefined;
  const payOrderId = String((request.payment ? request.payment(response) : response.OrderId) || '');
  const isPaid = tap.way === PayType.balance || (mayPayAtOnce(tap) && !response.ActionParam);
  return { orderIds: created ?? orderIds, payOrderId, isPaid, response };
}
