import type { PaintIndexFilter } from '@/core/api/itemTypes';

type Limits = Partial<Pick<PaintIndexFilter, 'MinFloatValue' | 'MaxFloatValue'>>;

/**
 * The usual ranges of wear. The outer ones are cut to the item's limits. If there are no ranges, the limits are the
 * only one. Servers may leave out a bound of 0.
 */
export function possibleWears(
  ranges: readonly { StartValue?: number; EndValue: number }[] | null | undefined,
  { MinFloatValue, MaxFloatValue: max }: Limits = {},
): [from: number, to: number][] {
  const usual = ranges?.map(({ StartValue, EndValue }): [number, number] => [StartValue ?? 0, EndValue]);
  if (typeof max !== 'number') return usual ?? [];
  const min = MinFloatValue ?? 0;
  return (usual ?? [[min, max]])
    .filter(([from, to]) => to > min && from < max)
    .map(([from, to]) => (from < min ? [min, to] : [from, Math.min(to, max)]));
}
