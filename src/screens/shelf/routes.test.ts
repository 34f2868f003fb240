import { testRoutes } from '@/testing/testRoutes';

testRoutes('shelf', {});
