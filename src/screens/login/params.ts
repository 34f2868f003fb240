import type { RegisterType } from '@/core/api/login';

/** Parameters of "/PhoneCodeLogin". */
export interface LoginRouteParams {
  /** The user has opened the login; otherwise a navigation waits for it. */
  isAutonomously?: boolean;
  /** Opened from the carrier's page: the back arrow returns there. */
  isShowQuickLogin?: boolean;
}

/** An outside account that has no phone number yet, or that is bound to an existing user. */
export interface BindPhoneParams {
  isAutonomously?: boolean;
  registerType: RegisterType | `${RegisterType}`;
  /** Alipay's or Apple's; empty for Steam. */
  authCode?: string;
  /** Kept in memory only, and sent encrypted. */
  steamCookie?: string;
  /** The Steam account is bound to `ZelAccount`, which the user can log in to. */
  isQuickLogin?: boolean;
  ZelAccount?: string;
  steamAccountName?: string;
}
