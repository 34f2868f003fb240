import { briefly } from '@/core/helpers/briefly';
import { t } from '@/core/i18n/texts';
import { report } from '@/core/report';
import { stored, type PaidOrders, type PaymentKey } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import {
  beginPayment,
  forgetPayment,
  keepWaiting,
  leavePaymentApp,
  replaceEarlier,
  settlePayment,
  type PaymentNews,
} from '@/trade/payment/followPayments';
import { sendOffersOf } from '@/trade/payment/offers';
import { addPurpose, findSame, isBeingPaid, updatePayment } from '@/trade/payment/openPayments';
import { aliPay, CANCELLED, saysUnpaid } from '@/trade/payment/paymentApp';
import { requestOf } from './businesses';
import type { Desk } from './Desk';
import { offersToSend, pageAfter, pageOf } from './exits';
import { next } from './machine';
import { listOf, type Choice, type Tap } from './payRequests';
import { findObstacle, showRefusal } from './refusals';
import { mayPayAtOnce, send } from './send';
import { stopWaiting } from './stopWaiting';

/*
 * A payment at the cash desk, from the tap on the pay button to its end, in the order in which it runs.
 *
 * The request that creates the order also pays for it from the balance. Otherwise the payment app opens next, and nothing is paid before.
 * When the response is lost, or the app says "paid" before the server does, the money may be on its way: `desk.showQuestion()` says so.
 * `followPayments.ts` asks the server until it knows, and calls `onChange`, also after the desk has closed.
 *
 * `key` is the payment's key in the store. `desk.go(state)` shows another state; it returns `false` when that comes too late, since the user
 * has stopped waiting or the payment has ended.
 */

/** The pay button. Does nothing while something else is under way. */
export async function pay(desk: Desk, choice: Choice): Promise<void> {
  const { params, orderIds, purpose, state, isClosed } = desk;
  if (state !== 'sheet' || isClosed) return undefined;
  if (isBeingPaid(purpose)) return ToastUtil.showText(t('payment_running'));
  const { noGoodsText } = requestOf(params, orderIds);
  if (noGoodsText && !params.goodsNums?.length) return ToastUtil.showText(t(noGoodsText));

  const tap = (desk.tap = { ...choice, params, orderIds });
  // Earlier payments for the same, whose money hasn't come.
  const earlier = findSame(purpose, 'late', 'unlikely');
  const key = begin(desk, tap);
  desk.go('preparing');
  // Such as a new price, or earlier money that may still come.
  const showObstacle = await findObstacle(desk, earlier);
  if (showObstacle || !desk.go('sending')) {
    forgetPayment(key);
    // Who has stopped waiting has read that nothing was paid.
    if (desk.state === 'preparing' && desk.go('sheet')) showObstacle?.();
    return undefined;
  }
  replaceEarlier(key, earlier);
  try {
    await orderAndPay(desk, key, tap);
  } catch (error) {
    // Money may have moved: whatever has gone wrong, nothing is sent again.
    report('payment', error);
    keepWaiting(key);
    desk.showQuestion();
  }
}

/** From now on, nobody else pays for the same. */
function begin(desk: Desk, tap: Tap): PaymentKey {
  const { params, purpose, business } = desk;
  const { place, confirmedBy } = business;
  const awaitsApp = !mayPayAtOnce(tap);
  // The listings stand for their orders until those are known.
  const offers = offersToSend(params, (purpose.buys ?? []).map(String), []);
  const known = { place, confirmedBy, offers, awaitsApp };
  const key: PaymentKey = beginPayment(purpose, known, (...news) => onChange(desk, key, ...news));
  desk.paymentKey = key;
  // Who leaves before the response has come pays nothing: the payment app won't open.
  if (awaitsApp) void desk.closed.then(() => stored.get(key)?.awaitsApp && updatePayment(key, { state: 'unlikely' }));
  return key;
}

/** Sends the request that creates the order, or pays for one that exists. Then goes on with what is due. */
async function orderAndPay(desk: Desk, key: PaymentKey, tap: Tap): Promise<void> {
  const { params, business } = desk;
  const made = await send(tap);
  // Its user had left, and has paid for the same again since: `replaceEarlier` has removed this payment.
  if (!stored.get(key)) return undefined;
  if (!made) return endWithoutResponse(desk, key, tap);
  if ('error' in made) {
    forgetPayment(key);
    return showRefusal(desk, made.error);
  }

  // The order exists now.
  const { isPaid, response, orderIds, payOrderId } = made;
  desk.keepOrders(orderIds, response);
  const page = pageOf(params, orderIds);
  const offers = offersToSend(params, orderIds, listOf(desk.response.SellSendOfferOrder));
  addPurpose(key, desk.purpose);
  // Before the payment app opens: the system may end this app meanwhile.
  updatePayment(key, { state: 'awaited', payOrderId, order: page, offers, awaitsApp: undefined });

  if (isPaid) return settlePayment(key, 'paid');
  // The app's word is enough for a recharge, which the wallet shows once it arrives, and where there is no number to ask the server by.
  if (response.ActionParam) return openApp(desk, key, response.ActionParam, !!business.isRecharge || !payOrderId);

  // Something is due, but the server has opened no payment: nothing can be paid by that number.
  updatePayment(key, { state: 'unlikely', payOrderId: '' });
  // The sheet starts anew, with the order.
  desk.round += 1;
  if (!desk.go('sheet')) return undefined;
  const text = t('pay_not_started', { place: t(business.place.title) });
  // Where no request pays for what exists, the next tap would create it once more.
  return business.again ? ToastUtil.showLongText(text) : desk.closeAndTell('unpaid', text, page);
}

