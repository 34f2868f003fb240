import { LineChart, type ChartSeries } from '@/components/charts/LineChart';
import { ChartLoading, FailedView } from '@/components/states/placeholders';
import { getTimeEchartFormat } from '@/core/helpers/time';
import { useApiQuery } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { getTeamRates, type TeamRate } from './api';

const lines: readonly { name: TextKey; colour: string; field: Exclude<keyof TeamRate, 'Date'> }[] = [
  { name: 'spb_listing_income', colour: '#519DF6', field: 'Rate' },
  { name: 'spb_transaction_income', colour: '#6AD070', field: 'CurrentRate' },
  { name: 'spb_highest_yield', colour: '#FFAA3E', field: 'MaxRate' },
];

const HEIGHT = 280;

const exactly = (value: number) => `${value.toFixed(4)}%`;

/** A chart of a team's rates in the last days. */
export function TeamRateCurveView({ teamId }: { teamId: string }) {
  const t = useTexts();
  const { data, failure } = useApiQuery(getTeamRates, { TeamId: teamId }, { quiet: true, empty: [] });
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <ChartLoading height={HEIGHT} />;
  const series = lines.map(({ name, colour, field }): ChartSeries => ({
    name: t(name).replace('：', ''),
    colour,
    points: data.map((day, x) => ({ x, y: day[field] ?? 0 })),
    format: exactly,
  }));
  return (
    <LineChart
      height={HEIGHT}
      series={series}
      labels={data.map(({ Date: day }) => getTimeEchartFormat(day))}
      // The axis needs all decimals, since rates differ by hundredths of a per cent.
      formatAxis={exactly}
      isSmooth
      hasMarkers
      hasVerticalLines
    />
  );
}
