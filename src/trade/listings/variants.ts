import { sameId } from '@/core/helpers/sameId';
import type { SameTypePrice } from '@/core/api/itemTypes';
import { itemIdOf, type ItemRecord } from './item';

/** The variant that the page shows. */
export const isCurrent = ({ GoodsId, HashName }: SameTypePrice, item: ItemRecord): boolean =>
  sameId(itemIdOf(item), GoodsId) || (!!HashName && HashName === item.HashName);

/** The selected entry of the row. Entries for another quality don't count, unless there are no others. */
export function selectedVariant(prices: readonly SameTypePrice[], item: ItemRecord): SameTypePrice | undefined {
  const hasRow = prices.some(({ LabelType }) => LabelType === 1);
  return prices.find((variant) => isCurrent(variant, item) && !(hasRow && variant.LabelType === 2));
}

export interface Gone {
  sale: number;
  rent: number;
  requests: number;
}

/** The counts without the listings that have gone since. A result below 0 can't be right, and is ignored. */
const minus = (total: number | undefined, gone: number) => (total && total >= gone ? total - gone : total);
export const countsAfter = ({ SellingTotal, RentGoodsTotal, QGTotal }: ItemRecord, gone: Gone) => ({
  sale: minus(SellingTotal, gone.sale),
  rent: minus(RentGoodsTotal, gone.rent),
  requests: minus(QGTotal, gone.requests),
});

/** "12件", "1000+件"; empty while the count is unknown. */
export const countText = (count: number | null | undefined, unit: string): string =>
  count === undefined || count === null ? '' : `${count > 1000 ? '1000+' : count}${unit}`;
