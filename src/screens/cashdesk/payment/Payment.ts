import { withTimeout } from '@/core/helpers/withTimeout';
import { toMoney } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { showFailure } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { report } from '@/core/report';
import { stored, type KeptPayment, type PaidOrders, type PaymentKey, type PaymentState } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import {
  beginPayment,
  checkPayment,
  forgetPayment,
  keepWaiting,
  leavePaymentApp,
  settlePayment,
  tellUser,
} from '@/trade/payment/followPayments';
import { sendOffersOf } from '@/trade/payment/offers';
import { addPurpose, findSame, isBeingPaid, updatePayment } from '@/trade/payment/openPayments';
import { aliPay, CANCELLED, saysUnpaid } from '@/trade/payment/paymentApp';
import { listOf, type Choice, type Tap } from './business';
import { isBatch, requestOf } from './businesses';
import type { Desk } from './Desk';
import { isChanged, mayPayAtOnce, send } from './send';

/*
 * A payment at the cash desk, from the tap on the pay button to its end, in the order in which it runs.
 *
 * The request that creates the order also pays for it from the balance. Otherwise the payment app opens next, and nothing is paid before. When
 * the response is lost, or the app says "paid" before the server does, the payment is pending: `followPayments.ts` asks the server until it
 * knows, and calls `onChange`. A payment goes on after the desk has closed, but the payment app no longer opens then.
 */

/** Handles a tap on the pay button. Does nothing while a payment is under way. */
export async function pay(desk: Desk, choice: Choice): Promise<void> {
  const { params, orderIds, purpose } = desk;
  const { askDue, money, goodsNums } = params;
  if (!desk.isAt('sheet')) return undefined;
  const { noGoodsText } = requestOf(params, orderIds);
  if (noGoodsText && !goodsNums?.length) return ToastUtil.showText(t(noGoodsText));

  const tap = (desk.tap = { ...choice, params, orderIds });
  desk.show('preparing');
  try {
    // Loads the amount again, since some grow while the desk is open, and checks whether an earlier payment has succeeded.
    const earlier = findSame(purpose, 'late', 'unpaid').map(checkPayment);
    const [due] = await Promise.all([askDue ? askDue() : money, ...earlier]);
    if (!desk.isAt('preparing')) return undefined;
    const { paidElsewhere } = desk;
    if (paidElsewhere) {
      desk.close();
      return await tellUser(paidElsewhere, 'paid');
    }
    if (toMoney(due) !== toMoney(money)) {
      // Reloads the page below, which would offer the old amount again.
      reload();
      return closeAsChanged(desk, t('due_changed'));
    }
  } catch (error) {
    return desk.isAt('preparing') ? showRefusal(desk, error) : undefined;
  }
  if (desk.earlier && !desk.ignoresEarlier) return desk.show('earlier');
  if (isBeingPaid(purpose)) {
    desk.show('sheet');
    return ToastUtil.showText(t('payment_running'));
  }

  desk.show('sending');
  const key = begin(desk, tap);
  try {
    await orderAndPay(desk, key, tap);
  } catch (error) {
    // Money may have moved, so the payment counts as pending and isn't sent again.
    report('payment', error);
    keepWaiting(key);
    desk.show('pending');
  }
}

/** Shows why the request was refused. Nothing was paid. */
function showRefusal(desk: Desk, error: unknown): void {
  if (desk.step === 'paid') return undefined;
  desk.show('sheet');
  if (!isChanged(error)) return showFailure(error);
  closeAsChanged(desk, error.message);
  return requestOf(desk.params, desk.tap!.orderIds).gone?.(desk.tap!);
}

/** Closes the desk when the listing was sold or its price has changed. */
function closeAsChanged(desk: Desk, message: string): void {
  desk.say(message);
  desk.close(desk.pageAfter('unpaid'));
}

/** Stores the payment before its request is sent. While it is pending, no other payment for the same thing can start. */
function begin(desk: Desk, tap: Tap): PaymentKey {
  const { purpose, params, business } = desk;
  const { place, confirmedBy } = business;
  const tradeType = params.isFromOrder ? undefined : business.offers?.(params);
  const own = { orderIds: [], sellerSends: [], isBatch: isBatch(params), goodsImg: params.goodsImg };
  const offers = tradeType === undefined ? undefined : { ...own, tradeType };
  const state = mayPayAtOnce(tap) ? 'pending' : 'unpaid';
  const key: PaymentKey = beginPayment(purpose, { state, place, confirmedBy, offers }, (...news) =>
    onChange(desk, key, ...news),
  );
  return (desk.paymentKey = key);
}

