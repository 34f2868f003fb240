import { useEffect } from 'react';
import { useGame } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { followCounts, useCounts, waiting, waitingInAll } from '@/core/account/counts';
import { getOrdersToDeliver } from '@/core/api/orders';

/** The number of orders on the Sell tab that the user has to deliver. */
function useOrdersToDeliver(isSignedIn: boolean): number {
  const game = useGame();
  const { data } = useApiQuery(
    getOrdersToDeliver,
    { SteamGameId: game, PageIndex: 1, PageSize: 20 },
    { when: isSignedIn, quiet: true, keep: true },
  );
  return data?.TotalRecord ?? 0;
}

/** The badges of the main tabs. Guests have none. */
export function useBadges(): Partial<Record<string, number>> {
  const isSignedIn = useIsSignedIn();
  const { counts } = useCounts();
  const toDeliver = useOrdersToDeliver(isSignedIn);
  useEffect(() => (isSignedIn ? followCounts() : undefined), [isSignedIn]);
  if (!isSignedIn) return {};
  return {
    '/Sell': toDeliver,
    '/Buy': counts && waiting.requested(counts),
    '/Mine': counts && waitingInAll(counts),
  };
}
