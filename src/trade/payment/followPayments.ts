import { inOneTab } from '@/platform/page';
import { newId } from '@/platform/random';
import { OrderState } from '@/core/api/orders';
import { getRental, RentalState } from '@/core/api/accountRentals';
import { getDepositState, getPayState, type PayState } from '@/core/api/payments';
import { briefly } from '@/core/helpers/briefly';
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
 * Follows money from the pay button until the server has said how the payment has ended, also after the cash desk, the browser tab or the
 * app has closed. What it finds out goes into the store: see `openPayments.ts`.
 */

/** Called when a payment is late, paid or has failed. Returns whether it shows the end: otherwise a toast tells the user. */
type OnChange = (state: PaymentState, kept: KeptPayment) => boolean;
const callbacks = new Map<PaymentKey, OnChange>();

/** Something is being paid from now on, unless `known` says that it isn't yet. `onChange` outlives its screen. */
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

/** Nothing was paid, and nothing will be. */
export function forgetPayment(key: PaymentKey): void {
  callbacks.delete(key);
  stored.remove(key);
}

/** How long money may take after the payment app has said nothing, and after it has reported a payment. */
const PATIENCE = { silent: 30_000, reported: 300_000 };

/** Nobody pays for it again until the money has had its time. */
export const keepWaiting = (key: PaymentKey, after: keyof typeof PATIENCE = 'silent'): void =>
  updatePayment(key, { state: 'pending', until: Date.now() + PATIENCE[after] });

/**
 * The payment app is back. What it says isn't money yet, unless it `isTrusted`, and silence doesn't mean that there is none: resolves once
 * the server was asked.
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
  // It usually arrives within seconds.
  if (isPaid && stored.get(key)?.state === 'pending') await nextChange(key, 5000);
}

function callBack(key: PaymentKey, ...news: Parameters<OnChange>): boolean {
  const onChange = callbacks.get(key);
  callbacks.delete(key);
  return onChange?.(...news) ?? false;
}

/** The server has said how a payment has ended, or there was nothing to wait for. */
export function settlePayment(key: PaymentKey, state: 'paid' | 'failed'): void {
  const kept = stored.get(key);
  if (!kept || hasEnded(kept)) return;
  // Other tabs find no offers left to send.
  updatePayment(key, { state, offers: undefined });
  if (callBack(key, state, kept)) return;
  // Who has cancelled a payment isn't surprised that there is none.
  if (state === 'paid' || kept.state !== 'unpaid') void tellUser(kept, state);
}

const texts = { paid: 'paid_late', failed: 'failed_late', pending: 'maybe_paid' } as const;

async function tellUser(
  { user, game, things, place, order, offers }: KeptPayment,
  state: keyof typeof texts,
): Promise<void> {
  if (state === 'paid' && offers) await sendOffersOf(offers).catch(() => undefined);
  // The desk of a purchase may have opened since: that isn't paid.
  const isRecharged = state === 'paid' && things.some(isPurse);
  const text = t(isRecharged ? 'recharged_late' : texts[state], { place: t(place.title as TextKey) });
  // Somebody else may have signed in meanwhile.
  whenInFront(() => user === session.owner && ToastUtil.showLink(text, () => openAbove(order ?? place.page, game)));
}

const TIMEOUT = 6000;

/** For what is asked again soon: `undefined` when it fails or takes too long. */
async function ask<Read>(request: (options: CallOptions) => Promise<Read>): Promise<Read | undefined> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  const response = await request({ quiet: true, signal: late.signal }).catch(() => undefined);
  clearTimeout(timer);
  return response;
}

/** The response to a purchase was lost: it is paid when all that it buys is. */
async function askForOrders(key: PaymentKey): Promise<void> {
  const { buys = [], offers } = stored.get(key) ?? {};
  const orders = await ask((options) => findOwnOrders(buys, options));
  if (!orders) return;
  if (!orders.length || orders.some(({ State }) => State === OrderState.unpaid)) {
    // What is sold once can't be bought twice: it may be tried again.
    if (stored.get(key)?.state !== 'unpaid') updatePayment(key, { state: 'unpaid' });
    return;
  }
  const orderIds = orders.map(({ OrderNo }) => OrderNo);
  const sent = { orderIds, sellerSends: sentBySeller(orders) };
  updatePayment(key, { orderIds, order: pageOfOwn(orders), offers: offers && { ...offers, ...sent } });
  settlePayment(key, 'paid');
}

/** What knows the state of a payment, by its `payOrderId`. */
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
  // Somebody else was faster: the money has gone back.
  [RentalState.withdrawn]: '支付失败',
};

/** Whether the server can say how it has ended. */
const canAsk = ({ payOrderId, buys }: KeptPayment) => !!payOrderId || !!buys?.length;

/** Asks the server once. No response says nothing. */
export async function checkPayment(key: PaymentKey): Promise<void> {
  const kept = stored.get(key);
  if (!kept || hasEnded(kept) || !canAsk(kept) || !session.isSignedIn || session.owner !== kept.user) return;
  const { payOrderId, confirmedBy = 'payment' } = kept;
  if (!payOrderId) return askForOrders(key);
  const response = await ask((options) => stateFrom[confirmedBy](payOrderId, options));
  if (response?.State === '支付成功') settlePayment(key, 'paid');
  if (response?.State === '支付失败') settlePayment(key, 'failed');
}

/** Resolves when more is known of a payment, at the latest after so many milliseconds. */
const nextChange = (key: PaymentKey, time?: number): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      unlisten();
      resolve();
    };
    const timer = time === undefined ? undefined : setTimeout(end, time);
    // Whoever is back from another account hears at once.
    const { login } = session;
    const unlisten = stored.listen((changed) => void ((changed === key || session.login !== login) && end()));
  });

/** The money has had its time, and hasn't come: it may be paid again. */
async function endPatience(key: PaymentKey, kept: KeptPayment): Promise<void> {
  // A page that still shows the old state would offer to pay again.
  reloadAllTabs();
  await briefly(latestReload(), 15_000);
  if (stored.get(key) !== kept) return;
  updatePayment(key, { state: 'late' });
  callbacks.get(key)?.('late', kept);
}

/** Asks for a payment's money until it has ended, less and less often. One browser tab does so. */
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

/** What this tab follows, or will once another one has closed. */
const followed = new Set<PaymentKey>();

/** Goes on with a payment of the last run, or of another browser tab once that has closed. */
function resume(key: PaymentKey): void {
  if (followed.has(key)) return;
  followed.add(key);
  inOneTab(key, async () => {
    // What the last tab has stored may still be on its way.
    await pause(1000);
    const kept = stored.get(key);
    if (kept?.state === 'pending') {
      if (!kept.until) keepWaiting(key);
      // A page that closes has no time to say so.
      if (!canAsk(kept) && kept.user === session.owner) void tellUser(kept, 'pending');
    }
    await checkPayment(key);
    return follow(key);
  });
}

/** Runs once the app's background has loaded. By then, somebody may be paying already. */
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
  // The tab that has begun it comes first, however slow it is.
  void pause(3000).then(() => resume(key as PaymentKey));
});
