import type { GiftRecipient } from './api';

/** Parameters of "/FriendsManage". */
export interface FriendsManageParams {
  /** The recipient that is selected at first. */
  selected?: GiftRecipient;
  /** Called with the chosen recipient or `undefined`, but not when the user leaves with the system's back key. */
  onChosen: (friend: GiftRecipient | undefined) => void;
}

/** Parameters of "/FriendsAdd". */
export interface FriendsAddParams {
  /** The recipient to edit; without it, the form adds a new one. */
  editData?: GiftRecipient;
}

/** Parameters of "/TradeLinkInput". */
export interface TradeLinkInputParams {
  tradeLink: string;
  onConfirm: (tradeLink: string) => void;
}

/** Parameters of "/SendVerifyCodeView": the recipient to save. */
export interface SendVerifyCodeParams {
  /** Closes the form that opened this screen, once the recipient is saved. */
  closeForm: () => void;
  /** The id of the recipient to edit; without it, a new one is added. */
  Id?: string;
  remark: string;
  link: string;
  phoneNum: string;
}
