import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';

export const stockRoutes = {
  '/StockContainer': page<AnyParams>(comingSoon, { login: true, headerShown: false }),
  '/RiseAndFallEditPrice': page<AnyParams>(comingSoon, { title: '填入成本价' }),
};
