import Big from 'big.js';

/** An amount from a response or an input field. */
export type Amount = number | string | null | undefined;

/** The amount as an exact decimal, or `undefined` when it isn't a number. An empty text counts as 0. */
function read(amount: Amount): Big | undefined {
  try {
    return new Big(typeof amount === 'string' ? amount.trim() || 0 : (amount ?? NaN));
  } catch {
    return undefined;
  }
}

const exact = (amount: Amount): Big => read(amount) ?? new Big(0);

/** The decimals that an amount is written with: 2 for "1.50". */
function decimalsOf(amount: Amount): number {
  const text = String(amount ?? '');
  return (/e/i.test(text) ? exact(amount).toFixed() : text).split('.')[1]?.length ?? 0;
}

/**
 * Writes an amount with fixed decimals. A number counts with 15 digits, which drops what binary arithmetic left behind:
 * 0.29 * 100 is 28.999999999999996, and has to stay 29 when it is rounded down.
 */
function write(amount: Amount, places: number, rounding: Big.RoundingMode): string {
  const text = exact(typeof amount === 'number' ? amount.toPrecision(15) : amount).toFixed(places, rounding);
  return Number(text) === 0 ? text.replace('-', '') : text;
}

/** An amount as it is shown: rounded to fixed decimals, and 0 when there is none. */
export const toMoney = (amount: Amount, places = 2): string => write(amount, places, Big.roundHalfUp);
export const saveNumber = toMoney;
/** Shown for an unknown amount, which must not read as 0. */
const UNKNOWN = '--';
/** An amount with two decimals, or "--" where it isn't known. */
export const moneyText = (amount: Amount): string => (amount !== '' && read(amount) ? toMoney(amount) : UNKNOWN);
/** The same with its currency sign: "¥12.50". */
export const money = (amount: Amount): string => `¥${moneyText(amount)}`;
/** An amount with its sign, and as many decimals as the server has sent: "¥12.5". */
export const moneyAsGiven = (amount: Amount): string => `¥${amount === '' ? UNKNOWN : (amount ?? UNKNOWN)}`;
export const saveUpNumber = (amount: Amount, places = 2): string => write(amount, places, Big.roundUp);
export const saveDownNumber = (amount: Amount, places = 2): string => write(amount, places, Big.roundDown);
/** Whole points, such as the width of one of three cells. */
export const saveDownNumberToNum = (value: Amount): number => Number(saveDownNumber(value, 0));
export const parseNumber = (amount: Amount, places = 2): number => Number(toMoney(amount, places));

/** The exact sum. Missing amounts count as 0. */
export const sum = (...amounts: Amount[]): number =>
  Number(amounts.reduce<Big>((total, amount) => total.plus(exact(amount)), new Big(0)));

/** 1 when the first amount is the larger one, -1 when it is the smaller one, 0 when both are worth the same. */
export const compareMoney = (a: Amount, b: Amount): -1 | 0 | 1 => exact(a).cmp(exact(b));

export const isPositive = (amount: Amount): boolean => compareMoney(amount, 0) > 0;
/** The first of some prices that is known. Where servers know none, they may send 0. */
export const knownPrice = <Price extends Amount>(...prices: readonly Price[]): Price | undefined =>
  prices.find(isPositive);

/** The exact sum of two amounts; not a number when one is missing. */
export function accAdd(a: Amount, b: Amount): number {
  const [first, second] = [read(a), read(b)];
  return first && second ? Number(first.plus(second)) : NaN;
}

/** The exact difference, written with the decimals of the operand that has more of them. */
export const accSub = (a: Amount, b: Amount): string =>
  exact(a)
    .minus(exact(b))
    .toFixed(Math.max(decimalsOf(a), decimalsOf(b)));

/** The exact product; 0 when an operand is missing or not a number. */
export const accMul = (a: Amount, b: Amount): number => Number(exact(a).times(exact(b)));

/** The quotient. Both operands are first counted in the same smallest unit: whole numbers divide without a binary error. */
export function accDiv(a: Amount, b: Amount): number {
  const unit = new Big(10).pow(Math.max(decimalsOf(a), decimalsOf(b)));
  const [first, second] = [read(a), read(b)];
  return first && second ? Number(first.times(unit)) / Number(second.times(unit)) : NaN;
}
export const divide = accDiv;

/** An income as its pages show it: "12.00", but "12.5", and never more than eight decimals. */
function income(amount: Amount, nothing: string): string {
  const value = exact(amount).round(8);
  if (value.eq(0)) return nothing;
  return value.toFixed(value.eq(value.round(0)) ? 2 : undefined);
}

export const formatNumberMoney = (amount: Amount): string => income(amount, UNKNOWN);
export const formatNumberMoney1 = (amount: Amount): string => income(amount, '0.00');

/** A wear with all its digits, but without zeros at its end. */
export const removeTrailingZerosWithRegex = (wear: Amount): string =>
  wear === '' ? '' : (read(wear)?.toFixed() ?? String(wear ?? ''));

/** A percentage such as "87.5%", or else a price. */
export const getPriceText = (isPercentage: boolean, value: Amount): string =>
  isPercentage ? `${removeTrailingZerosWithRegex(toMoney(value))}%` : toMoney(value);
