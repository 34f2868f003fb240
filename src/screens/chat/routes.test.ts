import { testRoutes } from '@/testing/testRoutes';

testRoutes('chat', {});
