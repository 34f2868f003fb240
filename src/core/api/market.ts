import type { Id } from '@/core/helpers/sameId';
import { read, type Page } from '@/core/contract';

/** A tag of an item: rarity, quality, exterior, type or collection, in the user's language. */
export interface GoodsProperty {
  Category: 'Rarity' | 'Quality' | 'Exterior' | 'Type' | 'ItemSet';
  Value: string;
  /** Empty: white. */
  Color: string;
}

/** A sticker, patch or keychain on an item. */
export interface StickerEntry {
  Id: string;
  Name: string;
  HashName: string;
  GameId: string;
  Icon: string;
  Img?: string;
  /** The wear, 0 to 1; -1 for keychains, which show none. */
  Wear: number;
  /** The place on the weapon, from 0. */
  Slot: number;
  /** Reference price in yuan; 0 when there is none. */
  Price: number;
  /** Keychains only: the template, 1 to 99999. */
  Pattern?: number;
  KeyColorInfo?: PendantColor;
}

export interface PendantColor {
  R: number;
  G: number;
  B: number;
}

/** A gem that is set in a Dota 2 item. */
export interface GemEntry {
  Name: string;
  HashName: string;
  GameId: string;
  Icon: string;
  Img?: string;
  Attribute: string;
  Type: string;
  Price: number;
}

/** One item type: a skin in one exterior, a sticker, a case. Prices in yuan. */
export interface SKUInfo {
  Id: string;
  /** The same as `Id`; rows of other lists carry the item's id here, or in one of the two below. */
  GoodsId?: string;
  PreGoodsId?: string;
  GoodsNum?: string;
  /** "730" or "570", both of them. */
  SteamGameId: string;
  GameId: string;
  HashName: string;
  GoodsName: string;
  GoodsImg: string;
  TypeKey: string;
  TypeName: string;
  Property: GoodsProperty[] | null;
  IsColloection: boolean;
  SupportRent: boolean;
  HasPackageGoods: boolean;
  SellingTotal: number;
  RentGoodsTotal: number;
  QGTotal: number;
  /** 0 when nothing is on sale; so are the other bottom prices. */
  BottomPrice: number;
  TopPrice: number;
  PreSaleBottomPrice: number;
  PreSaleCount: number;
  /** A day's rent. */
  RentGoodsBottomPrice: number;
  RentGoodsBottomDeposits: number;
  /** Rent-transfer zone only: the lease that this row stands for. */
  RentGoodsNum?: string;
  ReferencePrice: number;
  /** The case or package that it comes from, in the sale market only. */
  BoxGoodsModel?: SKUInfo | null;
  SteamPrice: number;
  PromptContent: string;
  JumpLink: string;
  /** Stickers and patches only. */
  StickerInfo: { Id: string; Name: string; GroupName: string; Icon: string; SteamPrice: number } | null;
  KeychainInfo: { KeychainId: string; WrappedSticker: number; HighlightReel: string } | null;
}

/** What tells the item types of a list apart: each list has their id in another field, and some only their name. */
export const idOfType = ({ GoodsId, Id, GoodsNum, HashName }: SKUInfo): string =>
  String(GoodsId || Id || GoodsNum || HashName);

/** One item from both sides; `View` is set when a large picture with a code can be had. */
export interface InspectionPictures {
  Front?: string;
  Back?: string;
  View?: string;
}

