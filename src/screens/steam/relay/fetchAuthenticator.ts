import type { SteamAuthenticator } from '@/core/api/steam';
import type { CallOptions } from '@/core/net/callApi';
import { getAuthenticator } from '../api';
import { askSteam } from './askSteam';
import { getGuard, saveTokenInfo } from './guardEntries';

/** The authenticator of an account as the platform keeps it: from then on, this phone holds it too. Throws a `SteamFailure` when there is none. */
export async function fetchAuthenticator(steamId: string, options?: CallOptions): Promise<SteamAuthenticator> {
  const sent = { SteamId: steamId, RefreshToken: '', AccessToken: '' };
  const info = await askSteam(getAuthenticator, sent, { other: 'guard_not_found' }, options);
  // The tokens that this phone holds may be those of an older one.
  const isHeld = getGuard(steamId)?.info?.shared_secret === info.shared_secret;
  saveTokenInfo(steamId, isHeld ? { info } : { info, refreshToken: undefined, accessToken: undefined });
  return info;
}
