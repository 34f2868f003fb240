import { isWithin, noLimits, typedLimit } from './limits';

test.each([
  ['150', 1, 100, '100'],
  ['12.34', 1, 100, '12.3'],
  ['.', 1, 100, '0.'],
  ['1^2', 1, 100, '1'],
  ['007', 1, 100, '7'],
  ['00.5', 1, 100, '0.5'],
  ['a1,2', 1, 100, '12'],
  ['12.345', 2, 9999999, '12.34'],
  ['12345678', 2, 9999999, '9999999'],
  ['', 2, 9999999, ''],
])('"%s" with %i decimals and at most %i becomes "%s"', (typed, places, max, shown) => {
  expect(typedLimit(typed, places, max)).toBe(shown);
});

const formula = { SPName: 'AK-47 | Tideline', CapitalPreservationRate: 0.35, SynthesisRate: 0.29, EstimatedCost: 100 };

test.each([
  [{}, '', true],
  [{ breakRate: '35' }, '', true],
  [{ breakRate: '35.1' }, '', false],
  [{ synthRate: '29' }, '', true],
  [{ cost: '100' }, '', true],
  [{ cost: '99.99' }, '', false],
  [{}, 'AK', true],
  [{}, 'ak', false],
])('a formula within %j and "%s": %s', (limits, word, isFound) => {
  expect(isWithin(formula, { ...noLimits, ...limits }, word)).toBe(isFound);
});
