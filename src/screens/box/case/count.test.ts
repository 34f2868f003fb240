import { canBuy, limitCount, limitsOf, quickChoice } from './count';

const set = (StartingCount: number, RemainingCount: number) => ({ StartingCount, RemainingCount });

test.each([
  ['the minimum', set(10, 30), 10],
  ['one, where there is no minimum', set(0, 30), 1],
  ['what is left, when that is less than the minimum', set(10, 3), 3],
  ['nothing of a set that is sold out', set(10, 0), 0],
])('a page begins with %s', (_name, listing, count) => {
  expect(limitCount(0, limitsOf(listing))).toBe(count);
  expect(canBuy(count, listing)).toBe(count > 0);
});

test('a typed count stays within the limits, and a small rest is sold whole', () => {
  const limits = limitsOf(set(10, 37));
  expect([0, 25, 99].map((count) => limitCount(count, limits))).toEqual([10, 25, 37]);
  expect([1, 5, 99].map((count) => limitCount(count, limitsOf(set(10, 5))))).toEqual([5, 5, 5]);
});

test('a count of all that is left is "all", unless it has a choice of its own', () => {
  expect([quickChoice(37, 37), quickChoice(36, 37), quickChoice(50, 50), quickChoice(50, 50, true)]).toEqual([
    4, -1, 2, 4,
  ]);
});