/** Steam's data about one item, joined to listings and stock rows by `AssetId`. */
export interface AssetPreview {
  AssetId: string;
  GoodsId: string;
  GoodsName: string;
  HashName: string;
  GameId: string;
  Icon: string;
  TypeKey: string;
  Property: GoodsProperty[] | null;
  /** The wear as Steam writes it, 0 to 1; empty for items without wear. */
  PaintWear: string;
  /** The pattern, 0 to 1000; -1 for items without. */
  PaintSeed: number;
  PaintIndex: number;
  /** A gem's name or "Phase1" to "Phase4". */
  PaintLabel: string;
  /** "Tier1", or a fade such as "97%渐变". */
  PaintSeedLabel: string;
  /** A fraction, 0 to 1; 0 for items without fade. */
  Fade: number;
  Stickers: StickerEntry[] | null;
  Keychains: StickerEntry[] | null;
  Gems: GemEntry[] | null;
  /** What is left of the trade cool-down, as text and in seconds. */
  CDTime: string;
  CDTimeSec: number;
  /** 1: back in its owner's inventory, neither on sale nor for rent. */
  StockStatus: number;
  /** A name tag's warnings, as a text or a list; empty without one. */
  FrauDwarnings: string | readonly string[];
  /** Inspection pictures, once they have been requested. */
  View: InspectionPictures | null;
  /** A film of the item in a player's hands, once requested. */
  AnimationView: { Animation?: string } | null;
  Support2DInspect: boolean;
  Support3DInspect: boolean;
  SupportAnimationInspect: boolean;
  SupportInGameInspect: boolean;
  Intro: string[] | null;
  IntroColor: string[] | null;
  SteamNickName: string;
  SteamIMG: string;
  Memo: string;
  /** What the user has paid for it. */
  BasePrice?: number | null;
  /** A keychain with a scene of a match in it, and the film of that. */
  HighlightReel: string | null;
  Video: string;
}

/** A pre-rent order that waits for the end of the running lease. */
export interface PreRentOrder {
  RentPrice: number;
  RentDay: number;
  Deposits: number;
  ClaimType: number;
}

/** What only rent listings have. `Price` and `LongRentPrice` are a day's rent; 0: no long rents. */
interface RentFields {
  Price: number;
  LongRentPrice: number;
  Deposits: number;
  RentMinDay: number;
  RentMaxDay: number;
  /** Longer leases cost `LongRentPrice` a day. */
  LongRentDay: number;
  /** 0 and 2 ordinary, 1 without cool-down. */
  Source: number;
  IsDeliverer: boolean;
  /** Seconds since 1970; later than now: a pre-rent. */
  DeliveryTime: number;
  /** 1: the renter may let it again. */
  SupportSublet: number;
  SubletSellerFreeRentDay: number;
}

/** What only rent transfers have: the price, the lease that goes with it, and who offers it. */
interface TransferFields {
  SellPrice: number;
  /** What the renter owes so far, for the lease and for its renewals. */
  RentAmount: number;
  ReletAmount: number;
  SellerId: string;
  SellerName: string;
  SellerAvatar: string;
  /** The viewer offers this transfer. */
  IsSeller: boolean;
  /** The viewer is renting this item. */
  IsBuyer: boolean;
  RentDay: number;
  LeasedDay: number;
  MaxRentDay: number;
  /** Days that were renewed at three times the rent. */
  ReletDay3Multiple: number;
  RentPrice: number;
  RentTotalAmount: number;
  /** Fractions. */
  RentFeeRate: number;
  ClaimFeeRate: number;
  /** Seconds since 1970. */
  RentExpire: number;
  /** 1 compensation by deposit, 2 ordinary. */
  ClaimType: number;
  PreOrders: PreRentOrder[] | null;
}

/** Fields that only the listing's own page gets. */
interface DetailFields {
  /** How many are still listed: 0 or 1. */
  Total: number;
  IsShopOnline: boolean;
  IsVisible: boolean;
  /** Found by its link alone. */
  IsSecret: boolean;
  /** The page of its inspection in the game offers a trade. */
  Tradeable: boolean;
  IsSelfGoods: boolean;
  IsFavorite: boolean;
  IsInvolved: boolean;
  /** Also for rent: the sale listing has the rents, too. */
  ShortPrice: number;
  LongPrice: number;
  /** The second part of a pre-sale bond. */
  TransferFee: number;
  /** The rent order of one's own rented-out item: 2 to 6 while it runs. */
  OrderStatus: number;
  /** Rent details carry the item's id here. */
  Asset: { AssetId: string } | null;
}

