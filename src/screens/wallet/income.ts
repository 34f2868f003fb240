import type { ChartSeries } from '@/components/charts/LineChart';
import { money } from '@/core/helpers/money';
import { getNextDayStart, getNumDaysAgoStart } from '@/core/helpers/time';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { IncomeCurvePoint } from './api';

/** The periods, with the number of days that they go back. The last one has no limit. */
export const periods: readonly { title: TextKey; daysAgo?: number }[] = [
  { title: 'mine_today_income', daysAgo: 0 },
  { title: 'mine_seven_days_income', daysAgo: 6 },
  { title: 'mine_thirty_days_income', daysAgo: 29 },
  { title: 'mine_total_income' },
];

export function periodRange(index: number, now: number): { StartTime: string; EndTime: string } {
  const daysAgo = periods[index]?.daysAgo;
  return daysAgo === undefined
    ? { StartTime: '', EndTime: '' }
    : { StartTime: getNumDaysAgoStart(daysAgo, now), EndTime: getNextDayStart(now) };
}

const COUNT = '#6AD070';

/** The chart's lines for sales or rents. Only sales have a profit. */
export function curvesOf(points: readonly IncomeCurvePoint[], t: LookUp, hasProfit: boolean): ChartSeries[] {
  const line = (
    name: TextKey,
    colour: string,
    valueOf: (point: IncomeCurvePoint) => number | undefined,
    format?: typeof money,
  ) => ({
    name: t(name),
    colour,
    format,
    points: points.map((point, x) => ({ x, y: valueOf(point) ?? 0 })),
  });
  return [
    line('mine_total_trade_amount', '#FFAA3E', ({ TransAmount }) => TransAmount, money),
    line('mine_total_trade_count', COUNT, ({ Count }) => Count),
    ...(hasProfit ? [line('mine_profit', '#519DF6', ({ Profit }) => Profit, money)] : []),
  ];
}

/** The label of a day, such as "03-05". */
export const labelOf = ({ Time }: Pick<IncomeCurvePoint, 'Time'>): string => Time.split(' ')[0]!.slice(5);

/** Formats a label of the axis: as money, unless only the number of trades is shown. */
export const axisLabel = (value: number, shown: readonly ChartSeries[]): string =>
  value === 0 || (shown.length === 1 && shown[0]?.colour === COUNT) ? String(value) : `${RMB}${value}`;
