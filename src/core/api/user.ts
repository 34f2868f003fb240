import { confirmed, get, post, untold, withRecord, type Nothing } from '@/core/contract';

export interface SpbInfo {
  TeamId?: string | number;
  /** 0 not opened, 1 open, 2 refused; `Remark` says why. */
  Status?: number | string;
  Remark?: string;
  IsJoinTeam?: boolean;
  ShareCode?: string;
}

/** The signed-in user's record. Areas add further fields where they need them. */
export interface UserInfo {
  UserId: string;
  UserName: string;
  UserHead: string;
  BindMobile: string;
  /** The key of the push connection, not of the requests. */
  UserToken: string;
  IsOpenSpb: boolean;
  SpbInfo: SpbInfo | null;
  HasDefaultedRentOrder: boolean;
  DefaultedRentOrderNum: string;
  CardCert?: boolean;
  IsTokenConfirmShow?: boolean;
  AutoFillBasePrice?: boolean;
  IsBuyerBargain?: boolean;
  IsTradeMsgInfo?: boolean;
  DefaultTradeType?: number;
  DefaultRentDay?: number[];
  DefaultSteamId?: string;
  IsExclusiveKeFu?: boolean;
}

export const getUser = withRecord(get<{ isSync?: number } | Nothing, UserInfo>('Customer/GetUserInfo'));

/** An account at another company: 3 Alipay, 4 Apple, 5 Douyin, 6 Steam. */
export interface ThirdPartyBindInfo {
  BindWay: number;
  IsBind: boolean;
}

export const getBindings = get<Nothing, ThirdPartyBindInfo[]>('User/GetThirdPartyBindInfo');

/** What the user has on the platform, in yuan. */
export interface UserFundInfo {
  Money: number;
  /** Backs purchase requests. */
  PurchaseMoney: number;
}

export const getUserFundInfo = untold(get<Nothing, UserFundInfo>('UserFundManage/GetUserFundInfo'));

/** The response of every login request. */
export interface LoginResult {
  Token: string;
  RefreshToken: string;
  UserId: string;
  UserName: string;
  UserHeader: string;
  RegisterAccount: string;
  /** 1: by phone; anything else shows the account by its Steam id. */
  LoginType: number;
}

export const refreshToken = withRecord(
  post<
    { RefreshToken: string; RefreshTokenType: '1'; ClientType: string; ClientId: string },
    { Token: string; RefreshToken: string }
  >('Login/RefreshToken'),
);

/** Whether money of unsettled sales pays first. */
export const getQgFreezeMoneyFirst = get<Nothing, { IsFreezeMoney: boolean }>('Customer/GetQgFreezeMoneyFirst');
/** Turns that over. */
export const flipQgFreezeMoneyFirst = confirmed(get<Nothing, boolean>('Customer/SetQgUseFreezeMoneyFirst'));
