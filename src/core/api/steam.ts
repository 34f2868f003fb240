import { get, post, type Nothing } from '@/core/contract';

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
  GroupId?: string;
  IsDefaultSteam?: boolean;
  HasGuard?: boolean;
  SteamCount?: number;
  SteamCookies?: string;
}

export interface SteamAccountGroup {
  GroupId: string;
  GroupName: string;
  SteamGroupForSteams: SteamAccount[];
}

export const getSteamAccounts = get<Nothing, SteamAccount[]>('SteamUser/QuerySteamAccountList');
export const getSteamGroups = get<{ type: 2 }, SteamAccountGroup[]>('SteamGroup/SteamGroupForSteamList');
export const refreshInventories = post<
  { SteamId: -1; SteamGameId: string | number; SteamGroups?: string[] },
  { NextRefreshStockTime?: string } | true | null
>('SteamUserProfile/RefreshAllSteamStock');
export const checkTradeState = post<{ IsUpdateAvaAndNickName: boolean; SteamId: string }, unknown>(
  'Customer/CheckUserSteamTransStatusNew',
);

/** Which checks are run: 1 to 4, whose meaning is the server's. */
export type CheckType = number | string;

export interface SteamCheckResult {
  /** 0 when all went well, else the code that "/TipBindSteam" explains. */
  Code: number | string;
  /** The account that it is about. */
  SteamInfoReturnModel?: SteamAccount | null;
}

/**
 * The checks before something is done with Steam. `purpose` names what: "0" the token's one-key setting, "101" reading the inventory,
 * "102" selling, "201" sending offers. Account -1 stands for all.
 */
export const checkSteamCookie = get<{ purpose: string | number; steamID?: string }, boolean>(
  'User/CheckSteamCookieNew',
);
export const checkSteamCookiePost = post<{ purpose: '101'; steamID: string; SteamGroups: string[] }, boolean>(
  'User/CheckSteamCookieNewPost',
);
export const checkAllCookies = post<{ purpose: string | number; SteamIDs: (string | number)[] }, boolean>(
  'User/CheckAllSteamCookiePost',
);
export const checkAllSteamInfo = post<
  { CheckTypes: CheckType[]; SteamIDs: (string | number)[]; purpose: string | number },
  SteamCheckResult
>('User/CheckAllSteamInfo');
export const checkSteamInfo = post<{ CheckTypes: CheckType[]; steamID: string }, SteamCheckResult>(
  'User/CheckSteamInfo',
);
export const getCurrentSteamAccount = get<Nothing, SteamAccount>('User/QuerySteamInfo');
