/** An event of the carrier's page. */
export interface CarrierEvent {
  /** Contains the event's name, such as "userClickCodeLogin". */
  domain: string;
  isAutonomously: boolean;
}

/** The phone carrier's login page, and the steps before it. */
export interface OneKeyLoginModule {
  initWithAppId: (appId: string) => void;
  isMobileEnableNet: () => Promise<boolean>;
  /** Fetches the masked number. Android returns JSON with `innerCode` 1022 on success, iOS a record with `number`. */
  preGetPhoneNum: () => Promise<unknown>;
  /** Shows the page and resolves with a token: JSON on Android, a record on iOS, both with `token`. */
  quickAuthLoginWithProtocolUrl: (protocolAddress: string, isAutonomously: boolean, flag: boolean) => Promise<unknown>;
  closeCurrent: () => void;
  clearScripCache: () => void;
}
