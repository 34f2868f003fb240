import { change, read, type Page } from '@/core/contract';
import { getOrderCounts } from '@/core/api/orders';
import type { MessageKind } from '@/core/events';

/** A message of the platform. What its kind doesn't need is empty. */
export interface CentreMessage {
  Id: string;
  CreateTime: string;
  /** System messages only. One with "商品降价通知" in it, in both languages, is about a favourite that has become cheaper. */
  Title: string | null;
  /** Markup in system messages, else plain text. Lists have only that of trade messages. */
  Content: string | null;
  /** The business of a trade message's order: 1 to 3 a purchase, 4 a counter-offer, 5 a rent. */
  TradeType: number | null;
  /** The number of the order; of a favourite that has become cheaper, that of its listing. */
  OrderId: string | null;
  /** The user's side of the order: 1 the seller or owner, 2 the buyer or renter. */
  SellType: number | null;
}

export const findMessages = read<{ pageIndex: number; pageSize: number; msgType: MessageKind }, Page<CentreMessage>>(
  'GET Customer/MessageList',
);
export const getMessage = read<{ id: string }, CentreMessage>('GET Customer/MessageDetails');

/** Marks all messages of a kind as read. Spelled so. */
export const markAsRead = change<{ enumMsgType: MessageKind }, unknown>('GET Customer/UpdatUnReadMessage', {
  affects: [getOrderCounts],
});
