import { read } from '@/core/contract';
import type { GoodsProperty, ItemTypeKey, PendantColor } from '@/core/api/market';

/** An item type's variants with their prices, and its collections. */

export interface PaintIndexFilter {
  /** Phases and gems. */
  Filter: { PaintIndexLabelName: string }[] | null;
  /** The wear that the item can have. */
  MinFloatValue: number | null;
  MaxFloatValue: number | null;
}

/** This one spells its fields in lower case. */
export const getPaintIndexFilter = read<{ goodsId: string } | { gameId: string; hashName: string }, PaintIndexFilter>(
  'POST SteamGoods/GetPaintIndexFilterPost',
  { reload: 'never' },
);

export const getWearRanges = read<ItemTypeKey, { Wear: { StartValue: number; EndValue: number }[] | null }>(
  'POST SteamGoods/GetPreGoodsWearPost',
  { reload: 'never' },
);

export interface PaintSeedEntry {
  /** "渐变率" (how far a fade runs) or "淬火档位" (the tiers of a case hardening), in every language. */
  TierName: string;
  /** "Tier1" and so on, or a range of fades. */
  PaintSeedLabelName: string;
  PaintSeed: number[] | null;
}

export const getPaintSeedFilter = read<{ goodsId: string }, { Filter: PaintSeedEntry[] | null }>(
  'GET SteamGoods/GetPaintSeedFilter',
  { reload: 'never' },
);

/** Another exterior or quality of the same item. */
export interface SameTypePrice {
  GoodsId: string;
  HashName: string;
  /** The short name of the exterior or quality. */
  GroupName: string | null;
  /** Yuan; 0 when there is none. */
  Price: number;
  /** 1: another exterior, 2: the other quality. */
  LabelType: number;
}

/** `priceType`: 1 sale, 2 purchase requests, 3 a day's rent. */
export const getSameTypePrices = read<ItemTypeKey & { priceType: 1 | 2 | 3 }, SameTypePrice[]>(
  'POST SteamGoods/QuerySameTypePricePost',
);

export interface ReferencePrice {
  RMBPrice: number;
  USDPrice: number;
}

/** `State`: 0 the price on Steam, 1 that of the other market. */
export const getReferencePrice = read<{ State: 0 | 1; GameId: string; Id?: string; HashName?: string }, ReferencePrice>(
  'POST SteamGoods/GetSkuSteamOrZelPricePost',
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
  /** The name of the rarity. */
  Rarity: string;
  /** Items of one rarity have the same value. */
  RarityGroup: string;
  Property: GoodsProperty[] | null;
  Tradable: boolean;
  /** Cases and collections: the day on which it came out, and where it drops. */
  OnlineTime?: string;
  DropInfo?: string;
}

/** `Relation` 1: it is a case or collection, and the list is what it holds; else the list is what holds it. */
export const getRelationship = read<
  { steamGameId: string; hashName: string },
  {
    Relation: number;
    CurrentGoods: RelatedGoods | null;
    RelationshipGoods: RelatedGoods[] | null;
    /** The case has special items, which are a call of their own. */
    HasUnusual?: boolean;
  }
>('POST SteamGoods/QuerySteamGoodsRelationshipPost');

/** A colour of a keychain, and the templates that have it. */
export interface KeychainColour extends PendantColor {
  Color: string;
  TemplateStart: number;
  TemplateEnd: number;
}

export const getKeychainColours = read<{ HashName: string }, KeychainColour[]>(
  'POST Config/GetPendantColorConfigInfoListPost',
);
