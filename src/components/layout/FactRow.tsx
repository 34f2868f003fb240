import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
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
  const copy = () => copyAndTell(value);
  return (
    <View
      style={{
        minHeight: 48,
        paddingHorizontal: space.l,
        paddingVertical: space.s,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      <AppText tone="light">{title}</AppText>
      <AppText align="right" colour={colour} style={[tabularNums, { flex: 1 }]}>
        {value}
      </AppText>
      {canCopy && !!value && (
        <Touchable label={`${t('copy')} ${title}`} onPress={() => void copy()}>
          <AppText tone="theme">{t('copy')}</AppText>
        </Touchable>
      )}
    </View>
  );
}
