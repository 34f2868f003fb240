import { page } from '@/core/navigation/routes';
import type { TeamEntryParams } from './IncomePlusView';
import type { TreasureParams } from './NewGoodsTreasureView';

export const teamRoutes = {
  '/CreateTeamView': page(() => import('./CreateTeamView'), { headerShown: false, login: true }),
  '/GoodsTreasureView': page(() => import('./GoodsTreasureView'), { title: 'spb_zel_title' }),
  '/IncomeDetailView': page(() => import('./IncomeDetailView'), { title: 'spb_zel_title', login: true }),
  '/IncomePlusView': page<TeamEntryParams>(() => import('./IncomePlusView'), {
    headerShown: false,
    login: true,
    restorable: true,
  }),
  '/NewGoodsTreasureView': page<TreasureParams | undefined>(() => import('./NewGoodsTreasureView'), {
    title: 'spb_zel_title',
  }),
  '/SPBTeamNews': page(() => import('./news/SPBTeamNews'), { headerShown: false, login: true }),
  '/SPBWelfareView': page<{ teamID?: string }>(() => import('./welfare/SPBWelfareView'), {
    title: 'spb_group_leader_lucky_bag',
    login: true,
    restorable: true,
  }),
};
