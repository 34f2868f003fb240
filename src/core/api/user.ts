import type { Id } from '@/core/helpers/sameId';
import { change, read, type Nothing } from '@/core/contract';

export interface SpbInfo {
  TeamId: Id;
  /** 0 not opened, 1 open, 2 refused; `Remark` says why. */
  Status: number;
  Remark: string;
  IsJoinTeam: boolean;
  ShareCode: string;
}

/** The signed-in user's record. */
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
  CardCert: boolean;
  IsTokenConfirmShow: boolean;
  AutoFillBasePrice: boolean;
  IsBuyerBargain: boolean;
  IsTradeMsgInfo: boolean;
  DefaultTradeType: number;
  DefaultRentDay: number[] | null;
  DefaultSteamId: string;
  IsExclusiveKeFu: boolean;
}

export const getUser = read<{ isSync: 1 }, UserInfo>('GET Customer/GetUserInfo', { failsIf: 'empty' });

/** An account at another company: 3 Alipay, 4 Apple, 5 Douyin, 6 Steam. */
export interface ThirdPartyBindInfo {
  BindWay: number;
  IsBind: boolean;
}

export const getBindings = read<Nothing, ThirdPartyBindInfo[]>('GET User/GetThirdPartyBindInfo');

/** What the user has on the platform, in yuan. */
export interface UserFundInfo {
  Money: number;
  /** Backs purchase requests. */
  PurchaseMoney: number;
}

export const getUserFundInfo = read<Nothing, UserFundInfo>('GET UserFundManage/GetUserFundInfo', {
  reload: 'onFocus',
  zeros: ['Money', 'PurchaseMoney'],
});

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

export const refreshToken = read<
  { RefreshToken: string; RefreshTokenType: '1'; ClientType: string; ClientId: string },
  { Token: string; RefreshToken: string }
>('POST Login/RefreshToken', { failsIf: 'empty' });

/** Whether money of unsettled sales pays first. */
export const getQgFreezeMoneyFirst = read<Nothing, { IsFreezeMoney: boolean }>('GET Customer/GetQgFreezeMoneyFirst', {
  failsIf: 'empty',
});
/** Toggles whether money of unsettled sales pays first. */
export const flipQgFreezeMoneyFirst = change<Nothing, boolean>('GET Customer/SetQgUseFreezeMoneyFirst', {
  failsIf: 'empty',
});
