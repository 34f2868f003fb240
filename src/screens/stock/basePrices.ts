import type { GainItem, RiseAndFallQuery } from './api';
import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, knownPrice, toMoney } from '@/core/helpers/money';
import { Common359B13, CommonE6432D } from '@/core/theme/colours';

/** What an item costs today: the lowest price on the market, or the reference price. Empty if both are unknown. */
export function priceNow({ SellMinPrice, ReferencePrice }: Pick<GainItem, 'SellMinPrice' | 'ReferencePrice'>): string {
  const price = knownPrice(SellMinPrice, ReferencePrice);
  return price ? toMoney(price) : '';
}

export type GainSort = Pick<RiseAndFallQuery, 'SortKey' | 'SortType'>;
export const noGainSort: GainSort = { SortKey: 0, SortType: -1 };

/** The sort after a tap on a column: first descending, then ascending, then unsorted. */
export function nextGainSort({ SortKey, SortType }: GainSort, column: number): GainSort {
  if (SortKey !== column || SortType === -1) return { SortKey: column, SortType: 1 };
  return SortType === 1 ? { SortKey: column, SortType: 0 } : noGainSort;
}

/** Fills in values of 0, which servers may leave out. Without a cost price, there is no difference. */
export const costOf = ({ SellMinPrice, BasePrice, DiffPrice }: Partial<GainItem>) => ({
  BasePrice: BasePrice ?? (isEmpty(DiffPrice) ? null : 0),
  DiffPrice: DiffPrice ?? (BasePrice && compareMoney(SellMinPrice, BasePrice) === 0 ? 0 : null),
});

/** A difference to the cost price with its sign. Gains are red, losses green; an unknown difference has no colour. */
export function gainOf(difference: number | string | null | undefined): { text: string; colour?: string } {
  if (difference === null || difference === undefined || difference === '') return { text: '--' };
  return Number(difference) < 0
    ? { text: String(difference), colour: Common359B13 }
    : { text: `+${difference}`, colour: CommonE6432D };
}
