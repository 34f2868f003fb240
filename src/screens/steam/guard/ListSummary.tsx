import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';

/** The number of rows and a note. They wrap onto two lines if they don't fit on one. */
export const ListSummary = ({ count, note }: { count: string; note: string }) => (
  <View style={styles.line}>
    <AppText size={13} bold>
      {count}
    </AppText>
    <AppText size="small" tone="light" style={styles.note}>
      {note}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  line: {
    paddingHorizontal: space.xs,
    paddingBottom: space.s,
    columnGap: space.m,
    rowGap: 2,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  note: { lineHeight: 18 },
});
