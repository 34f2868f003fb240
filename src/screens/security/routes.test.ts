import { testRoutes } from '@/testing/testRoutes';

testRoutes('security', {
  '/TipRealAuth': {},
});
