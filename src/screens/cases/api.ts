import { read } from '@/core/contract';
import type { RelatedGoods } from '@/core/api/itemTypes';

/** The special items of a case. */
export const getSpecialItems = read<
  { steamGameId: string; hashName: string },
  { UnusualGoods: RelatedGoods[] | null; HasUnusual?: boolean }
>('POST SteamGoods/QueryWeaponCaseUnusualGoodsPost');

/** A case, a collection or something else that holds items. */
export interface CollectibleEntry {
  Name: string;
  EnglishName: string;
  Icon: string;
  HashName: string;
}

export interface CollectibleGroup {
  GroupName: string;
  Childrens: { GroupName: string; Items: CollectibleEntry[] | null }[] | null;
  /** Used only when there are no `Childrens`. */
  Items: CollectibleEntry[] | null;
}

/** All cases and collections of a game, in groups. */
export const getCollectibles = read<{ steamGameId: string }, CollectibleGroup[]>('GET SteamGoods/Collectibles');
