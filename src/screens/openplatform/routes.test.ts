import { testRoutes } from '@/testing/testRoutes';

testRoutes('openplatform', {
  '/ApplyOpenMouth': {},
  '/ApplyOpenService': { params: () => ({ info: { RealName: '河岸', CardNo: '11***********1234' }, mobile: '138' }) },
  '/ApplyOpenSetting': {},
  '/ApplySuccessId': { params: () => ({ publicKey: '' }) },
  '/CallbackAddress': {},
  '/ApplyOpenServiceUnBind': {
    params: () => ({ serverInfo: { ID: '1', ServiceProviderHead: '', ServiceProviderName: '云端店铺助手' } }),
  },
});
