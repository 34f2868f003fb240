import type { Id } from '@/core/helpers/sameId';
import { useSyncExternalStore } from 'react';
import { withTimeout } from '@/core/helpers/withTimeout';
import { getGame } from '@/core/account/selectedGame';
import { session } from '@/core/login/session';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { latestReload, reload, reloadFront } from '@/core/net/reload';
import { isPaymentKey, stored, type KeptPayment, type PaymentKey, type PaymentState } from '@/core/store';
import { CashDeskType, paidOnTop } from './payable';

/*
 * The payments of the last day with their state (`PaymentState`). They are stored, so that the cash desk, the pages,
 * other browser tabs and the next run share them. `followPayments.ts` asks the server for their results.
 */

/** What a payment is for: its ids or `alias`, or otherwise its type. */
export interface Purpose extends Pick<KeptPayment, 'buys'> {
  type?: CashDeskType;
  orderIds?: readonly Id[];
  goodsNums?: readonly Id[];
  alias?: string;
  authInfo?: unknown;
  isRest?: boolean;
}

export const hasEnded = ({ state }: KeptPayment): boolean => state === 'paid' || state === 'failed';

/** Whether a payment is a recharge, which is identified by its account only, not by its amount or purpose. */
export const isPurse = (thing: string): boolean => thing === 'balance' || thing === 'fund';

function subjectsOf({ type, orderIds = [], goodsNums = [], alias, authInfo }: Purpose): string[] {
  if (authInfo) return ['identity'];
  if (type !== undefined && type <= 0) return [type === CashDeskType.recharge ? 'balance' : 'fund'];
  // Ids may be numbers in one response and texts in another.
  const ids = [...orderIds, ...goodsNums, alias].filter(Boolean).map(String);
  return ids.length ? ids : [`type ${type}`];
}

/** Distinguishes payments for the same order. The deposit and the rest of a pre-sale have the same type. */
const extraOf = ({ type, isRest }: Purpose) => (isRest || (type && paidOnTop.includes(type)) ? type : undefined);

/** The fields of a new record that describe its payment. */
export const describe = (purpose: Purpose): Pick<KeptPayment, 'user' | 'game' | 'subjects' | 'extra' | 'buys'> => ({
  user: session.owner ?? '',
  game: getGame(),
  subjects: subjectsOf(purpose),
  extra: extraOf(purpose),
  buys: purpose.buys,
});

const isFor = ({ user, subjects }: KeptPayment, purpose: Purpose): boolean =>
  user === (session.owner ?? '') && subjectsOf(purpose).some((thing) => subjects.includes(thing));

let keys: PaymentKey[] | undefined;
export const allPayments = (): readonly PaymentKey[] => (keys ??= stored.keys().filter(isPaymentKey));

/**
 * The user's payments for any of these subjects, in one of these states. For a lease, it finds both rent and renewals.
 */
export const findPayments = (purpose: Purpose, ...states: PaymentState[]): PaymentKey[] =>
  allPayments().filter((key) => {
    // The record may have been removed already, before all listeners know.
    const kept = stored.get(key);
    return !!kept && states.includes(kept.state) && isFor(kept, purpose);
  });

/** Payments for exactly the same purpose: for example, a renewal is different from the rent. */
export const findSame = (purpose: Purpose, ...states: PaymentState[]): PaymentKey[] =>
  findPayments(purpose, ...states).filter((key) => stored.get(key)!.extra === extraOf(purpose));

/** Whether a payment is pending or may have been made, so that the user mustn't pay again. */
export const isBeingPaid = (purpose: Purpose): boolean => findPayments(purpose, 'pending').length > 0;

/**
 * Payments that have ended, until the pages of this tab have reloaded. Before that, the pages would offer to pay again.
 */
const unseen = new Map<PaymentKey, KeptPayment>();
const listeners = new Set<() => void>();

/**
 * When to reload after a payment that only its app has confirmed, in seconds, since there is no event when the money
 * arrives.
 */
const MONEY_ARRIVES = [2, 5, 10, 20, 30];

async function showEnd(key: PaymentKey, ended: KeptPayment): Promise<void> {
  unseen.set(key, ended);
  reload();
  if (ended.state === 'paid') {
    if (ended.isUnconfirmed) {
      MONEY_ARRIVES.forEach((seconds) => setTimeout(reload, seconds * 1000));
      await pause(MONEY_ARRIVES.at(-1)! * 1000);
    }
    await latestReload();
    // A dialog above the page may still be showing the result.
    while (Router.isOverlay(Router.getCurrentRouteName() ?? '')) await pause(1000);
    await reloadFront();
  }
  // After a failure, the user should be able to pay again soon, so it doesn't wait for slow requests.
  else await withTimeout(latestReload(), 15_000);
  unseen.delete(key);
  listeners.forEach((listener) => listener());
}

stored.listen((key) => {
  if (!isPaymentKey(key)) return;
  keys = undefined;
  const kept = stored.get(key);
  if (kept && hasEnded(kept) && !unseen.has(key)) void showEnd(key, kept);
});

function listen(listener: () => void): () => void {
  const unlisten = stored.listen(listener);
  listeners.add(listener);
  return () => {
    unlisten();
    listeners.delete(listener);
  };
}

/** Whether the page shows a pending payment instead of the pay button. */
export const showsAsBeingPaid = (purpose: Purpose): boolean =>
  isBeingPaid(purpose) || [...unseen.values()].some((ended) => isFor(ended, purpose));
export const useIsBeingPaid = (purpose: Purpose): boolean =>
  useSyncExternalStore(listen, () => showsAsBeingPaid(purpose));

/** Updates a stored payment, unless it has ended or was removed. */
export function updatePayment(key: PaymentKey, news: Partial<KeptPayment>): void {
  const kept = stored.get(key);
  if (kept && !hasEnded(kept))
    stored.set(key, { ...kept, ...(news.state && { since: Date.now(), until: undefined }), ...news });
}

/**
 * Adds the ids of what the payment has created. The form's own alias stays, since another browser tab may show the same
 * form.
 */
export const addPurpose = (key: PaymentKey, purpose: Purpose): void =>
  updatePayment(key, { subjects: [...new Set([...(stored.get(key)?.subjects ?? []), ...subjectsOf(purpose)])] });
