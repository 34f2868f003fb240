import type { Id } from '@/core/helpers/sameId';
import type { GoodsListing, GoodsProperty } from '@/core/api/market';
import { change, changeOnce, read, type Nothing } from '@/core/contract';

// renting

export interface DepositTypeEntry {
  DepositsType: Id;
  Available: boolean;
  /** Why it isn't. */
  Error: string;
}

/** How a lease can be secured. `Status` 0: the user may not rent without a deposit yet. */
export interface RentDepositTypes {
  Status: number;
  DepositsTypes: DepositTypeEntry[] | null;
}

/** `rentType`: 1 the usual price, 2 the one for long leases. 1200101 and 1200102: the user has to pass a face check first. */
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

/** 300201: it can't be rented any more. 1400005: no rent-free chance is left. */
export const createRentOrders = changeOnce<
  RentOrderRequest,
  { Orders: { OrderId: string; Amount: number | string }[] }
>('POST Rent/CreateOrders', { failsIf: 'empty' });

// the contract of a lease on credit

export const getRentContract = read<Nothing, { ContractUrl: string }>('GET Config/QueryRentBrokerageContractConfig');

/** `SendOfferRole` below 2: the renter sends the Steam offer. Both times in seconds. */
export const signRentContract = changeOnce<
  { OrderId: string; Sign: string },
  { SendOfferRole: number; ServiceTime: number; DeliveryTime: number }
>('POST Rent/SignRentBrokerageContract', { identifiedBy: ['OrderId'] });

// the rent-free zone

/** The user's chances to rent without rent. */
interface RentFreeUserDetail {
  RentFreeTimes: number;
}

export const getRentFreeUser = read<Nothing, RentFreeUserDetail>('GET CreditAuth/QueryRentFreeUserDetail', {
  zeros: ['RentFreeTimes'],
});
/** The id of the notice about more chances; may be empty. */
export const getRentFreeNotice = read<Nothing, string>('GET /api/config/Getmzgonggao');
/** What can be rented without rent: all listings of an item type at once. */
export const findRentFreeListings = read<{ GoodsId: string } | { GameId: string; HashName: string }, GoodsListing[]>(
  'POST Rent/QueryRentFreeGoods',
);

// the deposit-free quota

/** Up to which deposits the user's credit stands in. `Status` 0: not opened. Yuan. */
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

/** A lease, or a pre-rent order for the time after it. Yuan, whole days. */
export interface TransferredLease {
  OrderNum: string;
  /** A day's rent. */
  Price: number;
  /** Renewals included. */
  RentDay: number;
  Deposits: number;
  LeasedDay: number;
  /** The longest lease at the plain price, and how long it may be renewed at three times that. */
  MaxRentDay: number;
  RentDayMax3Multiple: number;
  ReletDay: number;
  ReletDay3Multiple: number;
  /** "1" the deposit pays for an item that doesn't come back. */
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
  /** What the item is worth; empty when unknown. */
  RefPrice: number | null;
  Order: TransferredLease | null;
  PreOrders: Pick<TransferredLease, 'Price' | 'RentDay' | 'Deposits' | 'ClaimType'>[] | null;
  /** The listing, once there is one. */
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

// what an owner allows

/** The terms on which renters may let an item on. Prices in yuan, for a day. */
export interface SubletSettings {
  GoodsNum: string;
  /** 1: they may. */
  SupportSublet: number;
  SubletRentPrice: number;
  SubletLongRentPrice: number;
  /** Sent back as it came. */
  SubletDeposits: number | string | null;
  /** 1: the owner waives a day's rent after a sublet. */
  SubletSellerFreeRentDay: number;
  /** Longer leases cost `SubletLongRentPrice`. */
  LongRentDay?: number;
}

export const getSubletSettings = read<string[], SubletSettings[]>('POST Rent/QuerySelfRentGoodsDetail', {
  zeros: ['SubletDeposits'],
});
/** With the prices as typed. */
type SubletChange = Omit<SubletSettings, 'LongRentDay' | 'SubletRentPrice' | 'SubletLongRentPrice'> & {
  SubletRentPrice: string;
  SubletLongRentPrice: string;
};
export const saveSubletSettings = change<{ Goods: SubletChange[] }, boolean>('POST SteamUserProfile/EditSubletParams', {
  failsIf: 'empty',
});

/** Whether the platform accepts the Steam offers that bring let items back. */
interface AddedServices {
  AutoConfirmReturnOffer: boolean;
}

export const getAddedServices = read<Nothing, AddedServices>('GET User/GetAddedServiceTypeByUserID');
export const updateAddedServices = change<AddedServices, boolean>('POST User/UpdateAddedServiceTypeByUserID', {
  failsIf: 'empty',
});
