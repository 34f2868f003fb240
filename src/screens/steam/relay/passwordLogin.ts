import { newId } from '@/platform/random';
import { getLoginKey } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { encryptForServer } from '@/core/net/ciphers';
import { reload } from '@/core/net/reload';
import { renewStoredAccounts } from '@/core/account/steamAccounts';
import { logInToSteam, type SteamCredentials, type SteamTokens } from '../api';
import { askSteam, SteamCode } from './askSteam';
import { getGuard, saveTokenInfo } from './guardEntries';

/**
 * The login name and the encrypted password, as Steam's requests want them. The name is trimmed, since keyboards add a
 * space when they complete it. The password itself is never sent.
 */
export async function getCredentials(name: string, password: string): Promise<SteamCredentials> {
  const { PublicKey } = await callApi(getLoginKey);
  return { Aihgf: name.trim(), Aiufiefh: await encryptForServer(password, PublicKey) };
}

/**
 * Renews the Steam login of an account whose authenticator is in this app, also on the platform. `sendsTokens`: sends
 * the tokens of the previous login.
 */
export async function renewSteamLogin(steamId: string, password: string, sendsTokens = true): Promise<SteamTokens> {
  const guard = getGuard(steamId);
  const tokens = { RefreshToken: guard?.refreshToken ?? '', AccessToken: guard?.accessToken ?? '' };
  const Content = await getCredentials(guard?.info?.account_name ?? '', password);
  const renewed = await askSteam(
    logInToSteam,
    { SteamId: steamId, ...(sendsTokens && tokens), Content },
    {
      [SteamCode.wrongPassword]: 'mine_password_error',
      [SteamCode.wrongGuardCode]: 'mine_token_invalid',
      other: 'mine_login_fail',
    },
  );
  saveTokenInfo(steamId, { refreshToken: renewed.refresh_token, accessToken: renewed.access_token });
  reload();
  renewStoredAccounts();
  return renewed;
}

/** Builds the cookies of a Steam login from its tokens. */
export function cookiesOf(steamId: string, { refresh_token = '', access_token = '' }: SteamTokens): string {
  const signed = (token: string) => encodeURIComponent(`${steamId}||${token}`);
  return `steamLoginSecure=${signed(access_token)}; steamRefresh_steam=${signed(refresh_token)}; sessionid=${newId()}`;
}
