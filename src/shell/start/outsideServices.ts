import { Platform } from 'react-native';
import { setAlipayScheme } from '@/platform/alipay';
import { initBuglyWithVersion } from '@/platform/bugly';
import { initSDK } from '@/platform/faceverification';
import { onCarrierEvent, Onekeylogin } from '@/platform/onekeylogin';
import { registerApp } from '@/platform/wechat';
import { emit } from '@/core/events';
import { preInitMsa } from '@/core/login/advertising';
import { AppScheme, AppVersion, ShanYanAppID, WechatAppID, WEBSITE } from '@/core/settings';
import { registerForNotices } from '@/shell/push/notices';

/**
 * The outside services that need consent, in their starting order: payment app, messenger, crash module, push
 * notifications, face verification, one-key login. They start independently. Add new ones here.
 */
const starts: (() => void)[] = [
  () => setAlipayScheme(AppScheme),
  () => void registerApp(WechatAppID, `${WEBSITE}/`),
  () => initBuglyWithVersion(AppVersion),
  () => {
    if (Platform.OS === 'android') preInitMsa().catch(() => undefined);
    registerForNotices();
  },
  () => void initSDK(),
  () => {
    onCarrierEvent((event) => emit('oneKeyLogin', event));
    Onekeylogin?.initWithAppId(ShanYanAppID);
  },
];

let isStarted = false;

export function startOutsideServices(): void {
  if (isStarted) return;
  isStarted = true;
  for (const start of starts) start();
}
