import { useEffect, useEffectEvent, useState } from 'react';
import { askForNotices } from '@/platform/push';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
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
  const t = useTexts();
  const [isExplaining, setExplaining] = useState(!isRequest);

  const end = (hasAnswered: boolean) => {
    if (hasAnswered) stored.set('APPLY_NOTICE_DATE', Date.now());
    page.close();
  };
  const ask = async () => {
    const state = await askForNotices();
    if (state === 'blocked') ToastUtil.showText(t('allow_notices_in_settings'));
    end(state !== 'unknown');
  };
  const askAtOnce = useEffectEvent(() => void ask());
  useEffect(() => {
    if (!isExplaining) askAtOnce();
  }, [isExplaining]);

  return (
    <CommonAlert
      visible={isExplaining}
      title={t('notices_wanted_for')}
      cancel={t('cancel')}
      sureClick={() => setExplaining(false)}
      closeClick={() => end(true)}
    />
  );
}
