import type { ItemTypeKey, SKUInfo } from '@/core/api/market';

/** An item type as any list names it: a row of its own, a listing, a purchase request, a sticker on something else. */
export type ItemRecord = Partial<SKUInfo>;

/** The item type's id. Rows carry it under four names, of which the first that is set counts. Empty: the item is known by its name. */
export const itemIdOf = ({ PreGoodsId, GoodsId, Id, GoodsNum }: ItemRecord): string =>
  String(PreGoodsId || GoodsId || Id || GoodsNum || '');

/** Steam's number of the item's own game; empty when its record has none, and the selected game counts. */
export const gameOf = ({ SteamGameId, GameId }: Pick<ItemRecord, 'SteamGameId' | 'GameId'>): string =>
  [SteamGameId, GameId].map((id) => String(id ?? '')).find((id) => /^\d{1,7}$/.test(id)) ?? '';

/** How questions name the item. */
export function itemKeyOf(item: ItemRecord, selectedGame = '730'): ItemTypeKey {
  const Id = itemIdOf(item);
  return Id ? { Id } : { GameId: gameOf(item) || selectedGame, HashName: item.HashName ?? '' };
}
