import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey, TextValues } from '@/core/i18n/texts';

/** The message for an invalid amount. */
export interface Refusal {
  says: TextKey;
  values?: TextValues;
}

/**
 * A limit in yuan, and the message for an amount that breaks it, in which `{{price}}` is the limit. An empty limit is
 * ignored.
 */
export type Limit = readonly [side: 'least' | 'most', limit: Amount, says: TextKey];

/** The limit with two decimals, for messages and fields. */
export const written = (limit: Amount): string | undefined => (isEmpty(limit) ? undefined : toMoney(limit));

const isBroken = (amount: Amount, [side, limit]: Limit): boolean =>
  !isEmpty(limit) && compareMoney(amount, limit) === (side === 'least' ? -1 : 1);
const refuse = ([, price, says]: Limit): Refusal => ({ says, values: { price: price ?? '' } });

/** The message for the first limit that an amount breaks. */
export function refusalOf(amount: Amount, limits: readonly Limit[]): Refusal | undefined {
  const broken = limits.find((limit) => isBroken(amount, limit));
  return broken && refuse(broken);
}

/** The amount after its field was blurred: adjusted to each limit that it breaks, one after the other. */
export function keepWithin(typed: string, limits: readonly Limit[]): { amount: string; refusals: Refusal[] } {
  const refusals: Refusal[] = [];
  let amount = typed;
  for (const limit of typed ? limits : []) {
    if (!isBroken(amount, limit)) continue;
    amount = String(limit[1]);
    refusals.push(refuse(limit));
  }
  return { amount, refusals };
}
