import { overlay, page } from '@/core/navigation/routes';
import type { CreateBountyParams } from './create/CreateBountyFurnaceView';
import type { BountyDetailParams } from './detail/BountryFurnaceInfnDetailView';
import type { BountyHallParams } from './hall/BountyReplaceContaier';
import type { AddMaterialsParams } from './take/BountryFurnaceAddMetDetailView';
import type { BountyStockParams } from './take/BountryAddMetBottomView';

export const bountyRoutes = {
  '/BountyReplaceContaier': page<BountyHallParams | undefined>(() => import('./hall/BountyReplaceContaier'), {
    headerShown: false,
    restorable: true,
  }),
  '/CreateBountyFurnaceView': page<CreateBountyParams>(() => import('./create/CreateBountyFurnaceView'), {
    login: true,
    title: 'create_bounty_replacement_title',
  }),
  '/BountryFurnaceInfnDetailView': page<BountyDetailParams>(() => import('./detail/BountryFurnaceInfnDetailView'), {
    title: 'bounty_replacement_title',
    login: true,
    headerShown: false,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/BountryFurnaceAddMetDetailView': page<AddMaterialsParams>(() => import('./take/BountryFurnaceAddMetDetailView'), {
    title: 'bounty_replacement_title',
    login: true,
    headerShown: false,
    statusBarStyle: 'light',
  }),
  '/BountryAddMetBottomView': overlay<BountyStockParams>(() => import('./take/BountryAddMetBottomView'), {
    animation: 'none',
  }),
};
