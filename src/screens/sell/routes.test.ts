import { testRoutes } from '@/testing/testRoutes';

testRoutes('sell', {});
