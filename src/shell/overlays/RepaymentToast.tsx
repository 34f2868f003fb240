import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { useIsSignedIn, useOwner } from '@/core/login/session';
import { Router } from '@/core/navigation/router';

/**
 * Leads users who owe a penalty to the page where they pay it, once in each run. The page holds them as long as they can pay. The alert would
 * cover the login, too, once that has expired.
 */
export function RepaymentToast() {
  const t = useTexts();
  const user = useOwner();
  const isSignedIn = useIsSignedIn();
  const owes = useStored('penalty_visible') === true;
  const [led, setLed] = useState<string>();
  // A later penalty is a new one.
  if (!owes && led) setLed(undefined);
  return (
    <CommonAlert
      visible={isSignedIn && owes && led !== user}
      title={t('dudirEdir_Breach_Alert')}
      message={t('repaySuccessTip')}
      sure={t('go_resolve')}
      closeClick={undefined}
      sureClick={() => {
        setLed(user);
        Router.navigate('/PenaltyPage');
      }}
    />
  );
}
