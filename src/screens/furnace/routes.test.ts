import { testRoutes } from '@/testing/testRoutes';

testRoutes('furnace', {});
