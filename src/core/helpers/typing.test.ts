import { checkDecimalInput, checkInputMaxPrice, checkNumberInput, checkPhoneInput } from './typing';

test.each<[string, number | undefined, string]>([
  ['¥1,2a3.456', 2, '123.45'],
  ['..5', 2, '0.5'],
  ['12.', 2, '12.'],
  ['1.2.3', 2, '1.23'],
  ['12.9', 0, '12'],
  ['12.', 0, '12'],
  ['0.123456', 4, '0.1234'],
  ['000.5', 2, '0.5'],
  ['007', 0, '07'],
  ['0.12345', 3, '0.12345'],
  ['-3.14159', undefined, '3.14159'],
  ['', 2, ''],
])('"%s" in a field with %s decimals becomes "%s"', (typed, places, kept) =>
  expect(checkDecimalInput(typed, places)).toBe(kept),
);

test.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.23'],
  ['.', '0.'],
  ['.5', '0.5'],
  ['12.', '12.'],
  ['0012', '12'],
  ['0012.345', '12.34'],
  ['000', '0'],
  ['0.50', '0.50'],
  ['9999999', '9999999'],
  ['9999999.5', '9999999'],
  ['12345678.', '9999999'],
  ['', ''],
])('"%s" in a price field becomes "%s"', (typed, kept) => expect(checkInputMaxPrice(typed)).toBe(kept));

test.each([
  ['12。', '12.'],
  ['12。5', '12.5'],
  ['１２．５', '12.5'],
  ['12,', '12.'],
  ['12,5', '12.5'],
  ['0,125', '0.12'],
  ['1,234', '1234'],
  ['1，234.5', '1234.5'],
  ['1,234,567', '1234567'],
  ['12.5,', '12.5'],
])('"%s", as keyboards and lists write it, becomes "%s"', (typed, kept) =>
  expect(checkInputMaxPrice(typed)).toBe(kept),
);

test('a code or phone number can be typed with a Chinese keyboard', () =>
  expect(checkNumberInput('１３８ 0000-８０００')).toBe('13800008000'));

test.each(['138 0013 8000', ' +86 138-0013-8000', '(+86)13800138000', '0086 13800138000', '138001380001'])(
  '"%s" is kept as a phone number',
  (typed) => expect(checkPhoneInput(typed)).toBe('13800138000'),
);
