import type { Id } from '@/core/helpers/sameId';
import type { GoodsListing, GoodsProperty } from '@/core/api/market';
import { change, changeOnce, read, type Nothing } from '@/core/contract';

// renting

export interface DepositTypeEntry {
  DepositsType: Id;
  Available: boolean;
  /** The reason why the way isn't available. */
  Error: string;
}

/** The ways to secure a lease. `Status` 0: the user can't rent without a deposit yet. */
export interface RentDepositTypes {
  Status: number;
  DepositsTypes: DepositTypeEntry[] | null;
}

/**
 * `rentType` is 1 for the usual price, 2 for the price of long leases. Error 1200101 or 1200102: the user has to pass a
 * face check first.
 */
export const getDepositTypes = read<{ steamId: string; rentType: 1 | 2; goodsNum: string }, RentDepositTypes>(
  'GET Rent/QueryDepositsType',
);

interface RentOrderRequest {
  Goods: { GoodsNum: Id; RentDay: number; RentFree: boolean }[];
  DepositsType: number;
  CreateFrom: 2 | 3;
  SteamID?: string;
  CouponId?: string;
}

/** Error 300201: the item can't be rented any more. Error 1400005: the user has no rent-free chance left. */
export const createRentOrders = changeOnce<
  RentOrderRequest,
  { Orders: { OrderId: string; Amount: number | string }[] }
>('POST Rent/CreateOrders', { failsIf: 'empty' });

// the contract of a lease on credit

export const getRentContract = read<Nothing, { ContractUrl: string }>('GET Config/QueryRentBrokerageContractConfig');

/** `SendOfferRole` below 2: the renter sends the Steam offer. `ServiceTime` and `DeliveryTime` are in seconds. */
export const signRentContract = changeOnce<
  { OrderId: string; Sign: string },
  { SendOfferRole: number; ServiceTime: number; DeliveryTime: number }
>('POST Rent/SignRentBrokerageContract', { identifiedBy: ['OrderId'] });

// the rent-free zone

/** How often the user can still rent without paying rent. */
interface RentFreeUserDetail {
  RentFreeTimes: number;
}

export const getRentFreeUser = read<Nothing, RentFreeUserDetail>('GET CreditAuth/QueryRentFreeUserDetail', {
  zeros: ['RentFreeTimes'],
});
/** The id of the notice about more chances; may be empty. */
export const getRentFreeNotice = read<Nothing, string>('GET /api/config/Getmzgonggao');
/** Loads all listings of an item type that can be rented without rent. */
export const findRentFreeListings = read<{ GoodsId: string } | { GameId: string; HashName: string }, GoodsListing[]>(
  'POST Rent/QueryRentFreeGoods',
);

// the deposit-free quota

/** The deposits that the user's credit can replace, in yuan. `Status` 0: the quota isn't activated. */
export interface RentFreeDepositUserDetail {
  Status: number;
  Quota: number;
  UsedQuota: number;
}

export const getDepositFreeQuota = read<Nothing, RentFreeDepositUserDetail>(
  'GET CreditAuth/QueryRentFreeDepositUserDetail',
);
export const openDepositFreeQuota = change<Nothing, RentFreeDepositUserDetail>(
  'POST CreditAuth/ApplyRentFreeDepositUser',
);

// leases that are sold with their item

/** A lease, or a pre-rent order that follows it. Money in yuan, lengths in whole days. */
export interface TransferredLease {
  OrderNum: string;
  /** The rent per day. */
  Price: number;
  /** The length of the lease with all renewals. */
  RentDay: number;
  Deposits: number;
  LeasedDay: number;
  /** The longest lease at the normal price, and how many days it can be extended at three times the price. */
  MaxRentDay: number;
  RentDayMax3Multiple: number;
  ReletDay: number;
  ReletDay3Multiple: number;
  /** "1": the deposit compensates for an item that isn't returned. */
  ClaimType: number;
  RentFeeRate: number;
  RentTotalAmount: number;
}

export interface RentTransferRecord {
  AssetId: string;
  GoodsName: string;
  SPName: string;
  GoodsImg: string;
  Icon: string;
  Property: GoodsProperty[] | null;
  /** The item's reference price; empty when unknown. */
  RefPrice: number | null;
  Order: TransferredLease | null;
  PreOrders: Pick<TransferredLease, 'Price' | 'RentDay' | 'Deposits' | 'ClaimType'>[] | null;
  /** The listing; `null` before the lease is offered. */
  Goods: { GoodsNum: string; Price: number; Description: string } | null;
  MaxSellPrice: number;
}

export const getTransferableLeases = read<
  { Assets: { OrderNum: string; GoodsNum: Id }[]; SteamGameId: string },
  RentTransferRecord[]
>('POST Rent/QueryRentOrdersByTransfer');

export interface TransferTerms {
  Price: string;
  Description: string;
}

export const publishTransfers = changeOnce<
  { Assets: ({ OrderNum: string } & TransferTerms)[] },
  { GoodsNum: string }[] | null
>('POST Rent/PublishRentTransferGoods');
export const changeTransfers = change<{ Assets: ({ GoodsNum: Id } & TransferTerms)[] }, { GoodsNum: string }[]>(
  'POST Rent/SetRentTransferPrice',
);

// the terms for subletting

/** The terms on which renters may sublet an item. Prices in yuan per day. */
export interface SubletSettings {
  GoodsNum: string;
  /** 1: renters may sublet the item. */
  SupportSublet: number;
  SubletRentPrice: number;
  SubletLongRentPrice: number;
  /** Sent back unchanged. */
  SubletDeposits: number | string | null;
  /** 1: the owner waives one day's rent after a sublet. */
  SubletSellerFreeRentDay: number;
  /** Leases longer than this cost `SubletLongRentPrice`. */
  LongRentDay?: number;
}

export const getSubletSettings = read<string[], SubletSettings[]>('POST Rent/QuerySelfRentGoodsDetail', {
  zeros: ['SubletDeposits'],
});
/** The settings as they are sent, with the prices as typed. */
type SubletChange = Omit<SubletSettings, 'LongRentDay' | 'SubletRentPrice' | 'SubletLongRentPrice'> & {
  SubletRentPrice: string;
  SubletLongRentPrice: string;
};
export const saveSubletSettings = change<{ Goods: SubletChange[] }, boolean>('POST SteamUserProfile/EditSubletParams', {
  failsIf: 'empty',
});

/** Whether the platform accepts the Steam offers that return rented items to the user. */
interface AddedServices {
  AutoConfirmReturnOffer: boolean;
}

export const getAddedServices = read<Nothing, AddedServices>('GET User/GetAddedServiceTypeByUserID');
export const updateAddedServices = change<AddedServices, boolean>('POST User/UpdateAddedServiceTypeByUserID', {
  failsIf: 'empty',
});
