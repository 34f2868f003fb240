import { useHeader } from '@/components/layout/useHeader';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { ShelfPreference } from '@/core/api/shelving';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { space } from '@/core/theme/design';

/** Opens the user's defaults for new listings, from the header. */
export function PreferenceButton({ value }: { value: ShelfPreference }) {
  const t = useTexts();
  useHeader({
    right: (
      <Touchable
        hitSlop={0}
        onPress={() => Router.push('/PreferenceSetting', { value })}
        style={{ height: 44, paddingHorizontal: space.m, justifyContent: 'center' }}
      >
        <AppText size={13}>{t('kc_preferences_setting')}</AppText>
      </Touchable>
    ),
  });
  return null;
}
