import { accMul, removeTrailingZerosWithRegex, toMoney } from '@/core/helpers/money';

/** Formats a fraction as a percentage, exact or rounded to `places` decimals. */
export const percentOf = (rate: number | undefined, places?: number): string => {
  const percent = accMul(rate ?? 0, 100);
  return `${places === undefined ? removeTrailingZerosWithRegex(percent) : toMoney(percent, places)}%`;
};
