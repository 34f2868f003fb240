import { testRoutes } from '@/testing/testRoutes';

testRoutes('wallet', {
  '/Recharge': { params: () => ({ type: 0 }) },
});
