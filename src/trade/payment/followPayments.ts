import { inOneTab } from '@/platform/page';
import { newId } from '@/platform/random';
import { OrderState } from '@/core/api/orders';
import { getRental, RentalState } from '@/core/api/accountRentals';
import { getDepositState, getPayState, type PayState } from '@/core/api/payments';
import { withTimeout } from '@/core/helpers/withTimeout';
import { pause } from '@/core/helpers/pause';
import { day, pauseLeft } from '@/core/helpers/time';
import { t, type TextKey } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { whenInFront } from '@/core/navigation/appReturn';
import { openAbove } from '@/core/navigation/leaving';
import { callApi, type CallOptions } from '@/core/net/callApi';
import { latestReload, reloadAllTabs } from '@/core/net/reload';
import { isPaymentKey, stored, type KeptPayment, type PaymentKey, type PaymentState } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { findOwnOrders, pageOfOwn, sentBySeller } from '@/trade/orders/ownOrder';
import { sendOffersOf } from './offers';
import { allPayments, describe, hasEnded, isPurse, updatePayment, type Purpose } from './openPayments';
import { saysPaid, saysUnpaid, type PaymentResult } from './paymentApp';

/*
 * Follows a payment from the pay button until the server has confirmed its result, even after the cash desk, the
 * browser tab or the app was closed. The results are stored: see `openPayments.ts`.
 */

/**
 * Called when a payment is late, paid or has failed. Returns whether it shows the result itself. Otherwise a toast
 * does.
 */
type OnChange = (state: PaymentState, kept: KeptPayment) => boolean;
const callbacks = new Map<PaymentKey, OnChange>();

/**
 * Stores a new payment and follows it. It is pending, unless `known` has another state. `onChange` is also called after
 * its screen has closed.
 */
export function beginPayment(
  purpose: Purpose,
  known: Pick<KeptPayment, 'place'> & Partial<KeptPayment>,
  onChange: OnChange,
): PaymentKey {
  const key: PaymentKey = `Payment-${newId()}`;
  callbacks.set(key, onChange);
  followed.add(key);
  inOneTab(key, () => follow(key));
  stored.set(key, { ...describe(purpose), state: 'pending', since: Date.now(), payOrderId: '', ...known });
  return key;
}

/** Removes a payment that wasn't made and won't be. */
export function forgetPayment(key: PaymentKey): void {
  callbacks.delete(key);
  stored.remove(key);
}

/**
 * How long to wait for the money in milliseconds: after the payment app has returned no result, and after it has
 * reported a payment.
 */
const PATIENCE = { silent: 30_000, reported: 300_000 };

/** Keeps a payment pending while its money may still arrive, so that nobody pays twice. */
export const keepWaiting = (key: PaymentKey, after: keyof typeof PATIENCE = 'silent'): void =>
  updatePayment(key, { state: 'pending', until: Date.now() + PATIENCE[after] });

/**
 * Handles the result of the payment app. A reported payment isn't confirmed yet, unless the app `isTrusted`, and a
 * missing result doesn't mean that nothing was paid. Resolves once the server was asked.
 */
export async function leavePaymentApp(key: PaymentKey, result: PaymentResult, isTrusted = false): Promise<void> {
  const isPaid = saysPaid(result);
  if (saysUnpaid(result)) updatePayment(key, { state: 'unpaid' });
  else keepWaiting(key, isPaid ? 'reported' : 'silent');
  if (isPaid && isTrusted && stored.get(key)?.user === session.owner) {
    updatePayment(key, { isUnconfirmed: true });
    return settlePayment(key, 'paid');
  }
  await checkPayment(key);
  // The money usually arrives within seconds.
  if (isPaid && stored.get(key)?.state === 'pending') await nextChange(key, 5000);
}

function callBack(key: PaymentKey, ...news: Parameters<OnChange>): boolean {
  const onChange = callbacks.get(key);
  callbacks.delete(key);
  return onChange?.(...news) ?? false;
}

/** Stores the result of a payment: the server has confirmed it, or there was nothing to wait for. */
export function settlePayment(key: PaymentKey, state: 'paid' | 'failed'): void {
  const kept = stored.get(key);
  if (!kept || hasEnded(kept)) return;
  // Removes the offers, so that other tabs don't send them again.
  updatePayment(key, { state, offers: undefined });
  if (callBack(key, state, kept)) return;
  // A failure isn't reported to a user who has cancelled the payment.
  if (state === 'paid' || kept.state !== 'unpaid') void tellUser(kept, state);
}

const texts = { paid: 'paid_late', failed: 'failed_late', pending: 'maybe_paid' } as const;

/** Shows the state of a payment whose cash desk has closed, with a link to its page. */
export async function tellUser(
  { user, game, subjects, place, order, offers }: KeptPayment,
  state: keyof typeof texts,
): Promise<void> {
  if (state === 'paid' && offers) await sendOffersOf(offers).catch(() => undefined);
  // After a recharge, the cash desk may have opened for a purchase, which isn't paid yet. So the text only mentions the
  // recharge.
  const isRecharged = state === 'paid' && subjects.some(isPurse);
  const text = t(isRecharged ? 'recharged_late' : texts[state], { place: t(place.title as TextKey) });
  // Another user may have logged in since.
  whenInFront(() => user === session.owner && ToastUtil.showLink(text, () => openAbove(order ?? place.page, game)));
}

const TIMEOUT = 6000;

/** For requests that are repeated anyway: returns `undefined` if they fail or take too long. */
async function ask<Read>(request: (options: CallOptions) => Promise<Read>): Promise<Read | undefined> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  const response = await request({ quiet: true, signal: late.signal }).catch(() => undefined);
  clearTimeout(timer);
  return response;
}

