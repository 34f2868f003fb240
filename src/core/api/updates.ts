import { get, type Nothing } from '@/core/contract';

/** The newest package in the shops. */
export interface StoreVersion {
  /** What home compares with. */
  AppVersion: string;
  /** What the settings compare with: versions that nobody is reminded of yet. */
  LatestVersionNum: string;
  /** 0: the user may put it off. */
  AppForceUpdate: number;
  /** Whoever runs an older one has to update. */
  AppVersionCode: string;
  AppDownloadUrl: string;
  AppExplain: string;
}

/** True: the shop that this app came from doesn't want other updates. */
export const getChannelStatus = get<{ channelMark: string }, boolean>('AppVersionConfig/GetChannelStatus');
export const getAndroidVersion = get<{ channel: string }, StoreVersion>('AppVersionConfig/GetAndroidVersionModel');
export const getIosVersion = get<Nothing, StoreVersion>('AppVersionConfig/GetIosVersionModel');
