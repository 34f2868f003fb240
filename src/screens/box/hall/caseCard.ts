import type { CaseListing } from '../api';

/** How many cases a purchase from this set contains, for its card. */
export function openCountOf({ StartingCount = 0, RemainingCount = 0 }: Partial<CaseListing>) {
  const isShort = StartingCount > RemainingCount;
  return {
    /** Whether the set has a minimum to show. */
    isShown: StartingCount >= 1,
    isSingle: StartingCount === 1,
    /** The minimum that no longer applies, since fewer cases are left. These are only sold together. */
    former: isShort ? StartingCount : undefined,
    count: isShort ? RemainingCount : StartingCount,
  };
}
