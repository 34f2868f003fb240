import { NativeModules } from 'react-native';

interface WechatModule {
  registerApp: (appId: string, universalLink: string) => Promise<boolean>;
}

/** WeChat's native module, which only release builds include. */
const module = NativeModules.WeChat as WechatModule | undefined;

/** Registers the app with WeChat, which uses the link to return. Returns false if this build lacks the module. */
export const registerApp = async (appId: string, universalLink: string): Promise<boolean> =>
  (await module?.registerApp(appId, universalLink).catch(() => false)) ?? false;
