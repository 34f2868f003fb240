import { testRoutes } from '@/testing/testRoutes';

testRoutes('tradeuphall', {});