/** A listing: on sale, in pre-sale, for rent or offered for rent transfer. Prices in yuan. The Steam facts are joined to it by `AssetId`. */
export interface GoodsListing
  extends Partial<Omit<AssetPreview, 'AssetId'>>, Partial<RentFields>, Partial<TransferFields>, Partial<DetailFields> {
  GoodsNum: string;
  /** The item's listings on sale and for rent; empty without one. */
  SellGoodsNum?: string;
  RentGoodsNum?: string;
  AssetId: string;
  StockId: string;
  /** The item type. */
  GoodsId: string;
  GoodsName: string;
  HashName: string;
  /** "730" or "570", both of them. */
  GameId: string;
  SteamGameId: string;
  GoodsImg: string;
  /** The item itself in front view, when `IsTwoDView`. */
  GoodsImg2D: string;
  IsTwoDView: boolean;
  TypeKey: string;
  Property: GoodsProperty[] | null;
  /** 1 sale, 2 rent, 3 rent transfer, 6 pre-sale, 7 resale of a bought pre-sale item. */
  TradeType: number;
  SellingPrice?: number;
  UserID: string;
  UserName: string;
  /** The seller's picture; rent rows call it `SteamHead`. */
  SteamHard: string;
  SteamHead: string;
  /** The seller's grade in trade-ups, 0 to 4. */
  Level?: number;
  SellerDescription: string;
  IsMyGood: boolean;
  IsTradeMsgInfo: boolean;
  IsFirst: boolean;
  IsAutoShipping: boolean;
  IsCompensation: boolean;
  IsAnXInBuy: boolean;
  SaveReturn: boolean;
  IsAllowCounterOffer: boolean;
  /** Pre-sale: the seller's bond, and whether the viewer may not buy. */
  Deposit?: number;
  IsBelong?: boolean;
  /** Resale: what the reseller has paid. */
  BuyAmount?: number;
}

export interface GoodsTypeCondition {
  TypeId: Id;
  /** Empty: the whole type. */
  SubTypeId: Id[];
  type?: string;
  SubType?: string[];
}

export interface PropertyCondition {
  Key: string;
  Values: string[];
  Sort?: number;
  IsShow?: boolean;
  IsQuery?: boolean;
}

export interface StickerCondition {
  StickerId: string;
  /** -1: any place. */
  Slot: number;
  /** 0: unscraped only; -1 or absent: any. */
  Wear?: number;
}

/** The four last fields are texts, "-1" for any. */
export interface KeychainCondition {
  KeychainId: string;
  WrappedSticker: number;
  HighlightReel: string;
  Slot: string;
  Pattern: string;
  MinPattern: string;
  MaxPattern: string;
}

/** The filter's part of a market query. What isn't set is left out. */
export interface MarketFilterConditions {
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  /** Yuan; empty: open. */
  StartPice?: number | string;
  EndPice?: number | string;
  Stickers?: StickerCondition[];
  Keychains?: KeychainCondition[];
  Color?: string[];
  SkinId?: Id[];
  IsAnXinBuy?: boolean;
  IsSaveReturn?: boolean;
}

export interface MarketListQuery extends MarketFilterConditions {
  /** Sale market: "730" or "570"; rent market: the platform's own game `ID`. */
  GameId: string;
  GoodsName: string;
  /** 0 none, 4 price, 13 price in the 0 CD zone, 7 deposit. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: number;
  PageIndex: number;
  PageSize: number;
  /** 1 guns with a sticker, 2 guns with a keychain, else 0. The market sends it, and `Keychains`, always; others needn't. */
  MarketSearchType?: number;
  IsRentTransfer?: boolean;
  IsPreSale?: boolean;
  /** What can be asked for. The rows then name the case that an item comes from. */
  IsPurchase?: boolean;
  /** What can be rented without rent. */
  SupportRentFree?: boolean;
  Reload?: boolean;
}

export const findItemTypes = read<MarketListQuery, Page<SKUInfo>>('POST SteamGoods/GoodsListQuery', {
  reload: 'never',
  zeros: ['SellingTotal', 'PreSaleCount'],
});
export const findRentItemTypes = read<MarketListQuery, Page<SKUInfo>>('POST SteamGoods/RentGoodsListQuery', {
  reload: 'never',
});

/** The newest item types: a list of floors, of which the first is shown. */
export const getNewItemTypes = read<
  { count: number; gameId?: string; reload?: boolean },
  { GoodsList: SKUInfo[] | null }[]
>('GET SteamGoods/FloorGoodsList', { reload: 'never' });
export const getNewRentItemTypes = read<{ count: number }, { GoodsList: SKUInfo[] | null }[]>(
  'GET SteamGoods/FloorRentGoodsList',
  { reload: 'never' },
);

