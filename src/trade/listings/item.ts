import { CS2 } from '@/core/account/selectedGame';
import type { Id } from '@/core/helpers/sameId';
import type { ItemTypeKey, SKUInfo } from '@/core/api/market';
import { tradeTexts } from '@/trade/texts';

/** An item type as any endpoint returns it: an item row, a listing, a purchase request, a sticker on an item. */
export type ItemRecord = Partial<SKUInfo>;

/**
 * The item type's id: the first of four fields that is set. Empty when only the name is known. Some servers send numbers: it goes back as it
 * came.
 */
export const itemIdOf = ({ PreGoodsId, GoodsId, Id, GoodsNum }: ItemRecord): string =>
  PreGoodsId || GoodsId || Id || GoodsNum || '';

/** The Steam id of the game of an item or order. Empty where the record doesn't say it: then it is that of the page. */
export const gameOf = ({ SteamGameId, GameId }: { SteamGameId?: Id | null; GameId?: Id | null } = {}): string =>
  [SteamGameId, GameId].map((id) => String(id ?? '')).find((id) => /^[1-9]\d{0,6}$/.test(id)) ?? '';

/** Whether the item, such as a case or a tool, is of the type "other". The server only names that type. */
export const isOtherType = ({ TypeKey, TypeName = '' }: Pick<ItemRecord, 'TypeKey' | 'TypeName'>): boolean =>
  TypeKey !== 'CSGO_Tool_Keychain' && (tradeTexts.qita as readonly string[]).includes(TypeName);

/** How requests identify the item. */
export function itemKeyOf(item: ItemRecord, selectedGame = CS2): ItemTypeKey {
  const Id = itemIdOf(item);
  return Id ? { Id } : { GameId: gameOf(item) || selectedGame, HashName: item.HashName ?? '' };
}
