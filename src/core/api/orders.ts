import type { Id } from '@/core/helpers/sameId';
import { change, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsProperty } from './market';

/** How far an order of the buy order business is. Rents and counter-offers have states of their own. */
export const OrderState = {
  /** Paid: the Steam trade offer has to be sent. */
  toSend: 1,
  /** The trade offer was sent, and has to be accepted. */
  toAccept: 2,
  /** Cancelled, or run out. */
  cancelled: 3,
  completed: 6,
  unpaid: 7,
  /** The sender still has to confirm the offer in Steam. */
  sendUnconfirmed: 8,
  pending: 9,
  /** Accepted, and the seller still has to confirm it in Steam. */
  acceptUnconfirmed: 10,
  /** A pre-sale that waits for the rest of its price, or for the end of the item's cool-down. */
  preSale: 20,
  /** Delivered: the seller gets the money once the item can't be taken back. */
  settling: 30,
} as const;
export type OrderState = (typeof OrderState)[keyof typeof OrderState];

/** What kind of trade an order comes from. */
export const TradeType = {
  purchase: 1,
  gift: 2,
  /** Supplied to a purchase request. */
  supply: 3,
  counterOffer: 4,
  rent: 5,
  preSale: 6,
  /** Of an item that was bought in pre-sale. */
  resale: 7,
  furnaceSale: 9,
  furnaceGift: 10,
  /** A lease taken over. */
  rentTransfer: 12,
} as const;
export type TradeType = (typeof TradeType)[keyof typeof TradeType];

/** Who looks at a purchase: its buyer or its seller. Rents have roles of their own. */
export const Role = { buyer: 0, seller: 1 } as const;
export type Role = (typeof Role)[keyof typeof Role];

/** Whole seconds that are left. */
export type Seconds = number | null;

/** The seller has taken a delivered item back, and the platform compensates the buyer. */
export interface OrderClaim {
  /** From 100 on the loss is being assessed, from 900 on the claim is settled. */
  Status: number;
  ReMark?: string;
  CompensationMoney?: number;
  /** A picture of the claim. */
  UpImg?: string;
}

/** An order of the buy order business, for its own page and for the rows of lists. Money in yuan. */
export interface OrderRecord {
  OrderNo: string;
  State: number;
  /** 8 in state 8: Steam waits for the confirmation. */
  DetailsState?: number;
  TradeType: number;
  /** Below 2 the buyer sends the Steam offer, 2: the seller. Read it by `isSentByBuyer`. */
  SendOfferRole?: number;
  /** What is left of the current step. While a delivery is settled: below 0 once the trade can't be reversed any more. */
  ExceptionTime?: number | null;
  /** Both count from the payment: how long the other party has had for the offer, and from when on one may remind or cancel. */
  SendOfferAfterCancelExpiry?: number | null;
  SendOfferAfterCancelTotalTime?: number | null;
  /** A fully paid pre-sale: the time until its delivery. */
  ToTalSec?: number | null;

  /** A supply or counter-offer whose item is still in its cool-down. */
  IsPurchasePreSale?: boolean;
  /** The whole price of a pre-sale is paid. */
  IsPayeddeposit?: boolean;
  /** It was paid at once, without a deposit. */
  IsFullPayment?: boolean;
  /** The buyer of a supply pays after use. */
  IsQGFreePay?: boolean;
  IsPackageSelling?: boolean;
  /** Sold by a partner of the platform: the buyer doesn't see the seller's Steam account. */
  IsThirdOrder?: boolean;
  // what the seller promises
  IsAutoShipping?: boolean;
  IsCompensation?: boolean;
  IsAnXInBuy?: boolean;
  SaveReturn?: boolean;
  /** What is left of the trade cool-down, as text. */
  CdTime?: string;

  TotalMoney: number;
  CouponMoney?: number;
  BuyerFee?: number;
  SellerFee?: number;
  FinishTotal?: number;
  Bond?: number;
  TransFee?: number;
  FinalAmount?: number;
  PunishMoney?: number;
  /** Who has caused a cancellation: 1 or 2. */
  Responsible?: number;
  /** 101: cancelled before it was paid. */
  CancelType?: number;
  /** Why it was cancelled; "###$$$" stands for an amount. While it is settled, the end of the trade protection. */
  CurrentReasons?: string | null;
  /** The name of the way to pay; 0 when it isn't paid. */
  PayType?: string | 0;
  CreateTime?: string;

  GoodsNo?: string;
  GoodsName: string;
  GoodsImg: string;
  AssetId?: string;
  GameId?: Id;
  /** The items of a package. */
  Assets?: readonly { Icon: string; Property?: readonly GoodsProperty[] | null }[] | null;
  AssetCount?: number;
  AvgPaintWear?: number;

  SellerID?: string;
  ZELNickName?: string;
  /** The other party on Steam. */
  SteamHead?: string;
  NickName?: string;
  SteamTime?: string;
  BuyerSteamID?: string;
  SellerSteamID?: string;
  /** The viewer's own account in this trade: where the item goes, or where it comes from. In lists, that of the other party. */
  ShoOrFaSteamNickName?: string;
  ShoOrFaSteamHead?: string;
  IsShouBuyerEditSteamId?: boolean;

  /** The rent order of a lease that was taken over. */
  RelatedOrderNum?: string;
  /** The running resale of this order. */
  ReSellGoodsNum?: string;
  AnXinFuOfferRollBackInfo?: OrderClaim | null;
  /** The address of its Steam offer. The buyer of a gift passes it on. */
  TradeOfferUrl?: string;

