import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { UserGroup, UserGroupPage } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { openGroup, openGroupPage } from '@/platform/groups';

/** Opens the users' group in its app, else its page in the browser, after saying so. */
export function useUserGroup() {
  const t = useTexts();
  const [reason, setReason] = useState<'group_not_opened' | 'group_no_app'>();
  return {
    open: () =>
      void openGroup(UserGroup).then((opening) => {
        if (opening === 'opened') return;
        if (!UserGroupPage) return ToastUtil.showText(t('group_unavailable'));
        setReason(opening === 'failed' ? 'group_not_opened' : 'group_no_app');
      }),
    question: (
      <CommonAlert
        visible={!!reason}
        title={t('group_tip')}
        message={reason && t(reason)}
        sureClick={() => {
          setReason(undefined);
          void openGroupPage(UserGroupPage);
        }}
        closeClick={() => setReason(undefined)}
      />
    ),
  };
}
