import { endPrice, refusalOf } from './price';

test.each([
  ['', '', false],
  ['0', '0.01', false],
  ['0.', '0.01', false],
  ['12.', '12.00', false],
  ['9999999', '9999999.00', false],
  ['12345678', '9999999.00', true],
])('leaving the field with "%s" makes it "%s"', (typed, price, isCut) => {
  expect(endPrice(typed)).toEqual({ price, isCut });
});

test.each([
  ['', 'sy_pleaseinputcounteroffpirce'],
  ['100.00', 'sy_couteroffpricetoohigh'],
  ['99.99', undefined],
  ['80.00', undefined],
  ['79.99', 'sy_couteroffpricetoolow'],
])('of 100, with 80 as the lowest, "%s" is refused with %s', (price, refusal) => {
  expect(refusalOf(price, 100, 80)).toBe(refusal);
});