/** Sends the request that creates the order or pays for an existing one, then opens the payment app if something is due. */
async function orderAndPay(desk: Desk, key: PaymentKey, tap: Tap): Promise<void> {
  const made = await send(tap);
  const kept = stored.get(key);
  // The stored payment is gone: the user had closed the desk, and has paid for the same thing again since.
  if (!kept) return undefined;
  if (!made) {
    // The request may or may not have reached the server.
    const mayBePaid = mayPayAtOnce(tap);
    if (mayBePaid) keepWaiting(key);
    else forgetPayment(key);
    if (desk.step !== 'sending') return undefined;
    if (mayBePaid && !desk.isClosed) return desk.show('pending');
    desk.leave();
    return desk.finish(mayBePaid ? 'pending' : 'unpaid');
  }
  if ('error' in made) {
    forgetPayment(key);
    return showRefusal(desk, made.error);
  }

  const { isPaid, response, orderIds, payOrderId } = made;
  desk.keepOrders(orderIds, response);
  addPurpose(key, desk.purpose);
  // Stored before the payment app opens, since the system may end this app meanwhile.
  const offers = kept.offers && { ...kept.offers, orderIds, sellerSends: listOf(desk.response.SellSendOfferOrder) };
  updatePayment(key, { payOrderId, order: desk.orderPage, offers });
  if (isPaid) return settlePayment(key, 'paid');
  // An earlier payment for the same thing has succeeded meanwhile.
  if (desk.step === 'paid') return undefined;
  if (response.ActionParam) return openApp(desk, key, response.ActionParam, payOrderId);
  // Something is due, but the response doesn't open the payment app, so this payment can't be completed.
  updatePayment(key, { state: 'unpaid', payOrderId: '' });
  return desk.finish('unpaid', desk.textOf('pay_not_started'), desk.orderPage);
}

async function openApp(desk: Desk, key: PaymentKey, actionParam: string, payOrderId: string): Promise<void> {
  const { isRecharge, unpaidText = desk.orderIds.length ? 'pay_open' : 'pay_nothing_made' } = desk.business;
  const text = unpaidText ? desk.textOf(unpaidText) : '';
  // The payment app doesn't open once the user has closed the desk.
  if (!desk.isAt('sending')) return desk.finish('unpaid', text);

  updatePayment(key, { state: 'pending' });
  desk.show('inApp');
  const result = await aliPay(actionParam);
  // The payment app's result is trusted where the server has no payment id to query, and for a recharge, which shows in the wallet when it arrives.
  const checked = leavePaymentApp(key, result, !!isRecharge || !payOrderId);
  if (!desk.isAt('inApp')) return undefined;
  // A user who has cancelled needs no message about it.
  const memo = result.resultStatus === CANCELLED ? '' : result.memo;
  if (saysUnpaid(result) && !desk.asksIfPaid) return desk.finish('unpaid', [memo, text].filter(Boolean).join('\n'));
  if (memo) ToastUtil.showText(memo);
  return desk.waitFor(checked, desk.showState);
}

/** Called when a payment is late and when it has ended. Returns whether the desk shows the new state; otherwise a toast does. */
function onChange(desk: Desk, key: PaymentKey, state: PaymentState, { orderIds, offers }: KeptPayment): boolean {
  const { isClosed } = desk;
  // Of a payment from an earlier tap, only the success still matters.
  if (desk.step === 'paid' || (key !== desk.paymentKey && state !== 'paid')) return false;
  if (state === 'late') {
    if (desk.isAt('pending')) desk.showState();
    return true;
  }
  if (orderIds) desk.keepOrders(orderIds);
  if (state === 'paid') {
    desk.show('paid');
    // Earlier payments without an id can't be queried, so this success replaces them.
    const lost = findSame(desk.purpose, 'late', 'unpaid').filter((each) => !stored.get(each)!.payOrderId);
    lost.forEach(forgetPayment);
  }
  if (isClosed) desk.finish(state === 'paid' ? 'paid' : 'unpaid');
  else if (state === 'paid') showSuccess(desk, offers);
  else if (desk.asksIfPaid) desk.show('failed');
  else desk.finish('unpaid', t('pay_failed'));
  return !isClosed;
}

function showSuccess(desk: Desk, offers?: PaidOrders): void {
  const { successText, acceptText = 'sy_pay_success_seller_offer' } = desk.business;
  if (!offers) return desk.finish('paid', successText === null ? '' : t(successText ?? 'sy_pay_success'));
  const closed = new Promise<void>((resolve) => void desk.subscribe(() => desk.isClosed && resolve()));
  // When the user closes the desk, the toast appears at once: later, it would seem to be about the next desk.
  void withTimeout(Promise.race([sendOffersOf(offers, closed), closed])).then((success) => {
    if (success?.buyerSends && !desk.isClosed && !stored.get('noMoreRemindersAutoSendOffer'))
      return desk.show('paid', success);
    return desk.finish('paid', t(successText ?? (success?.sellerSends ? acceptText : 'sy_pay_success')));
  });
}