/** No response has come, and the server has no order: nobody knows what has become of the request. */
function endWithoutResponse(desk: Desk, key: PaymentKey, tap: Tap): void {
  // As when the user stops waiting: a dialog says that it may be paid, or the desk closes where it can't be.
  if (desk.state === 'sending') stopWaiting(desk);
  // The balance may have paid.
  if (mayPayAtOnce(tap)) return keepWaiting(key);
  forgetPayment(key);
  if (desk.go('sheet')) desk.tellOpener('unpaid');
}

/** Opens the payment app. `isTrusted`: the payment is over when the app says that it is paid. */
async function openApp(desk: Desk, key: PaymentKey, actionParam: string, isTrusted: boolean): Promise<void> {
  const { again, order, place } = desk.business;
  // What has no page and can't be paid later isn't there for its user.
  const isOpen = desk.orderIds.length && (order || again);
  const { unpaidText = isOpen ? 'pay_open' : 'pay_nothing_made' } = desk.business;
  // It doesn't open for somebody who has left or stopped waiting, nor once earlier money has come.
  const opens = !desk.isClosed && desk.go('inApp');
  const result = opens ? await aliPay(actionParam) : { resultStatus: CANCELLED, memo: '' };
  // Who has stopped waiting for it may be paying in another way by now.
  if (key !== desk.paymentKey) return undefined;
  // Asks the server. What is trusted has ended already.
  const checked = leavePaymentApp(key, result, isTrusted);
  if (!desk.go('checking')) return undefined;
  // Who has cancelled knows it.
  const memo = result.resultStatus === CANCELLED ? '' : result.memo;
  if (saysUnpaid(result) && !desk.asksIfPaid) {
    const text = unpaidText && t(unpaidText, { place: t(place.title) });
    return desk.closeAndTell('unpaid', [memo, text].filter(Boolean).join('\n'));
  }
  if (memo) ToastUtil.showText(memo);
  return desk.waitFor(checked, desk.showQuestion);
}

/** Called when the money is late, and when the payment has ended. Returns whether the desk shows it: otherwise a toast does. */
function onChange(
  desk: Desk,
  key: PaymentKey,
  news: 'late' | 'paid' | 'failed',
  { orderIds, offers }: PaymentNews = {},
): boolean {
  const { isClosed } = desk;
  // Of an earlier tap, only the success still matters.
  if (key !== desk.paymentKey && news !== 'paid') return false;
  if (news === 'late') {
    if (desk.state === 'unsure' && !isClosed) desk.showQuestion();
    return true;
  }
  // `go` also refuses for a user who is back from another account. Their payment has ended all the same.
  if (!next(desk.state, news)) return false;
  desk.go(news);
  if (orderIds) desk.keepOrders(orderIds);
  if (isClosed) desk.closeAndTell(news === 'paid' ? 'paid' : 'unpaid');
  else if (news === 'paid') showSuccess(desk, offers);
  else if (!desk.asksIfPaid) desk.closeAndTell('unpaid', t('pay_failed'));
  return !isClosed;
}

function showSuccess(desk: Desk, offers?: PaidOrders): void {
  const { successText, acceptText = 'sy_pay_success_seller_offer' } = desk.business;
  if (!offers) return desk.closeAndTell('paid', successText === null ? '' : t(successText ?? 'sy_pay_success'));
  desk.closeOthersLater('paid');
  // Who leaves reads it at once: later, it would seem to be about the next desk.
  void briefly(Promise.race([sendOffersOf(offers, desk.closed), desk.closed])).then((success) => {
    if (!desk.go('told')) return undefined;
    if (success?.buyerSends && !desk.isClosed && !stored.get('noMoreRemindersAutoSendOffer'))
      return desk.show({ isSheet: false, success });
    ToastUtil.showLongText(t(successText ?? (success?.sellerSends ? acceptText : 'sy_pay_success')));
    return desk.close(pageAfter(desk.params, 'paid', desk.orderIds));
  });
  return desk.tellOpener('paid');
}
