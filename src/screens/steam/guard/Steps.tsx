import { StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

/** A step indicator. */
export function Steps({ current, titles }: { current: number; titles: readonly string[] }) {
  const colours = useColours();
  return (
    <View style={styles.steps}>
      {titles.map((title, index) => {
        const number = index + 1;
        const isReached = number <= current;
        const line = (isLit: boolean, isHidden: boolean) => (
          <View
            style={[
              styles.line,
              { backgroundColor: isHidden ? 'transparent' : isLit ? colours.ThemeColor : colours.PlateGrayColor },
            ]}
          />
        );
        return (
          <View key={title} style={styles.step} aria-current={number === current ? 'step' : undefined}>
            <View style={styles.row}>
              {line(isReached, index === 0)}
              <View style={[styles.mark, { backgroundColor: isReached ? colours.ThemeColor : colours.PlateGrayColor }]}>
                {number < current ? (
                  <Check size={14} strokeWidth={3} color={CommonWhite} />
                ) : (
                  <AppText size="small" bold colour={isReached ? CommonWhite : colours.SubTitleColor}>
                    {number}
                  </AppText>
                )}
              </View>
              {line(number < current, number === titles.length)}
            </View>
            <AppText size="small" tone={isReached ? 'main' : 'light'} align="center" style={styles.title}>
              {title}
            </AppText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', paddingVertical: space.m },
  step: { flex: 1, gap: space.s },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, height: 2 },
  mark: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  title: { paddingHorizontal: 2, lineHeight: 16 },
});
