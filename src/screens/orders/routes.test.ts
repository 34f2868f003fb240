import { OrderState } from '@/core/api/orders';
import { getCurDate } from '@/core/helpers/time';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { orderRecord } from '@service/trade/orders/records';
import { ordersOf, sellerOf, type Order } from '@service/trade/orders/orders';

const find = ({ world }: Start, matches: (order: Order) => boolean) => [...ordersOf(world).values()].find(matches)!;

testRoutes('orders', {
  '/OrderBuyListController': { params: () => ({ roleType: 1, index: 0 }) },
  '/OrderBuyListSearch': { params: () => ({ type: -1, roleType: 0, orderType: [1, 2] }) },
  '/OrderResellListSearch': {},
  '/OrderStatistics': {
    // A day on which something was bought.
    params: (start) => {
      const bought = find(start, ({ buyer, state }) => buyer === start.user && state === OrderState.completed);
      return { dateTime: getCurDate(bought.orderedAt) };
    },
  },
  '/OrderSelectFillter': { params: () => ({ orderSelectType: '2', startTime: '', endTime: '', selectId: '0' }) },
  '/OrderBuyDetail': {
    params: (start) => ({
      orderId: find(start, (order) => sellerOf(order) === start.user && order.state === OrderState.toSend).num,
      roleType: 1,
    }),
  },
  '/OrderDealPrice': {},
  '/OrderResellChangePrice': {
    params: (start) => {
      const order = orderRecord(
        find(start, ({ buyer, state }) => buyer === start.user && state === OrderState.preSale),
        start,
      );
      return { orderDetail: order, price: order.TotalMoney, resellPrice: '', remark: '', isEdit: false };
    },
  },
  '/ChangeReceiveSteam': {
    params: (start) => ({
      orderId: find(start, ({ buyer, state }) => buyer === start.user && state === OrderState.preSale).num,
      steamId: '',
      steamHead: '',
      steamNickName: 'Anselm',
    }),
  },
  '/OrderCounterOfferDetail': {
    params: ({ world, user }) => ({
      orderId: counterOffersOf(world).find(({ order, stage }) => order.buyer === user && stage === 'waiting')!.order
        .num,
      roleType: 0,
    }),
  },
  '/OrderResellDatail': { params: (start) => ({ orderId: String(find(start, ({ resale }) => !!resale).resale!.id) }) },
});
