import type { Call, Page } from '@/core/contract';
import type { PriceSort } from '@/trade/stock/StockSearchView';
import {
  getRentTotals,
  getSaleTotals,
  getSelfRentGoods,
  getSelfSellGoods,
  type OwnGoodsQuery,
  type OwnListing,
  type OwnListingsQuery,
  type RentTotals,
  type SaleTotals,
} from './api';
import type { SellFilter, TradeStatus } from './filterState';

/**
 * The codes of the Sell tab's lists, also used in the bar's events: on sale, pre-sale, for rent, for rent in the
 * cool-down, transfers, rented out.
 */
export type SellList = 0 | 1 | 2 | 3 | 4 | 7;
export type OwnList = 0 | 1 | 2 | 3;

interface OwnListSettings {
  isRent: boolean;
  /**
   * The items are still in their cool-down. Such listings have their own editor, and their own request to take them off
   * sale.
   */
  isPre: boolean;
  call: Call<OwnListingsQuery, Page<OwnListing>>;
  totals: Call<OwnListingsQuery, SaleTotals | RentTotals>;
  /** The list's conditions in the query. */
  where: (status: TradeStatus) => Partial<OwnListingsQuery>;
}

const sale = { isRent: false, call: getSelfSellGoods, totals: getSaleTotals };
const rent = { isRent: true, call: getSelfRentGoods, totals: getRentTotals };

export const ownLists: Record<OwnList, OwnListSettings> = {
  0: { ...sale, isPre: false, where: () => ({ IsPreSell: false, PreState: 0 }) },
  1: { ...sale, isPre: true, where: (PreState) => ({ IsPreSell: true, PreState }) },
  2: { ...rent, isPre: false, where: () => ({ Tab: 1 }) },
  3: { ...rent, isPre: true, where: () => ({ Tab: 2 }) },
};

type Order = Pick<OwnGoodsQuery, 'Sort' | 'SortType'>;

/** The sort of the query. The server's number for the price, and the default sort, differ between lists. */
export const sortOf = (priceSort: PriceSort, byPrice: number, usual: Order): Order =>
  priceSort === -1 ? usual : { Sort: byPrice, SortType: priceSort === 1 ? 2 : 1 };

/** The totals are requested with the same parameters as the first page. */
export const firstPage = { PageIndex: 1, PageSize: 20 } as const;

/** The query of a Sell list without its page. `merges`: identical items are one row, in lists that have that switch. */
export const conditionsOf = (
  game: string,
  {
    searchContent,
    priceSort,
    goodsFilter,
  }: Pick<SellFilter, 'searchContent' | 'priceSort'> & {
    goodsFilter: Pick<SellFilter['goodsFilter'], 'conditions'>;
  },
  merges = false,
): Omit<OwnGoodsQuery, 'PageIndex' | 'PageSize'> => ({
  SteamGameId: game,
  Tradable: -1,
  GoodsType: [],
  Property: [],
  Color: [],
  SkinId: [],
  ...goodsFilter.conditions,
  // The server wants 0 for an open bound.
  StartPice: goodsFilter.conditions.StartPice || 0,
  EndPice: goodsFilter.conditions.EndPice || 0,
  GoodsName: searchContent,
  IsSecret: false,
  ShowType: merges ? 1 : 0,
  ...sortOf(priceSort, 4, { Sort: 1, SortType: -1 }),
});
