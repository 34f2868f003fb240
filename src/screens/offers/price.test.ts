import { endPrice, refusalOf } from './price';

test.each([
  ['', ''],
  ['0', '0.01'],
  ['12', '12.00'],
])('leaving the field with "%s" makes it "%s"', (typed, price) => {
  expect(endPrice(typed)).toBe(price);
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
