import { testRoutes } from '@/testing/testRoutes';

testRoutes('cloudreplace', {
  '/CloudReplaceContainer': { params: () => ({ selectIndex: 2 }) },
});
