import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';

const LOWEST = '0.01';

/** A typed price once its field is left: "12." becomes "12.00". */
export const endPrice = (typed: string): string => typed && (compareMoney(typed, LOWEST) < 0 ? LOWEST : toMoney(typed));

/** Why a counter-offer can't be made at this price. */
export function refusalOf(price: string, sellingPrice: Amount, lowest: Amount): TextKey | undefined {
  if (!price) return 'sy_pleaseinputcounteroffpirce';
  if (compareMoney(price, sellingPrice) >= 0) return 'sy_couteroffpricetoohigh';
  return compareMoney(price, lowest) < 0 ? 'sy_couteroffpricetoolow' : undefined;
}
