import { sameId } from '@/core/helpers/sameId';
import type { SameTypePrice } from '@/core/api/itemTypes';
import { itemIdOf, type ItemRecord } from './item';

/** Whether this is the variant that the page shows. */
export const isCurrent = ({ GoodsId, HashName }: SameTypePrice, item: ItemRecord): boolean =>
  sameId(itemIdOf(item), GoodsId) || (!!HashName && HashName === item.HashName);

/** The selected entry. Entries of another quality are ignored, unless there are no others. */
export function selectedVariant(prices: readonly SameTypePrice[], item: ItemRecord): SameTypePrice | undefined {
  const hasRow = prices.some(({ LabelType }) => LabelType === 1);
  return prices.find((variant) => isCurrent(variant, item) && !(hasRow && variant.LabelType === 2));
}

export interface Gone {
  sale: number;
  rent: number;
  requests: number;
}

/** A count without the listings that have disappeared since. If the result would be negative, the count stays. */
const minus = (total: number | undefined, gone: number) => (total && total >= gone ? total - gone : total);
export const countsAfter = ({ SellingTotal, RentGoodsTotal, QGTotal }: ItemRecord, gone: Gone) => ({
  sale: minus(SellingTotal, gone.sale),
  rent: minus(RentGoodsTotal, gone.rent),
  requests: minus(QGTotal, gone.requests),
});

/** Formats a count, such as "12件" or "1000+件"; empty while it is unknown. */
export const countText = (count: number | null | undefined, unit: string): string =>
  count === undefined || count === null ? '' : `${count > 1000 ? '1000+' : count}${unit}`;
