import type { GoodsListing } from '@/core/api/market';
import type { PagedResult } from '@/core/net/pagedList';
import { Router } from '@/core/navigation/router';
import { numberOf, type ListingRecord, type Side } from './listing';

/**
 * The list that a listing's page was opened from, which decides about its content and buttons: the item page, rent transfers, a shop,
 * one's inventory, one's own listings and private ones, the deposit-free zone, an order, the favourites. Other labels change nothing.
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
  /** The list's rows: a page for each. */
  datas: readonly ListingRecord[];
  type: Side;
  from: SourceLabel;
  startPageIndex?: number;
  /** More rows can be had by `loadMore`. */
  canLoad?: boolean;
  /** Loads the next page of the list that opened this pager. */
  loadMore?: () => Promise<SourcePageDataNotice>;
  /** A notice on every page, and where it leads. */
  prompt?: string;
  jumpLink?: string;
  /** The rows are the user's own inventory. */
  isSelf?: boolean;
}

/** Opens the pager over a list's rows at the tapped one. The pager loads further rows through the list. */
export function openGoodsPager<Row extends ListingRecord = GoodsListing>(
  list: Pick<PagedResult<Row>, 'rows' | 'isEnd' | 'needsLogin' | 'loadNext'>,
  row: Row,
  more: Pick<GoodsPagerParams, 'type' | 'from' | 'prompt' | 'jumpLink' | 'isSelf'>,
): void {
  const idOf = (each: ListingRecord) => numberOf(each, more.type) || each.AssetId;
  Router.push('/GoodsDetailContainer', {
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
