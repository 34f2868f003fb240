import { useSyncExternalStore } from 'react';
import { newId } from '@/platform/random';
import type { PayState } from '@/core/api/payments';
import { isEmpty } from '@/core/helpers/checks';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { renew } from '@/core/net/renewal';
import { isPaymentKey, stored, type KeptPayment, type PaymentKey } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { Payment } from './shortcuts';
import { queryState } from './state';

/** What a payment is for. Ids say it alone; a prepared request needs its type. */
export type Paid = Partial<Pick<Payment, 'type' | 'orderIds' | 'goodsNums' | 'params' | 'cashSelfParams'>>;

/** A payment whose end isn't known yet. */
export interface OpenPayment {
  /** Its request or its money is on its way: until that is settled, nobody pays for the same thing. */
  isAwaited: boolean;
  /** Outlives the app while the payment is awaited. */
  readonly kept: KeptPayment;
  /** Asks the server once more. If the money has arrived, the payment ends as paid. */
  hasArrived: () => Promise<boolean>;
}

interface Entry {
  payment: OpenPayment;
  /** What it pays for. */
  things: string[];
  /** It was begun here: no other browser tab knows how long it is awaited. */
  isOwn?: boolean;
}

/** By where each is stored: browser tabs don't overwrite each other's. */
const open = new Map<PaymentKey, Entry>();

/** Stores a payment while it is awaited. That also tells the pages which show it. */
function keep(key: PaymentKey): void {
  const { payment, things } = open.get(key) ?? {};
  const own = things?.filter((thing) => thing.startsWith(`${session.owner} `));
  if (payment?.isAwaited && own?.length) stored.set(key, { ...payment.kept, things: own });
  else stored.remove(key);
}

const keyOf = (payment: OpenPayment): PaymentKey | undefined =>
  [...open].find(([, each]) => each.payment === payment)?.[0];

/**
 * Identifies what a payment is for: its orders and listings, or else the prepared request. Recharges aren't for anything: nobody pays
 * one without seeing its amount in the payment app.
 */
function thingsOf({ type, orderIds = [], goodsNums = [], params, cashSelfParams }: Paid): string[] {
  if (type !== undefined && type <= 0) return [];
  const ids = [...orderIds, ...goodsNums].filter(Boolean);
  const user = session.owner ?? '';
  const request = JSON.stringify([type, isEmpty(params) ? null : params, cashSelfParams ?? {}]);
  return (ids.length ? ids : [request]).map((id) => `${user} ${id}`);
}

function paymentsFor(paid: Paid): OpenPayment[] {
  const wanted = thingsOf(paid);
  return [...open.values()]
    .filter(({ things }) => things.some((thing) => wanted.includes(thing)))
    .map(({ payment }) => payment);
}

/** The latest payment for the same thing, unless it has ended. */
export const findPayment = (paid: Paid): OpenPayment | undefined => paymentsFor(paid).at(-1);

/** Remembers a payment, or that it is awaited now, or no longer. */
export function trackPayment(paid: Paid, payment: OpenPayment): void {
  const key = keyOf(payment) ?? `OpenPayment${newId()}`;
  const things = thingsOf(paid);
  // It takes the place of those that have come to nothing.
  for (const other of open.values())
    if (!other.payment.isAwaited) other.things = other.things.filter((thing) => !things.includes(thing));
  open.set(key, { payment, things: [...new Set([...(open.get(key)?.things ?? []), ...things])], isOwn: true });
  keep(key);
}

/** What has been settled, here or in another browser tab. Its pages load again just now: until then, their pay buttons don't come back. */
const settled = new Set<string>();
const PAGES_LOAD = 1500;
/** Payments that are over, even if another browser tab still waits for them. */
const ended = new Set<PaymentKey>();

function drop(key: PaymentKey): void {
  const { things } = open.get(key) ?? {};
  if (!things) return;
  open.delete(key);
  for (const thing of things) settled.add(thing);
  keep(key);
  renew();
  setTimeout(() => {
    for (const thing of things) settled.delete(thing);
    keep(key);
  }, PAGES_LOAD);
}

export function forgetPayment(payment: OpenPayment): void {
  const key = keyOf(payment);
  if (!key) return;
  ended.add(key);
  drop(key);
}

/** Whether something is being paid, or may have been: nobody should be asked to pay it again. */
export const isBeingPaid = (paid: Paid): boolean => paymentsFor(paid).some(({ isAwaited }) => isAwaited);

/** The same for a page whose pay button says so meanwhile. That of an order comes back only after the page has loaded again. */
export const useIsBeingPaid = (paid: Paid): boolean =>
  useSyncExternalStore(
    stored.listen,
    () => isBeingPaid(paid) || (!!paid.orderIds && thingsOf(paid).some((thing) => settled.has(thing))),
  );

/** How long money may take after the payment app has said nothing, and after it has reported a payment. */
export const PATIENCE = { silent: 30_000, reported: 300_000 };

export const isSettled = (state: PayState | undefined) => !!state && state !== '等待支付';

/** Follows a payment that has no cash desk, or whose desk has ended with the app. */
function follow(kept: KeptPayment): OpenPayment {
  const ask = async () => {
    const state = await queryState(kept, true);
    if (isSettled(state)) forgetPayment(payment);
    return state;
  };
  const payment = {
    kept,
    isAwaited: true,
    hasArrived: async () => {
      const hasArrived = (await ask()) === '支付成功';
      if (hasArrived) ToastUtil.showText(t('sy_pay_success'));
      return hasArrived;
    },
  };
  const wait = async () => {
    const end = Math.max(kept.awaitedUntil, Date.now() + PATIENCE.silent);
    while (!isSettled(await ask()) && keyOf(payment) && Date.now() < end) await pause(2000);
    const key = keyOf(payment);
    if (!key) return;
    // A browser tab in which it is still being paid stores it again, which replaces this one.
    stored.remove(key);
    await pause(500);
    payment.isAwaited = false;
    if (keyOf(payment)) keep(key);
  };
  void wait();
  return payment;
}

/** Until its end is known, nobody pays for the same thing again. */
export const followPayment = (paid: Paid, kept: KeptPayment): void => trackPayment(paid, follow(kept));

/** Goes on with a payment of the last run, or of another browser tab, until that one says how it has ended. */
function resume(key: PaymentKey): void {
  const kept = stored.get(key);
  if (kept) open.set(key, { payment: follow(kept), things: kept.things });
  else drop(key);
}

/** Runs once something that can be paid is loaded. */
export function resumePayments(): void {
  open.clear();
  // Earlier versions stored them all together, by what they pay for.
  for (const [thing, kept] of Object.entries(stored.get('OPENPAYMENTS') ?? {}))
    stored.set(`OpenPayment${newId()}`, { ...kept, things: [thing] });
  if (stored.has('OPENPAYMENTS')) stored.remove('OPENPAYMENTS');
  stored.keys().filter(isPaymentKey).forEach(resume);
}
resumePayments();

stored.listen((key, isElsewhere) => {
  if (!isElsewhere || !isPaymentKey(key) || ended.has(key)) return;
  if (!open.get(key)?.isOwn) resume(key);
  // Another tab no longer waits for what is still being paid here.
  else if (!stored.has(key)) keep(key);
});
