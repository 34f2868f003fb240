import type { GameInfo } from '@/core/api/games';
import type { MarketFilterConditions, MarketListQuery } from '@/core/api/market';
import type { MarketType } from './marketParams';
import type { Conditions } from '@/core/net/pagedQuery';

export type SortBy = 'price' | 'deposit';

/** The sort of a market. 2: the highest first, 1: the lowest first. */
export interface MarketSort {
  by: SortBy;
  order: 1 | 2;
}

/** The sort after a press on its button: the highest first, then the lowest first, then none. It replaces the other sort. */
export const pressSort = (sort: MarketSort | undefined, by: SortBy): MarketSort | undefined =>
  sort?.by !== by ? { by, order: 2 } : sort.order === 2 ? { by, order: 1 } : undefined;

export interface MarketOptions {
  type: MarketType;
  game: GameInfo | undefined;
  word: string;
  sort: MarketSort | undefined;
  conditions: MarketFilterConditions;
  is0Cd?: boolean;
  isRentTransfer?: boolean;
  /** 1 guns with a sticker, 2 guns with a keychain. */
  searchType?: 0 | 1 | 2;
}

/** A market's query without its page. */
export function queryOf({
  type,
  game,
  word,
  sort,
  conditions,
  is0Cd = false,
  isRentTransfer = false,
  searchType = 0,
}: MarketOptions): Conditions<MarketListQuery> {
  const isRent = type === 'rent';
  const byPrice = is0Cd ? 13 : 4;
  return {
    ...conditions,
    Keychains: conditions.Keychains ?? [],
    // The rent market uses the platform's own game ids.
    GameId: (isRent ? game?.ID : game?.SteamGameID) ?? '',
    GoodsName: word,
    Sort: sort ? (sort.by === 'price' ? byPrice : 7) : 0,
    SortType: sort?.order ?? 2,
    MarketSearchType: searchType,
    ...(!isRent && { IsRentTransfer: isRentTransfer }),
    ...(is0Cd && { IsPreSale: true, Reload: true }),
  };
}
