import type { CaseListing } from '../api';

type Limits = Pick<CaseListing, 'StartingCount' | 'RemainingCount'>;

/** The minimum and maximum of one purchase. If fewer cases are left than the minimum, all of them have to be bought. */
export const limitsOf = ({ StartingCount, RemainingCount }: Limits) => ({
  least: StartingCount || 1,
  most: RemainingCount || 0,
});

/** Limits the count to minimum and maximum. */
export const limitCount = (count: number, { least, most }: ReturnType<typeof limitsOf>): number =>
  Math.min(most, Math.max(least, count));

export const canBuy = (count: number, { RemainingCount }: Limits): boolean => count > 0 && count <= RemainingCount;

/** The counts that one tap selects. The last one selects all cases. */
export const quickCounts = [1, 10, 50, 100, 'all'] as const;
const ALL = quickCounts.length - 1;

/** The index of the quick choice for a count, or -1. `isAll`: whether "all" was tapped, instead of a number that happens to be the same. */
export function quickChoice(count: number, most: number, isAll = false): number {
  if (isAll && count === most) return ALL;
  const place = quickCounts.findIndex((each) => each === count);
  return place < 0 && count === most ? ALL : place;
}
