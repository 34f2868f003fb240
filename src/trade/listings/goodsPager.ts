import type { GoodsListing } from '@/core/api/market';
import type { PagedResult } from '@/core/net/queries';
import { Router } from '@/core/navigation/router';
import { numberOf, type ListingRecord, type Side } from './listing';

/**
 * Where listings come from, which decides what their pages show and do: an item's lists, rent transfers, a shop, one's own inventory,
 * one's own listings and private ones, the deposit-free zone, an order, the favourites. Other labels make plain pages.
 */
export type SourceLabel =
  'SKU' | '租赁过户' | '店铺' | '库存' | '自售' | '私密' | '免租专区' | '订单' | '产物' | '关注' | (string & {});

/** What a list holds after its next page has come. */
export interface SourcePageDataNotice {
  datas: readonly ListingRecord[];
  canLoadMore: boolean;
}

/** What "/GoodsDetailContainer" is opened with. */
export interface GoodsPagerParams {
  /** The list's rows: a page for each. */
  datas: readonly ListingRecord[];
  type: Side;
  from: SourceLabel;
  startPageIndex?: number;
  /** More rows can be had by `loadMore`. */
  canLoad?: boolean;
  /** Asks the list that opened this pager, and no other, for its next page. */
  loadMore?: () => Promise<SourcePageDataNotice>;
  /** A notice on every page, and where it leads. */
  prompt?: string;
  jumpLink?: string;
  /** The rows are the user's own inventory. */
  isSelf?: boolean;
}

/** Opens a list's rows as pages to swipe through, at the one that was tapped. The pager gets further rows from the list by itself. */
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
