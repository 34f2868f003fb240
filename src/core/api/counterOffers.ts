import type { Id } from '@/core/helpers/sameId';
import { change, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsProperty } from './market';
import type { OfferStatus, OrderClaim } from './orders';

/** How far a counter-offer is. Once it is agreed it is an order, too, whose own codes are those of `OrderState`. */
export const CounterOfferState = {
  unpaid: 1,
  /** Paid: the seller decides. */
  waiting: 2,
  agreed: 3,
  refused: 4,
  cancelled: 5,
  toSend: 6,
  toAccept: 7,
  completed: 8,
  /** The seller still has to confirm the Steam offer. */
  sendUnconfirmed: 9,
  pending: 10,
  /** Accepted, and one side still has to confirm it on Steam. */
  acceptUnconfirmed: 11,
  settling: 30,
} as const;
export type CounterOfferState = (typeof CounterOfferState)[keyof typeof CounterOfferState];

/** How far the order of a pre-sale is, in the codes of `OrderState`. */
export interface PreSaleProgress {
  State: number;
  DetailsState?: number;
  ExceptionTime?: number | null;
  /** The time until the delivery. */
  ToTalSec?: number | null;
  IsPayeddeposit?: boolean;
}

/** A lower price that a buyer has offered and paid. Money in yuan. */
export interface CounterOfferRecord {
  ID: string;
  OrderNo: string;
  OrderType?: number;
  State: number;
  CreateTime: string;
  /** The listing's number. */
  GoodsNo: string;
  AssetId: string;
  GoodsName: string;
  GoodsImg: string;
  /** The listing's price, and what is offered. */
  OriginalPrice: number;
  Price: number;
  /** The seller's reserve price. */
  MinPrice?: number | null;
  SellerNickname?: string;
  SellerHeadSculpture?: string;
  BuyerNickname?: string;
  BuyerHeadSculpture?: string;
  BuyerSteamID?: string;
  ExceptionTime?: number | null;
  /** The item is still in its cool-down. */
  IsPurchasePreSale?: boolean;
  PreSaleInfo?: PreSaleProgress | null;
  IsCanMarkUp?: boolean;
  /** Why it was cancelled; "###$$$" stands for an amount. */
  CurrentReasons?: string | null;
  Responsible?: number;
  PunishMoney?: number;
  Bond?: number;
  TransFee?: number;
  /** The conversation about this listing, and what was last said in it. */
  BargainingId?: Id | null;
  LatestMsgContent?: string | null;
  FrauDwarnings?: string;
  CDTime?: string;
  Property?: readonly GoodsProperty[] | null;
  /** Steam's data about the item: the app adds it from another call. */
  Asset?: AssetPreview | null;
}

/** One counter-offer, for its own page. */
export interface CounterOfferDetail extends CounterOfferRecord {
  GameId?: Id;
  AssetPreviewModel?: AssetPreview | null;
  AnXinFuOfferRollBackInfo?: OrderClaim | null;
  /** Where the buyer receives the item. */
  ReceiptSteam?: { SteamName: string; Head: string } | null;
  /** The seller has several Steam accounts. */
  SellerIsMany?: boolean;
  SellerSteamName?: string;
  SellerSteamHead?: string;
  SellerSteamDate?: string;
  BuyerSteamName?: string;
  BuyerSteamHead?: string;
  BuyerSteamDate?: string;
  SellerSteamID?: string;
  SellerID?: string;
  PayWay?: string;
  SellerFee?: number;
  /** It has become an order. */
  IsGenerateOrder?: boolean;
  SendPriceState?: OfferStatus;
}

export interface CounterOfferQuery {
  PageIndex: number;
  PageSize: number;
  GameId: string;
  /** "0" the buyer's, 1 the seller's. */
  UserType: '0' | 1;
  /** 2 waiting, 3 agreed, 4 refused. The two sides spell it differently. */
  state?: string;
  State?: number;
}
export const getMyCounterOffers = read<CounterOfferQuery, Page<CounterOfferRecord>>(
  'GET CounterOfferApplication/GetMyCounterOfferList',
);
export const getCounterOffer = read<{ orderId: string; GameId: string }, CounterOfferDetail>(
  'GET CounterOfferApplication/GetCounterOfferOrderDetail',
  { failsIf: 'empty' },
);
/** The states of counter-offers that wait for the seller. The others are orders: `getOrderStates`. */
export const getCounterOfferStates = read<
  { orderIds: string[]; queryType: 1 },
  { OrderNum: string; State: number; CurrentReasons: string | null }[]
>('GET CounterOfferApplication/BatchGetCounterOfferState');

/** The lowest price that the seller lets be offered. */
export const getLowestOffer = read<{ goodsNum: string }, { MinPrice: number }>(
  'GET CounterOfferApplication/GetMinsellingPrice',
);
export const setReservePrice = change<{ GoodsNum: string; Amount: string }, boolean>(
  'POST CounterOfferApplication/SetReservePrice',
  { failsIf: 'empty' },
);
export const agreeCounterOffer = change<{ id: string }, unknown>('GET CounterOfferApplication/AgreeCounterOffer');
/** `isRefuse`: nobody may make another one for this item. */
export const refuseCounterOffer = change<{ id: string; isRefuse: boolean }, unknown>(
  'GET CounterOfferApplication/RefuseCounterOffer',
);
export const cancelCounterOffer = change<{ id: string }, unknown>('GET CounterOfferApplication/CanceMyCounterOffer');
