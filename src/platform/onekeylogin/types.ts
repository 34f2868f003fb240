/** What the carrier's page tells while it is open. */
export interface CarrierEvent {
  /** Holds the name of what happened, such as "userClickCodeLogin". */
  domain: string;
  isAutonomously: boolean;
}

/** The phone carrier's login page, and what comes before it. */
export interface OneKeyLoginModule {
  initWithAppId: (appId: string) => void;
  isMobileEnableNet: () => Promise<boolean>;
  /** Fetches the masked number. Android answers JSON with `innerCode` 1022 when it is there, iOS a record with `number`. */
  preGetPhoneNum: () => Promise<unknown>;
  /** Shows the page until it has a token: JSON on Android, a record on iOS, both with `token`. */
  quickAuthLoginWithProtocolUrl: (protocolAddress: string, isAutonomously: boolean, flag: boolean) => Promise<unknown>;
  closeCurrent: () => void;
  clearScripCache: () => void;
}
