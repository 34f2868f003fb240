import { useGame } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { findItemTypes, type SKUInfo, type StickerEntry } from '@/core/api/market';

/** Item types of the selected game whose names contain these words. */
export function useItemTypes(words = '', count = 6): readonly SKUInfo[] {
  const game = useGame();
  const query = {
    GameId: game,
    GoodsName: words,
    PageIndex: 1,
    PageSize: count,
    Sort: 0,
    SortType: 0,
    MarketSearchType: 0,
    Keychains: [],
  };
  return useApiQuery(findItemTypes, query).data?.PageResult ?? [];
}

/** The stickers of an item, new and scraped ones, after a keychain. */
export function useAppliedStickers(): StickerEntry[] {
  const entry = ({ Id, GoodsName, HashName, GameId, GoodsImg }: SKUInfo, Slot: number): StickerEntry => ({
    Id,
    Name: GoodsName,
    HashName,
    GameId,
    Icon: GoodsImg,
    Wear: [0, 0, 0.125, 0.62][Slot] ?? 0,
    Slot,
    Price: 0,
  });
  const stickers = useItemTypes('Sticker', 4).map(entry);
  const charms = useItemTypes('Charm', 1).map((type) => ({ ...entry(type, 0), Wear: -1, Pattern: 45678 }));
  return [...charms, ...stickers];
}
