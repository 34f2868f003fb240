import { Platform } from 'react-native';
import { getChannelName } from '@/platform/system';
import { findBundle } from '@/platform/updates';
import { callApi } from '@/core/net/callApi';
import { compareVersion } from '@/core/helpers/checks';
import { AppVersion } from '@/core/settings';
import { getAndroidVersion, getChannelStatus, getIosVersion } from '@/core/api/updates';

/** Home checks at the start; the settings also show versions without a reminder. */
export type UpdateHost = 'Home' | 'Setting';

export interface FoundUpdate {
  /** "package": from an app store; otherwise an over-the-air update. */
  kind: 'package' | 'bundle';
  explain: string;
  /** The dialog can't be closed. */
  isForced: boolean;
  version: string;
  /** The download address of the package. */
  address: string;
}

const isOlderThan = (version: unknown) => compareVersion(AppVersion, version) === -1;

/** Forces HTTPS; servers often omit the scheme. A shop's address may have one of its own. */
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
 * The newest version for this phone, if there is one. The browser always runs the newest. `isAsked`: the user wants to know. On iPhones, the
 * shop has it in any case.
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
  // A channel may have no package of its own.
  if (!found || !isOlderThan(host === 'Home' ? found.AppVersion : found.LatestVersionNum)) return findNewBundle();
  return {
    kind: 'package',
    explain: found.AppExplain,
    isForced: !!found.AppForceUpdate || isOlderThan(found.AppVersionCode),
    version: found.AppVersion,
    address: safe(found.AppDownloadUrl),
  };
}
