import { useEffect } from 'react';
import { Platform } from 'react-native';
import { setBuglyUserID } from '@/platform/bugly';
import { saveAndroidDevice, saveIosDevice } from '@/core/api/push';
import { callApi } from '@/core/net/callApi';
import { useConsent, useIsSignedIn, useOwner } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useRemoteNotices } from './remoteNotices';

/** Push notices, for whoever is signed in. No tab does this: after a switch of accounts, only the one in front is mounted. */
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
