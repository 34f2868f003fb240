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

/** When the phone keeps quiet: whole hours, 0 to 23. The end may come before the start. */
export interface QuietHoursSetting {
  IsEnabled: boolean;
  NoDisturbanceStartTime: number;
  NoDisturbanceEndTime: number;
}

export const getQuietHours = get<Nothing, QuietHoursSetting>('PhoneWithoutDisturbance/GetPhoneDisturbanceDetail');
export const setQuietHours = post<QuietHoursSetting, boolean>('PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen');

/** Whether the user follows the platform's official account on WeChat. */
export const isFollowingOnWechat = get<Nothing, boolean>('User/IsBind');

/** Whether a channel carries a kind of notice: 1 yes, 0 no, -1 it isn't offered. */
export interface NotifyChannels {
  /** A message in the app. */
  SystemNotify: number;
  SMSNotify: number;
  /** A push notification. */
  AppNotify: number;
}

export interface NotifyConfigItem extends NotifyChannels {
  ItemName: string;
  /** Identifies the kind. */
  CategoryNum: number;
}

export interface NotifyConfigCategory {
  CategoryName: string;
  NotifyItems: NotifyConfigItem[] | null;
}

export const getChannels = get<Nothing, NotifyConfigCategory[]>('NotifyConfig/GetFontNotifyConfigList');
export const setChannels = post<{ configs: (NotifyChannels & { CategoryNum: number })[] }, unknown>(
  'NotifyConfig/UpdateUserNotifyConfig',
);
