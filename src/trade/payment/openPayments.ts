import { useSyncExternalStore } from 'react';
import type { PayState } from '@/core/api/payments';
import { isEmpty } from '@/core/helpers/checks';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { renew } from '@/core/net/renewal';
import { stored, type KeptPayment } from '@/core/store';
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

/** By what they pay for. */
const open = new Map<string, OpenPayment>();

/** Stores what is awaited. That also tells the pages which show it. */
function keep(): void {
  const own = [...open].filter(([key, { isAwaited }]) => isAwaited && key.startsWith(`${session.owner} `));
  stored.set('OPENPAYMENTS', Object.fromEntries(own.map(([key, { kept }]) => [key, kept])));
}

/**
 * Identifies what a payment is for: its orders and listings, or else the prepared request. Recharges aren't for anything: nobody pays
 * one without seeing its amount in the payment app.
 */
function keysOf({ type, orderIds = [], goodsNums = [], params, cashSelfParams }: Paid): string[] {
  if (type !== undefined && type <= 0) return [];
  const ids = [...orderIds, ...goodsNums].filter(Boolean);
  const user = session.owner ?? '';
  const request = JSON.stringify([type, isEmpty(params) ? null : params, cashSelfParams ?? {}]);
  return (ids.length ? ids : [request]).map((id) => `${user} ${id}`);
}

/** The latest payment for the same thing, unless it has ended. */
export const findPayment = (paid: Paid): OpenPayment | undefined =>
  keysOf(paid)
    .map((key) => open.get(key))
    .find((payment) => !!payment);

/** Remembers a payment, or that it is awaited now, or no longer. */
export function trackPayment(paid: Paid, payment: OpenPayment): void {
  for (const key of keysOf(paid)) open.set(key, payment);
  keep();
}

/** What has been settled. The pages that show it load again just now: until then, their pay buttons don't come back. */
const settled = new Set<string>();
const PAGES_LOAD = 1500;

export function forgetPayment(payment: OpenPayment): void {
  for (const [key, each] of open) {
    if (each !== payment) continue;
    open.delete(key);
    settled.add(key);
    setTimeout(() => {
      settled.delete(key);
      keep();
    }, PAGES_LOAD);
  }
  keep();
}

/** Whether something is being paid, or may have been: nobody should be asked to pay it again. */
export const isBeingPaid = (paid: Paid): boolean => keysOf(paid).some((key) => open.get(key)?.isAwaited);

/** The same for a page whose pay button says so meanwhile. That of an order comes back only after the page has loaded again. */
export const useIsBeingPaid = (paid: Paid): boolean =>
  useSyncExternalStore(
    stored.listen,
    () => isBeingPaid(paid) || (!!paid.orderIds && keysOf(paid).some((key) => settled.has(key))),
  );

/** How long money may take after the payment app has said nothing, and after it has reported a payment. */
export const PATIENCE = { silent: 30_000, reported: 300_000 };

export const isSettled = (state: PayState | undefined) => !!state && state !== '等待支付';

/** Follows a payment that has no cash desk, or whose desk has ended with the app. */
function follow(kept: KeptPayment): OpenPayment {
  const ask = async () => {
    const state = await queryState(kept, true);
    if (isSettled(state)) {
      forgetPayment(payment);
      renew();
    }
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
    while (!isSettled(await ask()) && Date.now() < end) await pause(2000);
    payment.isAwaited = false;
    keep();
  };
  void wait();
  return payment;
}

/** Until its end is known, nobody pays for the same thing again. */
export const followPayment = (paid: Paid, kept: KeptPayment): void => trackPayment(paid, follow(kept));

/** Goes on with the payments of the last run, once something that can be paid is loaded. */
export function resumePayments(): void {
  open.clear();
  for (const [key, kept] of Object.entries(stored.get('OPENPAYMENTS') ?? {})) {
    const same = [...open.values()].find((each) => each.kept.payOrderId === kept.payOrderId);
    open.set(key, same ?? follow(kept));
  }
}
resumePayments();
