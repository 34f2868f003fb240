import type { SteamAccount } from '@/core/api/steam';

/** What Steam's sign-in page is opened for. */
export interface BindSteamDetailParams {
  /** The account whose login is renewed. */
  steamId?: string;
  /** Logs in to the app with Steam. */
  isSteamLogin?: boolean;
  /** The user asked for that login himself; else a screen waits for it. */
  isAutonomously?: boolean;
}

/** An account as the server's checks name it. */
export interface SteamCheckAccount extends Partial<SteamAccount> {
  SteamHead?: string;
  SteamNickName?: string;
}

export interface TipBindSteamParams {
  errorCode: string | number;
  returnModel?: SteamCheckAccount | null;
  /** The user started the check himself. */
  clickCheck?: boolean;
}
