import type { Id } from '@/core/helpers/sameId';
import { useSyncExternalStore } from 'react';
import { briefly } from '@/core/helpers/briefly';
import { getGame } from '@/core/account/selectedGame';
import { session } from '@/core/login/session';
import { reloadUntilPaid, latestPageReload, latestReload, reload } from '@/core/net/reload';
import { isPaymentKey, stored, type KeptPayment, type PaymentKey } from '@/core/store';
import { CashDeskType } from './cashDeskTypes';
import type { Alias, Payable } from './payable';

/*
 * Payments whose end isn't known yet. They stand in the store: the cash desk, the pages, other browser tabs and the next run only look
 * there. `followPayments.ts` asks the server how they end.
 */

/** What a payment is for: its ids or `alias`, or else its type. */
export interface Purpose extends Pick<KeptPayment, 'buys'> {
  type?: CashDeskType;
  orderIds?: readonly Id[];
  goodsNums?: readonly Id[];
  alias?: Alias;
  authInfo?: unknown;
  isRest?: boolean;
}
/** Money for a purse: another recharge may follow at once, so its page has a plain `Button`. */
type Recharge = (typeof CashDeskType)['recharge' | 'fund' | 'fundOther' | 'fundForCases'];
/** The same for a page, which may forget the alias: nothing would be found then. */
export type PurposeOnPage = Purpose &
  ({ type?: Exclude<CashDeskType, Recharge | Extract<Payable, { alias: Alias }>['type']> } | { alias: Alias });
type State = KeptPayment['state'];
type Ended = KeptPayment & { state: 'paid' | 'failed' };

export const hasEnded = (kept: KeptPayment): kept is Ended => kept.state === 'paid' || kept.state === 'failed';

/** Recharges are for a purse, whatever the amount is, and whatever needs it. */
export const isPurse = (thing: string): boolean => thing === 'balance' || thing === 'fund';

function thingsOf({ type, orderIds = [], goodsNums = [], alias, authInfo }: Purpose): string[] {
  if (authInfo) return ['identity'];
  if (type !== undefined && type <= 0) return [type === CashDeskType.recharge ? 'balance' : 'fund'];
  // One response may have a number where the next has the same as a text.
  const ids = [...orderIds, ...goodsNums, alias].filter(Boolean).map(String);
  return ids.length ? ids : [`type ${type}`];
}

/** Whether it is paid on top of an order's price: then no other payment for the order tells whether this one has arrived. */
const extras: Partial<Record<CashDeskType, boolean>> = {
  [CashDeskType.raiseCounterOffer]: true,
  [CashDeskType.payPreSaleInParts]: false,
  [CashDeskType.payPreSaleInFull]: false,
  [CashDeskType.rent]: false,
  [CashDeskType.renewLease]: true,
  [CashDeskType.buyOutLease]: true,
  [CashDeskType.breachPenalty]: true,
  [CashDeskType.payLeaseTakeover]: false,
  [CashDeskType.renewAccount]: true,
  [CashDeskType.payCaseOrder]: false,
  [CashDeskType.furnaceDeposit]: false,
  [CashDeskType.furnaceTopUp]: true,
  [CashDeskType.payBounty]: false,
} satisfies Record<Extract<Payable, { orderIds: object }>['type'], boolean>;
/** The deposit and the rest of a pre-sale have the same type. */
const extraOf = ({ type, isRest }: Purpose) => ((type && extras[type]) || isRest ? type : undefined);

/** What a new record says of its payment. */
export const describe = (purpose: Purpose): Pick<KeptPayment, 'user' | 'game' | 'things' | 'extra' | 'buys'> => ({
  user: session.owner ?? '',
  game: getGame(),
  things: thingsOf(purpose),
  extra: extraOf(purpose),
  buys: purpose.buys,
});

const isFor = ({ user, things }: KeptPayment, purpose: Purpose): boolean =>
  user === (session.owner ?? '') && thingsOf(purpose).some((thing) => things.includes(thing));

