import type { StockItem } from '@/core/api/stock';

/** The parameters with which the inventory opens the listing forms. */
export interface ShelvingParams {
  /** The items to list are in the `Items` of each entry. An entry with a single item has that item's own fields. */
  data: readonly StockItem[];
  /** The forms create new listings. */
  editPrice: false;
  from?: '库存';
}

/** Parameters of "/MergeGoodsDetailView", which selects single items of a merged row. */
export interface MergeGoodsDetailParams {
  data: StockItem;
  index: number;
  selectedIndexes: readonly { index: number; items: readonly string[] }[];
  /**
   * Called with the selected asset ids when the page closes. Returns whether they can be sold together with the rest of
   * the selection.
   */
  onChosen: (items: readonly string[]) => boolean;
}
