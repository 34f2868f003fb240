import type { GiftRecipient } from './api';

/** What "/FriendsManage" is opened with. */
export interface FriendsManageParams {
  /** Preselected. */
  selected?: GiftRecipient;
  /** Called with the chosen recipient or `undefined`; not called when the user leaves by the system's back key. */
  onChosen: (friend: GiftRecipient | undefined) => void;
}

/** What "/FriendsAdd" is opened with. */
export interface FriendsAddParams {
  /** The recipient to edit; a new one is added without it. */
  editData?: GiftRecipient;
}

/** What "/TradeLinkInput" is opened with. */
export interface TradeLinkInputParams {
  tradeLink: string;
  onConfirm: (tradeLink: string) => void;
}

/** What "/SendVerifyCodeView" is opened with: the recipient to save with a code. */
export interface SendVerifyCodeParams {
  /** Closes the form below, once the recipient is saved. */
  closeForm: () => void;
  /** The recipient to edit; a new one is added without it. */
  Id?: string;
  remark: string;
  link: string;
  phoneNum: string;
}
