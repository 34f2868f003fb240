import { leastOutcome } from './form';

test('the least outcome covers the open fee', () => {
  expect(leastOutcome(90, '')).toBe('90.00');
  expect(leastOutcome(90, '10')).toBe('100.00');
});
