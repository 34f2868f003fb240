import { testRoutes } from '@/testing/testRoutes';

const nothing = () => undefined;

testRoutes('login', {
  '/TCaptchaView': { params: () => ({ TCodeAppID: 'app', guid: '1', onEnd: nothing }) },
  '/OutsidePage': { params: () => ({ address: 'https://carrier.test/', title: 'Carrier', onEnd: nothing }) },
  '/PhoneCodeLogin': { isGuest: true, params: () => ({ isAutonomously: true }) },
  '/ThirdLoginBindPhone': { isGuest: true, params: () => ({ registerType: 2, authCode: 'code' }) },
  '/PrivacyPolicyView': { closedBy: 'nothing', params: () => ({ onAgreeEvent: nothing, onNoAgreeEvent: nothing }) },
  '/PrivacyPolicyLoginView': {
    closedBy: 'nothing',
    params: () => ({ onAgreeEvent: nothing, onNoAgreeEvent: nothing }),
  },
  '/SwitchAccount': {},
});
