import { get, post, type Nothing } from '@/core/contract';

/** Steam wants the owner of the account to confirm the offer. Sending and accepting spell it differently. */
export interface OfferAnswer {
  NeedsMobileConfirmation?: boolean;
  NeedsEmailConfirmation?: boolean;
  NeedMobileConfirmation?: boolean;
  NeedEmailConfirmation?: boolean;
}

export const sendOrderOffer = post<{ OrderId: string }, OfferAnswer>('Order/SendOffer');
export const sendRentOffer = post<{ OrderId: string }, OfferAnswer>('Rent/SendOffer');
export const acceptOrderOffer = get<{ orderId: string }, OfferAnswer>('Order/AcceptOffer');
export const acceptRentOffer = get<{ orderId: string }, OfferAnswer>('Rent/AcceptOffer');

/** Paid orders whose trade offer the buyer sends. `TradeType`: 1 bought, 5 rented, 9 and 10 for a furnace. */
export const getOrdersToSend = get<Nothing, { OrderId: string; TradeType: number | string }[]>(
  'Order/QueryWaitSendOfferOrders',
);
