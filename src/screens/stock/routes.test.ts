import { testRoutes } from '@/testing/testRoutes';

testRoutes('stock', {
  '/StockContainer': {},
  '/RiseAndFallEditPrice': { params: () => ({ SteamGameId: '730', SteamId: '-1', SteamGroups: [] }) },
});