let keys: PaymentKey[] | undefined;
export const allPayments = (): readonly PaymentKey[] => (keys ??= stored.keys().filter(isPaymentKey));

/** The user's payments that concern any of it, in one of these states: for a lease, its rent and its renewals alike. */
export const findPayments = (purpose: Purpose, ...states: State[]): PaymentKey[] =>
  allPayments().filter((key) => {
    // Other listeners may hear of its removal first.
    const kept = stored.get(key);
    return !!kept && states.includes(kept.state) && isFor(kept, purpose);
  });

/** Those that pay some of the same: a renewal doesn't pay the rent. */
export const findOverlaps = (purpose: Purpose, ...states: State[]): PaymentKey[] =>
  findPayments(purpose, ...states).filter((key) => stored.get(key)!.extra === extraOf(purpose));

/** Those that pay all of it. An offer for a listing doesn't buy it, and one of several listings isn't the others. */
export const findSame = (purpose: Purpose, ...states: State[]): PaymentKey[] =>
  findOverlaps(purpose, ...states).filter((key) => {
    const { things, buys } = stored.get(key)!;
    return !buys === !purpose.buys && thingsOf(purpose).every((thing) => things.includes(thing));
  });

/** Whether something is being paid, or is likely to have been: nobody should be asked to pay it again. */
export const isBeingPaid = (purpose: Purpose): boolean => findPayments(purpose, 'awaited').length > 0;

/** Payments that have ended, until the pages of this tab have loaded again: what they show offers to pay once more. */
const unseen = new Map<PaymentKey, Ended>();
const listeners = new Set<() => void>();

/** What was paid since the app has started. The store forgets it soon. */
const paidKeys = new Set<PaymentKey>();
export const wasPaid = (key: PaymentKey): boolean => paidKeys.has(key);

function showEnd(key: PaymentKey, ended: Ended): void {
  const isPaid = ended.state === 'paid';
  if (isPaid) paidKeys.add(key);
  unseen.set(key, ended);
  reload();
  // A dialog above the page may tell of a success first. What isn't paid can soon be paid again: one request of many may hang for minutes.
  const seen = isPaid ? latestPageReload() : briefly(latestReload(), 15_000);
  const loaded = ended.isUnconfirmed ? reloadUntilPaid() : seen;
  void loaded.then(() => {
    unseen.delete(key);
    listeners.forEach((listener) => listener());
  });
}

stored.listen((key) => {
  if (!isPaymentKey(key)) return;
  keys = undefined;
  const kept = stored.get(key);
  if (kept && hasEnded(kept) && !unseen.has(key)) showEnd(key, kept);
});

function listen(listener: () => void): () => void {
  const unlisten = stored.listen(listener);
  listeners.add(listener);
  return () => {
    unlisten();
    listeners.delete(listener);
  };
}

/** Whether a page says that something is being paid, in place of the button for it. */
export const showsAsBeingPaid = (purpose: Purpose): boolean =>
  isBeingPaid(purpose) || [...unseen.values()].some((ended) => isFor(ended, purpose));
export const useIsBeingPaid = (purpose: PurposeOnPage): boolean =>
  useSyncExternalStore(listen, () => showsAsBeingPaid(purpose));

/** Changes what is known of a payment, unless it has ended or was forgotten meanwhile. */
export function updatePayment(key: PaymentKey, news: Partial<KeptPayment>): void {
  const kept = stored.get(key);
  if (kept && !hasEnded(kept))
    stored.set(key, { ...kept, ...(news.state && { since: Date.now(), until: undefined }), ...news });
}

/** What it is for exists now. The form that has created it stays known, too: another browser tab may show the same. */
export const addPurpose = (key: PaymentKey, purpose: Purpose): void =>
  updatePayment(key, { things: [...new Set([...(stored.get(key)?.things ?? []), ...thingsOf(purpose)])] });
