import type { SteamAuthenticator } from '@/core/api/steam';
import { filled } from '@/core/helpers/checks';
import { Failure, type CallOptions } from '@/core/net/callApi';
import { getAuthenticator } from '../api';
import { askSteam, SteamFailure } from './askSteam';
import { getGuard, saveTokenInfo } from './guardEntries';

/**
 * Whether the error means that the account has no authenticator: the platform says so in its response, or sends a
 * success without data. Other errors say nothing about it.
 */
const isNone = (error: unknown) =>
  error instanceof SteamFailure ? error.isEmpty : error instanceof Failure && error.isGone;

/**
 * Loads an account's authenticator from the platform; `undefined` if it has none. Throws if that can't be found out.
 */
export async function findAuthenticator(
  steamId: string,
  options?: CallOptions,
): Promise<SteamAuthenticator | undefined> {
  const sent = { SteamId: steamId, RefreshToken: '', AccessToken: '' };
  const info = await askSteam(getAuthenticator, sent, { other: 'net_failed' }, options).catch((error: unknown) => {
    if (isNone(error)) return undefined;
    throw error;
  });
  // A record with empty fields also means that there is none. If it were saved, it would overwrite the only
  // authenticator that creates the account's codes.
  return info?.shared_secret ? info : undefined;
}

/** Loads an account's authenticator from the platform, and saves it on this phone. */
export async function fetchAuthenticator(
  steamId: string,
  options?: CallOptions,
): Promise<SteamAuthenticator | undefined> {
  const info = await findAuthenticator(steamId, options);
  if (!info) return undefined;
  const held = getGuard(steamId)?.info;
  // If the authenticator has changed, the other data on this phone may belong to the old one.
  const isHeld = held?.shared_secret === info.shared_secret;
  const latest = isHeld ? { ...held, ...filled(info) } : info;
  saveTokenInfo(steamId, { info: latest, ...(!isHeld && { refreshToken: undefined, accessToken: undefined }) });
  return latest;
}
