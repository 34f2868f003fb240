import { change, read, type Page } from '@/core/contract';
import { getOrderCounts } from '@/core/api/orders';
import type { MessageKind } from '@/core/events';

/** A message of the platform. Which fields it has depends on its kind, and on whether it comes in a list. */
export interface CentreMessage {
  Id: string;
  CreateTime: string;
  /** System messages only. One with "商品降价通知" in it, in both languages, is about a favourite that has become cheaper. */
  Title?: string | null;
  /** Markup in system messages, else plain text. */
  Content?: string;
  /** The business of a trade message's order: 1 to 3 a purchase, 4 a counter-offer, 5 a rent. */
  TradeType?: number;
  /** The number of the order; of a favourite that has become cheaper, that of its listing. */
  OrderId?: string;
  /** The user's side of the order: 1 the seller or owner, 2 the buyer or renter. */
  SellType?: number;
}

export const findMessages = read<{ pageIndex: number; pageSize: number; msgType: MessageKind }, Page<CentreMessage>>(
  'GET Customer/MessageList',
);
export const getMessage = read<{ id: string }, CentreMessage>('GET Customer/MessageDetails');

/** Marks all messages of a kind as read. Spelled so. */
export const markAsRead = change<{ enumMsgType: MessageKind }, unknown>('GET Customer/UpdatUnReadMessage', {
  affects: [getOrderCounts],
});
