import { OrderState } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { compareMoney } from '@/core/helpers/money';
import { callApi, Failure, isUnanswered } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { findOwnOrders, sentBySeller } from '@/trade/orders/ownOrder';
import type { PaymentAnswer } from '../api';
import { bodyOf, listOf, type Tap } from './business';
import { businessOf, requestOf } from './businesses';

/** Whether the server refused since the listing was sold or its price has changed. */
export const isChanged = (error: unknown): error is Failure => error instanceof Failure && error.is(300201);

/** Whether the request alone may complete the payment: from the balance, or since nothing is due. Otherwise the payment app has to open first. */
export const mayPayAtOnce = ({ way, due, params }: Tap): boolean =>
  way === PayType.balance || !!businessOf(params).mayBeFree || compareMoney(due, 0) === 0;

/** Sends the payment request. Resolves with the orders, with the `error` of a refusal, or with `undefined` when the result is unknown. */
export async function send(tap: Tap) {
  const { params, orderIds } = tap;
  const request = requestOf(params, orderIds);
  let response: PaymentAnswer;
  try {
    response = params.authInfo ?? (await callApi(request.call, bodyOf(request, tap))) ?? {};
  } catch (error) {
    const isGone = isChanged(error);
    const isUnsure = isUnanswered(error);
    // Hides the client's toast: it says “try again”, which could pay twice.
    if (isUnsure) ToastUtil.hideAllTips();
    // After a lost response, or a request that the browser has repeated, the order may exist. The user's own orders show it, so a listing that
    // was sold to another buyer isn't reported as a payment that may have gone through.
    const goodsNums = request.isPurchase ? listOf(params.goodsNums) : [];
    const own = isGone || isUnsure ? await findOwnOrders(goodsNums, { quiet: true }).catch(() => undefined) : [];
    // `cancelled`: the user has switched accounts meanwhile.
    if (!own || (!own.length && (isUnsure || (error instanceof Failure && error.cancelled)))) return undefined;
    const isPaid = own.every(({ State }) => State !== OrderState.unpaid);
    // The server can refuse to take payment for an existing order, too.
    if (!own.length || (isGone && !isPaid && orderIds.length)) return { error };
    response = { SellSendOfferOrder: sentBySeller(own) };
    return { orderIds: own.map(({ OrderNo }) => OrderNo), payOrderId: '', isPaid, response };
  }
  const created = request.created && listOf(request.created(response));
  // Only supplying items may create no order at all, when each item has failed.
  if (created?.length === 0 && !response.FailCount) return undefined;
  const payOrderId = String((request.payment ? request.payment(response) : response.OrderId) || '');
  const isPaid = tap.way === PayType.balance || (mayPayAtOnce(tap) && !response.ActionParam);
  return { orderIds: created ?? orderIds, payOrderId, isPaid, response };
}
