import { Platform } from 'react-native';
import { getChannelName } from '@/platform/system';
import { findBundle } from '@/platform/updates';
import { callApi } from '@/core/net/callApi';
import { compareVersion } from '@/core/helpers/checks';
import { AppVersion } from '@/core/settings';
import { getAndroidVersion, getChannelStatus, getIosVersion } from '@/core/api/updates';

/** Where the check runs: home checks at the start, and the settings also show versions that home doesn't offer. */
export type UpdateHost = 'Home' | 'Setting';

export interface FoundUpdate {
  /** "package" is an update from an app store, "bundle" an over-the-air update. */
  kind: 'package' | 'bundle';
  explain: string;
  /** The dialog can't be closed. */
  isForced: boolean;
  version: string;
  /** The download address of the package. */
  address: string;
}

const isOlderThan = (version: unknown) => compareVersion(AppVersion, version) === -1;

/**
 * Replaces the scheme with https, since servers often omit it. Addresses of app stores can have a scheme of their own.
 */
const safe = (address: string) =>
  /^(?!https?:)[a-z-]+:/i.test(address) ? address : address.replace(/^(https?:)?(\/\/)?/i, 'https://');

/** The over-the-air update, if the app store has no newer version. */
export async function findNewBundle(): Promise<FoundUpdate | undefined> {
  const bundle = await findBundle();
  return (
    bundle && { kind: 'bundle', explain: bundle.description, isForced: bundle.isMandatory, version: '', address: '' }
  );
}

/**
 * The latest version for this phone, if it is newer. The browser always runs the latest one. `isAsked`: the user has
 * started the check. On iOS, that skips the question whether the channel offers updates.
 */
export async function findUpdate(host: UpdateHost, isAsked = false): Promise<FoundUpdate | undefined> {
  if (Platform.OS === 'web') return undefined;
  const channel = await getChannelName();
  const isOpen = isAsked && Platform.OS === 'ios';
  if (!isOpen && (await callApi(getChannelStatus, { channelMark: channel }, { quiet: true }))) return undefined;
  const found =
    Platform.OS === 'android'
      ? await callApi(getAndroidVersion, { channel }, { quiet: true })
      : await callApi(getIosVersion, undefined, { quiet: true });
  // There may be no package for this channel.
  if (!found || !isOlderThan(host === 'Home' ? found.AppVersion : found.LatestVersionNum)) return findNewBundle();
  return {
    kind: 'package',
    explain: found.AppExplain,
    isForced: !!found.AppForceUpdate || isOlderThan(found.AppVersionCode),
    version: found.AppVersion,
    address: safe(found.AppDownloadUrl),
  };
}
