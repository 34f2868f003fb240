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

/** The lists of the Sell tab, by the codes that they share with the bar: on sale, pre-sale, for rent, for rent while cooling, transfers, rented out. */
export type SellList = 0 | 1 | 2 | 3 | 4 | 7;
export type OwnList = 0 | 1 | 2 | 3;

interface OwnListSettings {
  isRent: boolean;
  /** Still in the trade cool-down: such listings have their own editor, and their own way off sale. */
  isPre: boolean;
  call: Call<OwnListingsQuery, Page<OwnListing>>;
  totals: Call<OwnListingsQuery, SaleTotals | RentTotals>;
  /** Which of the user's listings there are in it. */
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

/** The query's sort. The server's number for the price, and its usual order, differ between lists. */
export const sortOf = (priceSort: PriceSort, byPrice: number, usual: Order): Order =>
  priceSort === -1 ? usual : { Sort: byPrice, SortType: priceSort === 1 ? 2 : 1 };

/** The totals of a list are asked for like its first page. */
export const firstPage = { PageIndex: 1, PageSize: 20 } as const;

/** What a list of the Sell tab asks for, without its page. `merges`: identical items are one row, in lists with the switch for it. */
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
  // An open bound is 0.
  StartPice: goodsFilter.conditions.StartPice || 0,
  EndPice: goodsFilter.conditions.EndPice || 0,
  GoodsName: searchContent,
  IsSecret: false,
  ShowType: merges ? 1 : 0,
  ...sortOf(priceSort, 4, { Sort: 1, SortType: -1 }),
});
