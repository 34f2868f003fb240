import { later, page, type AnyParams } from '@/shell/routes';

export const stockRoutes = {
  '/StockContainer': page<AnyParams>(later, { login: true, headerShown: false }),
  '/RiseAndFallEditPrice': page<AnyParams>(later, { title: '填入成本价' }),
};
