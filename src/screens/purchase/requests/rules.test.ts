import type { OwnRequest } from '../api';
import { canEdit, canReopen, canSelect, needsRecharge, nextStepOf, typedCount } from './rules';

const request = { UnitPrice: 80, CurCount: 3, IsFreePurchase: false, State: 0 } as OwnRequest;

test.each([
  [{ UnitPrice: 120 }, 'recharge'],
  [{ UnitPrice: 100 }, 'open'],
  [{ CurCount: 0 }, 'count'],
  [{ CurCount: undefined }, 'count'],
  [{}, 'open'],
])('with 100 in the fund, a paused request %j goes on by "%s"', (more, step) => {
  expect(nextStepOf({ ...request, ...more } as OwnRequest, 100)).toBe(step);
});

test('paused requests are selected by what they need, and none that is paid after use', () => {
  const paused = { isPaused: true, balance: 100 };
  const dear = { ...request, UnitPrice: 120 };
  expect(canSelect(request, undefined, paused)).toBe(true);
  expect(canSelect(request, dear, paused)).toBe(false);
  expect(canSelect(request, dear, { ...paused, isPaused: false })).toBe(true);
  expect(canSelect({ ...request, IsFreePurchase: true }, undefined, paused)).toBe(false);
});

test('only what the fund pays for needs a recharge, and not while the fund is unknown', () => {
  expect(needsRecharge(request, 79.99)).toBe(true);
  expect(needsRecharge(request, 80)).toBe(false);
  expect(needsRecharge(request, undefined)).toBe(false);
  expect(needsRecharge({ ...request, IsFreePurchase: true }, 0)).toBe(false);
  expect(canEdit({ State: 0, IsFreePurchase: true })).toBe(false);
  expect(canEdit({ State: '0' as never, IsFreePurchase: true })).toBe(false);
  expect(canReopen({ ...request, IsFreePurchase: true })).toBe(true);
  expect(canReopen({ ...request, IsFreePurchase: true, State: undefined as never })).toBe(true);
  expect(canReopen({ ...request, IsFreePurchase: true, CurCount: 0 })).toBe(false);
});

test.each([
  ['', ''],
  ['0', '1'],
  ['1000', '999'],
  ['12.7', '12'],
  ['abc', ''],
])('a typed count "%s" becomes "%s"', (typed, count) => {
  expect(typedCount(typed)).toBe(count);
});
