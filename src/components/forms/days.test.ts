import { choicesOf, nearestDay } from './days';

const first = '2023-11-10';
const last = '2026-07-20';

test.each([
  ['the 31st of a shorter month', '2026-02-31', '2026-02-28'],
  ['the 31st of February in a leap year', '2024-02-31', '2024-02-29'],
  ['a day after the last one', '2026-07-31', last],
  ['a month before the first one', '2023-02-15', first],
])('instead of %s stands the nearest day', (_, day, nearest) => expect(nearestDay(day, first, last)).toBe(nearest));

test.each([
  ['the first month', '2023-11-15', ['11', '12'], ['10', '30']],
  ['the last month', '2026-07-01', ['01', '07'], ['01', '20']],
  ['a year between', '2024-02-10', ['01', '12'], ['01', '29']],
])('the wheels of %s end at the limits', (_, day, months, dates) => {
  const ends = choicesOf(day, first, last).map((values) => [values[0], values.at(-1)]);
  expect(ends).toEqual([['2023', '2026'], months, dates]);
});
