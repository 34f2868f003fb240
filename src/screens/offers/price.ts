import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';

const LOWEST = '0.01';
const HIGHEST = '9999999';

/** A typed price once its field is left: "12." becomes "12.00". `isCut`: it was too high. */
export function endPrice(typed: string): { price: string; isCut: boolean } {
  if (!typed) return { price: '', isCut: false };
  if (compareMoney(typed, HIGHEST) > 0) return { price: toMoney(HIGHEST), isCut: true };
  return { price: compareMoney(typed, LOWEST) < 0 ? LOWEST : toMoney(typed), isCut: false };
}

/** Why a counter-offer can't be made at this price. */
export function refusalOf(price: string, sellingPrice: Amount, lowest: Amount): TextKey | undefined {
  if (!price) return 'sy_pleaseinputcounteroffpirce';
  if (compareMoney(price, sellingPrice) >= 0) return 'sy_couteroffpricetoohigh';
  return compareMoney(price, lowest) < 0 ? 'sy_couteroffpricetoolow' : undefined;
}
