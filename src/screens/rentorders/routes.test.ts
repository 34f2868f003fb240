import { LeaseState } from '@/core/api/rentOrders';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { rentOrdersOf } from '@service/trade/leases/leases';

const lease = ({ world, user }: Start, state: LeaseState) =>
  [...rentOrdersOf(world).values()].find((order) => order.renter === user && order.state === state)!.num;
const nothing = () => undefined;
const renewal = {
  day: 6,
  selectDays: 0,
  price: 1.5,
  endDay: '2026-03-30 18:00:00',
  onRenew: nothing,
  onBuyOut: nothing,
};

testRoutes('rentorders', {
  '/OrderRentListController': { params: () => ({ roleType: 1 }) },
  '/OrderRentListSearch': { params: () => ({ type: [], roleType: 2 }) },
  '/OrderRentDetail': { params: (start) => ({ orderId: lease(start, LeaseState.running), roleType: 1 }) },
  '/OrderPaySuccess': { params: () => ({ showDialog: true }) },
  '/RentMoreDialogView': { params: (start) => ({ ...renewal, orderId: lease(start, LeaseState.running) }) },
  '/RentMoreDayDialogView': { params: () => ({ day: 6, selectDays: 0, onChoose: nothing }) },
});
