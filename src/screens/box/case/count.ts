import type { CaseListing } from '../api';

type Limits = Pick<CaseListing, 'StartingCount' | 'RemainingCount'>;

/** The fewest and the most cases that one purchase opens. With less left than the minimum, all that is left. */
export const limitsOf = ({ StartingCount, RemainingCount }: Limits) => ({
  least: StartingCount || 1,
  most: RemainingCount || 0,
});

/** The count within its limits. */
export const limitCount = (count: number, { least, most }: ReturnType<typeof limitsOf>): number =>
  Math.min(most, Math.max(least, count));

export const canBuy = (count: number, { RemainingCount }: Limits): boolean => count > 0 && count <= RemainingCount;

/** The quick choices; the last one takes all. */
export const quickCounts = [1, 10, 50, 100, 'all'] as const;
const ALL = quickCounts.length - 1;

/** The quick choice that a count stands for; -1: none. `isAll`: all were asked for, not just as many. */
export function quickChoice(count: number, most: number, isAll = false): number {
  if (isAll && count === most) return ALL;
  const place = quickCounts.findIndex((each) => each === count);
  return place < 0 && count === most ? ALL : place;
}
