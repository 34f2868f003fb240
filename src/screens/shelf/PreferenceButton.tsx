import { use } from 'react';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import type { ShelfPreference } from '@/core/api/shelving';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ThisForm } from '@/core/navigation/sending';

/** Opens the user's defaults for new listings, from the header. They change the rows below. */
export function PreferenceButton({ value }: { value: ShelfPreference }) {
  const t = useTexts();
  const form = use(ThisForm);
  useHeader({
    right: (
      <HeaderLink
        title={t('kc_preferences_setting')}
        onPress={() => form.isSent() || Router.push('/PreferenceSetting', { value })}
      />
    ),
  });
  return null;
}
