import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const replaceRoutes = {
  '/BountyReplaceContaier': page<AnyParams>(later, { headerShown: false }),
  '/CreateBountyFurnaceView': page<AnyParams>(later, { login: true, title: 'create_bounty_replacement_title' }),
  '/BountryFurnaceInfnDetailView': page<AnyParams>(later, { title: 'bounty_replacement_title', login: true, headerShown: false }),
  '/BountryFurnaceAddMetDetailView': page<AnyParams>(later, { title: 'bounty_replacement_title', login: true, headerShown: false }),
  '/BountryAddMetBottomView': overlay<AnyParams>(later, { animation: 'none' }),
};
