import { testRoutes } from '@/testing/testRoutes';

testRoutes('replace', {});
