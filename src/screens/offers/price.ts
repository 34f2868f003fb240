import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';

const LOWEST = '0.01';

/** Formats a price when its field loses focus, such as "12." as "12.00". */
export const endPrice = (typed: string): string => typed && (compareMoney(typed, LOWEST) < 0 ? LOWEST : toMoney(typed));

/** The text that says why a counter-offer can't have this price. */
export function refusalOf(price: string, sellingPrice: Amount, lowest: Amount): TextKey | undefined {
  if (!price) return 'sy_pleaseinputcounteroffpirce';
  if (compareMoney(price, sellingPrice) >= 0) return 'sy_couteroffpricetoohigh';
  return compareMoney(price, lowest) < 0 ? 'sy_couteroffpricetoolow' : undefined;
}
