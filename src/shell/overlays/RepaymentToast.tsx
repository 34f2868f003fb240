import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { useIsSignedIn, useOwner } from '@/core/login/session';
import { Router } from '@/core/navigation/router';

/**
 * Sends users who owe a penalty to the page where they pay it, once per run. That page stays open while they can pay.
 * The alert is hidden once the login has expired, since it would cover the login page.
 */
export function RepaymentToast() {
  const t = useTexts();
  const user = useOwner();
  const isSignedIn = useIsSignedIn();
  const owes = useStored('penalty_visible') === true;
  const [led, setLed] = useState<string>();
  // Resets the mark, so that a later penalty opens the page again.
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
