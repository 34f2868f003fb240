import type { Id } from '@/core/helpers/sameId';
import { change, read, type Nothing } from '@/core/contract';
import type { ListingJob } from '@/core/api/listingJobs';
import type { PreSaleAssetRequest, RentAssetRequest, ShelfAssetRequest } from './terms';

/** The present terms of an item's listings. */
export interface ListingTerms {
  StockId: string;
  /** The numbers of its listings. */
  GoodsNums?: readonly string[] | null;
  /** 1 sale, 2 rent. */
  TradeTypes: number[];
  /** The groups of terms that may be changed, by their names in the request. */
  Actions?: readonly string[] | null;
  SellPrice?: number | null;
  SellDescription?: string | null;
  RentPrice?: number | null;
  LongRentPrice?: number | null;
  RentDeposits?: number | null;
  RentMaxDay?: number | null;
  RentDescription?: string | null;
  /** 1: the renter may let it again. */
  SupportSublet?: number | null;
  ClaimType?: number | null;
  SubletSellerFreeRentDay?: number | null;
  /** They go back unchanged. */
  RentSource?: object | null;
  SourceOrderNum?: string | null;
  /** The bond of a pre-sale. */
  PreSaleDeposit?: number | null;
  /** Maybe missing here. */
  ReferencePrice?: number | null;
}
/** By inventory numbers, or by listing numbers where there are none. */
export const getListingTerms = read<readonly Id[], ListingTerms[]>('POST SteamUserProfile/QueryGoods');

/** Which item types can be rented. */
export const getGoodsConfig = read<readonly string[], { GoodsId: string; SupportRent: boolean }[]>(
  'POST SteamGoods/QueryGoodsConfig',
);

/** What the lender gets of the deposit when an item doesn't come back, as a fraction. */
export const getQueryRentClaimBaseConfig = read<Nothing, { ClaimFreeWithDepositCompensation?: number | null }>(
  'GET Config/QueryRentClaimBaseConfig',
);

/** The user's rule for one-click pricing, as it is stored. */
export interface OneClickPriceConfig {
  /** Stickers count. */
  IsSupportSticker?: boolean;
  SupportWearPrice?: boolean;
  /** Rare patterns count. */
  SupportSpecial?: boolean;
}
export const getOneClickRule = read<Nothing, OneClickPriceConfig>('GET Customer/GetUserOneClickPriceConfigInfo');
export const saveOneClickRule = change<Required<OneClickPriceConfig>, boolean>(
  'POST Customer/UpdateUserOneClickPriceConfigInfo',
  { failsIf: 'empty', affects: [] },
);

/** The same rule as pricing reads it. */
export interface OneClickConfig {
  SupportWearPrice: boolean;
  SupportSpecial: boolean;
  SupportSticker: boolean;
}

export interface OneClickQuery {
  goodsInfos: readonly { SteamGameID: string; GoodsID?: string; AssertID: readonly string[] }[];
  /** Spelled in two ways. */
  IsMarge?: boolean;
  IsMerge?: boolean;
  SteamId: string;
  SteamGroups?: readonly string[];
  OneClickConfig: OneClickConfig;
}

/** Yuan. An item that can't be priced has none. */
export interface OneClickPrice {
  AssertsID?: readonly string[] | null;
  GoodsId?: string;
  Price?: number | null;
  ShortRentPrice?: number | null;
  LongRentPrice?: number | null;
}
export const getOneClickPrices = read<OneClickQuery, OneClickPrice[]>('POST SteamGoods/OneClickPricingNew');

/** The rents of an item, and whether people with good credit could rent it without a deposit. */
export const checkFreeDeposits = read<
  { Assets: readonly { StockId: Id; RentPrice: string; LongRentPrice: string; RentDeposits: string }[] },
  { StockId: string; SupportFreeDeposits?: boolean }[]
>('POST Rent/SupportFreeDeposits');

export interface AssetPriceInfo {
  /** What purchase requests offer, in yuan. */
  MaxPurchasePrice?: number | null;
  MinSellPrice?: number | null;
  RefPrice?: number | null;
  /** The highest of these requests. */
  PurchaseModel?: object | null;
}
export const getAssetPriceInfo = read<{ GameId: string; AssetIds: readonly string[] }, AssetPriceInfo[]>(
  'POST SteamUserProfile/QueryAssetPriceInfo',
);

export const getPreSaleConfig = read<
  Nothing,
  {
    PreSellConfig: {
      /** The bond, in per cent of the price. */
      PreSaleDepositRatio?: number | null;
      SellPriceMin?: number | null;
    };
  }
>('GET Config/QueryPreSaleConfig');

export const publishGoods = change<{ Assets: readonly ShelfAssetRequest[] }, ListingJob>(
  'POST UserStock/PublishGoodsV2',
);
export const setGoodsPrices = change<{ Assets: readonly ShelfAssetRequest[] }, ListingJob>(
  'POST UserStock/SetGoodsPriceV2',
);

/** Puts items up for rent from the pre-sale screen, or changes their rents. A job of the older kind: see `flowOf`. */
interface RentPublishing {
  SteamId: string;
  SteamGroups: readonly string[];
  Assets: readonly RentAssetRequest[];
  /** 1 new listings, 2 other prices. */
  PublishType: 1 | 2;
}

/** A listing that an item has now. `TradeType`: 1 sale, 2 rent. */
export interface PublishGoodsResult {
  StockId: string;
  GoodsId?: string;
  GoodsNum: string;
  TradeType: number;
}
export const publishRents = change<RentPublishing, PublishGoodsResult[] | false | null>(
  'POST SteamUserProfile/PublishGoods',
);

/** Takes listings off sale, so that their items can be supplied to somebody. */
export const delistForSupply = change<readonly Id[], boolean>('POST SteamUserProfile/DelistingGoods', {
  failsIf: 'empty',
});

/** Puts items on pre-sale, or changes their prices. The bond is paid at once. A job of the older kind: see `flowOf`. */
export type PreSalePublishing = {
  SteamId: Id;
  SteamGroups: readonly string[];
  PublishType: 1 | 2;
  PayScene: 4;
  SumDeposit: number | string;
  Assets: readonly PreSaleAssetRequest[];
  /** 8: the purchase fund pays. */
  PayType?: number | string;
};
export const publishPreSales = change<
  PreSalePublishing,
  { PublishPreGoodsResponse?: { GoodsNum: string }[] | null } | null
>('POST SteamUserProfile/PublishPreGoodsAndPay');
