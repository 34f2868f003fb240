import type { CaseListing } from '../api';

/** What a set says about the cases that one purchase opens. */
export function openCountOf({ StartingCount = 0, RemainingCount = 0 }: Partial<CaseListing>) {
  const isShort = StartingCount > RemainingCount;
  return {
    /** Without a minimum it says nothing. */
    isShown: StartingCount >= 1,
    isSingle: StartingCount === 1,
    /** The minimum that no longer holds: with less left, the set is sold whole. */
    former: isShort ? StartingCount : undefined,
    count: isShort ? RemainingCount : StartingCount,
  };
}
