import type { StockItem } from '@/core/api/stock';
import type { PagedResult } from '@/core/net/pagedList';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import type { ListingRecord } from '@/trade/listings/listing';

const asListing = ({ FrauDwarnings, Memo, ...row }: StockItem): ListingRecord => ({
  ...row,
  Memo: Memo ?? '',
  FrauDwarnings: FrauDwarnings ?? '',
});

/** Opens the pager of own items at one of them. */
export function openStockPager(
  list: Pick<PagedResult<StockItem>, 'rows'> & Partial<Pick<PagedResult<StockItem>, 'isEnd' | 'loadNext'>>,
  row: StockItem,
): void {
  const { rows, loadNext } = list;
  openGoodsPager(
    {
      rows: rows.map(asListing),
      isEnd: !loadNext || !!list.isEnd,
      needsLogin: false,
      loadNext: async () => {
        const next = await loadNext?.();
        return { rows: (next?.rows ?? rows).map(asListing), isEnd: next?.isEnd ?? true };
      },
    },
    asListing(row),
    { type: 'buy', from: '库存', isSelf: true },
  );
}
