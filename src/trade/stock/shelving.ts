import type { StockItem } from '@/core/api/stock';

/** What the inventory hands to the screens that put items on sale. */
export interface ShelvingParams {
  /** Each entry holds the items in `Items` that are to be listed. One that has a single item carries that item's own fields. */
  data: readonly StockItem[];
  /** False: new listings. */
  editPrice: false;
  from?: '库存';
}

/** The parameters of "/MergeGoodsDetailView", where single items of a merged row are chosen. */
export interface MergeGoodsDetailParams {
  data: StockItem;
  /** The row's place in its list. */
  index: number;
  selectedIndexes: readonly { index: number; items: readonly string[] }[];
  /** Gets their asset ids, however the page is left. Says whether they can be sold together with what else is selected. */
  onChosen: (items: readonly string[]) => boolean;
}
