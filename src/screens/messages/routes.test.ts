import { testRoutes } from '@/testing/testRoutes';

testRoutes('messages', {
  '/TransInformationNew': {},
  '/TransInformationDetail': { params: () => ({ id: '40' }) },
  '/SystemMessageDetails': { params: () => ({ id: '0' }) },
});
