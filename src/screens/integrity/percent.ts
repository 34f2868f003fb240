import { accMul, removeTrailingZerosWithRegex, toMoney } from '@/core/helpers/money';

/** A fraction as a percentage: exact, unless it is rounded to some decimals. */
export const percentOf = (rate: number | undefined, places?: number): string => {
  const percent = accMul(rate ?? 0, 100);
  return `${places === undefined ? removeTrailingZerosWithRegex(percent) : toMoney(percent, places)}%`;
};
