import { getAndroidVersion, getChannelStatus, getIosVersion, type StoreVersion } from '@/core/api/updates';
import { serve } from '@service/core/dispatch';

/** The version that the app has: there is no newer one. */
const version: StoreVersion = {
  AppVersion: '2.0.0',
  LatestVersionNum: '2.0.0',
  AppForceUpdate: 0,
  AppVersionCode: '2.0.0',
  AppDownloadUrl: '',
  AppExplain: '',
};

serve(getChannelStatus, () => false);
serve(getAndroidVersion, () => version);
serve(getIosVersion, () => version);
