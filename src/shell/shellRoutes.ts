import { overlay, page } from '@/shell/routes';
import type { CaptchaRouteParams } from '@/core/errorRouting';
import type { OutsidePageParams } from '@/core/outsidePages';
import type { ScannerErrorParams } from '@/trade/scan';
import type { ScannerParams } from '@/trade/scanner';
import type { BindPhoneParams, LoginRouteParams } from './login/params';
import type { ConsentParams } from './PrivacyPolicyView';

/** The screens that belong to the shell itself: consent, login, scanning, captcha. */
export const shellRoutes = {
  '/TCaptchaView': overlay<CaptchaRouteParams>(() => import('./TCaptchaView')),
  '/OutsidePage': overlay<OutsidePageParams>(() => import('./OutsidePage')),
  '/PhoneCodeLogin': page<LoginRouteParams>(() => import('./login/PhoneCodeLogin'), { headerShown: false }),
  '/ThirdLoginBindPhone': page<BindPhoneParams>(() => import('./login/ThirdLoginBindPhone')),
  '/PrivacyPolicyView': overlay<ConsentParams>(() => import('./PrivacyPolicyView')),
  '/PrivacyPolicyLoginView': overlay<ConsentParams>(() => import('./PrivacyPolicyLoginView')),
  '/SwitchAccount': page(() => import('./login/SwitchAccount'), { title: 'switch_Account' }),
  '/Scanner': overlay<ScannerParams>(() => import('./scan/Scanner')),
  '/ScannerBuyError': page<ScannerErrorParams>(() => import('./scan/ScannerBuyError'), { title: 'title_scan' }),
  '/ScannerLogin': page<{ scanData: string }>(() => import('./scan/ScannerLogin'), { title: 'title_scan_login', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/AppDescScrollview': page(() => import('./AppDescScrollview'), { headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' }, headerTintColor: '#FFFFFF', statusBarStyle: 'light' }),
};