  /** Steam's data about the item, and the state of the Steam offer: the app adds them from other calls. */
  Asset?: AssetPreview | null;
  SendPriceState?: OfferStatus;
}

/** Who sends the Steam offer. Servers may leave out a role of 0. */
export const isSentByBuyer = ({ SendOfferRole = 0 }: Pick<OrderRecord, 'SendOfferRole'>): boolean => SendOfferRole < 2;

/** 1: an offer was sent before. Counter-offers read it from `State`. */
export interface OfferStatus {
  Status: number;
  State?: number;
}

/** How many orders of each kind wait for the user, and how many messages are unread. Only the numbers that the app shows are listed. */
export interface PushOrderCounts {
  BuyOrderMessage: { NotPayOrderNumber: number; ShouHuoOrderNumber: number };
  CounterOfferOrderMessage: { ConfirmOrderNumber: number; ShouHuoOrderNumber: number; FaHuoOrderNumber: number };
  LeaseOrderMessage: { NotPayOrderNumber: number; ShouHuoOrderNumber: number };
  PurchaseOrderMessage: { ShouHuoOrderNumber: number };
  RentOrderMessage: { FaHuoOrderNumber: number };
  SellOrderMessage: { FaHuoOrderNumber: number };
  PushMessage: { SystemNumber: number; TradeNumber: number };
  /** The news of the user's team. */
  PushTeamMessageModel: { SPBNumber: number };
  /** Customer service. */
  ConsultUnreadMsgInfo: { Total: number };
  PushBargainingMessageModel: { NoReadCount: number };
}

export const getOrderCounts = read<{ gameId: string }, PushOrderCounts>('GET User/GetPushOrderMessage');

/** An order that the user has to deliver, or to take part in its delivery. */
export interface AwaitingDeliveryOrder extends Partial<Omit<AssetPreview, 'AssetId'>> {
  OrderNum: string;
  /** 5 a rent, 4 a counter-offer, all others sales. */
  OrderType: number;
  /** Of a rent: the user is the owner. */
  IsSeller: boolean;
  /** 2: the offer has to be accepted, 3: to be confirmed on Steam, others: to be sent. These aren't order states. */
  State: number;
  PayTime: string;
  ExceptionTime: number | null;
  AssetID: string;
  GoodsName: string;
  GoodsImg: string;
  TotalMoney: number;
  /** Rents only. */
  RentDay?: number;
}

export const getOrdersToDeliver = read<
  { SteamGameId: string; PageIndex: number; PageSize: number; GoodsName?: string },
  Page<AwaitingDeliveryOrder>
>('POST Order/QuerySelfOrderGoods');

/** The states of Steam offers, in the order of the numbers. */
export const getOfferStatus = read<string[], OfferStatus[]>('POST Order/QueryOfferStatus');

/** The filter of order lists. Empty fields set no condition. */
export interface OrderListQuery {
  PageIndex: number;
  PageSize: number;
  UserType: Role;
  /** The search word. */
  QueryContent: string;
  GameId: string;
  GoodsTypeID: '';
  SubTypeId: '';
  TradeType: readonly number[];
  /** Days, "2026-07-31". */
  StartTime: string;
  EndTime: string;
  /** 1 the last 7 days, 2 one month, 3 three months, 4 six months; 0 for any time. */
  FastTimeFilter?: string;
  /** 1 items that can be traded at once, 2 pre-sales, 0 both. */
  OrdersType?: number;
  /** The state of the list's tab: "-1" all, "8" all that is under way. */
  DetailsState: string;
}
/** Its rows have fewer fields than an order's own record: they don't name the listing, for one. */
export const getMyOrders = read<OrderListQuery, Page<OrderRecord>>('POST Order/GetMyOrdersList');
export const getOrder = read<{ OrderId: string }, OrderRecord>('GET Order/GetOrderDetail');

/** What changes as an order moves on. */
export interface OrderStateRecord {
  OrderNum: string;
  OrderState: number;
  DetailOrderState: number;
  CurrentReasons: string | null;
  Responsible: number;
  IsPayFinal: boolean;
}
/** `queryType` 1: in the codes of counter-offers. */
export const getOrderStates = read<{ orderIds: string[]; queryType?: 1 }, OrderStateRecord[]>(
  'GET Order/BatchGetOrderState',
);

export interface OrderTimes {
  OrderId: string;
  ExceptionTime: number | null;
  SendOfferAfterCancelTotalTime: number | null;
  SendOfferAfterCancelExpiry: number | null;
  CancelType: number;
}
export const getOrderTimes = read<string[], OrderTimes[]>('POST Order/QueryOrderExpiration');

/** What the platform tells about a trade at this stage, as HTML. For a resale that isn't sold yet, the listing's number. */
export const getTransactionPrompt = read<{ OrderId: string }, { Content: string | null }>(
  'GET Config/GetOrderTransactionPromptNew',
);

/** `cancelType`: the seller's reason. */
export const cancelOrder = change<{ OrderId: string; gameId: string; cancelType?: string }, unknown>(
  'GET Order/CancelOrder',
);

/** Asks the other party to do their part. */
export const remindPartner = change<{ OrderId: string; NotifyType: 1 }, unknown>('GET Customer/SendMessage');

/** Puts an order into the news of the user's team. */
export const shareOrder = change<{ OrderID: string }, boolean>('GET SPBTeamMessage/OrderDetailShare', {
  failsIf: 'empty',
});

export const getOrderState = read<{ orderNum: string }, { OrderState: OrderState }>('GET Order/GetOrderState');
