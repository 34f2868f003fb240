import { sameId } from '@/core/helpers/sameId';
import type { PagedResult } from '@/core/net/pagedList';
import { openGoodsPager, type GoodsPagerParams } from '@/trade/listings/goodsPager';
import type { OwnListing } from './api';

/**
 * Converts an own listing for the item's page, which expects the end of a lease as a number, and the listing's number,
 * which may only be in `Items`.
 */
export function asListing({ RentExpire: _, ...row }: OwnListing) {
  const item = row.Items?.find(({ AssetId }) => sameId(AssetId, row.AssetId)) ?? row.Items?.[0];
  return { ...row, GoodsNum: row.GoodsNum || (item?.GoodsNum ?? ''), StockId: row.StockId || (item?.StockId ?? '') };
}

/** Opens the pager of own listings at one of them. */
export function openOwnListing(
  list: PagedResult<OwnListing>,
  row: OwnListing,
  how: Pick<GoodsPagerParams, 'type' | 'from'>,
): void {
  const loadNext = async () => {
    const next = await list.loadNext();
    return { ...next, rows: next.rows.map(asListing) };
  };
  openGoodsPager({ ...list, rows: list.rows.map(asListing), loadNext }, asListing(row), how);
}
