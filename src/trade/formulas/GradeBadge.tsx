import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { gradient } from '@/components/layout/GradientView';
import { getLevelText } from '@/core/helpers/tags';
import { CommonWhite } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';

/** The colours of the grades, from D up to S. */
const looks = [
  ['#747D90', '#5A6274'],
  ['#2E8059', '#1F6E47'],
  ['#4A6BEC', '#3959DC'],
  ['#9354EE', '#7B3FE0'],
  ['#B8650F', '#96460A'],
];

/** The badge of a trade-up user's grade, 0 to 4. An unknown grade counts as the lowest. */
export function GradeBadge({ level, size = 20 }: { level: number | null | undefined; size?: number }) {
  const t = useTexts();
  const grade = looks[level ?? 0] ? (level ?? 0) : 0;
  const [from, to] = looks[grade]!;
  const letter = getLevelText(grade);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={t('trade_up_grade_of', { level: letter })}
      style={[
        { width: size, height: size, borderRadius: size * 0.3, alignItems: 'center', justifyContent: 'center' },
        gradient(`linear-gradient(145deg, ${from}, ${to})`),
      ]}
    >
      <AppText size={Math.max(9, Math.round(size * 0.62))} bold colour={CommonWhite}>
        {letter}
      </AppText>
    </View>
  );
}
