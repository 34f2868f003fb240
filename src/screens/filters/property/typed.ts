import { checkDecimalInput, checkNumberInput } from '@/core/helpers/typing';
import type { GoodsProperty } from '@/core/api/market';
import type { LookUp } from '@/core/i18n/texts';
import { WEAR_PLACEHOLDER, type Pair, type Side } from '@/components/filter/RangeInput';
import { exteriors } from '@/trade/propertyFilter/exteriors';
import type { WearRange } from '@/trade/propertyFilter/params';

/** Limits a whole number while it is typed. */
export function wholeBetween(lowest: number, highest: number, typed: string): string {
  const text = checkNumberInput(typed);
  return text === '' ? '' : String(Math.min(Math.max(Number(text), lowest), highest));
}

/** Limits a typed number of cool-down days, also by the other end of the range. */
export function cooldownDay(typed: string, side: Side, other: string): string {
  const bound = other === '' ? undefined : Number(other);
  return side ? wholeBetween(bound ?? 1, 7, typed) : wholeBetween(1, bound ?? 7, typed);
}

/** Whether the text is empty or a pattern from 0 to 1000. */
export const isPattern = (text: string): boolean =>
  text === '' || (/^(0|[1-9]\d{0,3})$/.test(text) && Number(text) <= 1000);

/** The wear with two decimals, such as "0.07", or with more if the value has them, such as "0.565". */
export function wearText(wear: number | string): string {
  const text = Number(wear).toFixed(2);
  return Number(text) === Number(wear) ? text : String(Number(wear));
}

/** The lowest and highest wear of an item type: from its ranges of wear, otherwise from its exterior. */
export function wearLimits(
  wearGroup: readonly WearRange[] = [],
  properties: readonly GoodsProperty[] | null,
  t: LookUp,
): Pair {
  if (wearGroup.length) {
    return [
      wearText(Math.min(...wearGroup.map(({ StartValue }) => Number(StartValue)))),
      wearText(Math.max(...wearGroup.map(({ EndValue }) => Number(EndValue)))),
    ];
  }
  const exterior = properties?.find(({ Category }) => Category === 'Exterior')?.Value;
  const [, lowest, highest] = exteriors.find(([name]) => t(name) === exterior) ?? ['', '0.00', '1.00'];
  return [lowest, highest];
}

const within = (text: string, lowest: string, highest: string) =>
  Number(text) < Number(lowest) ? lowest : Number(text) > Number(highest) ? highest : text;

/** Limits the range of wear when a field loses focus, by the item's range and the other field. An untouched "0." counts as empty. */
export function leaveWear(values: Pair, side: Side, [lowest, highest]: Pair): Pair {
  const typed = checkDecimalInput(values[side], 4);
  if (typed === '' || typed === WEAR_PLACEHOLDER) return side ? [values[0], ''] : ['', values[1]];
  return side
    ? [values[0], within(typed, values[0] || lowest, highest)]
    : [within(typed, lowest, values[1] || highest), values[1]];
}

/** Limits the range of fade, in per cent, when a field loses focus. `limit` is the one that the typed value has passed. */
export function leaveFade(values: Pair, side: Side): { values: Pair; limit?: 80 | 100 } {
  const typed = checkDecimalInput(values[side], 1);
  if (typed === '') return { values };
  const limit = Number(typed) > 100 ? 100 : Number(typed) < 80 ? 80 : undefined;
  const text = limit ? String(limit) : typed;
  const kept: Pair = side
    ? [values[0], within(text, values[0] || '80', '100')]
    : [within(text, '80', values[1] || '100'), values[1]];
  return { values: kept, limit };
}
