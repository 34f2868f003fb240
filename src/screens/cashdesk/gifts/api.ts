import { get, post, type Nothing } from '@/core/contract';

/** Whoever is behind a trade link. */
export interface SteamPlayer {
  NickName: string;
  Img: string;
  /** When the Steam account was made: "2016-03-12 08:00:00". */
  JoinTime: string;
  Level: number;
  /** Empty: none. */
  LevelIcon: string;
}

/** Somebody who is given items. */
export interface GiftRecipient extends SteamPlayer {
  Id: string;
  /** What the user calls him; at most 10 characters. */
  Remark: string;
  TradeLink: string;
  /** A link that no longer works can't be given anything. */
  TradeLinkIsEnable: boolean;
}

export const getRecipients = get<Nothing, GiftRecipient[]>('SteamUser/QueryFriends');
/** Reads them from Steam again. */
export const refreshRecipients = post<{ ID: string[] }, GiftRecipient[]>('SteamUser/RefreshFriend');
export const deleteRecipients = post<{ Id: string[] }, boolean>('SteamUser/DeleteFriend');

/** Whom a trade link belongs to; `Error` says why it can't be used. `steamID`: the account that receives what the user buys. */
export const verifyTradeLink = get<
  { IsEdit: boolean; tradeLink: string; steamID: string },
  { Success: boolean; Error: string; Player: SteamPlayer | null }
>('SteamUser/AddFriendVerify');

/** Whether a recipient can be saved without a code by text message. */
export const canSkipCode = get<Nothing, boolean>('User/ThirdIsSkipPhoneGivenVerifiy');

/** Sends one to the user's own phone. 60005: another is on its way. */
export const sendRecipientCode = post<
  { Purpose: 'steam_添加赠送对象'; SendWay: string; TCodeTicket: string; TCodeRandstr: string },
  null
>('Login/LoginSendVerifyCode');

interface NewRecipient {
  Remark: string;
  TradeLink: string;
  /** Empty with `IsSkipVerfy`. */
  VerfyCode: string;
  IsSkipVerfy?: true;
}

export const addRecipient = post<NewRecipient, GiftRecipient>('SteamUser/AddFriend');
export const editRecipient = post<NewRecipient & { ID: string }, GiftRecipient>('SteamUser/EditFriend');
