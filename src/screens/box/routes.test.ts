import { testRoutes } from '@/testing/testRoutes';

testRoutes('box', {});
