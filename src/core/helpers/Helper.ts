import { coreTexts } from '@/core/i18n/commonTexts';
import { t as defaultT } from '@/core/i18n/texts';
import { Common848B9E, CommonTransparent } from '@/core/theme/colours';
import { isEmpty } from './checks';
import { cleanHtml } from './html';
import { accMul, sum, type Amount } from './money';
import { gems, getLevelText } from './tags';
import {
  day,
  dayNumber,
  fill,
  formatDate,
  getCurDateWithOutDay,
  getDiffTime,
  getParsedDate,
  getTotalTime,
  unitsOf,
  type Moment,
} from './time';
import { serverClock, spbFormatTime } from './timeTexts';

/*
 * All small functions under one name, for callers that know them as `Helper`. New code imports each from its own file.
 * What is written out below exists for those callers only.
 */
export * from './checks';
export * from '@/core/account/device';
export * from './html';
export * from './money';
export * from '@/core/navigation/isContainRouteName';
export * from './pictures';
export * from '@/core/account/selectedGame';
export * from '@/core/account/steam';
export * from './tags';
export * from './time';
export * from './timeTexts';
export * from './typing';
export * from '@/platform/system';
export { getDeviceLanguage } from '@/platform/device';
export { base64ToBlob } from '@/platform/files';

export const isEmptyWithOutZero = isEmpty;
export const multiply = accMul;
/** Whether vouchers can be asked for: that takes a listing's number. */
export const checkFifthAndSixth = (goodsNum: string | null | undefined): boolean => !isEmpty(goodsNum);
export const trim = (text: string): string => text.trim();

/** The number in a money text such as "1,234.50". */
export const formatNumber = (text: Amount): number => sum(String(text ?? '').replace(/,/g, ''));

/** The icon of a trade-up user's grade. */
export const getLevelIcon = (level = 0): string => `ic_trade_up_grade_${(getLevelText(level) || 'D').toLowerCase()}`;

/** A style's English title, from the one that the server filters by. */
export function handleStyleZHToEN(label: string): string {
  const gem = gems.find((key) => coreTexts[key][0] === label);
  return gem ? coreTexts[gem][1] : label.replace(/^Phase(?=[1-4]$)/, 'P');
}

/** Formats a date text by another pattern: H is the hour, and the year always has four digits. */
export function dateFormat(pattern: string, text: string): string {
  const [y, month, d, H, m, s] = getParsedDate(text);
  return fill(pattern, { y, M: month + 1, d, H, m, s });
}

/** Leaves the year out of a time of this month. */
export const isCurrentMonth = (text: string, now = Date.now()): string =>
  getCurDateWithOutDay(text) === getCurDateWithOutDay(now) ? text.slice(5) : text;
export const checkOverOneYearTime = (moment: Moment, now = Date.now()): string =>
  formatDate(moment, now - getTotalTime(moment) < 365 * day ? 'MM-dd' : 'yyyy-MM-dd');
/** A month as it is shown. */
export const getCurDateWithOutDayStr = (date: Moment, t = defaultT): string => formatDate(date, t('month_format'));

/** The time of a moment of today, "yesterday", or the date. */
export function checkTime(moment: Moment, t = defaultT, now = Date.now()): string {
  const daysAgo = dayNumber(now) - dayNumber(moment);
  if (daysAgo === 1) return t('yesterday');
  return formatDate(moment, daysAgo === 0 ? 'hh:mm' : 'yyyy-MM-dd');
}

/** The days from one time to another, rounded up. */
export const getDataTimeToData = (from: string, to: string): number =>
  Math.ceil((getTotalTime(to) - getTotalTime(from)) / day) || 0;

/** A file name from the current time. */
export const createPathName = (now = Date.now()): string =>
  `${formatDate(now, 'yyyyMMddhm')}_${Number(formatDate(now, 's')) % 43}`;

// Countdowns: the screen keeps the target and computes each second what is left.
export const getTargetTime = (seconds: number, now = Date.now()): number => now + seconds * 1000;
export const getDiffMinTime = (target: number, now = Date.now()): number => target - now;
/** The seconds left until a server time, by the server's clock. */
export const getDataToCurrent = (time: Moment, now = Date.now()): number =>
  getDiffTime(getTotalTime(time), serverClock(now));
export const spbLoaclFormatTime = (target: number, t = defaultT, now = Date.now()): string =>
  spbFormatTime(target - now / 1000, t);

/** Splits a duration in milliseconds into its units. `days` are all its days, also those of whole months of 30 days. */
export function caluateTimeDifference(duration: number) {
  const { days, hours, minutes, seconds } = unitsOf(Math.round(duration / 1000));
  return { month: Math.floor(days / 30), days, hours, minutes, seconds, Milliseconds: duration };
}

/** The time left, given in milliseconds, in at most two units: "1时2分", "2分5秒". */
export function timRemain(duration: number, t = defaultT): { dateString: string } {
  const { allHours, minutes, seconds } = unitsOf(duration / 1000);
  const inHour = minutes ? `${minutes}${t('order_data_minu')}` : '';
  if (allHours) return { dateString: `${allHours}${t('order_data_hour')}${inHour}` };
  return { dateString: `${inHour}${seconds}${t('order_data_second')}` };
}

const page = (html: string | null | undefined, background: string): string => `
<meta name="viewport" content="width=100%, height=100%, initial-scale=1.0, maximum-scale=1.0, user-scalable=no">
<meta name="apple-mobile-web-app-capable" content="yes">
<meta name="apple-mobile-web-app-status-bar-style" content="black">
<meta name="format-detection" content="telephone=no">
<style>
body { ${background}overflow-wrap: anywhere !important; }
p { ${background}line-height: 20px !important; margin: 0 !important; }
</style>
<body><div style="color: ${Common848B9E}; font-size: 14px">${cleanHtml(html)}</div></body>
<script>
window.onload = function () {
  var height = String(document.documentElement.scrollHeight);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(height);
  else parent.postMessage(height, '*');
};
</script>`;

/** Server HTML as a complete page. Once loaded, it posts its height as a message. */
export const getHtmlData = (html: string | null | undefined): string =>
  page(html, `background-color: ${CommonTransparent} !important; `);
/** The same page with the background that the frame has. */
export const getQGHtmlData = (html: string | null | undefined): string => page(html, '');

/** The link in a server text that is either a list of parts or a form with a link field. */
export function decodeLink(json: string): string | undefined {
  const parsed = JSON.parse(json);
  if (Array.isArray(parsed)) return parsed.find((part) => part?.Content)?.Content;
  const fields: { FormType?: number | string; value?: string }[] = Object.values(parsed ?? {});
  return fields.find((field) => Number(field?.FormType) === 3)?.value;
}
