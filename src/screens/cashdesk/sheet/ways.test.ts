import { offeredWays, usualWay } from './ways';

const all = { onlyInstalments: false, hasBalance: true, hasPeriods: true };

test.each([
  [[-1, 1, 3], all, 100, [-1, 1, 3], -1],
  // A balance that is too small is preselected only when there is nothing else.
  [[-1, 1], all, 10, [-1, 1], 1],
  [[-1], all, 10, [-1], -1],
  [['1', '4', 3, 1], all, 100, [1, 3], 1],
  [[-1, 1, 3], { ...all, hasBalance: false, hasPeriods: false }, undefined, [1], 1],
  [[-1, 3, 1], { ...all, isRecharge: true }, 100, [1], 1],
  [[-1, 1, 3], { ...all, onlyInstalments: true }, 100, [3], 3],
  [[4], all, 100, [], undefined],
])('%j with %j and a balance of %s', (allowed, business, balance, offered, usual) => {
  const ways = offeredWays(allowed, business);
  expect(ways).toEqual(offered);
  expect(usualWay(ways, balance, '50.00')).toBe(usual);
});
