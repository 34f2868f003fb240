import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { FurnaceFilterParams } from '@/trade/payment/shortcuts';

export const furnaceRoutes = {
  '/FurnaceContainer': page<AnyParams>(comingSoon, { headerShown: false }),
  '/FurnaceFillterView': overlay<FurnaceFilterParams>(comingSoon),
  '/CreateFurnaceView': page<AnyParams>(comingSoon, { login: true, title: 'create_furnace_title' }),
  '/FurnaceInfnDetailView': page<AnyParams>(comingSoon, {
    login: true,
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
    statusBarStyle: 'light',
  }),
  '/FurnaceAddMaterialView': overlay<AnyParams>(comingSoon, { animation: 'none' }),
  '/DepositeExtendPayTipView': overlay<AnyParams>(comingSoon),
};
