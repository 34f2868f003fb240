import { openWebLogin } from '@service/outside/webLogins';
import { testRoutes } from '@/testing/testRoutes';

testRoutes('scan', {
  '/Scanner': { params: () => ({ onEnd: () => undefined }) },
  '/ScannerBuyError': { params: () => ({ errorType: 0 }) },
  '/ScannerLogin': { params: ({ world }) => ({ scanData: openWebLogin(world) }) },
});
