import { isEmpty } from '@/core/helpers/checks';
import { stored } from '@/core/store';
import type { Payment } from './shortcuts';

type Paid = Pick<Payment, 'type' | 'orderIds' | 'goodsNums' | 'params' | 'cashSelfParams'>;

/** What is being paid right now. */
const running = new Set<string>();

/**
 * Identifies what a payment is for: its orders and listings, or else the prepared request. Recharges aren't for anything: nobody pays
 * one without seeing its amount in the payment app.
 */
function keysOf({ type, orderIds = [], goodsNums = [], params, cashSelfParams }: Paid): string[] {
  if (type <= 0) return [];
  const ids = [...orderIds, ...goodsNums];
  const user = stored.get('USERINFO')?.UserId ?? '';
  const request = JSON.stringify([type, isEmpty(params) ? null : params, cashSelfParams ?? {}]);
  return (ids.length ? ids : [request]).map((id) => `${user} ${id}`);
}

/** Whether a payment request for the same thing is still without its response. A second one might pay it twice. */
export const isPaymentRunning = (payment: Paid): boolean => keysOf(payment).some((key) => running.has(key));

/** Marks it as being paid until the returned function is called. */
export function startPayment(payment: Paid): () => void {
  const keys = keysOf(payment);
  keys.forEach((key) => running.add(key));
  return () => keys.forEach((key) => running.delete(key));
}
