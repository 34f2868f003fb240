import { overlay, page } from '@/core/navigation/routes';
import type { FurnaceFilterParams } from './square/filter';
import type { CreateFurnaceParams, FurnaceDetailParams } from '@/trade/furnace/records';
import type { FurnaceAddMaterialParams } from './fill/supply';
import type { DepositNoticeParams } from './open/DepositeExtendPayTipView';
import type { FurnaceHallParams } from './square/FurnaceContainer';

export const furnaceRoutes = {
  '/FurnaceContainer': page<FurnaceHallParams | undefined>(() => import('./square/FurnaceContainer'), {
    headerShown: false,
    restorable: true,
  }),
  '/FurnaceFillterView': overlay<FurnaceFilterParams>(() => import('./square/FurnaceFillterView')),
  '/CreateFurnaceView': page<CreateFurnaceParams>(() => import('./open/CreateFurnaceView'), {
    login: true,
    title: 'create_furnace_title',
  }),
  '/FurnaceInfnDetailView': page<FurnaceDetailParams>(() => import('./detail/FurnaceInfnDetailView'), {
    login: true,
    headerShown: false,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/FurnaceAddMaterialView': overlay<FurnaceAddMaterialParams>(() => import('./fill/FurnaceAddMaterialView'), {
    animation: 'none',
  }),
  '/DepositeExtendPayTipView': overlay<DepositNoticeParams>(() => import('./open/DepositeExtendPayTipView')),
};
