import type { Id } from '@/core/helpers/sameId';
import { change, read, type Nothing } from '@/core/contract';
import type { ListingJob } from '@/core/api/listingJobs';
import type { PreSaleAssetRequest, RentAssetRequest, ShelfAssetRequest } from './terms';

/** The current terms of an item's listings. */
export interface ListingTerms {
  StockId: string;
  /** The numbers of the item's listings. */
  GoodsNums?: readonly string[] | null;
  /** 1 sale, 2 rent. */
  TradeTypes: number[];
  /** The groups of terms that can be edited, with their names in the request. */
  Actions?: readonly string[] | null;
  SellPrice?: number | null;
  SellDescription?: string | null;
  RentPrice?: number | null;
  LongRentPrice?: number | null;
  RentDeposits?: number | null;
  RentMaxDay?: number | null;
  RentDescription?: string | null;
  /** 1: the renter can sublet the item. */
  SupportSublet?: number | null;
  ClaimType?: number | null;
  SubletSellerFreeRentDay?: number | null;
  /** Sent back unchanged, like `SourceOrderNum`. */
  RentSource?: object | null;
  SourceOrderNum?: string | null;
  /** The bond of a pre-sale. */
  PreSaleDeposit?: number | null;
  /** The server may leave it out here. */
  ReferencePrice?: number | null;
}
/** Takes stock ids, or listing numbers for items without one. */
export const getListingTerms = read<readonly Id[], ListingTerms[]>('POST SteamUserProfile/QueryGoods');

/** Which item types can be rented. */
export const getGoodsConfig = read<readonly string[], { GoodsId: string; SupportRent: boolean }[]>(
  'POST SteamGoods/QueryGoodsConfig',
);

/** The lender's share of the deposit if an item isn't returned, as a fraction. */
export const getQueryRentClaimBaseConfig = read<Nothing, { ClaimFreeWithDepositCompensation?: number | null }>(
  'GET Config/QueryRentClaimBaseConfig',
);

/** The stored rule of the user for one-click pricing. */
export interface OneClickPriceConfig {
  /** Considers stickers. */
  IsSupportSticker?: boolean;
  SupportWearPrice?: boolean;
  /** Considers rare patterns. */
  SupportSpecial?: boolean;
}
export const getOneClickRule = read<Nothing, OneClickPriceConfig>('GET Customer/GetUserOneClickPriceConfigInfo');
export const saveOneClickRule = change<Required<OneClickPriceConfig>, boolean>(
  'POST Customer/UpdateUserOneClickPriceConfigInfo',
  { failsIf: 'empty', affects: [] },
);

/** The same rule, with the field names of the pricing request. */
export interface OneClickConfig {
  SupportWearPrice: boolean;
  SupportSpecial: boolean;
  SupportSticker: boolean;
}

export interface OneClickQuery {
  goodsInfos: readonly { SteamGameID: string; GoodsID?: string; AssertID: readonly string[] }[];
  /** The two callers of this request spell the field differently. */
  IsMarge?: boolean;
  IsMerge?: boolean;
  SteamId: string;
  SteamGroups?: readonly string[];
  OneClickConfig: OneClickConfig;
}

/** In yuan. Fields are empty if there is no price. */
export interface OneClickPrice {
  AssertsID?: readonly string[] | null;
  GoodsId?: string;
  Price?: number | null;
  ShortRentPrice?: number | null;
  LongRentPrice?: number | null;
}
export const getOneClickPrices = read<OneClickQuery, OneClickPrice[]>('POST SteamGoods/OneClickPricingNew');

/** Whether renters with good credit could rent the items at these rents without a deposit. */
export const checkFreeDeposits = read<
  { Assets: readonly { StockId: Id; RentPrice: string; LongRentPrice: string; RentDeposits: string }[] },
  { StockId: string; SupportFreeDeposits?: boolean }[]
>('POST Rent/SupportFreeDeposits');

export interface AssetPriceInfo {
  /** The highest price among the purchase requests, in yuan. */
  MaxPurchasePrice?: number | null;
  MinSellPrice?: number | null;
  RefPrice?: number | null;
  /** The purchase request with that price. */
  PurchaseModel?: object | null;
}
export const getAssetPriceInfo = read<{ GameId: string; AssetIds: readonly string[] }, AssetPriceInfo[]>(
  'POST SteamUserProfile/QueryAssetPriceInfo',
);

export const getPreSaleConfig = read<
  Nothing,
  {
    PreSellConfig: {
      /** The bond, as a percentage of the price. */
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

/**
 * Lists items for rent during their cool-down, or edits their rents. An older call that can turn into a job: see
 * `flowOf`.
 */
interface RentPublishing {
  SteamId: string;
  SteamGroups: readonly string[];
  Assets: readonly RentAssetRequest[];
  /** 1 for new listings, 2 to edit prices. */
  PublishType: 1 | 2;
}

/** A current listing of an item. `TradeType`: 1 for sale, 2 for rent. */
export interface PublishGoodsResult {
  StockId: string;
  GoodsId?: string;
  GoodsNum: string;
  TradeType: number;
}
export const publishRents = change<RentPublishing, PublishGoodsResult[] | false | null>(
  'POST SteamUserProfile/PublishGoods',
);

/** Takes listings off sale, so that their items can be supplied to a purchase request. */
export const delistForSupply = change<readonly Id[], boolean>('POST SteamUserProfile/DelistingGoods', {
  failsIf: 'empty',
});

/**
 * Puts items on pre-sale, or edits their prices. The bond is paid at once. An older call that can turn into a job: see
 * `flowOf`.
 */
export type PreSalePublishing = {
  SteamId: Id;
  SteamGroups: readonly string[];
  PublishType: 1 | 2;
  PayScene: 4;
  SumDeposit: number | string;
  Assets: readonly PreSaleAssetRequest[];
  /** 8 pays from the purchase fund. */
  PayType?: number | string;
};
export const publishPreSales = change<
  PreSalePublishing,
  { PublishPreGoodsResponse?: { GoodsNum: string }[] | null } | null
>('POST SteamUserProfile/PublishPreGoodsAndPay');
