import type { SteamCheckAccount } from '@/core/api/steam';

/** The Steam page to open instead of the login. */
type SteamPageName = 'PrivacySetting' | 'TradeLink' | 'Apikey';

/** Parameters of Steam's pages. */
export interface BindSteamDetailParams {
  /** The id of the account that the page is for. */
  steamId?: string;
  /** With `isService`, the address of the page. */
  urlValue?: SteamPageName | (string & {});
  /** An account's page has opened this one: the cookies go to `onCookies`, and no account is bound. */
  isFromAccountManner?: boolean;
  onCookies?: (cookies: string) => void;
  /** A link from customer service has opened the page. */
  isService?: boolean;
  /** Opens the account's page once it is bound. */
  isFromAdd?: boolean;
  /** Logs in to the app with Steam. */
  isSteamLogin?: boolean;
  /** The user has opened the login. Otherwise, a navigation is waiting for it. */
  isAutonomously?: boolean;
}

export interface TipBindSteamParams {
  errorCode: string | number;
  returnModel?: SteamCheckAccount | null;
  /** The user has started the check. */
  clickCheck?: boolean;
}

/** The account to open: its id, name and picture. */
export interface SteamAccountParams {
  steamID?: string;
  nick?: string;
  header?: string;
}

/** Parameters of the Steam Guard tabs, for an account whose authenticator is in the app. */
export interface TokenContainerParams extends SteamAccountParams {
  /** The screen is one of the Steam Guard tabs. */
  isFromBind?: boolean;
}

export interface SteamAccountManagerParams extends TokenContainerParams {
  /** The page was opened to bind another account. */
  isAddSteam?: boolean;
}

export interface MoreSteamAccountParams {
  /** Opens the sheet that adds an account with its password. */
  isFromBindSteam?: boolean;
  /** The ids of accounts that have failed a check. */
  failIds?: readonly string[];
}

export interface SteamAccountCheckParams {
  id?: string;
  header?: string;
  name?: string;
  /** `false` shows the result of the last check, without a new one. */
  isCheck?: boolean;
  /** Called when the account has passed the check. */
  onPassed?: () => void;
}

export interface SteamKeySetParams {
  /** The current API key. */
  apiKey?: string;
  /** The Steam page that shows the key. */
  urlValue?: SteamPageName;
  steamID?: string;
}

export interface SteamBindTipParams {
  /** Called when the user continues. */
  onSureClick?: () => void;
}
