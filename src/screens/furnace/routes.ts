import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { FurnaceFilterParams } from '@/trade/shortcuts';

export const furnaceRoutes = {
  '/FurnaceContainer': page<AnyParams>(later, { headerShown: false }),
  '/FurnaceFillterView': overlay<FurnaceFilterParams>(later),
  '/CreateFurnaceView': page<AnyParams>(later, { login: true, title: 'create_furnace_title' }),
  '/FurnaceInfnDetailView': page<AnyParams>(later, { login: true, headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' }, statusBarStyle: 'light' }),
  '/FurnaceAddMaterialView': overlay<AnyParams>(later, { animation: 'none' }),
  '/DepositeExtendPayTipView': overlay<AnyParams>(later),
};
