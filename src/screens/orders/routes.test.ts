import { OrderState } from '@/core/api/orders';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { ordersOf, sellerOf, type Order } from '@service/trade/orders';

const find = ({ world }: Start, matches: (order: Order) => boolean) => [...ordersOf(world).values()].find(matches)!;

testRoutes('orders', {
  '/OrderBuyDetail': {
    params: (start) => ({
      orderId: find(start, (order) => sellerOf(order) === start.user && order.state === OrderState.toSend).num,
      roleType: 1,
    }),
  },
  '/OrderResellDatail': { params: (start) => ({ orderId: find(start, ({ resale }) => !!resale).resale!.num }) },
});
