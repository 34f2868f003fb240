import { change, changeOnce, read, type Nothing } from '@/core/contract';

/** The Steam user that a trade link belongs to. */
export interface SteamPlayer {
  NickName: string;
  Img: string;
  /** When the Steam account was created, such as "2016-03-12 08:00:00". */
  JoinTime: string;
  Level: number;
  /** The address of the level's icon; empty without one. */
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

export const getRecipients = read<Nothing, GiftRecipient[]>('GET SteamUser/QueryFriends', { zeros: ['Level'] });
/** Has the server load the recipients from Steam again: their names, and whether their links still work. */
export const refreshRecipients = change<{ ID: string[] }, GiftRecipient[]>('POST SteamUser/RefreshFriend', {
  affects: [getRecipients],
  zeros: ['Level'],
});
export const deleteRecipients = change<{ Id: string[] }, boolean>('POST SteamUser/DeleteFriend', { failsIf: 'empty' });

/** Looks up a trade link; `Error` says why it can't be used. `steamID` is the user's own receiving account. */
export const verifyTradeLink = read<
  { IsEdit: boolean; tradeLink: string; steamID: string },
  { Success: boolean; Error: string; Player: SteamPlayer | null }
>('GET SteamUser/AddFriendVerify', { zeros: ['Player.Level'] });

/** Whether a recipient can be saved without a code from a text message. */
export const canSkipCode = read<Nothing, boolean>('GET User/ThirdIsSkipPhoneGivenVerifiy');

export interface NewRecipient {
  Remark: string;
  TradeLink: string;
  /** The code from the text message; empty with `IsSkipVerfy`. */
  VerfyCode: string;
  IsSkipVerfy?: true;
}

export const addRecipient = changeOnce<NewRecipient, GiftRecipient>('POST SteamUser/AddFriend');
export const editRecipient = change<NewRecipient & { ID: string }, GiftRecipient>('POST SteamUser/EditFriend');
