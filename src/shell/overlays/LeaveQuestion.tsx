import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';

/** Asks whether a tapped notice or link may close what the user has begun. */
export function LeaveQuestion() {
  const t = useTexts();
  const [asked, setAsked] = useState<{ go: () => void }>();
  useEvent('AskToLeave', setAsked);
  const stay = () => setAsked(undefined);
  if (!asked) return null;
  return (
    <CommonAlert
      visible
      title={t('leave_page_title')}
      message={t('leave_page_tip')}
      cancel={t('leave_page_stay')}
      sure={t('leave_page')}
      sureClick={() => {
        stay();
        asked.go();
      }}
      cancelClick={stay}
      closeClick={stay}
    />
  );
}
