import type { SteamAccount } from '@/core/api/steam';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';

/**
 * Whose items a page shows at first: those of the inventory tab's account, or of the latest one where that tab shows all. An account that
 * another device adds doesn't take its place: what is selected would be lost.
 */
export function useFirstOwner(): SteamAccount | undefined {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const current = useStored('STEAMINFO');
  const owner = current?.SteamId === '-1' ? accounts.at(-1) : current;
  const first = useFirstKnown(owner);
  return accounts.find(({ SteamId }) => SteamId === first?.SteamId) ?? owner;
}
