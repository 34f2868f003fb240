import type { SteamGuardEntry } from '@/core/api/steam';
import { stored, useStored } from '@/core/store';

type HeldGuard = SteamGuardEntry['value'];

const find = (list: readonly SteamGuardEntry[] | undefined, steamId: string): HeldGuard | undefined =>
  list?.find(({ key }) => key === steamId)?.value;

/** The Steam Guard data of an account on this phone. */
export const getGuard = (steamId: string): HeldGuard | undefined => find(stored.get('STEAMTOKEN'), steamId);
export const useGuard = (steamId: string): HeldGuard | undefined => find(useStored('STEAMTOKEN'), steamId);

/** Changes only these fields of an account's entry. `undefined` removes a field. */
export function saveTokenInfo(steamId: string, changes: HeldGuard): void {
  const list = stored.get('STEAMTOKEN') ?? [];
  const entry = { key: steamId, value: { ...find(list, steamId), ...changes } };
  const isKnown = list.some(({ key }) => key === steamId);
  stored.set('STEAMTOKEN', isKnown ? list.map((each) => (each.key === steamId ? entry : each)) : [...list, entry]);
}

/** Removes the tokens of an unbound account. Its authenticator stays, since Steam still asks for its codes. */
export function forgetTokens(steamId: string): void {
  if (getGuard(steamId)) saveTokenInfo(steamId, { refreshToken: undefined, accessToken: undefined });
}
