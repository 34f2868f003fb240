import type { Id } from '@/core/helpers/sameId';
import { read, type Nothing } from '@/core/contract';

export interface SteamAccount {
  /** "-1" stands for all accounts. */
  SteamId: string;
  NickName: string;
  Avatar?: string;
  Img?: string;
  IsHide?: boolean;
  Relogin?: boolean;
  /** 102: the Steam Guard authenticator is held in this app. */
  GuardStatus?: number;
  GroupId?: Id;
  IsDefaultSteam?: boolean;
  SteamCount?: number;
  /** Empty: the Steam login has to be renewed. Only that is stored, never the cookies. */
  SteamCookies?: string;
  /** After its trade state was read again: 2 it can't trade, 3 its trades are held back. */
  steamAccountStatus?: number;
}

/** What others need to trade with an account. Its name, its picture and its authenticator stand in the account lists only. */
export interface SteamAccountSettings {
  /** Empty: the user has no such account. */
  SteamId: string;
  TradeLink: string | null;
  /** The key of Steam's web API. */
  Apikey: string | null;
  InventoryPublic: boolean;
  IsTradable: boolean;
}

/** What Steam hands over with an authenticator. It is kept whole; the app reads these fields. */
export interface SteamAuthenticator {
  /** The name to log in to Steam with. */
  account_name?: string;
  /** The key from which the login codes are computed. */
  shared_secret?: string;
  /** The code that removes the authenticator from the account if the phone is lost. */
  revocation_code?: string;
  device_identifier?: string;
  [field: string]: unknown;
}

/** The Steam Guard of an account: its authenticator, and the tokens of its Steam session. */
export interface SteamGuardEntry {
  /** The account's Steam id. */
  key: string;
  value: { info?: SteamAuthenticator; refreshToken?: string; accessToken?: string };
}

export interface SteamAccountGroup {
  GroupId: Id;
  GroupName: string;
  /** The number of its accounts. */
  Count?: number;
  SteamGroupForSteams: SteamAccount[];
}

export const getSteamAccounts = read<Nothing, SteamAccount[]>('GET SteamUser/QuerySteamAccountList');
/** `searchType`: "-1" all accounts, "0" hidden ones, "1" those with a problem. */
export const getSteamGroups = read<
  { type: 2; searchType?: '-1' | '0' | '1'; SteamSearch?: string },
  (Omit<SteamAccountGroup, 'SteamGroupForSteams'> & { SteamGroupForSteams: SteamAccount[] | null })[]
>('GET SteamGroup/SteamGroupForSteamList', { reload: 'onFocus', zeros: ['GroupId'] });
export const refreshInventories = read<
  { SteamId: -1; SteamGameId: Id; SteamGroups?: string[] },
  { NextRefreshStockTime?: string } | true | null
>('POST SteamUserProfile/RefreshAllSteamStock');
/** Starts a check whether the user can trade. `SteamId` "" stands for all accounts. */
export const checkTradeState = read<{ IsUpdateAvaAndNickName: boolean; SteamId: string }, { MarkId: string }>(
  'POST Customer/CheckUserSteamTransStatusNew',
);

/** The account that a check is about. It may be named in a way of its own, and the account lists know the rest. */
export interface SteamCheckAccount extends Partial<SteamAccount> {
  SteamHead?: string;
  SteamNickName?: string;
  /** Its Steam Guard authenticator is held in this app. */
  HasGuard?: boolean;
}

/** 1 to 4; only the server knows their meaning. */
export type CheckType = number | string;

export interface SteamCheckResult {
  /** 0 when all went well, else the code that "/TipBindSteam" explains. */
  Code: number;
  SteamInfoReturnModel?: SteamCheckAccount | null;
}

/**
 * Checks before an action with Steam. `purpose`: "0" the token's one-key setting, "101" reloading the inventory, "102" selling,
 * "201" sending offers. Account -1 stands for all, `null` for the usual one.
 */
export const checkSteamCookie = read<{ purpose: string | number; steamID?: string }, boolean>(
  'GET User/CheckSteamCookieNew',
);
export const checkSteamCookiePost = read<{ purpose: '101'; steamID: string; SteamGroups: string[] }, boolean>(
  'POST User/CheckSteamCookieNewPost',
);
export const checkAllCookies = read<{ purpose: string | number; SteamIDs: (Id | null)[] }, boolean>(
  'POST User/CheckAllSteamCookiePost',
);
export const checkAllSteamInfo = read<
  { CheckTypes: CheckType[]; SteamIDs: (Id | null)[]; purpose: string | number },
  SteamCheckResult
>('POST User/CheckAllSteamInfo', { failsIf: 'empty' });
export const checkSteamInfo = read<{ CheckTypes: CheckType[]; steamID: string }, SteamCheckResult>(
  'POST User/CheckSteamInfo',
  { failsIf: 'empty' },
);
/**
 * The settings of one account; without an id, of the current one. Without data, the user has no such account. `InventoryStatus`: "公开" means
 * public.
 */
export const getSteamSettings = read<
  { SteamID: string } | Nothing,
  SteamAccountSettings & { InventoryStatus: string | null }
>('GET User/QuerySteamInfo');
