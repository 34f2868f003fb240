export const minute = 60_000;
export const hour = 60 * minute;
export const day = 24 * hour;
/** The end of a cool-down that never ends: Steam doesn't let such an item go. */
export const never = Date.parse('9999-12-31T00:00:00+08:00');

/** Server times are texts of Asia/Shanghai, which is eight hours ahead all year. */
export const serverTime = (moment: number): string =>
  new Date(moment + 8 * hour).toISOString().slice(0, 19).replace('T', ' ');

/** Reads a server time. */
export const momentOf = (text: string): number => Date.parse(`${text.replace(' ', 'T')}+08:00`);

/** The remaining time in its two largest units; empty when it is over. */
export function timeLeft(left: number, english: boolean): string {
  if (left <= 0) return '';
  const units = english ? ['d', 'h', 'm'] : ['天', '小时', '分'];
  const whole = Math.ceil(left / minute) * minute;
  const parts = [Math.floor(whole / day), Math.floor((whole % day) / hour), (whole % hour) / minute];
  const first = parts.findIndex((part) => part > 0);
  return parts
    .map((part, at) => (part > 0 && at >= first && at < first + 2 ? `${part}${units[at]}` : ''))
    .filter(Boolean)
    .join(english ? ' ' : '');
}
