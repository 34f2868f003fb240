import type { SteamGuardEntry } from '@/core/api/steam';
import { stored, useStored } from '@/core/store';

type HeldGuard = SteamGuardEntry['value'];

const find = (list: readonly SteamGuardEntry[] | undefined, steamId: string): HeldGuard | undefined =>
  list?.find(({ key }) => key === steamId)?.value;

/** What this phone holds of an account's Steam Guard. */
export const getGuard = (steamId: string): HeldGuard | undefined => find(stored.get('STEAMTOKEN'), steamId);
export const useGuard = (steamId: string): HeldGuard | undefined => find(useStored('STEAMTOKEN'), steamId);

/** Changes these fields of an account's entry, and nothing else. `undefined` removes one. */
export function saveTokenInfo(steamId: string, changes: HeldGuard): void {
  const list = stored.get('STEAMTOKEN') ?? [];
  const entry = { key: steamId, value: { ...find(list, steamId), ...changes } };
  const isKnown = list.some(({ key }) => key === steamId);
  stored.set('STEAMTOKEN', isKnown ? list.map((each) => (each.key === steamId ? entry : each)) : [...list, entry]);
}

/** Steam goes on asking for the codes of an account that was unbound, so its authenticator stays. */
export function forgetTokens(steamId: string): void {
  if (getGuard(steamId)) saveTokenInfo(steamId, { refreshToken: undefined, accessToken: undefined });
}
