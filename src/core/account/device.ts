import { Platform } from 'react-native';
import { getDeviceModel, getOwnDeviceId, getSystemVersion } from '@/platform/device';
import { newId } from '@/platform/random';
import { AppVersion, BuildVersion } from '@/core/settings';
import { stored } from '@/core/store';

/** Names this installation to the servers: made at the first need, and kept. */
export function generateUserEqumentId(): string {
  const known = stored.get('ClientIdKey');
  if (known) return known;
  const made = newId();
  stored.set('ClientIdKey', made);
  return made;
}

/** The phone's own identifier; in the browser, that of the installation. */
export const generateUserEqumentOriginId = async (): Promise<string> =>
  (await getOwnDeviceId()) || generateUserEqumentId();

/** What every request says about the phone. A browser says that itself. */
export const generateUserAgent = (): string | undefined =>
  Platform.OS === 'web'
    ? undefined
    : `ZEL,${AppVersion},${Platform.OS === 'ios' ? 'iOS' : 'Android'},${getSystemVersion()},v${BuildVersion},${getDeviceModel()}`;
