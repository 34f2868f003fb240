import { Platform } from 'react-native';
import { getChannelName } from '@/platform/system';
import { findBundle } from '@/platform/updates';
import { callApi } from '@/core/net/callApi';
import { compareVersion } from '@/core/helpers/checks';
import { AppVersion } from '@/core/settings';
import { getAndroidVersion, getChannelStatus, getIosVersion } from '@/core/api/updates';

/** Home reminds everybody at the start; the settings also know versions that nobody is reminded of yet. */
export type UpdateHost = 'Home' | 'Setting';

export interface FoundUpdate {
  /** A package from a shop, or newer scripts. */
  kind: 'package' | 'bundle';
  explain: string;
  /** The app doesn't go on without it. */
  isForced: boolean;
  version: string;
  /** Where the package is. */
  address: string;
}

const isOlderThan = (version: unknown) => compareVersion(AppVersion, version) === -1;

/** Packages come over safe lines only; servers often leave the scheme out. */
const safe = (address: string) => address.replace(/^(https?:)?\/\//i, 'https://');

/** Newer scripts, when no shop has a newer package. */
export async function findNewBundle(): Promise<FoundUpdate | undefined> {
  const bundle = await findBundle();
  return (
    bundle && { kind: 'bundle', explain: bundle.description, isForced: bundle.isMandatory, version: '', address: '' }
  );
}

/** The newest version for this phone, if it runs an older one. A page is always the newest. */
export async function findUpdate(host: UpdateHost): Promise<FoundUpdate | undefined> {
  if (Platform.OS === 'web') return undefined;
  const channel = await getChannelName();
  if (await callApi(getChannelStatus, { channelMark: channel }, { quiet: true })) return undefined;
  const found =
    Platform.OS === 'android'
      ? await callApi(getAndroidVersion, { channel }, { quiet: true })
      : await callApi(getIosVersion, undefined, { quiet: true });
  if (!isOlderThan(host === 'Home' ? found.AppVersion : found.LatestVersionNum)) return findNewBundle();
  return {
    kind: 'package',
    explain: found.AppExplain,
    isForced: found.AppForceUpdate !== 0 || isOlderThan(found.AppVersionCode),
    version: found.AppVersion,
    address: safe(found.AppDownloadUrl),
  };
}
