import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { useIsSignedIn } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { useOpenScreens } from '@/core/navigation/useOpenScreens';

/** Blocks the app for users who owe a penalty, except on the page where they pay it. It would cover the login, too, once that has expired. */
export function RepaymentToast() {
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const owes = useStored('penalty_visible') === true;
  const isThere = useOpenScreens(() => Router.isContainRouterName('/PenaltyPage'));
  return (
    <CommonAlert
      visible={isSignedIn && owes && !isThere}
      title={t('dudirEdir_Breach_Alert')}
      message={t('repaySuccessTip')}
      sure={t('go_resolve')}
      closeClick={undefined}
      sureClick={() => Router.navigate('/PenaltyPage')}
    />
  );
}
