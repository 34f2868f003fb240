import { useEffect } from 'react';
import { prepareNextStart } from '@/platform/page';
import { useEvent } from '@/core/events';
import { checkNotification } from '@/core/helpers/notifications';
import { useConsent, useIsSignedIn, useOwner } from '@/core/login/session';
import { useAppReturn } from '@/core/navigation/appReturn';
import { loadNearby } from '@/shell/navigation/screens';
import { Overlays } from '@/shell/overlays/overlays';
import { resumePayments } from '@/trade/payment/followPayments';
import { useAppDuties } from '@/shell/push/useAppDuties';
import { usePushHub } from '@/shell/push/usePushHub';
import { enter, loadAccount, refreshServerTime, startRequests } from './startUp';
import { useLinks } from './useLinks';

/** The app's background work, and the overlays above all screens. Loads after home's first rows. */
export default function Background() {
  const user = useOwner();
  const isSignedIn = useIsSignedIn();

  useEffect(startRequests, []);
  useEffect(prepareNextStart, []);
  useEffect(loadNearby, []);
  useEffect(resumePayments, []);
  // Runs again for another user, but not if only the record or the token has changed.
  useEffect(() => void enter(), [user, isSignedIn]);
  usePushHub();
  useAppDuties();
  useLinks();
  useAppReturn(refreshServerTime);
  const hasConsent = useConsent();
  useEffect(() => {
    if (hasConsent) void checkNotification();
  }, [hasConsent]);
  useEvent('PenaltyPagePaySuccessBackNoti', () => void loadAccount());
  return <Overlays />;
}
