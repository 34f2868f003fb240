import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const rentordersRoutes = {
  '/OrderRentListController': page<AnyParams>(later, { headerShown: false }),
  '/OrderRentListSearch': page<AnyParams>(later, { headerShown: false }),
  '/OrderRentDetail': page<AnyParams>(later),
  '/OrderPaySuccess': overlay<AnyParams>(later),
};
