import type { GameInfo } from '@/core/api/games';
import type { MarketFilterConditions, MarketListQuery } from '@/core/api/market';
import type { MarketType } from './marketParams';
import type { Conditions } from '@/core/net/pagedQuery';

export type SortBy = 'price' | 'deposit';

/** The sort order of a market. 2: highest first, 1: lowest first. */
export interface MarketSort {
  by: SortBy;
  order: 1 | 2;
}

/** The sort order after a tap on a sort button: highest first, then lowest first, then none. Replaces the order of another button. */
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
  /** 1 for guns with a sticker, 2 for guns with a keychain. */
  searchType?: 0 | 1 | 2;
}

/** The query of a market, without the page number. */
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
    // The request for rents uses the platform's own game ids instead of Steam's.
    GameId: (isRent ? game?.ID : game?.SteamGameID) ?? '',
    GoodsName: word,
    Sort: sort ? (sort.by === 'price' ? byPrice : 7) : 0,
    SortType: sort?.order ?? 2,
    MarketSearchType: searchType,
    ...(!isRent && { IsRentTransfer: isRentTransfer }),
    ...(is0Cd && { IsPreSale: true, Reload: true }),
  };
}
