import '@service/areas';
import { OrderState } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { ordersOf } from '@service/trade/orders/orders';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World, type User } from '@service/world';
import { day } from '@service/world/time';

const world = new World();
const seller = world.userByPhone(demoPhone);
const buyer = world.userByPhone('13800138009');
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const call = (user: User, method: 'GET' | 'POST', path: string, sent: object) =>
  dispatch('main', method, path, sent as never, { world, user, language: '1', headers: {}, origin: '' });

test('whoever sells a purchase on and backs out pays the bond, and can sell it on again', async () => {
  const order = [...ordersOf(world).values()].find(
    ({ buyer: user, state, preSale, resale, until = 0 }) =>
      user === seller && state === OrderState.preSale && preSale?.isRestPaid && !resale && until > Date.now(),
  )!;
  order.listing.asset.tradableAt = Date.now() + day;
  const sellOn = () =>
    call(seller, 'POST', 'ReSellGoods/ReSellPublish', {
      OrderNum: order.num,
      Price: '10',
      ReSellPrice: '20',
      Remark: '',
    });

  await sellOn();
  await call(buyer, 'POST', 'ReSellGoods/ReSellFullPayment', {
    GoodsNum: order.resale!.num,
    Price: '20',
    PayType: PayType.balance,
  });
  const [next] = [...ordersOf(world).values()].filter((each) => each.buyer === buyer);
  expect(order.resale!.isSold).toBe(true);

  const before = [seller, buyer].map((user) => walletOf(world, user).balance);
  await call(seller, 'GET', 'Order/CancelOrder', { OrderId: next!.num, cancelType: '' });
  const after = [seller, buyer].map((user) => walletOf(world, user).balance);
  // 20 yuan are paid back, and 2 of them are the bond.
  expect(after.map((balance, at) => balance - before[at]!)).toEqual([-200, 2200]);
  expect(next!.penalty).toBe(200);
  await sellOn();
  expect(order.resale!.isSold).toBe(false);
});
