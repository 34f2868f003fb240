import { testRoutes } from '@/testing/testRoutes';

testRoutes('luckyfurnace', {});
