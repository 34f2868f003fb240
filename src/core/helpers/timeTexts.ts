import { stored } from '@/core/store';
import { type LookUp, t as defaultT } from '@/core/i18n/texts';
import {
  clockOf,
  day,
  dayNumber,
  formatDate,
  formatTime,
  getCurDate,
  getCurDateWithOutDay,
  getTotalTime,
  two,
  unitsOf,
  type Moment,
} from './time';

/*
 * Times in words, and times by the server's clock. Components pass their own `t` and the current time as arguments,
 * since the React compiler caches calls whose arguments don't change.
 */

/** The time on the server's clock, now or at a time of the phone's. What the server dates, days and months included, goes by it. */
export const serverClock = (now = Date.now()): number => now + (stored.get('DiffTIME') ?? 0) * 1000;

/** Today and this month on that clock, as they are sent. */
export const today = (): string => getCurDate(serverClock());
export const thisMonth = (): string => getCurDateWithOutDay(serverClock());

/** The current time in epoch seconds. It is right on phones with a wrong clock, too, which Steam Guard codes need. */
export const getCurrentSecond = (now = Date.now()): number => Math.floor(serverClock(now) / 1000);
export const getCurrentDate = getCurrentSecond;
export const getTimeisOverCurrent = (time: Moment, now = Date.now()): boolean => getTotalTime(time) > serverClock(now);

const units = [
  [day, 'spb_day'],
  [3_600_000, 'spb_hours_unit'],
  [60_000, 'spb_minute'],
  [1000, 'spb_second'],
] as const;

/** Milliseconds in the largest whole unit. */
function inOneUnit(left: number, t: LookUp): string {
  const [size, unit] = units.find(([smallest]) => left >= smallest) ?? units[3];
  return left > 0 ? `${Math.floor(left / size)}${t(unit)}` : '';
}

/** The time left until a server time, by the server's clock: "2天". Empty once it has passed. */
export const getTimeDifference = (time: Moment, t = defaultT, now = Date.now()): string =>
  inOneUnit(getTotalTime(time) - serverClock(now), t);

/** The time left by the phone's clock, from one day on with the hours: "2天5时". */
export function getTimeDifferenceHours(time: Moment, t = defaultT, now = Date.now()): string {
  const left = getTotalTime(time) - now;
  const hours = left >= day ? `${Math.floor((left % day) / 3_600_000)}${t('spb_hours_unit')}` : '';
  return inOneUnit(left, t) + hours;
}

/** Servers send a cool-down either as its end or as a text with the time left. */
export const timeRemain = (coolDown: string | null | undefined, t = defaultT, now = Date.now()): string =>
  /^\d{4}[-/]/.test(coolDown ?? '') ? getTimeDifference(coolDown, t, now) : (coolDown ?? '');

/** The days left, rounded up, for a badge. */
export const remainingSecondsToDays = (seconds: number, t = defaultT): string =>
  `${Math.max(0, Math.ceil(seconds / 86400))}${t('spb_day')}`;
export const secondsToDays = (moment: number, t = defaultT, now = Date.now()): string =>
  remainingSecondsToDays(moment - getCurrentSecond(now), t);

export function getSbpSendGiftTime(minutes: number, t = defaultT): string {
  if (!(minutes > 0)) return '';
  if (minutes < 60) return `${minutes}${t('sy_minute')}`;
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}${t('spb_hours_unit')}${rest ? `${rest}${t('spb_minute')}` : ''}`;
}

/** "25时01分01秒", with all the hours; "over" at the end. */
export function spbFormatTime(duration: number | string, t = defaultT): string {
  if (!(Number(duration) > 0.001)) return t('spb_over');
  const { allHours, minutes, seconds } = unitsOf(duration);
  return `${two(allHours)}${t('spb_hours_unit')}${two(minutes)}${t('spb_minute')}${two(seconds)}${t('spb_second')}`;
}

/** "1天 01:01:01"; nothing in the last second. */
export function spbFormatPreGoodsTime(duration: number, t = defaultT): string {
  if (!(duration > 1)) return '';
  const { days } = unitsOf(duration);
  return `${days ? `${days}${t('spb_day')} ` : ''}${clockOf(duration)}`;
}

/** "59:59" below one hour, "1天 01:01:01" from one day on. */
export function formatTimeWithDay(duration: number | string, t = defaultT): string {
  const { days } = unitsOf(duration);
  return days ? `${t('sale_days', { count: days })} ${clockOf(duration)}` : formatTime(duration);
}

/** "1天01时01分01秒". */
export function getTimeStr(duration: number | string, t = defaultT): string {
  const { days, hours, minutes, seconds } = unitsOf(duration);
  const inDay = `${two(hours)}${t('order_data_hour')}${two(minutes)}${t('order_data_minu')}${two(seconds)}${t('order_data_second')}`;
  return `${days ? `${days}${t('order_data_day2')}` : ''}${inDay}`;
}

/** The label above a message of a chat. A text that is no whole time is a time of day. */
export function messageTime(moment: string, t = defaultT, now = serverClock()): string {
  if (moment.length < 19) return moment.slice(0, 5);
  const daysAgo = dayNumber(now) - dayNumber(moment);
  const time = formatDate(moment, 'hh:mm');
  if (daysAgo === 0) return time;
  return daysAgo === 1 ? `${t('yesterday')} ${time}` : formatDate(moment, 'MM-dd');
}

/** How long ago, up to an age and in a unit. Years have 360 days here. */
const ages = [
  [60_000, 1, 'just_now'],
  [3_600_000, 60_000, 'minutes_ago'],
  [day, 3_600_000, 'hours_ago'],
  [30 * day, day, 'days_ago'],
  [90 * day, 1, 'one_month_ago'],
  [180 * day, 1, 'three_months_ago'],
  [360 * day, 1, 'half_a_year_ago'],
  [Infinity, 360 * day, 'years_ago'],
] as const;

export function MessageInfoTime(moment: Moment, t = defaultT, now = serverClock()): string {
  const age = now - getTotalTime(moment);
  const row = ages.find(([limit]) => age < limit);
  return row ? t(row[2], { count: Math.floor(age / row[1]) }) : '';
}
