import type { ChartSeries } from '@/components/charts/LineChart';
import { day, getCurDate, getTotalTime } from '@/core/helpers/time';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { PriceCurve } from '../api';
import type { Kind } from './KindTabs';

/** The periods, with the number of days that they go back. A week shows seven days, including today. */
export const periods = [
  ['sy_lastweek', 6],
  ['sy_lastmonth', 30],
  ['sy_last3months', 90],
  ['sy_lasthalfyear', 182],
  ['sy_lastyear', 365],
] as const satisfies readonly (readonly [TextKey, number])[];

/** The first and last date of the query. */
export const rangeOf = (period: number, now: number): { startDate: string; endDate: string } => ({
  startDate: getCurDate(now - periods[period]![1] * day),
  endDate: getCurDate(now + day),
});

/** The lines by `PriceType`. Rents are per day and far below the sale price, so that has an axis of its own. */
const lines = {
  sale: [
    [1, 'sy_shichangjiage', '#FFAA3E'],
    [2, 'sy_steamjiage', '#6AD070'],
    [3, 'sy_qiugoujiage', '#519DF6'],
  ],
  rent: [
    [1, 'home_duanzu', '#FFAA3E', 'sale_day'],
    [2, 'home_changzu', '#6AD070', 'sale_day'],
    [3, 'sale_jiage', '#519DF6'],
  ],
} as const satisfies Record<Kind, readonly (readonly [number, TextKey, string, TextKey?])[]>;

/** Converts the server's curves to lines of the chart. Curves without prices are left out. */
export const seriesOf = (kind: Kind, curves: readonly PriceCurve[], t: LookUp): ChartSeries[] =>
  lines[kind].flatMap(([type, name, colour, unit]) => {
    const points = curves.find(({ PriceType }) => PriceType === type)?.Data ?? [];
    if (!points.length) return [];
    return {
      name: t(name),
      colour,
      points: points.map(({ Time, Price }) => ({ x: getTotalTime(Time), y: Price })),
      isOnRight: kind === 'rent' && !unit,
      format: (value: number) => `¥ ${value}${unit ? t(unit) : ''}`,
    };
  });
