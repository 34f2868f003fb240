import type { GiftRecipient } from './api';

/** What "/FriendsManage" is opened with. */
export interface FriendsManageParams {
  /** Chosen at first. */
  selected?: GiftRecipient;
  /** Hears who is chosen, or that nobody is. It hears nothing when the list is left by the system's back key. */
  onChosen: (friend: GiftRecipient | undefined) => void;
}

/** What "/FriendsAdd" is opened with. */
export interface FriendsAddParams {
  /** The recipient to change; without one, another is added. */
  editData?: GiftRecipient;
}

/** What "/TradeLinkInput" is opened with. */
export interface TradeLinkInputParams {
  tradeLink: string;
  onConfirm: (tradeLink: string) => void;
}

/** What "/SendVerifyCodeView" is opened with: the recipient to save with a code. */
export interface SendVerifyCodeParams {
  /** Whom it changes; without one, he is added. */
  Id?: string;
  remark: string;
  link: string;
  phoneNum: string;
}
