import { overlay, page } from '@/core/navigation/routes';
import type { OrderPaySuccessParams } from './OrderPaySuccess';
import type { RentOrderListParams } from './OrderRentListController';
import type { RentOrderSearchParams } from './OrderRentListSearch';
import type { LeaseDetailParams, RentMoreDayParams, RentMoreDialogParams } from './params';

export const rentordersRoutes = {
  '/OrderRentListController': page<RentOrderListParams | undefined>(() => import('./OrderRentListController'), {
    title: 'mine_rent_list',
    headerShown: false,
    login: true,
    restorable: true,
  }),
  '/OrderRentListSearch': page<RentOrderSearchParams | undefined>(() => import('./OrderRentListSearch'), {
    headerShown: false,
    login: true,
  }),
  '/OrderRentDetail': page<LeaseDetailParams>(() => import('./OrderRentDetail'), {
    title: 'mine_rent_list',
    login: true,
    restorable: true,
  }),
  '/OrderPaySuccess': overlay<OrderPaySuccessParams | undefined>(() => import('./OrderPaySuccess')),
  '/RentMoreDialogView': overlay<RentMoreDialogParams>(() => import('./RentMoreDialogView')),
  '/RentMoreDayDialogView': overlay<RentMoreDayParams>(() => import('./RentMoreDayDialogView')),
};
