import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { RMB } from '@/core/settings';
import { CommonWhite, useColours, useIsDark } from '@/core/theme/colours';
import { corner, mainGradient, space, tabularNums, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { shortPercentage } from '@/trade/formulas/records';
import type { DiagnosisGrade } from '../api';
import { figures, figureSize, gradeName } from './grades';
import { Medal } from './Medal';

const MEDAL = 132;

interface GradeProps {
  grade: DiagnosisGrade | undefined;
  /** Opens the grade as a picture. Leave it out for other users. */
  onPress?: () => void;
}

/** The grade of a month. Its height doesn't change while it loads. */
export function Grade({ grade, onPress }: GradeProps) {
  const t = useTexts();
  const isDark = useIsDark();
  const level = grade?.Level ?? -1;
  const name = gradeName(level);
  const ground = isDark ? 'rgba(57, 89, 220, 0.28)' : 'rgba(57, 89, 220, 0.14)';
  return (
    <Touchable
      label={name && t(name)}
      disabled={!onPress || !grade}
      hitSlop={0}
      pressedOpacity={0.8}
      onPress={onPress}
      style={[styles.grade, gradient(`linear-gradient(180deg, rgba(57, 89, 220, 0), ${ground})`)]}
    >
      {grade ? <Medal level={level} size={MEDAL} /> : <LoadingView />}
      {grade && name && level < 0 && (
        <View style={[styles.pill, gradient(linearGradient(mainGradient))]}>
          <AppText size="large" bold colour={CommonWhite}>
            {t(name)}
          </AppText>
        </View>
      )}
      {grade && name && level >= 0 && (
        <>
          <AppText size={24} bold>
            {t(name)}
          </AppText>
          <AppText size="small" tone="sub" align="center" numberOfLines={2}>
            {grade.Description}
          </AppText>
        </>
      )}
    </Touchable>
  );
}

/** The figures of the month's trade-ups. */
export function Figures({ grade }: { grade: DiagnosisGrade | undefined }) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  return (
    <View style={styles.figures}>
      {figures.map(([title, field, form]) => {
        const value = grade && (grade[field] || 0);
        const text = value === undefined ? '--' : form === 'rate' ? shortPercentage(value) : String(value);
        const size = figureSize(text) - (isNarrow ? 3 : 0);
        return (
          <View key={field} style={[styles.cell, { backgroundColor: colours.ItemBackGroundColor }]}>
            <AppText size={size} bold numberOfLines={1} style={tabularNums}>
              {form === 'money' && value !== undefined && <AppText size="small">{RMB}</AppText>}
              {text}
            </AppText>
            <AppText size="small" tone="light" numberOfLines={1}>
              {t(title)}
            </AppText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grade: { height: 224, paddingHorizontal: space.xl, gap: space.xs, alignItems: 'center' },
  pill: { height: 44, paddingHorizontal: space.xl, justifyContent: 'center', borderRadius: 22 },
  figures: { paddingHorizontal: 15, gap: 10, flexDirection: 'row', flexWrap: 'wrap' },
  cell: {
    flexGrow: 1,
    flexBasis: '29%',
    height: 60,
    paddingHorizontal: space.xs,
    gap: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.m,
  },
});
