import type { TextKey } from '@/core/i18n/texts';
import type { KeptPayment } from '@/core/store';
import type { Success } from '@/trade/payment/offers';

/** What the cash desk renders. Nothing once it has closed. */
export interface Shown {
  isSheet: boolean;
  /** A spinner or a dialog. */
  overlay?: 'busy' | 'inApp' | 'checking' | 'unanswered' | 'unsure' | 'waiting' | 'unfinished' | 'failed' | 'earlier';
  success?: Success;
}

export const isSpinner = (overlay: Shown['overlay']): boolean =>
  overlay === 'busy' || overlay === 'inApp' || overlay === 'checking';

interface Row extends Partial<Shown> {
  /** The only state that this one can follow on. So nothing is sent twice, and no payment app opens for somebody who has stopped waiting. */
  after?: string;
  /** What somebody who has left the desk reads instead of the dialog. */
  toast?: TextKey;
  /** The server has said how the payment has ended: nothing else shows any more. */
  isEnd?: true;
}

/**
 * The states of a payment at the cash desk, and what its user sees in them. How the money stands is kept in the store, for other browser
 * tabs and the next run, too: `questionFor` reads it from there.
 */
const states = {
  /** The user chooses how to pay. */
  sheet: { isSheet: true },
  /** The server is asked what is due by now, and for the money of earlier payments. Nothing has been sent. */
  preparing: { after: 'sheet', isSheet: true, overlay: 'busy' },
  /** The payment request is under way. */
  sending: { after: 'preparing', isSheet: true, overlay: 'busy' },
  inApp: { after: 'sending', isSheet: true, overlay: 'inApp' },
  /** The server is asked how the money stands. The sheet stays behind this if it is there. */
  checking: { overlay: 'checking' },

  /** The payment request got no response. */
  unanswered: { isSheet: false, overlay: 'unanswered', toast: 'pay_unsure' },
  /** The money may be on its way. */
  unsure: { isSheet: false, overlay: 'unsure', toast: 'pay_unsure' },
  /** It hasn't come in all that time. */
  waiting: { isSheet: false, overlay: 'waiting', toast: 'pay_open' },
  /** The payment app was cancelled. */
  unfinished: { isSheet: false, overlay: 'unfinished', toast: 'pay_open' },
  /** The order has run out. */
  expired: { isSheet: false, overlay: 'failed', toast: 'pay_failed' },
  /** The money of another payment for the same may still come. */
  earlier: { isSheet: false, overlay: 'earlier', toast: 'pay_earlier' },

  failed: { isEnd: true, isSheet: false, overlay: 'failed' },
  /** Its Steam offers are looked up, so that the user reads of them, too. */
  paid: { isEnd: true, isSheet: false, overlay: 'checking' },
  told: { isEnd: true, after: 'paid', isSheet: false },
} satisfies Record<string, Row>;

export type State = keyof typeof states;

/** What a payment shows that goes on from one state to another. Nothing when that comes too late: then it stays where it is. */
export function next(from: State, to: State): Row | undefined {
  const row: Row = states[to];
  const { isEnd }: Row = states[from];
  return (row.after ? row.after === from : !isEnd) ? row : undefined;
}

/** The dialog about money that hasn't come yet. Whoever pays on an order's own page isn't asked: it shows what has become of the order. */
export function questionFor({ state, payOrderId }: Partial<KeptPayment> = {}, asksIfPaid: boolean): State {
  if (!payOrderId) return 'unanswered';
  if (asksIfPaid && state === 'late') return 'waiting';
  return asksIfPaid && state === 'unlikely' ? 'unfinished' : 'unsure';
}
