import { testRoutes } from '@/testing/testRoutes';

testRoutes('rent', {});
