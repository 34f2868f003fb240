import { compareMoney } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import { checkNumberInput } from '@/core/helpers/typing';
import { MOST } from './conditions';

/** The lowest possible price of a listing, in yuan. */
const LOWEST = 0.02;

export interface TopPrice {
  /** The highest price; empty for no limit. */
  price: string;
  says?: TextKey;
}

/** Checks the highest price when its field loses focus. */
export function leaveTopPrice(price: string): TopPrice {
  if (compareMoney(price, 9999999) > 0) return { price: '9999999.00', says: 'ask_max_input_9999999' };
  return { price, says: isTooLow(price) && compareMoney(price, 0) > 0 ? 'lowest_top_price' : undefined };
}

/** Whether the highest price is below any possible price, so that no query is needed. */
export const isTooLow = (price: string): boolean => price !== '' && compareMoney(price, LOWEST) < 0;

/** The count while the user types, limited to what is available. `available` is undefined while it loads. */
export function typeCount(typed: string, before: string, available: number | undefined): string {
  const count = Number(checkNumberInput(typed));
  if (typed && available !== undefined && (available === 0 || count > available)) return before;
  return count ? String(Math.min(count, MOST)) : '';
}

/** The typed count, limited to the number available. */
export const fitCount = (count: string, available: number): string =>
  available === 0 || Number(count) > available ? String(available) : count;