/** By id, or by game and name; both spellings are in use. */
export type ItemTypeKey = { Id: string } | { GameId: string; HashName: string } | { gameId: string; hashName: string };
export const getItemType = read<ItemTypeKey, SKUInfo>('POST SteamGoods/GoodsDetailQueryPost', {
  failsIf: 'empty',
  zeros: ['SellingTotal', 'QGTotal'],
});

/** `SearchType`: 1 sale market, 2 rent market, 6 weapon cases, 10 deposit-free rental market. */
export const suggestItemTypes = read<{ SearchValue: string; SearchType: 1 | 2 | 6 | 10; GameId: string }, SKUInfo[]>(
  'GET Goods/KeyWordSearch',
);

/** The query of the item page's lists. What isn't set is left out; the lists differ in a few fields. */
export interface ListingQuery {
  GoodsId: string;
  PageIndex: number;
  PageSize: number;
  /** 0 default, 1 newest, 4 price, 5 wear, 7 rent, 9 fade, 10 popularity, 11 delivery time, 14 cool-down. */
  Sort: number;
  /** 1 ascending, 2 descending. */
  SortType: number;
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
  /** A phase or gem, in Chinese. */
  PaintIndexLabel?: string;
  /** "-1": any. */
  PaintSeed?: string;
  PaintSeedLabel?: string;
  /** Yuan. */
  StartPice?: number | string;
  EndPice?: number | string;
  Stickers?: StickerCondition[];
  HaveKeychains?: boolean;
  Keychains?: KeychainCondition[];
  /** With or without a name tag. */
  Alias?: boolean;
  /** Fractions. */
  StartFade?: number;
  EndFade?: number;
  StartPattern?: number | string;
  EndPattern?: number | string;
}

export interface SKUListQuery extends ListingQuery {
  /** 1 on sale, 2 pre-sale, 3 both. Trade-ups leave it out. */
  TradeType?: 1 | 2 | 3;
  /** Without the user's own. */
  IsExcludeOwn?: boolean;
  IsFirst?: boolean;
  IsAutoShipping?: boolean;
  IsAnXinBuy?: boolean;
  IsSaveReturn?: boolean;
  /** Pre-sale: days of cool-down left. */
  StartCDTime?: number | string;
  EndCDTime?: number | string;
}

export interface SKURentQuery extends ListingQuery {
  IsFirst?: boolean;
  /** -1 any, 0 at once, else so many days. */
  MaxDeliveryDay?: number;
}

export interface TransferListQuery extends ListingQuery {
  /** This field and the next two come from the query of the sale list. */
  TradeType?: 1 | 2 | 3;
  IsAnXinBuy?: boolean;
  IsSaveReturn?: boolean;
  ClaimType?: 1 | 2;
  StartRentPice?: number | string;
  EndRentPice?: number | string;
  StartDeposits?: number | string;
  EndDeposits?: number | string;
}

export const findSaleListings = read<SKUListQuery, Page<GoodsListing>>('POST SteamGoods/SellGoodsQuery', {
  reload: 'never',
});
export const findRentListings = read<SKURentQuery, Page<GoodsListing>>('POST Rent/QueryRentGoods', { reload: 'never' });
export const findTransferListings = read<TransferListQuery, Page<GoodsListing>>('POST GoodsV2/QueryRentTransferGoods', {
  reload: 'never',
});

export const getAssetPreviews = read<{ SteamGameId: Id; AssetIds: string[] }, AssetPreview[]>(
  'POST SteamGoods/QueryPreviewAssets',
  { zeros: ['PaintSeed'] },
);

/** One listing. Code 3002, or no data: it is gone. */
export const getSaleListing = read<{ goodsNum: Id }, GoodsListing>('GET Goods/SellGoodsDetailQuery', {
  failsIf: 'empty',
});
export const getRentListing = read<{ goodsNum: Id }, GoodsListing>('GET Rent/QueryRentGoodsDetail', {
  failsIf: 'empty',
});
export const getTransferListing = read<{ goodsNum: Id }, GoodsListing>('GET GoodsV2/QueryRentTransferGoodsDetail', {
  failsIf: 'empty',
});

export const checkStock = read<{ GoodsNums: Id[]; SellType: number }, { CheckResult: boolean }[]>(
  'POST SteamUserProfile/CheckStockIsOK',
);
