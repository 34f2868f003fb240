import { change, confirmed, get, post, single, type Nothing } from '@/core/contract';

/** The Steam user behind a trade link. */
export interface SteamPlayer {
  NickName: string;
  Img: string;
  /** When the Steam account was created: "2016-03-12 08:00:00". */
  JoinTime: string;
  Level: number;
  /** Empty: none. */
  LevelIcon: string;
}

/** A recipient of gifts. */
export interface GiftRecipient extends SteamPlayer {
  Id: string;
  /** The user's remark; at most 10 characters. */
  Remark: string;
  TradeLink: string;
  /** Whether the trade link still works. */
  TradeLinkIsEnable: boolean;
}

export const getRecipients = get<Nothing, GiftRecipient[]>('SteamUser/QueryFriends');
/** Reloads them from Steam. */
export const refreshRecipients = post<{ ID: string[] }, GiftRecipient[]>('SteamUser/RefreshFriend');
export const deleteRecipients = confirmed(post<{ Id: string[] }, boolean>('SteamUser/DeleteFriend'));

/** Looks up a trade link; `Error` says why it can't be used. `steamID`: the user's own receiving account. */
export const verifyTradeLink = get<
  { IsEdit: boolean; tradeLink: string; steamID: string },
  { Success: boolean; Error: string; Player: SteamPlayer | null }
>('SteamUser/AddFriendVerify');

/** Whether a recipient can be saved without a code by text message. */
export const canSkipCode = get<Nothing, boolean>('User/ThirdIsSkipPhoneGivenVerifiy');

export interface NewRecipient {
  Remark: string;
  TradeLink: string;
  /** Empty with `IsSkipVerfy`. */
  VerfyCode: string;
  IsSkipVerfy?: true;
}

export const addRecipient = single(change(post<NewRecipient, GiftRecipient>('SteamUser/AddFriend')));
export const editRecipient = change(post<NewRecipient & { ID: string }, GiftRecipient>('SteamUser/EditFriend'));
