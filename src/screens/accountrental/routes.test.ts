import { testRoutes } from '@/testing/testRoutes';

testRoutes('accountrental', {});
