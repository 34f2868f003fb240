import { useGame } from '@/core/account/selectedGame';
import type { StockOwner } from '@/core/api/stock';
import { useStored } from '@/core/store';

/** Whose inventory the stock tab shows: the selected account, all ("-1"), or those selected in a group. `undefined` without any. */
export function useStockOwner(): StockOwner | undefined {
  const SteamGameId = useGame();
  const SteamId = useStored('STEAMINFO')?.SteamId;
  const SteamGroups = useStored('STEAMGROUP') ?? [];
  return SteamId ? { SteamGameId, SteamId: String(SteamId), SteamGroups } : undefined;
}
