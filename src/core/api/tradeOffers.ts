import { change, get, post, withRecord, type Nothing } from '@/core/contract';

/** Steam wants the owner of the account to confirm the offer. Sending and accepting spell it differently. */
export interface OfferAnswer {
  NeedsMobileConfirmation?: boolean;
  NeedsEmailConfirmation?: boolean;
  NeedMobileConfirmation?: boolean;
  NeedEmailConfirmation?: boolean;
}

export const sendOrderOffer = change(post<{ OrderId: string }, OfferAnswer>('Order/SendOffer'));
export const sendRentOffer = change(post<{ OrderId: string }, OfferAnswer>('Rent/SendOffer'));
export const acceptOrderOffer = change(get<{ orderId: string }, OfferAnswer>('Order/AcceptOffer'));
export const acceptRentOffer = change(get<{ orderId: string }, OfferAnswer>('Rent/AcceptOffer'));

/** Paid orders whose trade offer the buyer sends. `TradeType`: 1 bought, 5 rented, 9 and 10 for a furnace. */
export const getOrdersToSend = get<Nothing, { OrderId: string; TradeType: number | string }[]>(
  'Order/QueryWaitSendOfferOrders',
);

/** The other side of a trade on Steam: the user compares it with the offer before confirming it there. */
export interface TradePartnerSteamProfile {
  SteamName: string;
  SteamHead: string;
  Level: number;
  /** When the account was created. */
  JoinTime?: string;
  /** The picture of the level's badge. */
  LevelIcon?: string;
}

export const getTradePartner = withRecord(
  get<{ orderId: string; isSeller?: boolean }, TradePartnerSteamProfile>('CounterOfferApplication/GetUserSteamInfo'),
);
/** The same, after Steam has been asked again. */
export const refreshTradePartner = get<{ orderId: string; isSeller: boolean }, TradePartnerSteamProfile>(
  'Order/RefreshOrderSteamUser',
);
/** By Steam id: the accounts that receive materials. */
export const getSteamProfile = get<{ steamId: string }, TradePartnerSteamProfile>('LuckyFurnace/GetLuckyUserSteamInfo');
