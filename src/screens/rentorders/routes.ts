import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const rentordersRoutes = {
  '/OrderRentListController': page<AnyParams>(later, { title: 'mine_rent_list', headerShown: false }),
  '/OrderRentListSearch': page<AnyParams>(later, { headerShown: false }),
  '/OrderRentDetail': page<AnyParams>(later),
  '/OrderPaySuccess': overlay<AnyParams>(later),
};
