import { useEffect } from 'react';
import { Platform } from 'react-native';
import { setBuglyUserID } from '@/platform/bugly';
import { callApi } from '@/core/net/callApi';
import { useConsent, useOwner } from '@/core/login/session';
import { useStored } from '@/core/store';
import { saveAndroidDevice, saveIosDevice } from './api';
import { useRemoteNotices } from './remoteNotices';

/** What home does for the whole app, since it stays mounted as long as the app runs. */
export function useAppDuties(): void {
  useRemoteNotices();

  // The server sends push notices to the last user who signed in on this phone.
  const equipmentId = useStored('DeviceIDKey');
  const user = useOwner();
  useEffect(() => {
    if (equipmentId)
      callApi(Platform.OS === 'ios' ? saveIosDevice : saveAndroidDevice, { equipmentId }, { quiet: true }).catch(
        () => undefined,
      );
  }, [equipmentId, user]);

  // Crash reports contain only the id of the user, and none before the consent or after a sign-out.
  const hasConsent = useConsent();
  useEffect(() => setBuglyUserID((hasConsent && user) || ''), [hasConsent, user]);
}
