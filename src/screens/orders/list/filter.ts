import type { OrderListQuery } from '@/core/api/orders';
import { getCurDate, two, type Moment } from '@/core/helpers/time';

/** The filter of purchases and sales. */
export interface OrderListFilter {
  /** The item type: "0" all, "1" normal goods, "2" pre-sale goods; "-1" none chosen. */
  kind: string;
  /** Days, "2026-07-31". */
  startTime: string;
  endTime: string;
  /** The quick choice of a time: "1" 7 days, "2" one month, "3" three, "4" six; "0" none. */
  quickTime: string;
}

export const noFilter: OrderListFilter = { kind: '-1', startTime: '', endTime: '', quickTime: '0' };

export const isFilterOn = ({ kind, startTime, endTime, quickTime }: OrderListFilter): boolean =>
  Number(kind) !== -1 || !!startTime || !!endTime || Number(quickTime) !== 0;

export const filterQuery = ({
  kind,
  startTime,
  endTime,
  quickTime,
}: OrderListFilter): Pick<OrderListQuery, 'StartTime' | 'EndTime' | 'FastTimeFilter' | 'OrdersType'> => ({
  StartTime: startTime,
  EndTime: endTime,
  FastTimeFilter: quickTime,
  OrdersType: Math.max(0, Number(kind)),
});

/** The same day a year earlier: the earliest that can be chosen. */
export function yearBefore(moment: Moment): string {
  const [year = 0, month = 1, day = 1] = getCurDate(moment).split('-').map(Number);
  return `${year - 1}-${two(month)}-${two(month === 2 && day === 29 ? 28 : day)}`;
}
