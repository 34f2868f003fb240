import { stored } from '@/core/store';
import {
  caluateTimeDifference,
  checkOverOneYearTime,
  checkTime,
  createPathName,
  dateFormat,
  decodeLink,
  formatNumber,
  getCurDateWithOutDayStr,
  getDataTimeToData,
  getHtmlData,
  getTotalTime,
  handleStyleZHToEN,
  isCurrentMonth,
  timRemain,
} from './Helper';

/** 1 March 2024, 00:30 in Shanghai: in London it is still February. */
const now = Date.UTC(2024, 1, 29, 16, 30);

beforeEach(() => stored.set('LanguageAutoKey', false)); // Chinese

test.each<[string, () => unknown, unknown]>([
  [
    'a pattern with H never shortens the year',
    () => dateFormat('yy-M-dd HH:mm', '2024-03-05 14:07:00'),
    '2024-3-05 14:07',
  ],
  ['this month loses its year', () => isCurrentMonth('2024-03-31 12:00:00', now), '03-31 12:00:00'],
  ['the same month of another year keeps it', () => isCurrentMonth('2023-03-31 12:00:00', now), '2023-03-31 12:00:00'],
  ['a year ahead', () => checkOverOneYearTime('2025-03-01 00:30:00', now), '03-01'],
  ['a year ago', () => checkOverOneYearTime('2023-03-01 00:30:00', now), '2023-03-01'],
  ['days that have begun count', () => getDataTimeToData('2024-02-28 12:00:00', '2024-03-01 12:00:01'), 3],
  ['a file name', () => createPathName(getTotalTime('2024-11-15 09:05:50')), '2024111595_7'],
  ['the first minute of today', () => checkTime('2024-03-01 00:00:00', undefined, now), '00:00'],
  ['the last second of yesterday', () => checkTime('2024-02-29 23:59:59', undefined, now), '昨天'],
  ['the first second of yesterday', () => checkTime('2024-02-29 00:00:00', undefined, now), '昨天'],
  ['two days ago', () => checkTime('2024-02-28 23:59:59', undefined, now), '2024-02-28'],
  ['tomorrow', () => checkTime('2024-03-02 00:00:00', undefined, now), '2024-03-02'],
  ['remaining hours', () => timRemain(3_725_000).dateString, '1时2分'],
  ['remaining full hour', () => timRemain(3_600_000).dateString, '1时'],
  ['remaining minutes', () => timRemain(125_000).dateString, '2分5秒'],
  ['remaining nothing', () => timRemain(0).dateString, '0秒'],
  ['month', () => getCurDateWithOutDayStr('2024-03'), '2024年3月'],
  ['a gem in English', () => handleStyleZHToEN('红宝石'), 'Ruby'],
  ['a phase in English', () => handleStyleZHToEN('Phase2'), 'P2'],
  ['money text with thousands', () => formatNumber('1,234.50'), 1234.5],
])('%s', (_name, result, expected) => expect(result()).toBe(expected));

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

test('a page reports its height by the only script in it', () => {
  const html = getHtmlData('<p>tip</p><script>steal()</script>');
  expect(html).toContain('<div>tip</div>');
  expect(html.match(/<script/g)).toHaveLength(1);
  expect(html).toMatch(/scrollHeight/);
});

test.each([
  ['[{"Content":""},{"Content":"https://a.test"}]', 'https://a.test'],
  ['{"a":{"FormType":1,"value":"no"},"b":{"FormType":"3","value":"yes"}}', 'yes'],
  ['{}', undefined],
  ['null', undefined],
])('the link in %s', (json, link) => expect(decodeLink(json)).toBe(link));
