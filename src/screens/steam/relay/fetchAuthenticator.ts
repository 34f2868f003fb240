import type { SteamAuthenticator } from '@/core/api/steam';
import { filled } from '@/core/helpers/checks';
import { Failure, type CallOptions } from '@/core/net/callApi';
import { getAuthenticator } from '../api';
import { askSteam, SteamFailure } from './askSteam';
import { getGuard, saveTokenInfo } from './guardEntries';

/** That there is none, the platform says in a response of its own, or by a success without data. Any other refusal says nothing. */
const isNone = (error: unknown) =>
  error instanceof SteamFailure ? error.isEmpty : error instanceof Failure && error.isGone;

/** The authenticator of an account as the platform keeps it. `undefined`: there is none. Throws when nobody can tell. */
export async function findAuthenticator(
  steamId: string,
  options?: CallOptions,
): Promise<SteamAuthenticator | undefined> {
  const sent = { SteamId: steamId, RefreshToken: '', AccessToken: '' };
  const info = await askSteam(getAuthenticator, sent, { other: 'net_failed' }, options).catch((error: unknown) => {
    if (isNone(error)) return undefined;
    throw error;
  });
  // None may also be a record with empty fields. Saved, it would replace the only one that makes the account's codes.
  return info?.shared_secret ? info : undefined;
}

/** The same. From then on, this phone holds it too. */
export async function fetchAuthenticator(
  steamId: string,
  options?: CallOptions,
): Promise<SteamAuthenticator | undefined> {
  const info = await findAuthenticator(steamId, options);
  if (!info) return undefined;
  const held = getGuard(steamId)?.info;
  // What else this phone holds may be that of an older one.
  const isHeld = held?.shared_secret === info.shared_secret;
  const latest = isHeld ? { ...held, ...filled(info) } : info;
  saveTokenInfo(steamId, { info: latest, ...(!isHeld && { refreshToken: undefined, accessToken: undefined }) });
  return latest;
}
