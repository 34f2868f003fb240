import { get, post } from '@/core/contract';
import type { GoodsProperty, ItemTypeKey, PendantColor } from '@/core/api/market';

/** What an item type comes in, what its variants cost, and where it belongs. */

export interface PaintIndexFilter {
  /** Phases and gems. */
  Filter: { PaintIndexLabelName: string }[];
  /** The wear that the item can have. */
  MinFloatValue: number;
  MaxFloatValue: number;
}

/** This one spells its fields in lower case. */
export const getPaintIndexFilter = post<{ goodsId: string } | { gameId: string; hashName: string }, PaintIndexFilter>(
  'SteamGoods/GetPaintIndexFilterPost',
);

export const getWearRanges = post<ItemTypeKey, { Wear: { StartValue: number; EndValue: number }[] }>(
  'SteamGoods/GetPreGoodsWearPost',
);

export interface PaintSeedEntry {
  /** "渐变率" (how far a fade runs) or "淬火档位" (the tiers of a case hardening), in every language. */
  TierName: string;
  /** "Tier1" and so on, or a range of fades. */
  PaintSeedLabelName: string;
  PaintSeed: number[];
}

export const getPaintSeedFilter = get<{ goodsId: string }, { Filter: PaintSeedEntry[] }>(
  'SteamGoods/GetPaintSeedFilter',
);

/** Another exterior or quality of the same item. */
export interface SameTypePrice {
  GoodsId: string;
  HashName: string;
  /** Its short name. */
  GroupName: string;
  /** Yuan; 0 when there is none. */
  Price: number;
  /** 1: one of the row; 2: leads to the other quality. */
  LabelType: number;
}

/** `priceType`: 1 sale, 2 purchase requests, 3 a day's rent. */
export const getSameTypePrices = post<ItemTypeKey & { priceType: 1 | 2 | 3 }, SameTypePrice[]>(
  'SteamGoods/QuerySameTypePricePost',
);

export interface ReferencePrice {
  RMBPrice: number;
  USDPrice: number;
}

/** `State`: 0 the price on Steam, 1 that of the other market. */
export const getReferencePrice = post<{ State: 0 | 1; GameId: string; Id?: string; HashName?: string }, ReferencePrice>(
  'SteamGoods/GetSkuSteamOrZelPricePost',
);

/** A case, a collection, or something that comes out of one. */
export interface RelatedGoods {
  Name: string;
  GoodsName: string;
  HashName: string;
  SteamGameId: string;
  Icon: string;
  /** Yuan; 0 when nothing is on sale. */
  MinPrice: number;
  MaxPrice: number;
  /** Its name. */
  Rarity: string;
  Property: GoodsProperty[];
  Tradable: boolean;
}

/** `Relation` 1: it is a case or collection, and the list is what it holds; else the list is what holds it. */
export const getRelationship = post<
  { steamGameId: string; hashName: string },
  { Relation: number; CurrentGoods: RelatedGoods | null; RelationshipGoods: RelatedGoods[] | null }
>('SteamGoods/QuerySteamGoodsRelationshipPost');

/** A colour of a keychain, and the templates that have it. */
export interface KeychainColour extends PendantColor {
  Color: string;
  TemplateStart: number;
  TemplateEnd: number;
}

export const getKeychainColours = post<{ HashName: string }, KeychainColour[]>(
  'Config/GetPendantColorConfigInfoListPost',
);

/** Item types that somebody keeps an eye on. Both answer whether it was done. */
export const addCollection = get<{ collectionId: string; isPreGoods: 1 }, boolean>('Customer/AddCollection');
export const removeCollections = post<string[], boolean>('Customer/RemoveCollections');
