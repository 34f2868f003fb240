import { leastOutcome, readOpenRate } from './form';

test.each([
  ['12', '10'],
  ['3.45', '3.4'],
  ['.5', '0.5'],
  ['007', '7'],
  ['10.5', '10'],
  ['9.99', '9.9'],
  ['0.', '0.'],
  ['ab', ''],
  ['1.2.3', '1.2'],
])('an open fee typed as %j is %j', (typed, read) => expect(readOpenRate(typed)).toBe(read));

test('the least outcome covers the open fee', () => {
  expect(leastOutcome(90, '')).toBe('90.00');
  expect(leastOutcome(90, '10')).toBe('100.00');
});
