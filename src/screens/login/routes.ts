import { overlay, page } from '@/core/navigation/routes';
import type { CaptchaRouteParams } from '@/core/net/errorRouting';
import type { OutsidePageParams } from '@/core/navigation/outsidePages';
import type { BindPhoneParams, LoginRouteParams } from './params';
import type { ConsentParams } from './PrivacyPolicyView';

export const loginRoutes = {
  '/TCaptchaView': overlay<CaptchaRouteParams>(() => import('./TCaptchaView')),
  '/OutsidePage': overlay<OutsidePageParams>(() => import('./OutsidePage')),
  '/PhoneCodeLogin': page<LoginRouteParams>(() => import('./PhoneCodeLogin'), { headerShown: false }),
  '/ThirdLoginBindPhone': page<BindPhoneParams>(() => import('./ThirdLoginBindPhone')),
  '/PrivacyPolicyView': overlay<ConsentParams>(() => import('./PrivacyPolicyView')),
  '/PrivacyPolicyLoginView': overlay<ConsentParams>(() => import('./PrivacyPolicyLoginView')),
  '/SwitchAccount': page(() => import('./SwitchAccount'), { title: 'switch_Account' }),
};
