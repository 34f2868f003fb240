import { change, confirmed, get, post, single, untold, withRecord, type Nothing, type Page } from '@/core/contract';

/** Turns the cost prices and remarks in the user's own lists on or off. */
export const switchBasePrices = confirmed(get<Nothing, boolean>('Customer/SetUserAutoFillBasePrice'));

/** The user's number, for his own shop. */
export const getOwnId = withRecord(get<Nothing, { UserID: string }>('User/GetUserInfo'));

/** The pages of the user's own contact at customer service; the first one counts. */
export const getExclusiveContact = get<Nothing, string[]>('Customer/GetExclusiveKeFuInfo');

/** Whether the user's Steam accounts can trade. */
export interface SteamTradeState {
  /** Contains "正常" when they can, "异常" when they can't, and neither while that isn't known. Chinese in both languages. */
  Status: string;
  /** How many days ago that was found; may be empty. */
  UpdateTime: number | string | null;
}
export const getTradeState = untold(get<Nothing, SteamTradeState>('Customer/GetUserSteamTransStatus'));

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
export const getCheckProgress = withRecord(
  get<{ markId: string }, { Total: number; SuccessCount: number; Result: TradeStateCheckResult }>(
    'Customer/GetCheckSteamStateProportion',
  ),
);

/** When the phone keeps quiet: whole hours, 0 to 23. The end may come before the start. */
export interface QuietHoursSetting {
  IsEnabled: boolean;
  NoDisturbanceStartTime: number;
  NoDisturbanceEndTime: number;
}

export const getQuietHours = get<Nothing, QuietHoursSetting>('PhoneWithoutDisturbance/GetPhoneDisturbanceDetail');
export const setQuietHours = confirmed(
  post<QuietHoursSetting, boolean>('PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen'),
);

/** Whether the user follows the platform's official account on WeChat. */
export const isFollowingOnWechat = untold(get<Nothing, boolean>('User/IsBind'));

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
export const setChannels = change(
  post<{ configs: (NotifyChannels & { CategoryNum: number })[] }, unknown>('NotifyConfig/UpdateUserNotifyConfig'),
);

/** Each of these turns its setting round. Ask for the value afterwards: a response that was lost may have changed it. */
export const switchBargaining = confirmed(get<Nothing, boolean>('Customer/SetUserIsBuyerBargain'));
export const switchTradeCard = confirmed(get<Nothing, boolean>('Customer/SetIsTradeMsgInfo'));
export const switchTokenConfirm = confirmed(get<Nothing, boolean>('Customer/SetIsTokenConfirmShow'));

/** Whether the user may change something now: "1" is the name. */
export const getCanModifyTime = get<{ mType: string }, { ExistApply: boolean; DaysLeft: number }>(
  'customer/GetCanModifyTime',
);
export const modifyUserName = single(change(get<{ userName: string }, unknown>('User/ModifyUserName')));
export const modifyHeadAvatar = change(get<{ headAvatar: string }, unknown>('User/ModifyHeadAvatar'));

export interface SteamFriend {
  FriendAvatar: string;
  FriendSteamName: string;
  /** In the user's language. */
  FriendState: string;
  /** Has an account on the platform, too. */
  IsJoin: boolean;
}
export const getSteamFriends = get<{ SteamID: string }, SteamFriend[]>('User/GetUserFriendList');

export interface InviteInfo {
  InvitationCode: string;
  InvitationNumber: number;
  RewardNumber: number;
  /** The user may still name who has invited him. */
  IsShow: boolean;
  CodeEnable: boolean;
}
export const getInviteInfo = get<Nothing, InviteInfo>('UserInviteInfo/GetUserInviteInfo');
export const fillInInvitationCode = single(
  confirmed(get<{ invitationCode: string }, boolean>('UserInviteInfo/FillInInvitationCode')),
);

export interface InviteRecord {
  InvitedPersonUserName: string;
  CreateTime: string;
  /** 1 joined, 2 bound, 3 complete. */
  InviteState: number;
  RewardName: string;
}
export const getInviteRecords = get<{ PageIndex: number; PageSize: number }, Page<InviteRecord>>(
  'UserInviteInfo/UserInviteRecordList',
);

export const getRedeemRules = get<Nothing, { CDKConfigText: string }>('Config/QueryQCDKConfig');
export const redeemCode = single(confirmed(post<{ CDKNum: string }, boolean>('CDK/CDKExchange')));

export interface CDKExchangeRecord {
  /** Yuan. */
  Face: number;
  /** 1: for a withdrawal's fee; anything else: cash. */
  CDKType: number;
  GiftName: string;
  CDKNum: string;
  CreateTime: string;
}
export const getRedeemRecords = get<{ PageIndex: number; PageSize: number }, Page<CDKExchangeRecord>>(
  'CDK/CDKExchangeRecoedPages',
);

export interface ReceivedGift {
  AssetId: string;
  Time: string;
  /** 1 not sent yet; 2, 8 and 9 on the way. */
  State: number;
  DetailsState: number;
  /** Seconds left for the next step. */
  ExceptionTime: number;
  Icon: string;
  GoodsName: string;
  ReceivedSteamHead: string;
  ReceivedSteamName: string;
}
export const getReceivedGifts = get<{ gameId: string }, { GiftList: ReceivedGift[] | null }>(
  'Customer/GetReceivedGiftList',
);

export interface HelpClass {
  HelpClass: string;
  HelpClassId: string;
  HelpClassIcon: string;
}
export const getHelpOverview = get<
  Nothing,
  { HelpInfoList: HelpClass[] | null; CommonQuestions: { Title: string; Id: string }[] | null }
>('Help/GetAppHelpList');

export const getWechatCode = get<Nothing, { QrcodeImgUrl: string }>('WeiXin/GetWeiXinSubscribeQrcode');
