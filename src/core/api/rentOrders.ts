import type { Id } from '@/core/helpers/sameId';
import { read, type Page } from '@/core/contract';
import type { AssetPreview } from './market';
import type { OfferStatus } from './orders';

/** How far a rent order is. */
export const LeaseState = {
  unpaid: 1,
  /** Paid: the item has to be handed over by a Steam trade offer. */
  handOver: 2,
  running: 3,
  returning: 4,
  overdue: 5,
  /** Customer service decides. */
  arbitration: 6,
  returned: 7,
  boughtOut: 8,
  cancelled: 9,
  /** The renter kept the item. */
  defaulted: 10,
  /** Sold with the lease: another one is its owner now. */
  transferred: 12,
} as const;
export type LeaseState = (typeof LeaseState)[keyof typeof LeaseState];

/** The step inside a state: of the hand-over, or of the return. */
export const LeaseStep = {
  none: 0,
  toSend: 2,
  sendUnconfirmed: 3,
  toAccept: 4,
  /** A running lease without anything special; of a return: the renter has to send the offer. */
  plain: 5,
  /** The return's offer waits for the renter's confirmation on Steam. */
  returnUnconfirmed: 6,
  pending: 10,
  /** Steam can still reverse the trade. */
  protected: 11,
} as const;
export type LeaseStep = (typeof LeaseStep)[keyof typeof LeaseStep];

/** The side from which a rent order is seen, as lists, pages and requests number it. */
export const LeaseRole = { renter: 1, owner: 2 } as const;
export type LeaseRole = (typeof LeaseRole)[keyof typeof LeaseRole];

/** What secures a lease: the deposit that is paid with the rent, nothing, the renter's credit, or a deposit in instalments. */
export type LeaseSecurity = '101' | '201' | '301' | '302';

/** The order of the renter who takes an item over from another one. */
export interface SubletOrder {
  OrderId?: string;
  Status?: number;
  ProgressStatus?: number;
  SendOfferRole?: number;
  BuyerContractStatus?: number;
  DeliveryTime?: number;
  ExceptionTime?: number | null;
  OtherAvatar?: string;
  OtherNickName?: string;
  OtherJoinTime?: string;
}

/** The parts of a rent order that name its state. */
export interface RentOrderState {
  Status?: number;
  /** Whether the renter lets it again: 1 or 2; 0 for none. */
  ExtensionTab?: number;
  /** Replaces `Status`, and ends the sublet. */
  ResetStatus?: number | '' | null;
  ProgressStatus?: number;
  SubletOrder?: SubletOrder | null;
}

/** What is claimed for an item that didn't come back as it was. */
export interface RentClaim {
  /** 1: the deposit pays for it. */
  ClaimType: number;
  ClaimAmount?: number | string;
  ClaimDescription?: string;
  ClaimDetail?: readonly { Attachments?: readonly (string | null)[] | null }[] | null;
}

/**
 * A rent order, for its renter or its owner. Money in yuan. `DeliveryTime` and `ServiceTime` are epoch seconds, the other times are
 * texts, and "seconds" are what is left.
 */
export interface RentOrderRecord extends RentOrderState {
  OrderId: string;
  GameId?: Id;
  Status: number;
  /** Below 2 the renter sends the Steam offer of the hand-over, from 2 on the owner. */
  SendOfferRole?: number;
  /** 1: the renter still has to sign the contract. */
  BuyerContractStatus?: number;
  /** 0 and 2: the owner's own item; 1, 3 and 4: a renter lets it on. */
  Source?: number;
  /** The lease that a sublet order was made from. */
  SourceOrder?: { OrderId?: string } | null;
  /** `CurrentRole` 1: the viewer has bought the lease, 2: sold it. */
  RentTransferOrder?: { CurrentRole: number; OrderNum?: string } | null;

