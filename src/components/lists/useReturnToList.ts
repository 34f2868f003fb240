import { useEffect, useEffectEvent } from 'react';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import type { PagedResult } from '@/core/net/queries';

/** A list that has only just come isn't loaded again. */
const FRESH = 1000;

/**
 * Reloads a list that others change, when the user comes back to it: from another tab, or from a screen that covered it.
 * `isInFront`: its tab is the one that shows.
 */
export function useReturnToList<Row>(
  list: Pick<PagedResult<Row>, 'isLoading' | 'answeredAt' | 'refresh'>,
  isInFront: boolean,
): void {
  const returned = () => {
    if (isInFront && !list.isLoading && Date.now() - list.answeredAt > FRESH)
      void list.refresh({ quiet: true, inPlace: true });
  };
  const selected = useEffectEvent(returned);
  useEffect(() => {
    if (isInFront) selected();
  }, [isInFront]);
  // No effect runs for a covered screen, nor when it is uncovered.
  useOnReturn(returned);
}
