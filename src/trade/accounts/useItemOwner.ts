import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';

/**
 * Whose items a page shows, and how to choose another account, or all (`SteamId` "-1"): at first the `usual` one, or else that of the
 * inventory tab, or the latest where that tab shows all. What another device adds doesn't take its place, since what is selected would be
 * lost. Only once it is unbound, another one does.
 */
export function useItemOwner(usual?: SteamAccount) {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const current = useStored('STEAMINFO');
  const owner = usual ?? (current?.SteamId === '-1' ? accounts.at(-1) : current);
  const first = useFirstKnown(owner);
  const [chosen, choose] = useState<SteamAccount>();
  const present = (account: SteamAccount | undefined) =>
    account?.SteamId === '-1' ? account : accounts.find(({ SteamId }) => SteamId === account?.SteamId);
  return [present(chosen) ?? present(first) ?? owner, choose] as const;
}
