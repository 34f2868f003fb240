import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import type { ShelfPreference } from '@/core/api/shelving';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

/** Opens the user's defaults for new listings, from the header. */
export function PreferenceButton({ value }: { value: ShelfPreference }) {
  const t = useTexts();
  useHeader({
    right: (
      <HeaderLink title={t('kc_preferences_setting')} onPress={() => Router.push('/PreferenceSetting', { value })} />
    ),
  });
  return null;
}
