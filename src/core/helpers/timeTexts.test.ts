import { stored } from '@/core/store';
import { formatDate } from './time';
import {
  formatTimeWithDay,
  getSbpSendGiftTime,
  getTimeDifference,
  getTimeDifferenceHours,
  getTimeisOverCurrent,
  getTimeStr,
  MessageInfoTime,
  messageTime,
  secondsToDays,
  spbFormatPreGoodsTime,
  spbFormatTime,
  timeRemain,
} from './timeTexts';

const now = Date.UTC(2024, 10, 15, 4, 0, 30);
const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];
const inTime = (milliseconds: number) => formatDate(now + milliseconds);

beforeEach(() => stored.set('LanguageAutoKey', false)); // Chinese

test.each([
  [2 * day + 5 * hour, '2天', '2天5时'],
  [2 * day, '2天', '2天0时'],
  [5 * hour + minute, '5时', '5时'],
  [90_000, '1分', '1分'],
  [59_000, '59秒', '59秒'],
  [0, '', ''],
  [-day, '', ''],
])('%s ms before a server time', (left, short, withHours) => {
  expect([
    getTimeDifference(inTime(left), undefined, now),
    getTimeDifferenceHours(inTime(left), undefined, now),
  ]).toEqual([short, withHours]);
});

test('a cool-down ends by the server’s clock', () => {
  stored.set('DiffTIME', 3600);
  const end = inTime(30 * minute + 5000);
  expect(getTimeDifference(end, undefined, now)).toBe('');
  expect(getTimeisOverCurrent(end, now)).toBe(false);
  expect(getTimeDifferenceHours(end, undefined, now)).toBe('30分');
});

test.each([
  [59_000, '刚刚'],
  [-hour, '刚刚'],
  [61 * minute, '1小时前'],
  [29 * day, '29天前'],
  [30 * day, '1个月前'],
  [100 * day, '3个月前'],
  [200 * day, '半年前'],
  [400 * day, '1年前'],
])('%s ms ago', (age, text) => expect(MessageInfoTime(now - age, undefined, now)).toBe(text));

test.each([
  ['2024-11-15 00:05:00', '00:05'],
  ['2024-11-14 23:10:00', '昨天 23:10'],
  ['2024-11-01 10:00:00', '11-01'],
  ['12:30:00', '12:30'],
  ['', ''],
])('a message of "%s", seen at noon of the 15th', (time, text) => expect(messageTime(time, undefined, now)).toBe(text));

test.each<[string, () => string, string]>([
  ['gift of two hours', () => getSbpSendGiftTime(120), '2时'],
  ['gift with minutes', () => getSbpSendGiftTime(125), '2时5分'],
  ['gift below an hour', () => getSbpSendGiftTime(30), '30分钟'],
  ['no gift time', () => getSbpSendGiftTime(0), ''],
  ['draw in more than a day', () => spbFormatTime(90_000), '25时00分00秒'],
  ['draw that is over', () => spbFormatTime(0), '已结束'],
  ['draw without a time', () => spbFormatTime('soon'), '已结束'],
  ['pre-sale in its last second', () => spbFormatPreGoodsTime(1), ''],
  ['pre-sale', () => spbFormatPreGoodsTime(90_000), '1天 01:00:00'],
  ['rent', () => formatTimeWithDay(90_000), '1天 01:00:00'],
  ['rent in its last hour', () => formatTimeWithDay(3599), '59:59'],
  ['return', () => getTimeStr(59), '00时00分59秒'],
  ['return in days', () => getTimeStr(90_061), '1天01时01分01秒'],
  ['badge of a cool-down', () => secondsToDays(now / 1000 + 86_401, undefined, now), '2天'],
  ['cool-down given as its end', () => timeRemain(inTime(3 * day), undefined, now), '3天'],
  ['cool-down given as a text', () => timeRemain('3天', undefined, now), '3天'],
])('%s', (_name, text, expected) => expect(text()).toBe(expected));

test('shown times follow the language', () => {
  stored.remove('LanguageAutoKey');
  expect([MessageInfoTime(now, undefined, now), getTimeStr(59)]).toEqual(['just now', '00h00m59s']);
});
