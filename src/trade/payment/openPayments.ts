import { useSyncExternalStore } from 'react';
import { inOneTab } from '@/platform/page';
import { newId } from '@/platform/random';
import { OrderState, type OrderRecord } from '@/core/api/orders';
import { getDepositState, getPayState, type PayState } from '@/core/api/payments';
import { pause } from '@/core/helpers/pause';
import { day } from '@/core/helpers/time';
import { t, type TextKey } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { whenInFront } from '@/core/navigation/appReturn';
import { leaveFor } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { callApi, type CallOptions } from '@/core/net/callApi';
import { latestPageRenewal, latestRenewal, renewAll } from '@/core/net/renewal';
import { isPaymentKey, stored, type KeptPayment, type PaymentKey, type StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { findOwnOrders, pageOfOwn, sentBySeller } from '@/trade/orders/ownOrder';
import { CashDeskType } from './cashDeskTypes';
import { sendOffersOf } from './offers';
import { saysPaid, saysUnpaid, type PaymentResult } from './paymentApp';

/*
 * Follows money from the pay button until the server has said how it has ended. All that is known stands in the store: the cash desk, the
 * pages, other browser tabs and the next run only look there.
 */

/** What a payment is for. Ids say it alone; what has none needs its type, and the request's body. */
export interface Paid extends Pick<KeptPayment, 'buys'> {
  type?: CashDeskType;
  orderIds?: readonly string[];
  goodsNums?: readonly string[];
  alias?: string;
  body?: unknown;
  authInfo?: unknown;
  /** The deposit and the rest of a pre-sale have the same type. */
  isRest?: boolean;
}
export type PaymentState = KeptPayment['state'];

/** Recharges are for a purse, whatever the amount is, and whatever needs it. */
function thingsOf(paid: Paid): string[] {
  const { type, orderIds = [], goodsNums = [], alias = '', body = null, authInfo } = paid;
  if (authInfo) return ['identity'];
  if (type !== undefined && type <= 0) return [type === CashDeskType.recharge ? 'balance' : 'fund'];
  const ids = [...orderIds, ...goodsNums, alias].filter(Boolean);
  return ids.length ? ids : [JSON.stringify([type, body])];
}

/** What is paid for something after its price. Whether the price has arrived says nothing about these, nor one of them about another. */
const further = new Set<CashDeskType | undefined>([
  CashDeskType.renewLease,
  CashDeskType.buyOutLease,
  CashDeskType.breachPenalty,
  CashDeskType.renewAccount,
  CashDeskType.raiseCounterOffer,
  CashDeskType.furnaceTopUp,
]);
const furtherOf = ({ type, isRest }: Paid) => (further.has(type) || isRest ? type : undefined);

const isPurse = (thing: string) => thing === 'balance' || thing === 'fund';

let keys: PaymentKey[] | undefined;
const allKeys = () => (keys ??= stored.keys().filter(isPaymentKey));

/** The user's payments for something, in one of these states. */
export function findPayments(paid: Paid, ...states: PaymentState[]): PaymentKey[] {
  const wanted = thingsOf(paid);
  return allKeys().filter((key) => {
    // Other listeners may hear of its removal first.
    const kept = stored.get(key);
    return (
      kept?.user === (session.owner ?? '') &&
      states.includes(kept.state) &&
      kept.things.some((thing) => wanted.includes(thing))
    );
  });
}

/** The same, without those that have paid something else for it: the rent, when it is about a renewal. */
export const findEarlier = (paid: Paid, ...states: PaymentState[]): PaymentKey[] =>
  findPayments(paid, ...states).filter((key) => stored.get(key)!.further === furtherOf(paid));

/** Whether a payment is for all of it. An offer for a listing doesn't buy it, and one of several listings isn't the others. */
export function coversAll(key: PaymentKey, paid: Paid): boolean {
  const { things = [], buys } = stored.get(key) ?? {};
  return !buys === !paid.buys && thingsOf(paid).every((thing) => things.includes(thing));
}

/** Whether something is being paid, or is likely to have been: nobody should be asked to pay it again. */
export const isBeingPaid = (paid: Paid): boolean => findPayments(paid, 'awaited').length > 0;

/** The same for a page whose pay button says so meanwhile. It comes back only after the page has loaded again. */
export const useIsBeingPaid = (paid: Paid): boolean =>
  useSyncExternalStore(stored.listen, () => findPayments(paid, 'awaited', 'paid', 'failed').length > 0);

/** What was ordered without a response, and the orders whose Steam offers go out now. */
export type PaymentNews = Pick<KeptPayment, 'orderIds' | 'offers'>;

/** Told of each new state. Returns whether it shows the end: otherwise the user is told here. */
type Watcher = (state: 'late' | 'paid' | 'failed', news?: PaymentNews) => boolean;
const watchers = new Map<PaymentKey, Watcher>();

/** Changes what is known of a payment, unless it has ended or was forgotten meanwhile, or its user has gone. */
export function notePayment(key: PaymentKey, news: Partial<KeptPayment>): void {
  const kept = stored.get(key);
  if (kept && !isSettled(kept))
    stored.set(key, { ...kept, ...(news.state && { since: Date.now(), until: undefined }), ...news });
}

/** Something is being paid from now on. The watcher outlives its screen. */
export function beginPayment(
  paid: Paid,
  known: Pick<KeptPayment, 'place'> & Partial<KeptPayment>,
  watcher: Watcher,
): PaymentKey {
  const key: PaymentKey = `Payment-${newId()}`;
  watchers.set(key, watcher);
  followed.add(key);
  inOneTab(key, () => follow(key));
  const user = session.owner ?? '';
  const about = { user, things: thingsOf(paid), further: furtherOf(paid), buys: paid.buys };
  stored.set(key, { ...about, state: 'awaited', since: Date.now(), payOrderId: '', ...known });
  return key;
}

/** Nothing was paid, and nothing will be. */
export function forgetPayment(key: PaymentKey): void {
  watchers.delete(key);
  stored.remove(key);
}

/** What it is paid for exists now. The form that has created it stays known, too: another browser tab may show the same. */
export const nameThings = (key: PaymentKey, paid: Paid, news: Partial<KeptPayment>): void =>
  notePayment(key, { things: [...new Set([...(stored.get(key)?.things ?? []), ...thingsOf(paid)])], ...news });

/** How long money may take after the payment app has said nothing, and after it has reported a payment. */
const PATIENCE = { silent: 30_000, reported: 300_000 };

/** Nobody pays for it again until the money has had its time. */
export const awaitMoneyOf = (key: PaymentKey, after: keyof typeof PATIENCE = 'silent'): void =>
  notePayment(key, { state: 'awaited', until: Date.now() + PATIENCE[after] });

/**
 * The payment app is back. What it says isn't money yet, unless it `isTrusted`, and silence doesn't mean that there is none: resolves once
 * the server was asked.
 */
export async function leavePaymentApp(key: PaymentKey, result: PaymentResult, isTrusted = false): Promise<void> {
  const isPaid = saysPaid(result);
  if (saysUnpaid(result)) notePayment(key, { state: 'unlikely' });
  else awaitMoneyOf(key, isPaid ? 'reported' : 'silent');
  if (isPaid && isTrusted && stored.get(key)?.user === session.owner) return settlePayment(key, 'paid');
  await askForMoney(key);
  // It usually arrives within seconds.
  if (isPaid && stored.get(key)?.state === 'awaited') await nextChange(key, 5000);
}

function tellWatcher(key: PaymentKey, ...news: Parameters<Watcher>): boolean {
  const watcher = watchers.get(key);
  watchers.delete(key);
  return watcher?.(...news) ?? false;
}

/** The server has said how a payment has ended, or there was nothing to wait for. */
export function settlePayment(key: PaymentKey, state: 'paid' | 'failed'): void {
  const kept = stored.get(key);
  if (!kept || isSettled(kept)) return;
  // Other tabs find no offers left to send.
  notePayment(key, { state, offers: undefined });
  if (state === 'paid') kept.replaces?.forEach(forgetPayment);
  renewAll();
  if (tellWatcher(key, state, kept)) return;
  // Who has cancelled a payment isn't surprised that there is none.
  if (state === 'paid' || kept.state !== 'unlikely') void tellUser(kept, state);
}

/** What was paid since the app has started. The store forgets it once the pages show it. */
const paidKeys = new Set<PaymentKey>();
export const wasPaid = (key: PaymentKey): boolean => paidKeys.has(key);

type Settled = KeptPayment & { state: 'paid' | 'failed' };
const isSettled = (kept: KeptPayment): kept is Settled => kept.state === 'paid' || kept.state === 'failed';

const news = { paid: 'paid_late', failed: 'failed_late', awaited: 'maybe_paid' } as const;

async function tellUser({ user, things, place, order, offers }: KeptPayment, state: keyof typeof news): Promise<void> {
  if (state === 'paid' && offers) await sendOffersOf(offers).catch(() => undefined);
  // The desk of a purchase may have opened since: that isn't paid.
  const isRecharged = state === 'paid' && things.some(isPurse);
  const text = t(isRecharged ? 'recharged_late' : news[state], { place: t(place.title as TextKey) });
  // Somebody else may have signed in meanwhile.
  whenInFront(() => user === session.owner && ToastUtil.showLink(text, () => openAbove(order ?? place.page)));
}

/** Opens a page above what is there, such as a form that is being filled in. */
export function openAbove([name, params]: StoredPage): void {
  const isInFront = Router.isInFront(name, params);
  leaveFor(name, () => (isInFront ? Router.navigate : Router.push)(name as never, params as never));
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

/** The orders of all that a payment buys, if there are any; `undefined` when nobody knows. */
export const findBought = (goodsNums: readonly string[]): Promise<OrderRecord[] | undefined> =>
  ask((options) => findOwnOrders(goodsNums, options));

/** The response to a purchase was lost: it is paid when all that it buys is. */
async function askForOrders(key: PaymentKey): Promise<{ State: PayState } | undefined> {
  const { buys = [], offers } = stored.get(key) ?? {};
  const orders = await findBought(buys);
  if (!orders) return undefined;
  if (!orders.length || orders.some(({ State }) => State === OrderState.unpaid)) {
    // What is sold once can't be bought twice: it may be tried again.
    if (stored.get(key)?.state !== 'unlikely') notePayment(key, { state: 'unlikely' });
    return undefined;
  }
  const orderIds = orders.map(({ OrderNo }) => OrderNo);
  const sent = { orderIds, sellerSends: sentBySeller(orders) };
  notePayment(key, { orderIds, order: pageOfOwn(orders), offers: offers && { ...offers, ...sent } });
  return { State: '支付成功' };
}

/** Whether the server can say how it has ended. */
const canAsk = ({ payOrderId, buys }: KeptPayment) => !!payOrderId || !!buys?.length;

/** Asks the server once. No response says nothing. */
export async function askForMoney(key: PaymentKey): Promise<void> {
  const kept = stored.get(key);
  if (!kept || !canAsk(kept) || !session.isSignedIn || session.owner !== kept.user) return;
  const { payOrderId, confirmedBy } = kept;
  const type = confirmedBy === 'extension' && { type: 1 };
  const answer = !payOrderId
    ? await askForOrders(key)
    : await ask((options) =>
        confirmedBy
          ? callApi(getDepositState, { furnaceId: payOrderId, ...type }, options)
          : callApi(getPayState, { payOrderId }, options),
      );
  if (answer?.State === '支付成功') settlePayment(key, 'paid');
  if (answer?.State === '支付失败') settlePayment(key, 'failed');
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

/** How long to wait at least before the next question. */
const PAUSE = { awaited: 1000, others: 5000 };
/** Resolves when the page has loaded again. What isn't paid can soon be paid all the same: one request of many may hang for minutes. */
const reloaded = () => Promise.race([latestRenewal(), pause(15_000)]);

/** Asks for a payment's money until it has ended, less and less often. One browser tab does so. */
async function follow(key: PaymentKey): Promise<void> {
  for (let kept = stored.get(key); kept; kept = stored.get(key)) {
    const { state, since, until } = kept;
    const age = Date.now() - since;
    // A page that still shows the old state would offer to pay again. A sheet above it may tell of the payment first.
    if (isSettled(kept)) await (state === 'paid' ? latestPageRenewal() : reloaded());
    if (isSettled(kept) || age > day) return forgetPayment(key);
    if (state === 'awaited' && !until) await nextChange(key);
    else if (until && Date.now() >= until) {
      // The same for a page whose reload had failed.
      renewAll();
      await reloaded();
      if (stored.get(key) !== kept) continue;
      notePayment(key, { state: 'late' });
      watchers.get(key)?.('late');
    } else {
      const rest = Math.max(state === 'awaited' ? PAUSE.awaited : PAUSE.others, age / 4);
      await nextChange(key, until ? Math.min(rest, until - Date.now()) : rest);
      if (stored.get(key) === kept) await askForMoney(key);
    }
  }
}

/** What this tab follows, or will once another one has closed. */
const followed = new Set<PaymentKey>();

/** Goes on with a payment of the last run, or of another browser tab once that has closed. */
function takeOver(key: PaymentKey): void {
  if (followed.has(key)) return;
  followed.add(key);
  inOneTab(key, async () => {
    // What the last tab has stored may still be on its way.
    await pause(1000);
    const kept = stored.get(key);
    if (kept?.awaitsApp) return forgetPayment(key);
    if (kept?.state === 'awaited') {
      if (!kept.until) awaitMoneyOf(key);
      // A page that closes has no time to say so.
      if (!canAsk(kept) && !kept.isTold && kept.user === session.owner) {
        notePayment(key, { isTold: true });
        void tellUser(kept, 'awaited');
      }
    }
    if (kept && !isSettled(kept)) await askForMoney(key);
    return follow(key);
  });
}

/** Runs once the app's background has loaded. By then, somebody may be paying already. */
export function resumePayments(): void {
  allKeys().forEach(takeOver);
}

stored.listen((key, isElsewhere) => {
  if (!isPaymentKey(key)) return;
  keys = undefined;
  const kept = stored.get(key);
  if (kept?.state === 'paid') paidKeys.add(key);
  if (!kept || !isElsewhere) return;
  if (isSettled(kept)) tellWatcher(key, kept.state, kept);
  // The tab that has begun it comes first, however slow it is.
  void pause(3000).then(() => takeOver(key));
});
