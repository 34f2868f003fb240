import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

/** Turns the cost prices and remarks in the user's own lists on or off. */
export const switchBasePrices = change<Nothing, boolean>('GET Customer/SetUserAutoFillBasePrice', { failsIf: 'empty' });

/** The user's number, for his own shop. */
export const getOwnId = read<Nothing, { UserID: string }>('GET User/GetUserInfo', { failsIf: 'empty' });

/** The pages of the user's own contact at customer service; the first one counts. */
export const getExclusiveContact = read<Nothing, string[]>('GET Customer/GetExclusiveKeFuInfo');

/** Whether the user's Steam accounts can trade. */
export interface SteamTradeState {
  /** Contains "正常" when they can, "异常" when they can't, and neither while that isn't known. Chinese in both languages. */
  Status: string;
  /** How many days ago that was found; may be empty. */
  UpdateTime: number | null;
}
export const getTradeState = read<Nothing, SteamTradeState>('GET Customer/GetUserSteamTransStatus', {
  reload: 'onFocus',
});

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
export const getCheckProgress = read<
  { markId: string },
  { Total: number; SuccessCount: number; Result: TradeStateCheckResult }
>('GET Customer/GetCheckSteamStateProportion', { failsIf: 'empty' });

/** When the phone keeps quiet: whole hours, 0 to 23. The end may come before the start. */
export interface QuietHoursSetting {
  IsEnabled: boolean;
  NoDisturbanceStartTime: number;
  NoDisturbanceEndTime: number;
}

export const getQuietHours = read<Nothing, QuietHoursSetting>('GET PhoneWithoutDisturbance/GetPhoneDisturbanceDetail');
export const setQuietHours = change<QuietHoursSetting, boolean>(
  'POST PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen',
  { failsIf: 'empty' },
);

/** Whether the user follows the platform's official account on WeChat. */
export const isFollowingOnWechat = read<Nothing, boolean>('GET User/IsBind', { reload: 'onFocus' });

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
  CategoryNum: Id;
}

interface NotifyConfigCategory {
  CategoryName: string;
  NotifyItems: NotifyConfigItem[] | null;
}

export const getChannels = read<Nothing, NotifyConfigCategory[]>('GET NotifyConfig/GetFontNotifyConfigList');
export const setChannels = change<{ configs: (NotifyChannels & { CategoryNum: Id })[] }, unknown>(
  'POST NotifyConfig/UpdateUserNotifyConfig',
);

/** Each of these turns its setting round. Ask for the value afterwards: a response that was lost may have changed it. */
export const switchBargaining = change<Nothing, boolean>('GET Customer/SetUserIsBuyerBargain', { failsIf: 'empty' });
export const switchTradeCard = change<Nothing, boolean>('GET Customer/SetIsTradeMsgInfo', { failsIf: 'empty' });
export const switchTokenConfirm = change<Nothing, boolean>('GET Customer/SetIsTokenConfirmShow', { failsIf: 'empty' });

/** Whether the user may change something now: "1" is the name. */
export const getCanModifyTime = read<{ mType: string }, { ExistApply: boolean; DaysLeft: number }>(
  'GET customer/GetCanModifyTime',
);
export const modifyUserName = changeOnce<{ userName: string }, unknown>('GET User/ModifyUserName');
export const modifyHeadAvatar = change<{ headAvatar: string }, unknown>('GET User/ModifyHeadAvatar');

export interface SteamFriend {
  FriendAvatar: string;
  FriendSteamName: string;
  /** In the user's language. */
  FriendState: string;
  /** Has an account on the platform, too. */
  IsJoin: boolean;
}
export const getSteamFriends = read<{ SteamID: string }, SteamFriend[]>('GET User/GetUserFriendList');

interface InviteInfo {
  InvitationCode: string;
  InvitationNumber: number;
  RewardNumber: number;
  /** The user may still name who has invited him. */
  IsShow: boolean;
  CodeEnable: boolean;
}
export const getInviteInfo = read<Nothing, InviteInfo>('GET UserInviteInfo/GetUserInviteInfo', {
  zeros: ['InvitationNumber', 'RewardNumber'],
});
export const fillInInvitationCode = changeOnce<{ invitationCode: string }, boolean>(
  'GET UserInviteInfo/FillInInvitationCode',
  { failsIf: 'empty' },
);

export interface InviteRecord {
  InvitedPersonUserName: string;
  CreateTime: string;
  /** 1 joined, 2 bound, 3 complete. */
  InviteState: number;
  RewardName: string;
}
export const getInviteRecords = read<{ PageIndex: number; PageSize: number }, Page<InviteRecord>>(
  'GET UserInviteInfo/UserInviteRecordList',
);

export const getRedeemRules = read<Nothing, { CDKConfigText: string }>('GET Config/QueryQCDKConfig');
export const redeemCode = changeOnce<{ CDKNum: string }, boolean>('POST CDK/CDKExchange', { failsIf: 'empty' });

export interface CDKExchangeRecord {
  /** Yuan. */
  Face: number;
  /** 1: for a withdrawal's fee; anything else: cash. */
  CDKType: number;
  GiftName: string;
  CDKNum: string;
  CreateTime: string;
}
export const getRedeemRecords = read<{ PageIndex: number; PageSize: number }, Page<CDKExchangeRecord>>(
  'GET CDK/CDKExchangeRecoedPages',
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
export const getReceivedGifts = read<{ gameId: string }, { GiftList: ReceivedGift[] | null }>(
  'GET Customer/GetReceivedGiftList',
);

interface HelpClass {
  HelpClass: string;
  HelpClassId: string;
  HelpClassIcon: string;
}
export const getHelpOverview = read<
  Nothing,
  { HelpInfoList: HelpClass[] | null; CommonQuestions: { Title: string; Id: string }[] | null }
>('GET Help/GetAppHelpList');

export const getWechatCode = read<Nothing, { QrcodeImgUrl: string }>('GET WeiXin/GetWeiXinSubscribeQrcode');
