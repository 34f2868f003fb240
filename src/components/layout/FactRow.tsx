import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';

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
  return (
    <Fact
      title={title}
      colour={colour}
      more={
        canCopy &&
        !!value && (
          <Touchable label={`${t('copy')} ${title}`} onPress={() => void copyAndTell(value)}>
            <AppText tone="theme">{t('copy')}</AppText>
          </Touchable>
        )
      }
      style={{ minHeight: 48, paddingHorizontal: space.l, paddingVertical: space.s }}
    >
      {value}
    </Fact>
  );
}
