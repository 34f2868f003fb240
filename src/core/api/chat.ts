/** The user's visit to customer service. */
export interface ChatVisitInfo {
  /** The dialog in progress. */
  DialogId?: string;
  /** The user's id in the chat, which is the sender id of their messages. */
  CustomerId: string;
  CustomerName: string;
  /** Barred from the chat. */
  IsBlack?: boolean;
}

export interface ChatAvatar {
  SenderId: string;
  Avatar: string;
}
