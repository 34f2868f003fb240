import { change, read, type Nothing } from '@/core/contract';
import type { LoginResult } from '@/core/api/user';

export interface CaptchaConfig {
  IsNeedGraphicVerifyCode: boolean;
  /** Sent back with the request for the code. */
  Type: string;
  TCaptchaConfigAppId: string;
}

/** Whether a captcha comes before a code is sent. */
export const getCaptchaConfig = read<Nothing, CaptchaConfig>('GET Login/GetGraphicVerifyCodeConfig', {
  failsIf: 'empty',
});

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
export const sendVerifyCode = change<CodeRequest, null>('POST Login/SendVerifyCode', { affects: [] });

/** Sends a code to the number that the signed-in user has. 60005: see above. */
export const sendCodeToOwnPhone = change<
  { Purpose: string; SendWay: string; TCodeTicket?: string; TCodeRandstr?: string },
  null
>('POST Login/LoginSendVerifyCode', { affects: [] });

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
export const loginByPhone = read<PhoneLogin, LoginResult>('POST Login/GetTokenByPhoneNo', { failsIf: 'empty' });

/** The local service's key for Steam cookies. That of a real server is a setting. */
export const localCookieKey = 'tavrolin';

/** 2 Alipay, 3 Apple, 6 Steam. */
export type RegisterType = 2 | 3 | 6;

export interface OutsideLogin extends LoginDevice {
  RegisterType: RegisterType;
  RequestSource: 2 | 3;
  AppUserId?: string;
  AuthorizeCode?: string;
  /** The cookies of Steam's login, encrypted. */
  SteamCookie?: string;
}

/** 60012: no account with a phone number yet; 60013: the Steam account belongs to the account that `ResultData` names. */
export const loginByOutsideAccount = read<OutsideLogin, LoginResult>('POST Login/VerifyIsBingAccount', {
  failsIf: 'empty',
});

export interface OutsideBinding extends LoginOrigin {
  PhoneNo: string;
  VerfyCode: string;
  RegisterType: RegisterType;
  AuthorizeCode: string;
  /** 1 binds the phone number, 2 logs in without. */
  IsBind: 1 | 2;
  SteamCookie?: string;
}

export const bindOutsideAccount = read<OutsideBinding, LoginResult>('POST Login/ThirdPartyLogin', { failsIf: 'empty' });

/** The authorisation text for the Alipay app. */
export const getAlipayAuth = read<Nothing, string>('GET Login/GetAlipayUserInfoAuth', { failsIf: 'empty' });
export const getLoginKey = read<Nothing, { PublicKey: string }>('GET Login/GetRsaKey', { failsIf: 'empty' });
/** A certificate for the advertising id, for phones that don't accept the built-in one. */
export const getOppoCertificate = read<Nothing, string>('GET Login/GetOppoCertificate', { failsIf: 'empty' });

/** Whether a refresh token is still valid. */
export const isLoginByRefreshToken = read<{ RefreshToken: string }, { IsLogin: boolean }>(
  'GET Login/IsLoginByRefreshToken',
);
/** A token for a host of the sister platform. */
export const getChildTokenFor = read<{ Token: string; ServiceType: string }, { ChildToken: string }>(
  'GET Login/GetChildToken',
  { service: 'login', failsIf: 'empty' },
);

/** The captcha of the request limit, and its solution. */
export const getLimitCaptcha = read<Nothing, { TCaptchaConfigAppId: string }>('GET Goods/ShopListCodeConfig', {
  failsIf: 'empty',
});
export const liftLimit = change<{ Guid: string; Ticket: string; Randstr: string }, boolean | null>(
  'GET Goods/ClearShopListCode',
  { affects: [] },
);

/** Signs out on the server, which invalidates the tokens. */
export const signoutByRefreshToken = change<{ RefreshToken: string; ClientType: string; EquipmentId: string }, unknown>(
  'POST Login/SignoutByRefreshToken',
  { affects: [] },
);
