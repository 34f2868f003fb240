import type { RegisterType } from '@/core/api/login';

/** Parameters of "/PhoneCodeLogin". */
export interface LoginRouteParams {
  /** Whether the user has asked for the login, instead of a navigation that needs it. */
  isAutonomously?: boolean;
  /** Whether the carrier's page has opened this one. "Back" then returns there. */
  isShowQuickLogin?: boolean;
}

/** Parameters of "/ThirdLoginBindPhone": another company's account that has no phone number yet, or that belongs to an existing user. */
export interface BindPhoneParams {
  isAutonomously?: boolean;
  registerType: RegisterType | `${RegisterType}`;
  /** The code from Alipay or Apple; empty for Steam. */
  authCode?: string;
  /** Never stored, and sent encrypted. */
  steamCookie?: string;
  /** Whether the Steam account belongs to the existing user `ZelAccount`, who can log in directly. */
  isQuickLogin?: boolean;
  ZelAccount?: string;
  steamAccountName?: string;
}
