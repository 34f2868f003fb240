import type { GameInfo } from '@/core/api/games';
import type { MarketFilterConditions, MarketListQuery } from '@/core/api/market';
import type { MarketType } from './marketParams';

export type SortBy = 'price' | 'deposit';

/** By what a market is sorted; 2: the highest first, 1: the lowest. */
export interface MarketSort {
  by: SortBy;
  order: 1 | 2;
}

/** A press on a sort: the highest first, then the lowest, then none. The other sort ends. */
export const pressSort = (sort: MarketSort | undefined, by: SortBy): MarketSort | undefined =>
  sort?.by !== by ? { by, order: 2 } : sort.order === 2 ? { by, order: 1 } : undefined;

export interface MarketQuestion {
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

/** A market's question, but for its page. */
export function queryOf({
  type,
  game,
  word,
  sort,
  conditions,
  is0Cd = false,
  isRentTransfer = false,
  searchType = 0,
}: MarketQuestion): Partial<MarketListQuery> {
  const isRent = type === 'rent';
  const byPrice = is0Cd ? 13 : 4;
  return {
    ...conditions,
    Keychains: conditions.Keychains ?? [],
    // The rent market knows games by the platform's own number.
    GameId: isRent ? game?.ID : game?.SteamGameID,
    GoodsName: word,
    Sort: sort ? (sort.by === 'price' ? byPrice : 7) : 0,
    SortType: sort?.order ?? 2,
    MarketSearchType: searchType,
    ...(!isRent && { IsRentTransfer: isRentTransfer }),
    ...(is0Cd && { IsPreSale: true, Reload: true }),
  };
}
