import type { GoodsListing } from '@/core/api/market';
import type { PagedResult } from '@/core/net/pagedList';
import { frontPage } from '@/core/navigation/page';
import { numberOf, type ListingRecord, type Side } from './listing';

/**
 * The list that has opened a listing's page, which decides its content and buttons: the item page, rent transfers, a
 * shop, the inventory, own listings, own private listings, the rent-free zone, an order, or the favourites. Other
 * labels have no effect.
 */
export type SourceLabel =
  'SKU' | '租赁过户' | '店铺' | '库存' | '自售' | '私密' | '免租专区' | '订单' | '产物' | '关注' | (string & {});

/** A list's rows after its next page has loaded. */
export interface SourcePageDataNotice {
  datas: readonly ListingRecord[];
  canLoadMore: boolean;
}

/** Parameters of "/GoodsDetailContainer". */
export interface GoodsPagerParams {
  /** The rows of the list. Each has a page. */
  datas: readonly ListingRecord[];
  type: Side;
  from: SourceLabel;
  startPageIndex?: number;
  /** `loadMore` can load further rows. */
  canLoad?: boolean;
  /** Loads the next page of the list that opened this pager. */
  loadMore?: () => Promise<SourcePageDataNotice>;
  /** A notice that all pages show, and its link. */
  prompt?: string;
  jumpLink?: string;
  /** The rows are from the user's own inventory. */
  isSelf?: boolean;
}

/** Opens a pager over the rows of a list, at the tapped row. It loads further rows through the list. */
export function openGoodsPager<Row extends ListingRecord = GoodsListing>(
  list: Pick<PagedResult<Row>, 'rows' | 'isEnd' | 'needsLogin' | 'loadNext'>,
  row: Row,
  more: Pick<GoodsPagerParams, 'type' | 'from' | 'prompt' | 'jumpLink' | 'isSelf'>,
): void {
  const idOf = (each: ListingRecord) => numberOf(each, more.type) || each.AssetId;
  frontPage().push('/GoodsDetailContainer', {
    ...more,
    datas: list.rows,
    startPageIndex: Math.max(
      0,
      list.rows.findIndex((each) => idOf(each) === idOf(row)),
    ),
    canLoad: !list.isEnd && !list.needsLogin,
    loadMore: async () => {
      const { rows, isEnd } = await list.loadNext();
      return { datas: rows, canLoadMore: !isEnd };
    },
  });
}
