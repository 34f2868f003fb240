import { testRoutes } from '@/testing/testRoutes';

testRoutes('tradeup', {});
