import { get, post, type Nothing } from '@/core/contract';

/** Signs out on the server, which invalidates the tokens. */
export const signoutByRefreshToken = post<{ RefreshToken: string; ClientType: string; EquipmentId: string }, unknown>(
  'Login/SignoutByRefreshToken',
);

/** Turns the cost prices and remarks in the user's own lists on or off. */
export const switchBasePrices = get<Nothing, boolean>('Customer/SetUserAutoFillBasePrice');

/** The user's number, for his own shop. */
export const getOwnId = get<Nothing, { UserID: string }>('User/GetUserInfo');

/** The pages of the user's own contact at customer service; the first one counts. */
export const getExclusiveContact = get<Nothing, string[]>('Customer/GetExclusiveKeFuInfo');

/** Whether the user's Steam accounts can trade. */
export interface SteamTradeState {
  /** Contains "正常" when they can, "异常" when they can't, and neither while that isn't known. Chinese in both languages. */
  Status: string;
  /** How many days ago that was found; may be empty. */
  UpdateTime: number | string | null;
}
export const getTradeState = get<Nothing, SteamTradeState>('Customer/GetUserSteamTransStatus');

export interface AbnormalSteamAccount {
  SteamID: string;
  Head: string;
  SteamName: string;
}

/** What a check has found. The names are spelled so. */
export interface TradeStateCheckResult {
  /** The platform lets the user trade. */
  IsZELNormal: boolean;
  IsBindSteam: boolean;
  IsOneSteam: boolean;
  SteamLoginInfoIsEnable: boolean;
  IsBindTreadLink: boolean;
  TreadLinkIsEnable: boolean;
  NoOpenGuardianship: boolean;
  NoTradeRestrictions: boolean;
  /** Steam holds no trades back. */
  NoEscrow: boolean;
  Abnormal: AbnormalSteamAccount[] | null;
}

/** How far a check is. It has ended when all its parts are done, or when it has none. */
export const getCheckProgress = get<
  { markId: string },
  { Total: number; SuccessCount: number; Result: TradeStateCheckResult }
>('Customer/GetCheckSteamStateProportion');
