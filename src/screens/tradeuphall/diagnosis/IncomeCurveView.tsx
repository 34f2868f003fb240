import { View } from 'react-native';
import { LineChart } from '@/components/charts/LineChart';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { FailedPart } from '@/components/states/placeholders';
import { getTotalTime } from '@/core/helpers/time';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { getIncomeCurve, type Period } from '../api';

export const periods: readonly TextKey[] = ['sy_lastweek', 'one_mounth', 'sy_lasthalfyear'];

const HEIGHT = 240;

interface IncomeCurveViewProps {
  period: Period;
  /** Another user's curve. */
  userId?: string;
}

/** What a user's trade-ups have brought in, day by day. Without any it takes no space. */
export function IncomeCurveView({ period, userId }: IncomeCurveViewProps) {
  const colours = useColours();
  const t = useTexts();
  const { data, isLoading, failure } = useApiQuery(
    getIncomeCurve,
    { TimeType: period, ...(userId && { UserId: userId }) },
    { quiet: true, empty: [] },
  );
  if (isLoading)
    return (
      <Skeleton style={{ height: HEIGHT, padding: space.l }}>
        <Bone height={HEIGHT - 2 * space.l} />
      </Skeleton>
    );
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
            points: data.map(({ Time, Price }) => ({ x: getTotalTime(Time), y: Number(Price) })),
            format: (value) => `${RMB} ${value}`,
          },
        ]}
        formatAxis={(value) => `${RMB} ${value}`}
      />
    </View>
  );
}
