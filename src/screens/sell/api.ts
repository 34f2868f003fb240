import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview, GoodsListing, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import { change, read, type Page } from '@/core/contract';
import type { OwnPackagesQuery } from '@/trade/packages/api';
import type { RentOrderRecord } from '@/core/api/rentOrders';
import type { ShelfPreference } from '@/core/api/shelving';

/** One item of a row of own listings. */
export interface OwnItem {
  AssetId: string;
  GoodsNum: string;
  StockId: string;
  /** 1 free, 2 rented out, 9 sold: the last two can't be taken off sale. */
  Status: number;
  /** What is left of its trade cool-down, as text. */
  CDTime: string;
  /** Buyers can see it. */
  Visible: boolean;
}

/** A row of own listings: one, or several identical ones in `Items`. Prices in yuan. */
export interface OwnListing extends Omit<GoodsListing, 'RentExpire'> {
  Items: OwnItem[];
  /** What it costs, or a day's rent. */
  Price: number;
  /** How the sale stands: see `privateStates`. */
  State: number;
  /** When the running lease ends, as text; empty without one. */
  RentExpire: string;
  /** Days on sale. */
  sellDate: number;
  Visible: boolean;
  IsFreeWithdrawal: boolean;
  IsShowSubSidy: boolean;
  BasePrice: number | null;
  /** The row shows no cost price. */
  IsShowLabel: boolean;
  IsZelBuy: boolean;
}

/** What the lists of the Sell tab are filtered, searched and sorted by. */
export interface OwnGoodsQuery {
  SteamGameId: string;
  /** -1: any. */
  Tradable: number;
  /** Yuan; 0: open. */
  StartPice: number | string;
  EndPice: number | string;
  GoodsType: readonly GoodsTypeCondition[];
  Property: readonly PropertyCondition[];
  Color: readonly string[];
  SkinId: readonly Id[];
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
  GoodsName: string;
  IsSecret: boolean;
  /** 1: identical listings are one row. */
  ShowType: 0 | 1;
  /** 1 newest first; by price 4, for rent orders 7. */
  Sort: number;
  /** 1 ascending, 2 descending, -1 none. */
  SortType: number;
  PageIndex: number;
  PageSize: number;
}

export interface OwnListingsQuery extends OwnGoodsQuery {
  // for sale
  IsPreSell?: boolean;
  /** Pre-sales: 1 all, 2 on the market, 3 hidden. */
  PreState?: number;
  // for rent: 1 ordinary, 2 while still in the cool-down
  Tab?: 1 | 2;
}

export interface SaleTotals {
  Count: number;
  Price: number;
}
export interface RentTotals {
  TotalCount: number;
  TotalDeposits: number;
  /** A day's rent of all. */
  TotalPrice: number;
}

export const getSelfSellGoods = read<OwnListingsQuery, Page<OwnListing>>('POST Goods/GetSelfSellGoods');
export const getSaleTotals = read<OwnListingsQuery, SaleTotals>('POST Goods/SellGoodsStatistics');
export const getSelfRentGoods = read<OwnListingsQuery, Page<OwnListing>>('POST Rent/QuerySelfRentGoods');
export const getRentTotals = read<OwnListingsQuery, RentTotals>('POST Rent/SelfRentGoodsStatistics');

/** A lease that its owner offers together with the item. */
export interface OwnTransfer extends GoodsListing {
  /** The rent order behind it. */
  RentOrderNum: string;
  Visible: boolean;
  sellDate: number;
  IsFreeWithdrawal: boolean;
  IsShowSubSidy: boolean;
}
export const getSelfTransfers = read<OwnGoodsQuery, Page<OwnTransfer>>('POST GoodsV2/QuerySelfRentTransferGoods');
export const getTransferTotals = read<OwnGoodsQuery, { TotalSellPrice: number }>(
  'POST GoodsV2/SelfRentTransferGoodsStatistics',
);

/** A rent order as its owner sees it: an item that is with its renter. */
export interface SellerRentOrder
  extends Omit<RentOrderRecord, 'RentExpire'>, Partial<Omit<AssetPreview, keyof RentOrderRecord>> {
  AssetId: string;
  /** By which the terms for subletting are asked for. */
  SubletGoodsNum: string;
  /** The number of its offer for transfer, if there is one. */
  TransferGoodsNum: string;
  /** The order that this one continues. */
  SourceOrderNum: string;
  /** Missing where the platform knows none. */
  RefPrice?: number | null;
  /** Seconds since 1970. */
  RentExpire: number;
  SupportSublet: number;
  IsFreeWithdrawal: boolean;
  IsShowSubSidy: boolean;
}
export const getSellerRentOrders = read<OwnGoodsQuery, Page<SellerRentOrder>>('POST Rent/QuerySellerRentOrders');
export const getRentOrderTotals = read<OwnGoodsQuery, { TotalPrice: number; TotalRefPrice: number }>(
  'POST Rent/SellerRentOrderStatistics',
);
/** Whether a rent order can be offered for transfer. */
export const hasTransferableOrder = read<{ gameId: string }, boolean>('GET Rent/ExistsCanRentTransferOrder', {
  reload: 'onFocus',
});

/** How many packages the user sells, and for how much. */
export const getPackageTotals = read<
  Omit<OwnPackagesQuery, 'PageIndex' | 'PageSize'>,
  { GoodsCount: number; TotalSellPrice: number }
>('POST GoodsV2/SelfPackageGoodsStatistics');

export interface ShopInfo {
  /** Empty while there is none. */
  ShopName: string;
  ShopIsOnLine: boolean;
  /** It closes by itself at `AutoOffLineTime`, "22:30". */
  ShopIsAutoOffLine: boolean;
  AutoOffLineTime: string;
}
/** It may close by itself. */
export const getShop = read<void, ShopInfo>('GET Shop/ShopManage', { reload: 'onFocus' });
export const setShopOnline = change<{ IsOnline: boolean }, boolean>('GET Shop/UpdateShopIsOnline', {
  failsIf: 'empty',
});
export const setShopClosingTime = change<{ isAutoOffLine: boolean; time: string }, boolean>(
  'GET Shop/UpdateShopAutoOffLine',
  { failsIf: 'empty' },
);
export const setShopName = change<{ ShopName: string }, boolean>('GET Shop/UpdateShopName', { failsIf: 'empty' });

export const saveShelfPreference = change<ShelfPreference, boolean>('POST User/SaveUserSetting', { failsIf: 'empty' });
