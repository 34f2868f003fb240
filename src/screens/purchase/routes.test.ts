import { testRoutes } from '@/testing/testRoutes';

testRoutes('purchase', {});
