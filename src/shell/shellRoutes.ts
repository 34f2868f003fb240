import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { ConsentParams } from './PrivacyPolicyView';

/** The screens that belong to the shell itself: consent, login, scanning, captcha. */
export const shellRoutes = {
  '/TCaptchaView': overlay<AnyParams>(later),
  '/PhoneCodeLogin': page<AnyParams>(later, { headerShown: false }),
  '/ThirdLoginBindPhone': page<AnyParams>(later),
  '/PrivacyPolicyView': overlay<ConsentParams>(() => import('./PrivacyPolicyView')),
  '/PrivacyPolicyLoginView': overlay<ConsentParams>(() => import('./PrivacyPolicyLoginView')),
  '/SwitchAccount': page<AnyParams>(later, { title: 'switch_Account' }),
  '/ScannerBuyError': page<AnyParams>(later, { title: 'title_scan' }),
  '/ScannerLogin': page<AnyParams>(later, { title: 'title_scan_login', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/AppDescScrollview': page<AnyParams>(later, { headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
};
