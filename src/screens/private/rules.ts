import type { ListingJobResult } from '@/core/api/listingJobs';
import { toMoney } from '@/core/helpers/money';
import type { OneClickPrice } from '@/trade/shelf/api';
import { withTerms } from '@/trade/shelf/edits';
import { isPriced, TradeStyle, type ShelfItem } from '@/trade/shelf/item';
import { priceFor } from '@/trade/shelf/pricing';

/** Private listings are never for rent, whatever the user's defaults are. */
export const forSaleOnly = (rows: readonly ShelfItem[]): ShelfItem[] =>
  rows.map((row) => ({ ...row, TreadeStyleId: TradeStyle.sale, SupportRent: false }));

/** Applies the platform's prices. Rows without one keep their own. */
export const withPrices = (rows: readonly ShelfItem[], prices: readonly OneClickPrice[]): ShelfItem[] =>
  rows.map((row) => {
    const price = priceFor(row, prices)?.Price;
    return isPriced(price) ? withTerms(row, { SellPrice: toMoney(price) }) : row;
  });

/** The new listing of a single item, with its share code. */
export function onlyListing(
  results: readonly ListingJobResult[] = [],
): { goodsNum: string; pnCode: string } | undefined {
  const { GoodsNum, PnCode } = (results.length === 1 && results[0]!.Items?.[0]) || {};
  return GoodsNum && PnCode ? { goodsNum: GoodsNum, pnCode: PnCode } : undefined;
}
