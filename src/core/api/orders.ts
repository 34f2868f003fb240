import { get, post } from '@/core/contract';

/** How many orders of each kind wait for the user. Only the counters that the badges add up are listed. */
export interface PushOrderCounts {
  BuyOrderMessage: { NotPayOrderNumber: number; ShouHuoOrderNumber: number };
  CounterOfferOrderMessage: { ConfirmOrderNumber: number; ShouHuoOrderNumber: number; FaHuoOrderNumber: number };
  LeaseOrderMessage: { NotPayOrderNumber: number; ShouHuoOrderNumber: number };
  PurchaseOrderMessage: { ShouHuoOrderNumber: number };
  RentOrderMessage: { FaHuoOrderNumber: number };
  SellOrderMessage: { FaHuoOrderNumber: number };
}

export const getOrderCounts = get<{ gameId: string }, PushOrderCounts>('User/GetPushOrderMessage');

/** What the user has sold and not yet delivered. */
export const getOrdersToDeliver = post<
  { SteamGameId: string; PageIndex: number; PageSize: number },
  { TotalRecord: number }
>('Order/QuerySelfOrderGoods');

/** `OrderState`: 7 waits for its payment, 3 was cancelled or has run out. */
export const getOrderState = get<{ orderNum: string }, { OrderState: number | string }>('Order/GetOrderState');
/** `Status` 9: the rent order was cancelled or has run out. */
export const checkRentOrders = post<string[], { OrderId?: string; Status: number | string }[]>('Rent/CheckOrderStatus');
