import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';

export const teamRoutes = {
  '/CreateTeamView': page<AnyParams>(comingSoon),
  '/IncomeDetailView': page<AnyParams>(comingSoon),
  '/IncomePlusView': page<AnyParams>(comingSoon),
  '/NewGoodsTreasureView': page<AnyParams>(comingSoon),
  '/SPBTeamNews': page<AnyParams>(comingSoon),
  '/SPBWelfareView': page<AnyParams>(comingSoon),
};
