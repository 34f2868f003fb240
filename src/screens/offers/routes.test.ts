import { testRoutes } from '@/testing/testRoutes';

testRoutes('offers', {});
