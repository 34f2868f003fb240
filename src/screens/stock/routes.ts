import { page } from '@/core/navigation/routes';
import type { RiseAndFallEditParams } from './RiseAndFallEditPrice';

export const stockRoutes = {
  '/StockContainer': page(() => import('./StockContainer'), { login: true, headerShown: false }),
  '/RiseAndFallEditPrice': page<RiseAndFallEditParams>(() => import('./RiseAndFallEditPrice'), {
    title: '填入成本价',
  }),
};
