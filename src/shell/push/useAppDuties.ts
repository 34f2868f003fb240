import { useEffect } from 'react';
import { Platform } from 'react-native';
import { setBuglyUserID } from '@/platform/bugly';
import { saveAndroidDevice, saveIosDevice } from '@/core/api/push';
import { callApi } from '@/core/net/callApi';
import { useConsent, useIsSignedIn, useOwner } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useRemoteNotices } from './remoteNotices';

/**
 * Registers the signed-in user for push notifications. It is independent of the tabs, since only the tab in front is
 * mounted after another user logs in.
 */
export function useAppDuties(): void {
  useRemoteNotices();

  // Registers the phone again after each login, since the server may have forgotten it with an expired session.
  const equipmentId = useStored('DeviceIDKey');
  const user = useOwner();
  const isExpired = !useIsSignedIn() && !!user;
  useEffect(() => {
    if (equipmentId && !isExpired)
      callApi(Platform.OS === 'ios' ? saveIosDevice : saveAndroidDevice, { equipmentId }, { quiet: true }).catch(
        () => undefined,
      );
  }, [equipmentId, user, isExpired]);

  // Crash reports only contain the user's id. It is left out before the consent and after a sign-out.
  const hasConsent = useConsent();
  useEffect(() => setBuglyUserID((hasConsent && user) || ''), [hasConsent, user]);
}
