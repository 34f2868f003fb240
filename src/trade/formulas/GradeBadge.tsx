import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { gradient } from '@/components/layout/GradientView';
import { getLevelText } from '@/core/helpers/tags';
import { CommonWhite } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';

/** From grade D up to S. */
const looks = [
  ['#9AA3B5', '#6B7386'],
  ['#5CC08A', '#2E8F5E'],
  ['#5C8DFF', '#3959DC'],
  ['#B27BFF', '#7B3FE0'],
  ['#FFC65C', '#F0801A'],
];

/** The grade of a trade-up user, 0 to 4; an unknown one counts as the lowest. */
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
