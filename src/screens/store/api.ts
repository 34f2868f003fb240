import type { GoodsProperty } from '@/core/api/market';
import { change, read, type Page } from '@/core/contract';
import type { GoodsFilterFields } from '@/trade/goodsFilter/selection';

/** The query of a shop's lists. Fields of the filter are left out if they set no condition. */
export interface StoreQuery extends Partial<GoodsFilterFields> {
  /** 1 for sales, 2 for rents and leases for sale. */
  Type: 1 | 2;
  /** The seller's id. */
  UserID: string;
  /** The Steam id of the shop's game. */
  GameId: string;
  PageIndex: number;
  PageSize: number;
  /** 0 default, 1 newest, 2 rent or transfer price, 3 sale price, 4 wear. For leases, wear is 5. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: 1 | 2;
  /** The search text. */
  GoodsName?: string;
}

interface StoreRow {
  AssetId: string;
  GoodsImg: string;
  TypeKey: string;
}

/** An item for sale, for rent or both. The number of the missing offer is empty. */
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
  /** The first part of a pre-sale's bond; `TransferFee` is the second. */
  Deposit: number;
  TransferFee: number;
  /** The price that the reseller has paid. */
  BuyAmount: number;
  /** The viewer isn't allowed to buy this pre-sale item. */
  IsBelong: boolean;
  IsCompensation: boolean;
  CDTime: string;
  RentGoodsNum: string;
  RentPrice: number;
  /** The price of long rents; 0 if there are none. */
  LongRentPrice: number;
  RentDeposits: number;
  RentDescription: string;
  RentMinDay: number;
  /** In seconds since 1970. A later time than now means that the item is rented out. */
  DeliveryTime: number;
  SupportSublet: number;
  SubletSellerFreeRentDay: number;
  Source: number;
  IsDeliverer: boolean;
}

/** A running lease that is for sale. */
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

/** `InviterId` is the id of the seller whose shop links to the team. */
interface TeamInvitation {
  TeamId: string;
  InviterId: string;
}

/** Fails with the reason if the user can't join. */
export const canJoinTeam = read<TeamInvitation, boolean>('POST SPBTeam/CanJoinTeam');
export const joinTeamFromShop = change<TeamInvitation, boolean>('POST SPBTeam/JoinTeamFromShop', { failsIf: 'empty' });
