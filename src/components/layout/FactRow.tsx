import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { space, tabularNums } from '@/core/theme/design';

interface FactRowProps {
  title: string;
  value: string;
  /** Adds a link that copies the value. */
  canCopy?: boolean;
  /** The colour of a value that needs attention. */
  colour?: string;
}

/** A label and its value, for a `RowGroup`. */
export function FactRow({ title, value, canCopy, colour }: FactRowProps) {
  const t = useTexts();
  if (!canCopy || !value)
    return (
      <Fact title={title} colour={colour} style={styles.row}>
        {value}
      </Fact>
    );
  return (
    <View style={[styles.row, styles.wrapping]}>
      <AppText tone="sub">{title}</AppText>
      {/* A long number gets a line of its own, and a second one where it doesn't fit. */}
      <View style={[styles.number, styles.shrinking]}>
        <AppText colour={colour} style={[tabularNums, styles.shrinking]}>
          {value}
        </AppText>
        <Touchable label={`${t('copy')} ${title}`} onPress={() => void copyAndTell(value)}>
          <AppText tone="theme">{t('copy')}</AppText>
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: space.l, paddingVertical: space.s },
  wrapping: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: space.m,
  },
  shrinking: { flexShrink: 1, minWidth: 0 },
  number: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: space.m },
});
