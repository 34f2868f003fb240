/**
 * Times are the servers': Asia/Shanghai, eight hours ahead of UTC all year. The phone's own zone plays no part.
 * This file imports nothing, so that the local service can use it, too.
 */
const minute = 60_000;
const hour = 60 * minute;
export const day = 24 * hour;
const zone = 8 * hour;

/** A time from a response ("YYYY-MM-DD HH:mm:ss"), epoch milliseconds (also as text), or a date. */
export type Moment = string | number | Date | null | undefined;

/** The parts of a date-time text in the order in which a date is built from them: January is month 0. */
export function getParsedDate(
  text: string,
): [year: number, month: number, day: number, hours: number, minutes: number, seconds: number] {
  const [year = NaN, month = 1, date = 1, hours = 0, minutes = 0, seconds = 0] = (text.match(/\d+/g) ?? []).map(Number);
  return [year, month - 1, date, hours, minutes, seconds];
}

/** A moment in epoch milliseconds. */
export function getTotalTime(moment: Moment): number {
  if (typeof moment === 'string' && !/^\d+$/.test(moment)) return Date.UTC(...getParsedDate(moment)) - zone;
  return Number(moment ?? NaN);
}

/** Replaces the first run of each letter: a single letter by the plain number, a longer run by a padded one. */
export const fill = (pattern: string, values: Record<string, number>, longest = Infinity): string =>
  Object.entries(values).reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(Math.min(run.length, longest), '0')),
    pattern,
  );

/** Formats a time: y year, M month, d day, h hour (0 to 23), m minute, s second, S millisecond, q quarter. Empty without a time. */
export function formatDate(moment: Moment, pattern = 'yyyy-MM-dd hh:mm:ss'): string {
  const date = new Date(getTotalTime(moment) + zone);
  if (Number.isNaN(date.getTime())) return '';
  const month = date.getUTCMonth() + 1;
  const values = {
    M: month,
    d: date.getUTCDate(),
    h: date.getUTCHours(),
    m: date.getUTCMinutes(),
    s: date.getUTCSeconds(),
    q: Math.ceil(month / 3),
  };
  const withYear = pattern.replace(/y{1,4}/, (run) => String(date.getUTCFullYear()).slice(-run.length));
  return fill(withYear, values, 2).replace('S', String(date.getUTCMilliseconds()));
}

/** The day's number since 1970 in the servers' time zone. */
export const dayNumber = (moment: Moment): number => Math.floor((getTotalTime(moment) + zone) / day);

/** A day as it is shown and sent. */
export const getCurDate = (date: Moment): string => formatDate(date, 'yyyy-MM-dd');
/** A month as it is sent, and as the month picker takes it. */
export const getCurDateWithOutDay = (date: Moment): string => formatDate(date, 'yyyy-MM');
export const getNumDaysAgoStart = (days: number, now = Date.now()): string =>
  `${getCurDate(now - days * day)} 00:00:00`;
export const getNextDayStart = (now = Date.now()): string => getNumDaysAgoStart(-1, now);

/** The first and the last moment of a month ("2026-07"), as lists of records are queried: its first day has a single digit there. */
export function monthRange(month: string): [start: string, end: string] {
  const [year = NaN, number = NaN] = month.split('-').map(Number);
  return [`${month}-1 00:00:00`, `${month}-${new Date(Date.UTC(year, number, 0)).getUTCDate()} 23:59:59`];
}

/** Leaves the year out of a time of the last 30 days. */
export const checkOverOneMonthTime = (moment: Moment, now = Date.now()): string =>
  formatDate(moment, now - getTotalTime(moment) < 30 * day ? 'MM-dd hh:mm:ss' : undefined);

/** The deadline of a return. */
export const dateConvert2 = (moment: Moment): string => formatDate(moment, 'yyyy-MM-dd hh:mm');
/** A time that wraps as a whole. Browsers would break it at its hyphens, too. */
export const inOneLine = (time: string): string => time.replaceAll(' ', '\u00A0').replaceAll('-', '-\u2060');
/** A settlement date, with its time unless that is midnight. */
export const formatSmartDateTime = (moment: Moment): string => dateConvert2(moment).replace(' 00:00', '');
export const getTimeEchartFormat = (moment: Moment): string => formatDate(moment, 'MM/dd');

/** The seconds left until a moment; 0 or less once it has passed. */
export const getDiffTime = (target: number, now = Date.now()): number => Math.ceil((target - now) / 1000);

/**
 * What is left of a pause that began at a moment on the phone's clock. Nothing once somebody has set the clock back: the pause would last for
 * hours.
 */
export function pauseLeft(pause: number, since: number): number {
  const passed = Date.now() - since;
  return passed < 0 ? 0 : Math.max(0, pause - passed);
}

export const two = (value: number): string => String(value).padStart(2, '0');

/** Splits a duration in seconds into its units. `allHours` counts those of whole days, too. */
export function unitsOf(duration: number | string) {
  const all = Math.max(0, Math.trunc(parseFloat(String(duration))) || 0);
  const allHours = Math.floor(all / 3600);
  return {
    days: Math.floor(allHours / 24),
    allHours,
    hours: allHours % 24,
    minutes: Math.floor(all / 60) % 60,
    seconds: all % 60,
  };
}

/** "01:01:01": the hours within the day. */
export function clockOf(duration: number | string): string {
  const { hours, minutes, seconds } = unitsOf(duration);
  return [hours, minutes, seconds].map(two).join(':');
}

/** "1d:01:01:01"; nothing once the time is over. */
export function formatSeconds(duration: number | string): string {
  if (Number(duration) < 0) return '';
  const { days } = unitsOf(duration);
  return `${days ? `${days}d:` : ''}${clockOf(duration)}`;
}

/** "25:01:01", with all the hours. */
export function getDifferenceMHS(duration: number | string): string {
  const { allHours, minutes, seconds } = unitsOf(duration);
  return [allHours, minutes, seconds].map(two).join(':');
}

/** "59:59" below one hour, "25:01:01" from there on. */
export const formatTime = (duration: number | string): string => getDifferenceMHS(duration).replace(/^00:/, '');
export const formateMSTime = formatTime;
