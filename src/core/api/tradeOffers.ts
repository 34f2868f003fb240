import { change, read, type Nothing } from '@/core/contract';

/** Steam wants the owner of the account to confirm the offer. Sending and accepting spell it differently. */
export interface OfferAnswer {
  NeedsMobileConfirmation?: boolean;
  NeedsEmailConfirmation?: boolean;
  NeedMobileConfirmation?: boolean;
  NeedEmailConfirmation?: boolean;
}

export const sendOrderOffer = change<{ OrderId: string }, OfferAnswer>('POST Order/SendOffer');
export const sendRentOffer = change<{ OrderId: string }, OfferAnswer>('POST Rent/SendOffer');
export const acceptOrderOffer = change<{ orderId: string }, OfferAnswer>('GET Order/AcceptOffer');
export const acceptRentOffer = change<{ orderId: string }, OfferAnswer>('GET Rent/AcceptOffer');

/** Paid orders whose trade offer the buyer sends. `TradeType`: 1 bought, 5 rented, 9 and 10 for a furnace. */
export const getOrdersToSend = read<Nothing, { OrderId: string; TradeType: number }[]>(
  'GET Order/QueryWaitSendOfferOrders',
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

export const getTradePartner = read<{ orderId: string; isSeller?: boolean }, TradePartnerSteamProfile>(
  'GET CounterOfferApplication/GetUserSteamInfo',
  { failsIf: 'empty', zeros: ['Level'] },
);
/** The same, after Steam has been asked again. */
export const refreshTradePartner = read<{ orderId: string; isSeller: boolean }, TradePartnerSteamProfile>(
  'GET Order/RefreshOrderSteamUser',
  { zeros: ['Level'] },
);
/** Gets a profile by its Steam id, for the accounts that receive materials. */
export const getSteamProfile = read<{ steamId: string }, TradePartnerSteamProfile>(
  'GET LuckyFurnace/GetLuckyUserSteamInfo',
  { failsIf: 'empty', zeros: ['Level'] },
);
