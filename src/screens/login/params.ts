import type { RegisterType } from '@/core/api/login';

/** What the login's two screens are opened with. */
export interface LoginRouteParams {
  /** The user asked for the login himself; else a screen waits for it. */
  isAutonomously?: boolean;
  /** Opened from the carrier's page: the back arrow leads there again. */
  isShowQuickLogin?: boolean;
}

/** An outside account that has no phone number yet, or that belongs to somebody already. */
export interface BindPhoneParams {
  isAutonomously?: boolean;
  registerType: RegisterType | `${RegisterType}`;
  /** Alipay's or Apple's; empty for Steam. */
  authCode?: string;
  /** Stays in memory, and is ciphered on its way to the server. */
  steamCookie?: string;
  /** The Steam account belongs to the account named here: the user can log in to that one. */
  isQuickLogin?: boolean;
  ZelAccount?: string;
  steamAccountName?: string;
}
