import { Platform } from 'react-native';
import { getDeviceModel, getOwnDeviceId, getSystemVersion } from '@/platform/device';
import { newId } from '@/platform/random';
import { AppVersion, BuildVersion } from '@/core/settings';
import { stored } from '@/core/store';

/** The id of this installation, created when first needed. */
export function generateUserEqumentId(): string {
  const known = stored.get('ClientIdKey');
  if (known) return known;
  const made = newId();
  stored.set('ClientIdKey', made);
  return made;
}

/** The phone's own id; in a browser, the installation's. */
export const generateUserEqumentOriginId = async (): Promise<string> =>
  (await getOwnDeviceId()) || generateUserEqumentId();

/** The user agent of every request. A browser sends its own. Android refuses headers with other characters than ASCII. */
export const generateUserAgent = (): string | undefined =>
  Platform.OS === 'web'
    ? undefined
    : `ZEL,${AppVersion},${Platform.OS === 'ios' ? 'iOS' : 'Android'},${getSystemVersion()},v${BuildVersion},${getDeviceModel()}`.replace(
        /[^ -~]/g,
        '',
      );
