import { two } from '@/core/helpers/time';

/** Days as texts, "2026-07-31", which sort by date. */

const numbersOf = (day: string): [year: number, month: number, date: number] => {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return [year, month, date];
};

const lengthOf = (year: number, month: number): number => new Date(Date.UTC(year, month, 0)).getUTCDate();

const range = (from: number, to: number): string[] =>
  Array.from({ length: to - from + 1 }, (_, index) => two(from + index));

/** The years, months and days to choose from, given the current choice. */
export function choicesOf(
  day: string,
  first: string,
  last: string,
): [years: string[], months: string[], dates: string[]] {
  const [year, month] = numbersOf(day);
  const [from, to] = [numbersOf(first), numbersOf(last)];
  const isFirstYear = year === from[0];
  const isLastYear = year === to[0];
  return [
    range(from[0], to[0]),
    range(isFirstYear ? from[1] : 1, isLastYear ? to[1] : 12),
    range(
      isFirstYear && month === from[1] ? from[2] : 1,
      isLastYear && month === to[1] ? to[2] : lengthOf(year, month),
    ),
  ];
}

/** Moves a day to the nearest valid one: to the last of a shorter month, and into the limits. */
export function nearestDay(day: string, first: string, last: string): string {
  const [year, month, date] = numbersOf(day);
  const real = `${year}-${two(month)}-${two(Math.min(date, lengthOf(year, month)))}`;
  return real < first ? first : real > last ? last : real;
}

/** Sets the year, month or day of a date. The day stays 31 in a month with 30, since the wheel may be turned on. */
export function turnTo(day: string, part: number, value: string, first: string, last: string): string {
  const shown = nearestDay(day, first, last).split('-');
  return [...shown.slice(0, part), value, ...day.split('-').slice(part + 1)].join('-');
}
