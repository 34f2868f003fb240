import { get, post, type Nothing } from '@/core/contract';

/** A goods type with its sub-types; for Dota 2 a group of heroes. */
export interface GoodsTypeGroup {
  Id: string;
  Name: string;
  /** The type's key, such as "CSGO_Type_Rifle". */
  Type: string;
  /** `Icon`: heroes only. */
  Children: { Id: string; Name: string; Type: string; Icon?: string }[];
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
  SubTypeSkins: { SkinId: string; SkinName: string }[];
}

export const getGoodsTypes = get<{ steamGameId: string | number }, GoodsTypeGroup[]>('SteamGoods/GetSteamGoodsTypeFilter');
export const getGoodsProperties = get<{ steamGameId: string | number }, GoodsPropertyGroup[]>('SteamGoods/GetSteamGoodsPropertyFilter');
export const getGoodsColours = get<{ gameId: string | number }, GoodsColorConfig>('Config/QueryGoodsColorConfig');
export const getHotSkins = post<Nothing, HotSkinGroup[]>('SteamGoods/QueryHotSkins');
