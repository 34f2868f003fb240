import { change, read, type Page } from '@/core/contract';
import { getOrderCounts } from '@/core/api/orders';
import type { MessageKind } from '@/core/events';

/** A message from the platform. Fields that its kind doesn't need are empty. */
export interface CentreMessage {
  Id: string;
  CreateTime: string;
  /** Only for system messages. Contains "商品降价通知" in both languages when a favourite has become cheaper. */
  Title: string | null;
  /** HTML for system messages, otherwise plain text. Lists contain it for trade messages only. */
  Content: string | null;
  /** The kind of order in a trade message: 1 to 3 a purchase, 4 a counter-offer, 5 a rental. */
  TradeType: number | null;
  /** The number of the order, or of the favourite listing that has become cheaper. */
  OrderId: string | null;
  /** The user's role in the order: 1 the seller or owner, 2 the buyer or renter. */
  SellType: number | null;
}

export const findMessages = read<{ pageIndex: number; pageSize: number; msgType: MessageKind }, Page<CentreMessage>>(
  'GET Customer/MessageList',
);
export const getMessage = read<{ id: string }, CentreMessage>('GET Customer/MessageDetails');

/** Marks all messages of a kind as read. The path is misspelt by the server. */
export const markAsRead = change<{ enumMsgType: MessageKind }, unknown>('GET Customer/UpdatUnReadMessage', {
  affects: [getOrderCounts],
});
