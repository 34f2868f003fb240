import { StyleSheet } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SidewaysScroll } from '@/components/layout/Framed';
import { AppText } from '@/components/text/AppText';
import { space, topBarHeight } from '@/core/theme/design';

interface TabRowProps {
  titles: readonly string[];
  index: number;
  onChange: (index: number) => void;
  /** The second row, of subgroups, is smaller. */
  isSmall?: boolean;
}

/** Names of pages in a row that scrolls sideways. */
export function TabRow({ titles, index, onChange, isSmall }: TabRowProps) {
  const [rest, front] = isSmall ? ([12, 15] as const) : ([14, 16] as const);
  return (
    <SidewaysScroll role="tablist" style={styles.row} contentContainerStyle={styles.content}>
      {titles.map((title, at) => (
        <Touchable
          key={at}
          kind="plain"
          role="tab"
          accessibilityState={{ selected: at === index }}
          hitSlop={0}
          onPress={() => onChange(at)}
          style={[styles.tab, { height: isSmall ? 40 : topBarHeight }]}
        >
          <AppText size={at === index ? front : rest} bold={at === index} numberOfLines={1}>
            {title}
          </AppText>
        </Touchable>
      ))}
    </SidewaysScroll>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  content: { alignItems: 'center', paddingHorizontal: space.xs },
  tab: { paddingHorizontal: 10, justifyContent: 'center' },
});
