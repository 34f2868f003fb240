import {
  caluateTimeDifference,
  checkOverOneMonthTime,
  checkOverOneYearTime,
  createPathName,
  dateFormat,
  formatDate,
  formatSeconds,
  formatSmartDateTime,
  formatTime,
  getCurDateWithOutDay,
  getDataTimeToData,
  getDiffTime,
  getNextDayStart,
  getNumDaysAgoStart,
  getTargetTime,
  getTotalTime,
  isCurrentMonth,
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
  ['a pattern with H never shortens the year', dateFormat('yy-M-dd HH:mm', '2024-03-05 14:07:00'), '2024-3-05 14:07'],
  ['the month of a picker', getCurDateWithOutDay('2024-03'), '2024-03'],
  ['today begins in Shanghai', getNumDaysAgoStart(0, now), '2024-03-01 00:00:00'],
  ['six days ago, over a leap day', getNumDaysAgoStart(6, now), '2024-02-24 00:00:00'],
  ['tomorrow', getNextDayStart(now), '2024-03-02 00:00:00'],
  ['this month loses its year', isCurrentMonth('2024-03-31 12:00:00', now), '03-31 12:00:00'],
  ['the same month of another year keeps it', isCurrentMonth('2023-03-31 12:00:00', now), '2023-03-31 12:00:00'],
  ['29 days ago', checkOverOneMonthTime('2024-02-01 00:30:00', now), '02-01 00:30:00'],
  ['30 days ago', checkOverOneMonthTime('2024-01-31 00:30:00', now), '2024-01-31 00:30:00'],
  ['a year ahead', checkOverOneYearTime('2025-03-01 00:30:00', now), '03-01'],
  ['a year ago', checkOverOneYearTime('2023-03-01 00:30:00', now), '2023-03-01'],
  ['a settlement at midnight is a day', formatSmartDateTime('2024-03-01 00:00:00'), '2024-03-01'],
  ['days that have begun count', getDataTimeToData('2024-02-28 12:00:00', '2024-03-01 12:00:01'), 3],
  ['a file name', createPathName(getTotalTime('2024-11-15 09:05:50')), '2024111595_7'],
])('%s', (_name, result, expected) => expect(result).toBe(expected));

test('a countdown follows the clock, also through a pause', () => {
  const target = getTargetTime(60, now);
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

test('a duration is taken apart without 60 seconds or anything below zero', () => {
  expect(caluateTimeDifference(59_500)).toMatchObject({ minutes: 1, seconds: 0 });
  expect(caluateTimeDifference(31 * 86_400_000 + 3_661_000)).toMatchObject({
    month: 1,
    days: 31,
    hours: 1,
    minutes: 1,
    seconds: 1,
  });
  expect(caluateTimeDifference(-500)).toEqual({
    month: 0,
    days: 0,
    hours: 0,
    minutes: 0,
    seconds: 0,
    Milliseconds: -500,
  });
});
