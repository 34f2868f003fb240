import { get, post, withRecord, type Nothing } from '@/core/contract';
import type { LoginResult } from '@/core/api/user';

export interface CaptchaConfig {
  IsNeedGraphicVerifyCode: boolean;
  /** Sent back with the request for the code. */
  Type: string;
  TCaptchaConfigAppId: string;
}

/** Whether a captcha comes before a code is sent. */
export const getCaptchaConfig = withRecord(get<Nothing, CaptchaConfig>('Login/GetGraphicVerifyCodeConfig'));

export interface CodeRequest {
  Purpose: string;
  SendWay?: '1' | '2';
  /** The phone number. */
  Address: string;
  TCodeType?: string;
  TCodeRandstr?: string;
  TCodeTicket?: string;
}

/** Sends a code by text message. 60005: another one is on its way, `ResultData` is a `CodeLock`. */
export const sendVerifyCode = post<CodeRequest, null>('Login/SendVerifyCode');

/** Sends a code to the number that the signed-in user has. 60005: see above. */
export const sendCodeToOwnPhone = post<
  { Purpose: string; SendWay: string; TCodeTicket?: string; TCodeRandstr?: string },
  null
>('Login/LoginSendVerifyCode');

export interface CodeLock {
  /** Seconds until a new code can be requested. */
  ResidueTime: number;
}

/** Device and origin, part of every login request. `core/login/device.ts` fills it in. */
export interface LoginDevice {
  ClientType: string;
  EquipmentCode: string;
  ClientId: string;
  /** Android: proves the device. */
  a?: string;
}

export interface LoginOrigin extends LoginDevice {
  Purpose: string;
  RequestSource: '2' | '3';
  ChannelMark: string;
  /** Android: the advertising id. */
  OuId?: string;
  /** The share code that was opened last. */
  PnCode?: string;
}

export interface PhoneLogin extends LoginOrigin {
  PhoneNo: string;
  VerfyCode: string;
  /** One-key login: the carrier's token in place of number and code. */
  FlashToken?: string;
}

/** 60009: the account is locked. */
export const loginByPhone = withRecord(post<PhoneLogin, LoginResult>('Login/GetTokenByPhoneNo'));

/** The local service's key for Steam cookies. That of a real server is a setting. */
export const localCookieKey = 'tavrolin';

/** 2 Alipay, 3 Apple, 6 Steam. */
export type RegisterType = 2 | 3 | 6;

export interface OutsideLogin extends LoginDevice {
  RegisterType: RegisterType;
  RequestSource: 2 | 3;
  AppUserId?: string;
  AuthorizeCode?: string;
  /** Ciphered. */
  SteamCookie?: string;
}

/** 60012: no account with a phone number yet; 60013: the Steam account belongs to the account that `ResultData` names. */
export const loginByOutsideAccount = withRecord(post<OutsideLogin, LoginResult>('Login/VerifyIsBingAccount'));

export interface OutsideBinding extends LoginOrigin {
  PhoneNo: string;
  VerfyCode: string;
  RegisterType: RegisterType;
  AuthorizeCode: string;
  /** 1 binds the phone number, 2 logs in without. */
  IsBind: 1 | 2;
  SteamCookie?: string;
}

export const bindOutsideAccount = withRecord(post<OutsideBinding, LoginResult>('Login/ThirdPartyLogin'));

/** The authorisation text for the Alipay app. */
export const getAlipayAuth = withRecord(get<Nothing, string>('Login/GetAlipayUserInfoAuth'));
export const getLoginKey = withRecord(get<Nothing, { PublicKey: string }>('Login/GetRsaKey'));
/** A certificate for the advertising id, for phones that don't accept the built-in one. */
export const getOppoCertificate = withRecord(get<Nothing, string>('Login/GetOppoCertificate'));

/** Whether a refresh token is still valid. */
export const isLoginByRefreshToken = get<{ RefreshToken: string }, { IsLogin: boolean }>('Login/IsLoginByRefreshToken');
/** A token for a host of the sister platform. */
export const getChildTokenFor = withRecord(
  get<{ Token: string; ServiceType: string }, { ChildToken: string }>('Login/GetChildToken', 'login'),
);

/** The captcha of the request limit, and its solution. */
export const getLimitCaptcha = withRecord(get<Nothing, { TCaptchaConfigAppId: string }>('Goods/ShopListCodeConfig'));
export const liftLimit = get<{ Guid: string; Ticket: string; Randstr: string }, boolean>('Goods/ClearShopListCode');

/** Signs out on the server, which invalidates the tokens. */
export const signoutByRefreshToken = post<{ RefreshToken: string; ClientType: string; EquipmentId: string }, unknown>(
  'Login/SignoutByRefreshToken',
);
