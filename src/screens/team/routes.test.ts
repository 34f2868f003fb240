import { testRoutes } from '@/testing/testRoutes';

testRoutes('team', {});
