import type { SteamAuthenticator } from '@/core/api/steam';
import type { CallOptions } from '@/core/net/callApi';
import { getAuthenticator } from '../api';
import { askSteam } from './askSteam';
import { getGuard, saveTokenInfo } from './guardEntries';

/**
 * The authenticator of an account, as this phone holds it or else as the platform keeps it. With that it is on this phone, too.
 * Throws a `SteamFailure` when there is none.
 */
export async function loadAuthenticator(steamId: string, options?: CallOptions): Promise<SteamAuthenticator> {
  const held = getGuard(steamId)?.info;
  if (held) return held;
  const sent = { SteamId: steamId, RefreshToken: '', AccessToken: '' };
  const info = await askSteam(getAuthenticator, sent, { other: 'guard_not_found' }, options);
  // Tokens without their authenticator are those of an older one.
  saveTokenInfo(steamId, { info, refreshToken: undefined, accessToken: undefined });
  return info;
}
