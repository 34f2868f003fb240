import { get, post } from '@/core/contract';

/** Where Steam's pages are reached. */
export interface SteamApiProxyConfig {
  LoginUrl: string;
  PrivacySettingUrl: string;
  TradeLinkUrl: string;
  ApikeyUrl: string;
  /** A cookie for the page, on the second line alone. `Expire` is in seconds since 1970. */
  Auth?: { Key: string; Value: string; Expire: number } | null;
}

/** 1 is the usual line to Steam, 2 the one for those who can't reach it. */
export const querySteamApiProxy = get<{ type: 1 | 2 }, SteamApiProxyConfig>('Config/QuerySteamApiProxy');

/** Binds the Steam account that the cookies are from, or renews its login. */
export const refreshSteamCookie = post<{ Cookies: string; IsAuto: false; GameId: string }, { SteamId: string }>(
  'User/RefreshSteamCookie',
);
