import { stored, useStored, type StoredKey } from '@/core/store';

/** The lists that "/PublicSearch" searches for. The words are part of stored keys, and the same in every language. */
export type SearchScope =
  | '库存'
  | '秒出货'
  | '出售'
  | '待发货'
  | '发布求购'
  | '正在求购'
  | '求购记录'
  | '配方广场'
  | '我的配方'
  | '我的收藏'
  | 'AI推荐'
  | '云汰换产物'
  | '云汰换产物出售'
  | '云汰换产物出售记录'
  | '幸运合炉'
  | '租号专区搜索'
  | '全部汰换'
  | '我的汰换'
  | '出租';

/** Steam's number of the game, then the place: every game and every place has its own history. */
export type PlaceHistoryKey =
  `${number}${SearchScope | `${'buy' | 'rent' | 'FreeDeposit'}SearchHistory` | 'orderBuyHistory' | 'orderSaleHistory' | 'rentHistory' | 'rentOutHistory' | 'resellHistory'}`;
/** Shared by all shops, by the lists of trade-ups, by those of furnaces, and by those of weapon cases. */
export type SearchHistoryKey =
  | PlaceHistoryKey
  | 'SellStoreSearchHistory'
  | 'TradeUpSearchHistory'
  | 'FunaceHistory'
  | 'BoxSearch_HISTORY_KEY'
  | 'renAccounttHistory';

/** Search histories belong to the user. No other key ends like them, or names a place in Chinese. */
export const isSearchHistory = (key: string): boolean => /History$|^BoxSearch_|[\u4e00-\u9fff]/.test(key);

const KEPT = 10;

/** Older histories are texts with commas. */
const read = (value: unknown): unknown[] =>
  Array.isArray(value) ? value : typeof value === 'string' ? value.split(',').filter(Boolean) : [];

/** The search history of one place, the newest entry first. `nameOf` identifies an entry. */
export function useSearchHistory<Entry>(key: SearchHistoryKey, nameOf: (entry: Entry) => string, kept = KEPT) {
  const entries = read(useStored(key)) as Entry[];
  return {
    entries,
    add: (entry: Entry): void => {
      const older = (read(stored.get(key)) as Entry[]).filter((each) => nameOf(each) !== nameOf(entry));
      stored.set(key, [entry, ...older].slice(0, kept));
    },
    clear: (): void => stored.remove(key as StoredKey),
  };
}
