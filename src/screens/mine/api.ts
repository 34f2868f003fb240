import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';

/** Toggles whether the user's own lists show cost prices and remarks. */
export const switchBasePrices = change<Nothing, boolean>('GET Customer/SetUserAutoFillBasePrice', { failsIf: 'empty' });

/** The user's id, to open their own shop. */
export const getOwnId = read<Nothing, { UserID: string }>('GET User/GetUserInfo', { failsIf: 'empty' });

/** The addresses of the user's personal contact at customer service. The first one is used. */
export const getExclusiveContact = read<Nothing, string[]>('GET Customer/GetExclusiveKeFuInfo');

/** Whether the user's Steam accounts can trade. */
export interface SteamTradeState {
  /** Contains "正常" if they can, "异常" if they can't, and neither if it isn't known. In Chinese for both languages. */
  Status: string;
  /** How many days ago this was checked; may be empty. */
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

/** The result of a check. Some field names are misspelt by the server. */
export interface TradeStateCheckResult {
  /** Whether the platform lets the user trade. */
  IsZELNormal: boolean;
  IsBindSteam: boolean;
  IsOneSteam: boolean;
  SteamLoginInfoIsEnable: boolean;
  IsBindTreadLink: boolean;
  TreadLinkIsEnable: boolean;
  NoOpenGuardianship: boolean;
  NoTradeRestrictions: boolean;
  /** Whether Steam delivers trades without holding them back. */
  NoEscrow: boolean;
  Abnormal: AbnormalSteamAccount[] | null;
}

/** The progress of a check. It is finished when `SuccessCount` equals `Total`, or when `Total` is 0. */
export const getCheckProgress = read<
  { markId: string },
  { Total: number; SuccessCount: number; Result: TradeStateCheckResult }
>('GET Customer/GetCheckSteamStateProportion', { failsIf: 'empty' });

/** The hours without notifications, from 0 to 23. The end may be smaller than the start. */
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

/** Whether a kind of notice uses each channel: 1 yes, 0 no, -1 not available. */
export interface NotifyChannels {
  /** A message in the app. */
  SystemNotify: number;
  SMSNotify: number;
  /** A push notification. */
  AppNotify: number;
}

export interface NotifyConfigItem extends NotifyChannels {
  ItemName: string;
  /** The id of the kind of notice. */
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

/** Each of these calls toggles its setting. After a lost response, load the value again, since it may have changed. */
export const switchBargaining = change<Nothing, boolean>('GET Customer/SetUserIsBuyerBargain', { failsIf: 'empty' });
export const switchTradeCard = change<Nothing, boolean>('GET Customer/SetIsTradeMsgInfo', { failsIf: 'empty' });
export const switchTokenConfirm = change<Nothing, boolean>('GET Customer/SetIsTokenConfirmShow', { failsIf: 'empty' });

/** Whether the user can change a setting now. `mType` "1" is the name. */
export const getCanModifyTime = read<{ mType: string }, { ExistApply: boolean; DaysLeft: number }>(
  'GET customer/GetCanModifyTime',
);
export const modifyUserName = changeOnce<{ userName: string }, unknown>('GET User/ModifyUserName');
export const modifyHeadAvatar = change<{ headAvatar: string }, unknown>('GET User/ModifyHeadAvatar');

export interface SteamFriend {
  FriendAvatar: string;
  FriendSteamName: string;
  /** The friend's online status, in the user's language. */
  FriendState: string;
  /** Whether the friend also has an account on the platform. */
  IsJoin: boolean;
}
export const getSteamFriends = read<{ SteamID: string }, SteamFriend[]>('GET User/GetUserFriendList');

interface InviteInfo {
  InvitationCode: string;
  InvitationNumber: number;
  RewardNumber: number;
  /** Whether the user can still enter the code of the person who invited them. */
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
  /** 1 registered, 2 account bound, 3 complete. */
  InviteState: number;
  RewardName: string;
}
export const getInviteRecords = read<{ PageIndex: number; PageSize: number }, Page<InviteRecord>>(
  'GET UserInviteInfo/UserInviteRecordList',
);

export const getRedeemRules = read<Nothing, { CDKConfigText: string }>('GET Config/QueryQCDKConfig');
export const redeemCode = changeOnce<{ CDKNum: string }, boolean>('POST CDK/CDKExchange', { failsIf: 'empty' });

export interface CDKExchangeRecord {
  /** The value in yuan. */
  Face: number;
  /** 1: a voucher for withdrawal fees; otherwise cash. */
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
  /** 1 not sent yet; 2, 8 and 9 on its way. */
  State: number;
  DetailsState: number;
  /** The remaining seconds for the next step. */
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
