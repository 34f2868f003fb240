import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { ProductTradeDetailsParams } from './products/ProductTradeDetails';
import type { ReplaceProductParams } from './products/ReplaceProductContainer';

export const replaceRoutes = {
  '/ReplaceProductContainer': page<ReplaceProductParams | undefined>(
    () => import('./products/ReplaceProductContainer'),
    { headerShown: false },
  ),
  '/ProductTradeDetails': page<ProductTradeDetailsParams>(() => import('./products/ProductTradeDetails'), {
    login: true,
    title: 'os_order_success',
  }),

  '/BountyReplaceContaier': page<AnyParams>(comingSoon, { headerShown: false }),
  '/CreateBountyFurnaceView': page<AnyParams>(comingSoon, { login: true, title: 'create_bounty_replacement_title' }),
  '/BountryFurnaceInfnDetailView': page<AnyParams>(comingSoon, {
    title: 'bounty_replacement_title',
    login: true,
    headerShown: false,
  }),
  '/BountryFurnaceAddMetDetailView': page<AnyParams>(comingSoon, {
    title: 'bounty_replacement_title',
    login: true,
    headerShown: false,
  }),
  '/BountryAddMetBottomView': overlay<AnyParams>(comingSoon, { animation: 'none' }),
};
