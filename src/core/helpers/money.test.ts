import {
  accAdd,
  accDiv,
  accMul,
  accSub,
  compareMoney,
  formatNumberMoney,
  formatNumberMoney1,
  getPriceText,
  money,
  removeTrailingZerosWithRegex,
  saveDownNumber,
  saveDownNumberToNum,
  saveUpNumber,
  sum,
  toMoney,
  type Amount,
} from './money';

test.each<[string, unknown, unknown]>([
  ['sum without binary fractions', accAdd(0.01, 0.14), 0.15],
  ['sum of texts', accAdd('0.1', 0.2), 0.3],
  ['sum with a missing operand', accAdd(undefined, 1), NaN],
  ['sum of many, some missing', sum(0.1, '0.2', null, 19.99), 20.29],
  ['difference with the decimals of its operands', accSub(0.3, 0.1), '0.2'],
  ['difference of whole numbers', accSub(5, 2), '3'],
  ['difference below zero', accSub(1, 1.5), '-0.5'],
  ['difference of a number in exponent form', accSub(1e-7, 0), '0.0000001'],
  ['product', accMul(19.99, 100), 1999],
  ['product of a number in exponent form', accMul(1.5e-7, 2), 3e-7],
  ['product with a missing operand', accMul(undefined, 3), 0],
  ['product with a word', accMul('abc', 3), 0],
  ['quotient', accDiv(0.3, 0.1), 3],
  ['quotient without an end', accDiv(1, 3), 1 / 3],
  ['quotient of small numbers', accDiv(6e-10, 3), 2e-10],
  ['quotient by zero', accDiv(1, 0), Infinity],
  ['comparison of texts', compareMoney('10.00', '9.5'), 1],
  ['comparison of equal amounts', compareMoney('10.00', 10), 0],
])('%s', (_name, result, expected) => expect(result).toBe(expected));

test.each<[Amount, number | undefined, string, string, string]>([
  // amount, decimals, rounded, up, down
  [1.005, undefined, '1.01', '1.01', '1.00'],
  [0.29 * 100, 2, '29.00', '29.00', '29.00'], // 28.999999999999996
  [4.35 * 1.4, 2, '6.09', '6.09', '6.09'],
  ['12.341', 1, '12.3', '12.4', '12.3'],
  [2.5, 0, '3', '3', '2'],
  [-0.001, 2, '0.00', '-0.01', '0.00'],
  [null, 2, '0.00', '0.00', '0.00'],
])('%s rounded to %s decimals', (amount, places, rounded, up, down) => {
  expect([toMoney(amount, places), saveUpNumber(amount, places), saveDownNumber(amount, places)]).toEqual([
    rounded,
    up,
    down,
  ]);
});

test('an amount that nobody knows is no 0', () =>
  expect([undefined, null, '', 0, '0', 12.5].map(money)).toEqual(['¥--', '¥--', '¥--', '¥0.00', '¥0.00', '¥12.50']));

test('a cell is a whole number of points wide', () => expect(saveDownNumberToNum(325 / 3)).toBe(108));

test.each([
  [12, '12.00'],
  ['12.00', '12.00'],
  ['12.50', '12.5'],
  [1.23e-7, '0.00000012'],
  ['100', '100.00'],
  [0, '--'],
  ['0.00', '--'],
  ['', '--'],
])('income %s reads %s', (amount, text) => expect(formatNumberMoney(amount)).toBe(text));

test('no income can read as zero', () => expect(formatNumberMoney1(0)).toBe('0.00'));

test.each([
  ['0.150000', '0.15'],
  ['0.06789012345678901234', '0.06789012345678901234'],
  ['10', '10'],
  ['1.000', '1'],
  [5e-7, '0.0000005'],
  [undefined, ''],
])('wear %s reads %s', (wear, text) => expect(removeTrailingZerosWithRegex(wear)).toBe(text));

test('the condition of a sticker is a short percentage', () =>
  expect(getPriceText(true, (1 - 0.1234) * 100)).toBe('87.66%'));
