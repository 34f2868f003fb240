import { read, type Nothing } from '@/core/contract';

/** The newest version in the app stores. */
export interface StoreVersion {
  /** The version that home compares with. */
  AppVersion: string;
  /** The version that the settings compare with: home doesn't announce it yet. */
  LatestVersionNum: string;
  /** 0: the user may postpone it. */
  AppForceUpdate: number;
  /** Older versions have to update. */
  AppVersionCode: string;
  AppDownloadUrl: string;
  AppExplain: string;
}

/** True: the app store of this installation forbids other updates. */
export const getChannelStatus = read<{ channelMark: string }, boolean>('GET AppVersionConfig/GetChannelStatus');
export const getAndroidVersion = read<{ channel: string }, StoreVersion>('GET AppVersionConfig/GetAndroidVersionModel');
export const getIosVersion = read<Nothing, StoreVersion>('GET AppVersionConfig/GetIosVersionModel');