  /** What is left of the current step. */
  ExceptionTime?: number | null;
  SendOfferAfterCancelTotalTime?: number | null;
  SendOfferAfterCancelExpiry?: number | null;
  /** Until then Steam doesn't let the item go. */
  DeliveryTime?: number;
  /** The server's time. Lists don't have it. */
  ServiceTime?: number;
  /** How long an owner may take for the offer before the renter can cancel. */
  SellerNotSendOfferCancelOrderTime?: number;
  PayTime?: string;
  TransferTime?: string;
  RentExpire?: string;
  RevertExpire?: string;
  RevertTime?: string;
  BuyoutTime?: string;
  RevertEarlyDay?: number;
  RevertTimeoutDay?: number;

  /** A day's rent. */
  Price: number;
  /** Renewals included. */
  RentDay: number;
  ReletDay?: number;
  /** The longest lease at the plain price, and how long it may be renewed at three times that. */
  MaxRentDay?: number;
  RentDayMax3Multiple?: number;
  ReletOrders?: readonly { Amont: number; RentDay: number; Multiple: number }[] | null;
  RentAmount: number;
  Deposits?: number;
  DepositsType?: LeaseSecurity | number;
  /** A deposit in instalments: the amount of each, their number, and the minutes without interest. */
  HBFQBaseAmount?: number;
  HBFQNum?: number;
  HBFQFreeFeeTime?: number;
  BuyerPay?: number;
  CouponMoney?: number;
  RefundAmount?: number;
  PayType?: string | 0;
  IsRentFree?: boolean;
  RentFreeDay?: number;

  // what a sublet brings, and what has gone wrong with it
  SublessorFreeRentDay?: number;
  SubletSellerFreeRentDay?: number;
  TimeoutRentDay?: number;
  DelivererCancelSubletTimers?: number;
  SubletOrderBuyerCancelTimes?: number;
  SubletGiveOutVoucher?: boolean | number;
  SubletGiveRentFreeTimes?: number;
  SubletFailedReason?: string;

  /** 0 none, 1 awaited, 2 being assessed, 3 settled. */
  ClaimStatus?: number;
  ClaimOrder?: RentClaim | null;
  /** Customer service has decided. */
  ArbitrationInfo?: object | null;
  /** Why it was cancelled, or the end of the trade protection. */
  Tips?: string | null;
  /** 101: cancelled before it was paid. */
  CancelType?: number;

  /** The address of its Steam offer. */
  TradeOfferUrl?: string;
  BuyerSteamID?: string;
  SellerSteamID?: string;
  /** The viewer's own account in this trade. */
  ShoOrFaSteamNickName?: string;
  ShoOrFaSteamHead?: string;
  OtherUserName?: string;
  OtherAvatar?: string;
  OtherNickName?: string;
  OtherJoinTime?: string;
  SellerID?: string;

  GoodsName: string;
  GoodsImg: string;
  AssetId?: string;
  /** Steam's data about the item. In lists, the app adds it from another call. */
  Asset?: Partial<AssetPreview> | null;
  SendPriceState?: OfferStatus;
}

export interface RentOrderQuery {
  UserRole: LeaseRole;
  /** States as text; all when empty. */
  Status: readonly string[];
  /** "0" without sublets, "" for all. */
  ExtensionTab?: string;
  GoodsName: string;
  GameId: string;
  PageIndex: number;
  PageSize: number;
}

export const getRentOrders = read<RentOrderQuery, Page<RentOrderRecord>>('POST Rent/QueryOrders', {
  zeros: ['RentDay', 'RentAmount'],
});

/** What changes as a rent order moves on. */
export type RentOrderNews = Pick<
  RentOrderRecord,
  | 'OrderId'
  | 'Status'
  | 'ResetStatus'
  | 'ProgressStatus'
  | 'Tips'
  | 'ArbitrationInfo'
  | 'ExceptionTime'
  | 'SendOfferAfterCancelTotalTime'
  | 'SendOfferAfterCancelExpiry'
>;
/** The platform looks at Steam first. `Status` 9: cancelled, or run out. */
export const checkRentOrders = read<string[], RentOrderNews[]>('POST Rent/CheckOrderStatus');

export const getRentOrder = read<{ orderId: string }, RentOrderRecord>('GET Rent/QueryOrderDetail', {
  zeros: ['RentDay', 'RentAmount'],
});
