import { page } from '@/core/navigation/routes';
import type { ProductTradeDetailsParams } from './products/ProductTradeDetails';
import type { ReplaceProductParams } from './products/ReplaceProductContainer';

export const replaceRoutes = {
  '/ReplaceProductContainer': page<ReplaceProductParams | undefined>(
    () => import('./products/ReplaceProductContainer'),
    { headerShown: false, restorable: true },
  ),
  '/ProductTradeDetails': page<ProductTradeDetailsParams>(() => import('./products/ProductTradeDetails'), {
    login: true,
    title: 'os_order_success',
    restorable: true,
  }),
};
