import type { GoodsListing } from '@/core/api/market';
import type { TextKey } from '@/core/i18n/texts';
import { priceOf } from '@/trade/listings/listing';

/** The sort fields and directions: 1 ascending, -1 descending. */
const sorts = {
  sy_jiageshengxu: [priceOf, 1],
  sy_jiagejiangxu: [priceOf, -1],
  sy_mosunshengxu: [({ PaintWear }) => PaintWear ?? 0, 1],
  sy_mosunjiangxu: [({ PaintWear }) => PaintWear ?? 0, -1],
} satisfies Partial<Record<TextKey, readonly [(listing: GoodsListing) => number | string, 1 | -1]>>;

export type BatchSort = keyof typeof sorts;

/** Items without wear can only be sorted by price. */
export const sortsFor = (hasWear: boolean): BatchSort[] =>
  (Object.keys(sorts) as BatchSort[]).filter((_key, at) => hasWear || at < 2);

export function sorted(listings: readonly GoodsListing[], by: BatchSort): GoodsListing[] {
  const [valueOf, direction] = sorts[by];
  return [...listings].sort((one, other) => direction * (Number(valueOf(one)) - Number(valueOf(other))));
}
