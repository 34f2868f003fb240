import { isWithin, noLimits } from './limits';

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

test('a formula whose item has no name is found without a word', () => {
  const nameless = { ...formula, SPName: null };
  expect([isWithin(nameless, noLimits), isWithin(nameless, noLimits, 'AK')]).toEqual([true, false]);
});
