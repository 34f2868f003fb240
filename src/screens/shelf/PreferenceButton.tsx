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

/** A header button for the user's defaults for new listings. Changing them updates the rows of the form. */
export function PreferenceButton() {
  const page = usePage();
  const t = useTexts();
  const form = use(ThisForm);
  const open = useQuickAction(async () => {
    // The defaults are saved together, so they are loaded first: another phone may have changed one of them.
    const value = (await ToastUtil.showLoading(callApi(getShelfPreference))) ?? {};
    // The rows may have been sent while the defaults were loading.
    if (!form.isSent()) page.push('/PreferenceSetting', { value });
  });
  useHeader({
    right: <HeaderLink title={t('kc_preferences_setting')} onPress={() => form.isSent() || void open.run()} />,
  });
  return null;
}
