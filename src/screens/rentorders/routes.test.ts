import { testRoutes } from '@/testing/testRoutes';

testRoutes('rentorders', {});
