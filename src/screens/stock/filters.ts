import { CS2 } from '@/core/account/selectedGame';
import type { StockFilter, StockOwner } from '@/core/api/stock';
import { isEmptyZero } from '@/core/helpers/checks';
import type { TextKey } from '@/core/i18n/texts';
import type { GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import type { PriceSort } from '@/trade/stock/StockSearchView';

/** The trade states by which the inventory is filtered. */
export const stockStates: readonly { value: number; title: TextKey }[] = [
  { value: -1, title: 'kc_all_goods' },
  { value: 1, title: 'kc_wait_shangjia' },
  { value: 2, title: 'kc_lenque_zhong' },
  { value: 3, title: 'kc_shangjia_zhong' },
  { value: 4, title: 'kc_no_trade' },
  { value: 5, title: 'kc_trade_zhong' },
];

export type StockSort = Pick<StockFilter, 'SortType' | 'SortKey'>;
export const noSort: StockSort = { SortType: -1, SortKey: -1 };

const sorts: readonly (StockSort & { title: TextKey; isOfWear?: boolean })[] = [
  { ...noSort, title: 'kc_default_sort' },
  { SortType: 0, SortKey: 1, title: 'kc_upward_price_order' },
  { SortType: 1, SortKey: 1, title: 'kc_falling_price_order' },
  { SortType: 0, SortKey: 3, title: 'kc_upward_cooling_time_order' },
  { SortType: 1, SortKey: 3, title: 'kc_falling_cooling_time_order' },
  { SortType: 0, SortKey: 4, title: 'kc_upward_wear_order', isOfWear: true },
  { SortType: 1, SortKey: 4, title: 'kc_falling_wear_order', isOfWear: true },
];

/** Only CS2 items have wear. */
export const sortsOf = (game: string) => sorts.filter(({ isOfWear }) => !isOfWear || game === CS2);

/** The sort by price as the tool bar's arrows show it. The sort menu sets the same value. */
export const priceSortOf = ({ SortKey, SortType }: StockSort): PriceSort =>
  SortKey === 1 ? (SortType as PriceSort) : -1;
export const sortByPrice = (sort: PriceSort): StockSort => (sort === -1 ? noSort : { SortKey: 1, SortType: sort });

/** The filter's part of the query, for all lists of own items. */
export function conditionsOf(owner: StockOwner, selection: GoodsFilterSelection, GoodsName: string) {
  const { startPrice, endPrice, tempStartWear, tempEndWear } = selection;
  return {
    ...owner,
    GoodsName,
    GoodsType: selection.goodsType,
    Property: selection.property,
    Color: selection.tempArrColorKey,
    StartPice: startPrice || 0,
    EndPice: endPrice || 0,
    ...(!isEmptyZero(tempStartWear) && { StartPaintWear: tempStartWear }),
    ...(!isEmptyZero(tempEndWear) && { EndPaintWear: tempEndWear }),
  };
}

export const MOST_COLUMNS = 5;
export const LEAST_COLUMNS = 3;

/** The number of columns after a pinch. Spreading the fingers enlarges the pictures. */
export function columnsAfterPinch(scale: number, columns: number): number {
  if (scale > 1.5) return LEAST_COLUMNS;
  if (scale > 1.2) return Math.max(LEAST_COLUMNS, columns - 1);
  return scale > 0 && scale <= 0.8 ? MOST_COLUMNS : columns;
}
