import type { SteamCheckAccount } from '@/core/api/steam';

/** Which of Steam's pages opens: the sign-in, unless it is one of these. */
type SteamPageName = 'PrivacySetting' | 'TradeLink' | 'Apikey';

/** Parameters of Steam's pages. */
export interface BindSteamDetailParams {
  /** The account that the page is about. */
  steamId?: string;
  /** With `isService`, the address of the page. */
  urlValue?: SteamPageName | (string & {});
  /** Opened by an account's page: the cookies go to `onCookies`, and nothing is bound. */
  isFromAccountManner?: boolean;
  onCookies?: (cookies: string) => void;
  /** Opened by a link that customer service has sent. */
  isService?: boolean;
  /** Shows the account's page once it is bound. */
  isFromAdd?: boolean;
  /** Logs in to the app with Steam. */
  isSteamLogin?: boolean;
  /** The user has opened the login; otherwise a navigation waits for it. */
  isAutonomously?: boolean;
}

export interface TipBindSteamParams {
  errorCode: string | number;
  returnModel?: SteamCheckAccount | null;
  /** The user has started the check. */
  clickCheck?: boolean;
}

/** An account that is opened: its id, its name, and its picture. */
export interface SteamAccountParams {
  steamID?: string;
  nick?: string;
  header?: string;
}

/** Parameters of the tabs for an account whose Steam Guard is in the app. */
export interface TokenContainerParams extends SteamAccountParams {
  /** The screen is one of the tabs. */
  isFromBind?: boolean;
}

export interface SteamAccountManagerParams extends TokenContainerParams {
  /** To bind another account. */
  isAddSteam?: boolean;
}

export interface MoreSteamAccountParams {
  /** Opens the sheet that adds an account by its password. */
  isFromBindSteam?: boolean;
  /** Accounts that have failed a check. */
  failIds?: readonly string[];
}

export interface SteamAccountCheckParams {
  id?: string;
  header?: string;
  name?: string;
  /** `false` shows the last result, without a new check. */
  isCheck?: boolean;
  /** Called when the account has passed. */
  onPassed?: () => void;
}

export interface SteamKeySetParams {
  /** The present key. */
  apiKey?: string;
  /** The page of Steam that shows the key. */
  urlValue?: SteamPageName;
  steamID?: string;
}

export interface SteamBindTipParams {
  /** Called when the user goes on. */
  onSureClick?: () => void;
}
