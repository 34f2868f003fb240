import { useEffect } from 'react';
import { useGame } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { followCounts, useCounts, waiting, waitingInAll } from '@/core/account/counts';
import { getOrdersToDeliver } from '@/core/api/orders';

/** The number of orders on the Sell tab that the user has to deliver. */
function useOrdersToDeliver(isIn: boolean): number {
  const game = useGame();
  const { data } = useApiQuery(
    getOrdersToDeliver,
    { SteamGameId: game, PageIndex: 1, PageSize: 20 },
    { when: isIn, quiet: true, keep: true },
  );
  return data?.TotalRecord ?? 0;
}

/** The badges of the main tabs. Guests have none. */
export function useBadges(): Partial<Record<string, number>> {
  const isIn = useIsSignedIn();
  const { counts } = useCounts();
  const toDeliver = useOrdersToDeliver(isIn);
  useEffect(() => (isIn ? followCounts() : undefined), [isIn]);
  if (!isIn) return {};
  return {
    '/Sell': toDeliver,
    '/Buy': counts && waiting.requested(counts),
    '/Mine': counts && waitingInAll(counts),
  };
}
