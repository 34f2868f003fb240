import { testRoutes } from '@/testing/testRoutes';

testRoutes('chat', {
  // The hub can't be reached in tests: the screen goes on trying.
  '/ContactCustomerSupport': { isWaiting: true },
});
