import { testRoutes } from '@/testing/testRoutes';

testRoutes('sell', {
  '/Sell': {},
  '/StoreManagement': {},
  '/EditShopName': { params: () => ({ name: '河岸小店' }) },
  '/PreferenceSetting': { params: () => ({ value: { DefaultTradeType: [1, 2] } }) },
});
