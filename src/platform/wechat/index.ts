import { NativeModules } from 'react-native';

interface WechatModule {
  registerApp: (appId: string, universalLink: string) => Promise<boolean>;
}

/** The messenger's own module, which is part of release builds. */
const module = NativeModules.WeChat as WechatModule | undefined;

/** Makes the app known to WeChat, which comes back to the link. False: this build has no WeChat. */
export const registerApp = async (appId: string, universalLink: string): Promise<boolean> =>
  (await module?.registerApp(appId, universalLink).catch(() => false)) ?? false;
