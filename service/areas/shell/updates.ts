import { getAndroidVersion, getChannelStatus, getIosVersion, type StoreVersion } from '@/core/api/updates';
import { serve } from '@service/core/dispatch';

/** The app's own version, so there is never an update. */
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
