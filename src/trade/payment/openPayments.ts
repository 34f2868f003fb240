import { useSyncExternalStore } from 'react';
import { isEmpty } from '@/core/helpers/checks';
import { session } from '@/core/login/session';
import type { Payment } from './shortcuts';

/** What a payment is for. Ids say it alone; a prepared request needs its type. */
export type Paid = Partial<Pick<Payment, 'type' | 'orderIds' | 'goodsNums' | 'params' | 'cashSelfParams'>>;

/** A payment whose end isn't known yet. */
export interface OpenPayment {
  /** Its request or its money is on its way: until that is settled, nobody pays for the same thing. */
  isAwaited: boolean;
  /** Asks the server once more. If the money has arrived, the payment ends as paid. */
  hasArrived: () => Promise<boolean>;
}

/** By what they pay for. */
const open = new Map<string, OpenPayment>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());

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
  tell();
}

export function forgetPayment(payment: OpenPayment): void {
  for (const [key, each] of open) if (each === payment) open.delete(key);
  tell();
}

/** Whether something is being paid, or may have been: nobody should be asked to pay it again. */
export const isBeingPaid = (paid: Paid): boolean => keysOf(paid).some((key) => open.get(key)?.isAwaited);

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** The same for a page whose pay button says so meanwhile. */
export const useIsBeingPaid = (paid: Paid): boolean => useSyncExternalStore(subscribe, () => isBeingPaid(paid));
