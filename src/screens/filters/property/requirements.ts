import type { Pair, Side } from '@/components/filter/RangeInput';
import { checkDecimalInput } from '@/core/helpers/typing';
import type { PublishAskBuyFilterParams } from '../params';

type Limits = Pick<PublishAskBuyFilterParams, 'minWear' | 'maxWear' | 'wearList'>;

const isNothing = (text: string) => Number(text) === 0;

export function typedWear(typed: string, highest: number | string): string {
  const text = checkDecimalInput(typed, 2);
  return Number(text) > Number(highest) ? String(highest) : text;
}

export function typedFade(typed: string): string {
  const text = checkDecimalInput(typed, 1);
  return Number(text) > 100 ? '100' : text;
}

const leave = (values: Pair, side: Side, lowest: string, highest: string): Pair => {
  const text = values[side];
  const kept = isNothing(text) ? (side ? highest : lowest) : Number(text) < Number(lowest) ? lowest : text;
  return side ? [values[0], kept] : [kept, values[1]];
};

/** Completes the range of wear when a field loses focus: an empty limit becomes that of the item, and a value below the item's range its minimum. */
export const leaveWear = (values: Pair, side: Side, { minWear = 0, maxWear = 1 }: Limits): Pair =>
  leave(values, side, String(minWear), String(maxWear));
/** Completes the range of fade when a field loses focus. Empty limits stay empty. */
export const leaveFade = (values: Pair, side: Side): Pair => (values[side] ? leave(values, side, '80', '100') : values);

/** The range of wear for the request: two zeros for any wear, otherwise both limits. */
export function wearResult(
  [from, to]: Pair,
  { minWear = 0, maxWear = 1, wearList = [] }: Limits,
): [number | string, number | string] {
  if (isNothing(from) && isNothing(to)) return [0, 0];
  return [
    isNothing(from) ? (wearList[0]?.StartValue ?? String(minWear)) : from,
    isNothing(to) ? (wearList.at(-1)?.EndValue ?? String(maxWear)) : to,
  ];
}

export const fadeResult = ([from, to]: Pair): [number | string | undefined, number | string | undefined] =>
  from || to ? [from || 80, to || 100] : [undefined, undefined];
