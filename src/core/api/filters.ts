import type { Id } from '@/core/helpers/sameId';
import { changeOnce, read, type Nothing } from '@/core/contract';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** A goods type with its sub-types; for Dota 2 a group of heroes. */
export interface GoodsTypeGroup {
  Id: Id;
  Name: string;
  /** The type's key, such as "CSGO_Type_Rifle". */
  Type: string;
  /** `Icon`: heroes only. */
  Children: { Id: Id; Name: string; Type: string; Icon?: string }[];
  /** Some items of the type can be rented free of rent. Those groups also have a picture and an English name. */
  SupportRentFree?: boolean;
  Icon?: string;
  EnName?: string;
}

export interface GoodsPropertyValue {
  /** The key that queries send, such as "Rarity_Ancient_Weapon". */
  Value: string;
  ValueName: string;
  Color: string;
  Sort: number;
  IsShow: boolean;
  IsQuery: boolean;
  /** A heading within the section; may be empty. */
  GroupName: string;
}

export interface GoodsPropertyGroup {
  Key: 'Rarity' | 'Quality' | 'Exterior' | 'ItemSet';
  KeyName: string;
  Sort: number;
  IsShow: boolean;
  IsQuery: boolean;
  Infos: GoodsPropertyValue[];
}

export interface GoodsColorConfig {
  Colors: { Key: string; Name: string; Enabled: boolean; SortNo: number }[];
}

export interface HotSkinGroup {
  /** The group's title, a weapon. */
  Type: string;
  SubTypeSkins: { SkinId: Id; SkinName: string }[];
}

/** In the responses, lists without entries may be `null`. The app stores them as empty lists (`trade/goodsFilter/lists`). */
type OrNull<Group, List extends keyof Group> = Omit<Group, List> & { [Name in List]: Group[Name] | null };

export const getGoodsTypes = read<{ steamGameId: Id }, OrNull<GoodsTypeGroup, 'Children'>[]>(
  'GET SteamGoods/GetSteamGoodsTypeFilter',
  { failsIf: 'empty' },
);
export const getGoodsProperties = read<{ steamGameId: Id }, OrNull<GoodsPropertyGroup, 'Infos'>[]>(
  'GET SteamGoods/GetSteamGoodsPropertyFilter',
  { failsIf: 'empty' },
);
export const getGoodsColours = read<{ gameId: Id }, OrNull<GoodsColorConfig, 'Colors'> | null>(
  'GET Config/QueryGoodsColorConfig',
);
export const getHotSkins = read<Nothing, OrNull<HotSkinGroup, 'SubTypeSkins'>[] | null>(
  'POST SteamGoods/QueryHotSkins',
);

/** A sticker, patch or keychain to filter items by. */
export interface StickerCatalogItem {
  Id: string;
  Name: string;
  Icon: string;
  /** Yuan. */
  SteamPrice: number;
  /** Empty for some keychains: they are found by their names only. */
  GroupName: string;
  /** Keychains only, like the next field. */
  WrappedSticker?: number;
  HighlightReel?: string;
}

/** Several groups may share a short name; they are one entry of the picker. */
export interface StickerGroupRecord {
  ShortName: string;
  GroupName: string;
}

export const getStickerGroups = read<{ IsPatch: boolean }, StickerGroupRecord[]>('GET SteamGoods/QueryStickerGroup');

/** By groups, or by name with fields in lower case. No groups: all of them. */
export type StickerQuery = { IsPatch: boolean } & (
  { GroupNames: string[]; Key: string } | { groupNames: string[]; key: string }
);
export const findStickers = read<StickerQuery, StickerCatalogItem[]>('POST SteamGoods/QuerySticker');
export const findKeychains = read<{ name?: string }, StickerCatalogItem[]>('GET SteamGoods/QueryKeychain');

/** A named goods filter as the server saves it. 0 and -1 stand for no condition. */
export interface SavedGoodsFilter {
  Name: string;
  /** The entry code under which the filter is offered again. */
  Type: string;
  GoodsType: GoodsTypeCondition[];
  Property: PropertyCondition[];
  Stickers: StickerCatalogItem[];
  Keychains: StickerCatalogItem[];
  Color: string[];
  StartPice: number | string;
  EndPice: number | string;
  StartPaintWear: number | string;
  EndPaintWear: number | string;
  AssetStatus: number;
  GuaranteeStatus: string;
  SkinId: Id[];
}

/** A kept filter, with the names of its types and values. What it doesn't filter by is missing or `null`. */
export interface ListedFilter {
  ID: string;
  Name: string;
  Filter: {
    [Name in keyof Omit<SavedGoodsFilter, 'GoodsType' | 'Property'>]?: SavedGoodsFilter[Name] | null;
  } & {
    GoodsType?:
      | {
          Type: { TypeId: Id; TypeName: string };
          TypeEnName: string;
          SubType: { SubTypeId: Id; SubTypeName: string; SubTypeEnName: string }[] | null;
        }[]
      | null;
    Property?: { PropertyKey: { Key: string }; Values: { ValueKey: string; ValueName: string }[] | null }[] | null;
  };
}

export const getSavedFilters = read<{ filterSource: string }, ListedFilter[]>('GET MyFilter/GetFilterList');
export const addSavedFilter = changeOnce<SavedGoodsFilter, unknown>('POST MyFilter/AddMyFilter');
export const deleteSavedFilter = changeOnce<{ ID: string }, unknown>('GET MyFilter/DeleteMyFilter');
