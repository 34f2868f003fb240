import type { RentAccountOrderInfo } from './api';
import { freeHoursFor, hoursIn, isOfferedAt, packagesOf, rentFor, totalFor } from './sums';

const prices = {
  RentHours: 2.55,
  Rent5Hours: 12,
  Rent7Hours: 0,
  Rent8Hours: 20,
  Rent10Hours: 0,
  Rent24Hours: 40,
  Rent168Hours: 0,
} as RentAccountOrderInfo;

test('only packages with a price are offered, and each comes to an exact sum', () => {
  const offered = packagesOf(prices);
  expect(offered.map(({ type }) => type)).toEqual([1, 5, 8, 24]);
  const sums = offered.map((each) => totalFor(rentFor(each, hoursIn(each, 3)), 100.1));
  expect(sums).toEqual(['107.75', '112.10', '120.10', '140.10']);
});

test.each([
  [['3,1', '5,2'], 2, { from: 0, free: 0 }],
  [['5,2', '3,1'], 4, { from: 3, free: 1 }],
  [['3,1', '5,2'], 5, { from: 5, free: 2 }],
  [['3,1', '3,2'], 4, { from: 3, free: 1 }],
  [null, 9, { from: 0, free: 0 }],
])('free hours of %j for %i hours', (rules, hours, offer) => expect(freeHoursFor(rules, hours)).toEqual(offer));

test.each([
  [5, [6, 10], [5, 11]],
  [7, [11, 17], [10, 18]],
  [8, [18, 23, 0, 5], [6, 17]],
  [24, [0, 12, 23], []],
])('package %i has its hours', (type, open, closed) => {
  expect(open.filter((hour) => !isOfferedAt(type, hour))).toEqual([]);
  expect(closed.filter((hour) => isOfferedAt(type, hour))).toEqual([]);
});
