import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import { checkDecimalInput } from '@/core/helpers/typing';
import { keepWithin, written } from '@/trade/payment/limits';

/** How much of a recharge can be refunded: at most what the fund holds, if that is known. Has two decimals. */
export const refundableOf = (ofRecharge: Amount, inAll: Amount): string =>
  keepWithin(toMoney(ofRecharge), [['most', written(inAll), 'refund_max']]).amount;

/** Limits the typed amount to the maximum. */
export function typeRefund(typed: string, maximum: string): { amount: string; isCut: boolean } {
  const amount = /^[^\d]*$/.test(typed) ? '' : checkDecimalInput(typed, 2);
  const isCut = compareMoney(amount, maximum) > 0;
  return { amount: isCut ? maximum : amount, isCut };
}
