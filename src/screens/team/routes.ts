import { later, page, type AnyParams } from '@/shell/routes';

export const teamRoutes = {
  '/CreateTeamView': page<AnyParams>(later),
  '/IncomeDetailView': page<AnyParams>(later),
  '/IncomePlusView': page<AnyParams>(later),
  '/NewGoodsTreasureView': page<AnyParams>(later),
  '/SPBTeamNews': page<AnyParams>(later),
  '/SPBWelfareView': page<AnyParams>(later),
};
