import { useEffect, useEffectEvent } from 'react';
import { askForNotices } from '@/platform/push';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

export interface NoticePermissionParams {
  /** Whether to open the system's dialog at once, without the app's own explanation. */
  isRequest: boolean;
}

/** Asks for permission to send notifications, at most once a week. */
export default function NotionPermisonView() {
  const { isRequest } = useParams('/NotionPermisonView');
  const page = usePage();
  const ask = useEffectEvent(async () => {
    const isWanted = isRequest || (await page.ask({ title: t('notices_wanted_for') }));
    const state = isWanted && (await askForNotices());
    if (state === 'blocked') ToastUtil.showText(t('allow_notices_in_settings'));
    if (state !== 'unknown') stored.set('APPLY_NOTICE_DATE', Date.now());
    page.close();
  });
  useEffect(() => void ask(), []);
  return null;
}
