import { useState } from 'react';
import { View } from 'react-native';
import { Segments } from '@/components/buttons/Segments';
import { LineChart } from '@/components/charts/LineChart';
import { ChartLoading, FailedPart } from '@/components/states/placeholders';
import { getTotalTime } from '@/core/helpers/time';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { getIncomeCurve, type Period } from '../api';

const periods: readonly TextKey[] = ['sy_lastweek', 'one_mounth', 'sy_lasthalfyear'];

const HEIGHT = 240;

/** The income from a user's trade-ups by day. Without `userId`, it is the viewer's own. */
export function IncomeCurveView({ userId }: { userId?: string }) {
  const t = useTexts();
  const [period, setPeriod] = useState<Period>(1);
  return (
    <>
      <View style={{ paddingHorizontal: 15, paddingBottom: space.s }}>
        <Segments
          titles={periods.map((title) => t(title))}
          index={period - 1}
          onChange={(index) => setPeriod((index + 1) as Period)}
        />
      </View>
      <Curve period={period} userId={userId} />
    </>
  );
}

/** Renders nothing if there was no income. */
function Curve({ period, userId }: { period: Period; userId?: string }) {
  const colours = useColours();
  const t = useTexts();
  const { data, isLoading, failure } = useApiQuery(
    getIncomeCurve,
    { TimeType: period, ...(userId && { UserId: userId }) },
    { quiet: true, empty: [] },
  );
  if (isLoading) return <ChartLoading height={HEIGHT} />;
  if (failure) return <FailedPart style={{ marginHorizontal: 15 }} />;
  if (!data?.length) return null;
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <LineChart
        hidesLegend
        height={HEIGHT}
        series={[
          {
            name: t('spb_income'),
            colour: colours.PriceColor,
            points: data.map(({ Time, Price }) => ({ x: getTotalTime(Time), y: Price ?? 0 })),
            format: (value) => `${RMB} ${value}`,
          },
        ]}
        formatAxis={(value) => `${RMB} ${value}`}
      />
    </View>
  );
}
