import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CountBadge } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { GradientView } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { MineEntry } from './entries';

/** A section of the "Mine" tab, with its title. */
export function MineSection({ title, children }: { title: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.title}>
        <View style={[styles.bar, { backgroundColor: colours.ThemeColor }]} />
        <AppText size="large" bold accessibilityRole="header">
          {title}
        </AppText>
      </View>
      <View style={styles.grid}>{children}</View>
    </View>
  );
}

interface MineGridItemProps extends Pick<MineEntry, 'title' | 'icon' | 'tag'> {
  count?: number;
  onPress: () => void;
}

/** An entry in a grid of four columns. */
export function MineGridItem({ title, icon: Icon, tag, count = 0, onPress }: MineGridItemProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  return (
    <Touchable
      label={count > 0 ? `${t(title)}, ${count}` : t(title)}
      hitSlop={0}
      onPress={onPress}
      style={[styles.cell, { width: (width - 60) / 4 }]}
    >
      <View>
        <Icon size={24} strokeWidth={1.7} color={colours.ThemeColor} fill={`${colours.ThemeColor}1F`} />
        <CountBadge count={count} style={styles.badge} />
        {tag && (
          <GradientView colors={['#FF9A3D', '#F5562F']} style={styles.tag}>
            <AppText size={9} colour={CommonWhite} numberOfLines={1}>
              {t(tag)}
            </AppText>
          </GradientView>
        )}
      </View>
      <AppText size={11} tone="sub" align="center" numberOfLines={2} style={styles.label}>
        {t(title)}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.l, paddingTop: space.l, paddingBottom: space.s },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: 18, paddingBottom: space.s },
  bar: { width: 3, height: 14, borderRadius: 2 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 18 },
  cell: { height: 72, paddingTop: 10, alignItems: 'center', gap: 6 },
  label: { lineHeight: 14 },
  badge: { position: 'absolute', left: 15, top: -7 },
  tag: {
    position: 'absolute',
    left: 17,
    top: -9,
    height: 14,
    paddingHorizontal: 4,
    borderRadius: 7,
    borderBottomLeftRadius: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
