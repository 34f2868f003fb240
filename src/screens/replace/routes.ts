import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const replaceRoutes = {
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
