import {
  checkOverOneMonthTime,
  formatDate,
  formatSeconds,
  formatSmartDateTime,
  formatTime,
  getCurDateWithOutDay,
  getDiffTime,
  getNextDayStart,
  getNumDaysAgoStart,
  getTotalTime,
} from './time';

/** 1 March 2024, 00:30 in Shanghai: in London it is still February. */
const now = Date.UTC(2024, 1, 29, 16, 30);

test.each<[string, unknown, unknown]>([
  ['a server time is read in Shanghai', getTotalTime('2024-03-01 00:30:00'), now],
  ['a moment is written in Shanghai', formatDate(now), '2024-03-01 00:30:00'],
  ['milliseconds can come as digits', formatDate(String(now), 'yyyy/MM/dd'), '2024/03/01'],
  ['single letters have no zeros in front', formatDate(now, 'yy/M/d'), '24/3/1'],
  ['a month has two digits at most', formatDate(now, 'MMM'), '03'],
  ['no time reads as nothing', formatDate(undefined), ''],
  ['the month of a picker', getCurDateWithOutDay('2024-03'), '2024-03'],
  ['today begins in Shanghai', getNumDaysAgoStart(0, now), '2024-03-01 00:00:00'],
  ['six days ago, over a leap day', getNumDaysAgoStart(6, now), '2024-02-24 00:00:00'],
  ['tomorrow', getNextDayStart(now), '2024-03-02 00:00:00'],
  ['29 days ago', checkOverOneMonthTime('2024-02-01 00:30:00', now), '02-01 00:30:00'],
  ['30 days ago', checkOverOneMonthTime('2024-01-31 00:30:00', now), '2024-01-31 00:30:00'],
  ['a settlement at midnight is a day', formatSmartDateTime('2024-03-01 00:00:00'), '2024-03-01'],
])('%s', (_name, result, expected) => expect(result).toBe(expected));

test('a countdown follows the clock, also through a pause', () => {
  const target = now + 60_000;
  expect([1, 10_000, 60_000, 90_000].map((later) => getDiffTime(target, now + later))).toEqual([60, 50, 0, -30]);
});

test.each([
  [59.9, '00:59', '00:00:59'],
  [3599, '59:59', '00:59:59'],
  ['3600', '01:00:00', '01:00:00'],
  [90061, '25:01:01', '1d:01:01:01'],
  [-1, '00:00', ''],
])('%s seconds', (seconds, short, withDays) =>
  expect([formatTime(seconds), formatSeconds(seconds)]).toEqual([short, withDays]),
);