/** Checks a purchase whose response was lost. It counts as paid if all of its orders are. */
async function askForOrders(key: PaymentKey): Promise<void> {
  const { buys = [], offers } = stored.get(key) ?? {};
  const orders = await ask((options) => findOwnOrders(buys, options));
  if (!orders) return;
  if (!orders.length || orders.some(({ State }) => State === OrderState.unpaid)) {
    // A listing can't be bought twice, so the user can safely try again.
    if (stored.get(key)?.state !== 'unpaid') updatePayment(key, { state: 'unpaid' });
    return;
  }
  const orderIds = orders.map(({ OrderNo }) => OrderNo);
  const sent = { orderIds, sellerSends: sentBySeller(orders) };
  updatePayment(key, { orderIds, order: pageOfOwn(orders), offers: offers && { ...offers, ...sent } });
  settlePayment(key, 'paid');
}

/** The request that returns a payment's state, by what confirms it. */
const stateFrom: Record<
  NonNullable<KeptPayment['confirmedBy']> | 'payment',
  (id: string, options: CallOptions) => Promise<{ State: PayState } | null>
> = {
  payment: (payOrderId, options) => callApi(getPayState, { payOrderId }, options),
  furnace: (furnaceId, options) => callApi(getDepositState, { furnaceId }, options),
  extension: (furnaceId, options) => callApi(getDepositState, { furnaceId, type: 1 }, options),
  rental: async (orderId, options) => {
    const { Status } = await callApi(getRental, { orderId }, options);
    return { State: rentalStates[Status] };
  },
};
const rentalStates: Record<RentalState, PayState> = {
  [RentalState.unpaid]: '等待支付',
  [RentalState.running]: '支付成功',
  [RentalState.completed]: '支付成功',
  // Another user was faster, so the money was returned.
  [RentalState.withdrawn]: '支付失败',
};

/** Whether the server can tell the result. */
const canAsk = ({ payOrderId, buys }: KeptPayment) => !!payOrderId || !!buys?.length;

/** Asks the server once for the result. A missing response changes nothing. */
export async function checkPayment(key: PaymentKey): Promise<void> {
  const kept = stored.get(key);
  if (!kept || hasEnded(kept) || !canAsk(kept) || !session.isSignedIn || session.owner !== kept.user) return;
  const { payOrderId, confirmedBy = 'payment' } = kept;
  if (!payOrderId) return askForOrders(key);
  const response = await ask((options) => stateFrom[confirmedBy](payOrderId, options));
  if (response?.State === '支付成功') settlePayment(key, 'paid');
  if (response?.State === '支付失败') settlePayment(key, 'failed');
}

/** Resolves when the stored payment changes, or after `time` milliseconds. */
const nextChange = (key: PaymentKey, time?: number): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      unlisten();
      resolve();
    };
    const timer = time === undefined ? undefined : setTimeout(end, time);
    // Also resolves when another user logs in, since their payments may be waiting.
    const { login } = session;
    const unlisten = stored.listen((changed) => void ((changed === key || session.login !== login) && end()));
  });

/** The money hasn't arrived in time, so the user can pay again. */
async function endPatience(key: PaymentKey, kept: KeptPayment): Promise<void> {
  // Reloads the pages first: with an old state, they would offer to pay again.
  reloadAllTabs();
  await withTimeout(latestReload(), 15_000);
  if (stored.get(key) !== kept) return;
  updatePayment(key, { state: 'late' });
  callbacks.get(key)?.('late', kept);
}

/** Asks for the result of a payment until there is one, at growing intervals. Only one browser tab does this. */
async function follow(key: PaymentKey): Promise<void> {
  for (let kept = stored.get(key); kept && !hasEnded(kept); kept = stored.get(key)) {
    const { state, since, until } = kept;
    const now = Date.now();
    if (state === 'pending' && !until) await nextChange(key);
    else if (until && !pauseLeft(until - since, since)) await endPatience(key, kept);
    else {
      const rest = Math.max(state === 'pending' ? 1000 : 5000, (now - since) / 4);
      await nextChange(key, until ? Math.min(rest, until - now) : rest);
      if (stored.get(key) === kept) await checkPayment(key);
    }
  }
}

/** The payments that this tab follows, or will follow once another tab has closed. */
const followed = new Set<PaymentKey>();

/** Continues a payment of the previous run, or of a browser tab that has closed. */
function resume(key: PaymentKey): void {
  if (followed.has(key)) return;
  followed.add(key);
  inOneTab(key, async () => {
    // The changes that the closed tab has stored may not have arrived yet.
    await pause(1000);
    const kept = stored.get(key);
    if (kept?.state === 'pending') {
      if (!kept.until) keepWaiting(key);
      // A page that is closing can't show this message, so it is shown here.
      if (!canAsk(kept) && kept.user === session.owner) void tellUser(kept, 'pending');
    }
    await checkPayment(key);
    return follow(key);
  });
}

/**
 * Continues the stored payments. Called once the app's background work has loaded, when there may already be new
 * payments.
 */
export function resumePayments(): void {
  for (const key of allPayments()) {
    if (Date.now() - stored.get(key)!.since > day) forgetPayment(key);
    else resume(key);
  }
}

stored.listen((key, isElsewhere) => {
  const kept = isElsewhere && isPaymentKey(key) ? stored.get(key) : undefined;
  if (!kept) return;
  if (hasEnded(kept)) callBack(key as PaymentKey, kept.state, kept);
  // The tab that has started the payment goes first, even if it is slow.
  void pause(3000).then(() => resume(key as PaymentKey));
});
