import { useGame } from '@/core/account/selectedGame';
import type { StockOwner } from '@/core/api/stock';
import { useStored } from '@/core/store';

/**
 * The accounts whose inventory the stock tab shows: the selected one, all ("-1"), or those selected in a group.
 * `undefined` if the user has no account.
 */
export function useStockOwner(): StockOwner | undefined {
  const SteamGameId = useGame();
  const SteamId = useStored('STEAMINFO')?.SteamId;
  const SteamGroups = useStored('STEAMGROUP') ?? [];
  return SteamId ? { SteamGameId, SteamId: String(SteamId), SteamGroups } : undefined;
}
