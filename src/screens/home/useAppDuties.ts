import { useEffect } from 'react';
import { Platform } from 'react-native';
import { setBuglyUserID } from '@/platform/bugly';
import { callApi } from '@/core/net/callApi';
import { useConsent, useIsSignedIn, useOwner } from '@/core/login/session';
import { useStored } from '@/core/store';
import { saveAndroidDevice, saveIosDevice } from './api';
import { useRemoteNotices } from './remoteNotices';

/** What home does for the whole app, since it stays mounted as long as the app runs. */
export function useAppDuties(): void {
  useRemoteNotices();

  // Each login registers the phone for push notices: the server may have forgotten it with a login that has expired.
  const equipmentId = useStored('DeviceIDKey');
  const user = useOwner();
  const isExpired = !useIsSignedIn() && !!user;
  useEffect(() => {
    if (equipmentId && !isExpired)
      callApi(Platform.OS === 'ios' ? saveIosDevice : saveAndroidDevice, { equipmentId }, { quiet: true }).catch(
        () => undefined,
      );
  }, [equipmentId, user, isExpired]);

  // Crash reports contain only the id of the user, and none before the consent or after a sign-out.
  const hasConsent = useConsent();
  useEffect(() => setBuglyUserID((hasConsent && user) || ''), [hasConsent, user]);
}
