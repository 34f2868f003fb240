import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey, TextValues } from '@/core/i18n/texts';

/** What is wrong with an amount. */
export interface Refusal {
  says: TextKey;
  values?: TextValues;
}

/** A limit in yuan, and what somebody is told whose amount breaks it: `{{price}}` is the limit. One that isn't there, or not yet, doesn't apply. */
export type Limit = readonly [side: 'least' | 'most', limit: Amount, says: TextKey];

/** With two decimals, as it is named and filled in. */
export const written = (limit: Amount): string | undefined => (isEmpty(limit) ? undefined : toMoney(limit));

const isBroken = (amount: Amount, [side, limit]: Limit): boolean =>
  !isEmpty(limit) && compareMoney(amount, limit) === (side === 'least' ? -1 : 1);
const refuse = ([, price, says]: Limit): Refusal => ({ says, values: { price: price ?? '' } });

/** Why it can't be this amount: the first limit that it breaks. */
export function refusalOf(amount: Amount, limits: readonly Limit[]): Refusal | undefined {
  const broken = limits.find((limit) => isBroken(amount, limit));
  return broken && refuse(broken);
}

/** The amount after its field has lost the focus: moved to the limits that it breaks, one after the other. */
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
