import { use } from 'react';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { getShelfPreference } from '@/core/api/shelving';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ThisForm } from '@/core/navigation/sending';
import { useQuickAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';

/** Opens the user's defaults for new listings, from the header. They change the rows below. */
export function PreferenceButton() {
  const page = usePage();
  const t = useTexts();
  const form = use(ThisForm);
  const open = useQuickAction(async () => {
    // They are saved together, and another phone may have changed one of them.
    const value = (await ToastUtil.showLoading(callApi(getShelfPreference))) ?? {};
    // Meanwhile the rows may have been sent.
    if (!form.isSent()) page.push('/PreferenceSetting', { value });
  });
  useHeader({
    right: <HeaderLink title={t('kc_preferences_setting')} onPress={() => form.isSent() || void open.run()} />,
  });
  return null;
}
