import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';

/**
 * The account whose items a page shows, and a function to choose another one, or all accounts (`SteamId` "-1"). It
 * starts with `usual`, or with the inventory tab's account; if that tab shows all, with the latest one. Accounts that
 * are added on another device don't replace it, since the selection would be lost. It only changes by itself when the
 * account is unbound.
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
