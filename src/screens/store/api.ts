import type { GoodsProperty } from '@/core/api/market';
import { change, read, type Page } from '@/core/contract';
import type { GoodsFilterFields } from '@/trade/goodsFilter/selection';

/** The query of a shop's lists. The filter's fields are left out where they set no condition. */
export interface StoreQuery extends Partial<GoodsFilterFields> {
  /** 1 on sale, 2 for rent and leases to take over. */
  Type: 1 | 2;
  /** The seller. */
  UserID: string;
  /** The Steam id of the shop's game. */
  GameId: string;
  PageIndex: number;
  PageSize: number;
  /** 0 default, 1 newest, 2 rent or transfer price, 3 sale price, 4 wear; in the list of leases wear is 5. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: 1 | 2;
  /** What the shop is searched for. */
  GoodsName?: string;
}

interface StoreRow {
  AssetId: string;
  GoodsImg: string;
  TypeKey: string;
}

/** An item on sale, for rent or both: what isn’t offered has an empty number. */
export interface StoreListing extends StoreRow {
  StockId: string;
  GoodsName: string;
  Property: GoodsProperty[] | null;
  IsSelfGoods: boolean;
  SellGoodsNum: string;
  SellPrice: number;
  SellDescription: string;
  /** 1 sale, 6 pre-sale, 7 resale of a bought pre-sale item. */
  TradeType: number;
  /** The bond of a pre-sale. Its second part is the transfer fee. */
  Deposit: number;
  TransferFee: number;
  /** What the reseller has paid. */
  BuyAmount: number;
  /** The viewer may not buy this pre-sale item. */
  IsBelong: boolean;
  IsCompensation: boolean;
  CDTime: string;
  RentGoodsNum: string;
  RentPrice: number;
  /** 0: no long rents. */
  LongRentPrice: number;
  RentDeposits: number;
  RentDescription: string;
  RentMinDay: number;
  /** Seconds since 1970; later than now while it is rented out. */
  DeliveryTime: number;
  SupportSublet: number;
  SubletSellerFreeRentDay: number;
  Source: number;
  IsDeliverer: boolean;
}

/** A running lease to take over. */
export interface StoreLease extends StoreRow {
  GoodsNum: string;
  RentTotalAmount: number;
  Deposits: number;
  RentDay: number;
  LeasedDay: number;
  SellPrice: number;
  /** 1: the deposit compensates the owner if the item isn't returned. */
  ClaimType: number;
  IsSeller: boolean;
  IsBuyer: boolean;
  SupportSublet: number;
  DeliveryTime: number;
}

export const findStoreListings = read<StoreQuery, Page<StoreListing>>('POST Shop/QueryGoodsStore');
export const findStoreLeases = read<StoreQuery, Page<StoreLease>>('POST GoodsV2/QueryRentTransferStoreGoods');

/** `InviterId`: the seller whose shop leads to the team. */
interface TeamInvitation {
  TeamId: string;
  InviterId: string;
}

/** Refuses with the reason where the user can't join. */
export const canJoinTeam = read<TeamInvitation, boolean>('POST SPBTeam/CanJoinTeam');
export const joinTeamFromShop = change<TeamInvitation, boolean>('POST SPBTeam/JoinTeamFromShop', { failsIf: 'empty' });
