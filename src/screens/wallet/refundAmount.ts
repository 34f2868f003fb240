import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { checkDecimalInput } from '@/core/helpers/typing';

/** How much of a recharge can be taken back: no more than the fund holds. Text with two decimals. */
export const refundableOf = (ofRecharge: Amount, inAll: Amount): string =>
  toMoney(compareMoney(ofRecharge, inAll) >= 0 ? inAll : ofRecharge);

/** The typed amount; a larger one becomes the maximum. */
export function typeRefund(typed: string, maximum: string): { amount: string; isCut: boolean } {
  const amount = /^[^\d]*$/.test(typed) ? '' : checkDecimalInput(typed, 2);
  const isCut = compareMoney(amount, maximum) > 0;
  return { amount: isCut ? maximum : amount, isCut };
}
