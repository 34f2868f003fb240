import { CS2 } from '@/core/account/selectedGame';
import type { Id } from '@/core/helpers/sameId';
import type { ItemTypeKey, SKUInfo } from '@/core/api/market';
import { tradeTexts } from '@/trade/texts';

/** An item type as any endpoint returns it: an item row, a listing, a purchase request, a sticker on an item. */
export type ItemRecord = Partial<SKUInfo>;

/**
 * The item type's id: the first of these fields that is set. Empty if only the name is known. Some servers send a
 * number, which is sent back as a number.
 */
export const itemIdOf = ({ PreGoodsId, GoodsId, Id, GoodsNum }: ItemRecord): string =>
  PreGoodsId || GoodsId || Id || GoodsNum || '';

/** The Steam id of an item's or order's game. Empty if the record doesn't contain it; then the page's game applies. */
export const gameOf = ({ SteamGameId, GameId }: { SteamGameId?: Id | null; GameId?: Id | null } = {}): string =>
  [SteamGameId, GameId].map((id) => String(id ?? '')).find((id) => /^[1-9]\d{0,6}$/.test(id)) ?? '';

/** Whether the item's type is "other", as for cases and tools. The server only marks this type by its name. */
export const isOtherType = ({ TypeKey, TypeName = '' }: Pick<ItemRecord, 'TypeKey' | 'TypeName'>): boolean =>
  TypeKey !== 'CSGO_Tool_Keychain' && (tradeTexts.qita as readonly string[]).includes(TypeName);

/** The query parameters that identify the item. */
export function itemKeyOf(item: ItemRecord, selectedGame = CS2): ItemTypeKey {
  const Id = itemIdOf(item);
  return Id ? { Id } : { GameId: gameOf(item) || selectedGame, HashName: item.HashName ?? '' };
}
