import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const rentordersRoutes = {
  '/OrderRentListController': page<AnyParams>(comingSoon, { title: 'mine_rent_list', headerShown: false }),
  '/OrderRentListSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/OrderRentDetail': page<AnyParams>(comingSoon),
  '/OrderPaySuccess': overlay<AnyParams>(comingSoon),
};
