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
export const checkTradeState = post<{ IsUpdateAvaAndNickName: boolean; SteamId: string }, unknown>('Customer/CheckUserSteamTransStatusNew');
