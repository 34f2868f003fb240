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
  /** 1 free, 2 rented out, 9 sold. Only free items can be taken off sale. */
  Status: number;
  /** The rest of the item's trade cool-down, as text. */
  CDTime: string;
  /** The item is visible to buyers. */
  Visible: boolean;
}

/** A row of own listings: a single one, or several identical ones in `Items`. Prices in yuan. */
export interface OwnListing extends Omit<GoodsListing, 'RentExpire'> {
  Items: OwnItem[];
  /** The price, or the rent per day. */
  Price: number;
  /** The state of the sale: see `privateStates`. */
  State: number;
  /** The end of the running lease as text; empty without one. */
  RentExpire: string;
  /** The number of days on sale. */
  sellDate: number;
  Visible: boolean;
  IsFreeWithdrawal: boolean;
  IsShowSubSidy: boolean;
  BasePrice: number | null;
  /** The cost price isn't shown. */
  IsShowLabel: boolean;
  IsZelBuy: boolean;
}

/** The filter, search and sort of the lists on the Sell tab. */
export interface OwnGoodsQuery {
  SteamGameId: string;
  /** -1 for any. */
  Tradable: number;
  /** In yuan; 0 for an open bound. */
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
  /** 1 merges identical listings into one row. */
  ShowType: 0 | 1;
  /** 1 sorts by date, 4 by price, 7 by the price of rent orders. */
  Sort: number;
  /** 1 ascending, 2 descending, -1 none. */
  SortType: number;
  PageIndex: number;
  PageSize: number;
}

export interface OwnListingsQuery extends OwnGoodsQuery {
  // for sale
  IsPreSell?: boolean;
  /** For pre-sales: 1 all, 2 on the market, 3 hidden. */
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
  /** The sum of all rents per day. */
  TotalPrice: number;
}

export const getSelfSellGoods = read<OwnListingsQuery, Page<OwnListing>>('POST Goods/GetSelfSellGoods');
export const getSaleTotals = read<OwnListingsQuery, SaleTotals>('POST Goods/SellGoodsStatistics');
export const getSelfRentGoods = read<OwnListingsQuery, Page<OwnListing>>('POST Rent/QuerySelfRentGoods');
export const getRentTotals = read<OwnListingsQuery, RentTotals>('POST Rent/SelfRentGoodsStatistics');

/** A lease that its owner sells together with the item. */
export interface OwnTransfer extends GoodsListing {
  /** The number of the lease's rent order. */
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

/** A rent order from the owner's view: an item that is rented out. */
export interface SellerRentOrder
  extends Omit<RentOrderRecord, 'RentExpire'>, Partial<Omit<AssetPreview, keyof RentOrderRecord>> {
  AssetId: string;
  /** The listing number with which the terms for subletting are loaded. */
  SubletGoodsNum: string;
  /** The number of the transfer offer, if there is one. */
  TransferGoodsNum: string;
  /** The order that this one continues. */
  SourceOrderNum: string;
  /** Missing if the platform has no reference price. */
  RefPrice?: number | null;
  /** In seconds since 1970. */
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

/** The number and total price of the packages that the user sells. */
export const getPackageTotals = read<
  Omit<OwnPackagesQuery, 'PageIndex' | 'PageSize'>,
  { GoodsCount: number; TotalSellPrice: number }
>('POST GoodsV2/SelfPackageGoodsStatistics');

export interface ShopInfo {
  /** Empty until the user has named the shop. */
  ShopName: string;
  ShopIsOnLine: boolean;
  /** The shop closes automatically at `AutoOffLineTime`, such as "22:30". */
  ShopIsAutoOffLine: boolean;
  AutoOffLineTime: string;
}
/** Reloads on focus, since the shop can close automatically. */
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
