import '@service/areas';
import { OrderState } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import type { Page } from '@/core/contract';
import type { ResaleRow } from '@/screens/orders/api';
import type { StoreListing } from '@/screens/store/api';
import { dispatch } from '@service/core/dispatch';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World, type User } from '@service/world';
import { day } from '@service/world/time';

let world: World;
let seller: User;
let buyer: User;
/** A purchase that the seller has paid for and not got yet. */
let order: Order;
beforeEach(() => {
  jest.useFakeTimers();
  world = new World();
  seller = world.userByPhone(demoPhone);
  buyer = world.userByPhone('13800138009');
  order = [...ordersOf(world).values()].find(
    ({ buyer: user, state, preSale, resale }) =>
      user === seller && state === OrderState.preSale && preSale?.isRestPaid && !resale,
  )!;
  order.listing.asset.tradableAt = Date.now() + day;
});
afterEach(() => void jest.useRealTimers());

const call = (user: User, method: 'GET' | 'POST', path: string, sent: object) =>
  dispatch('main', method, path, sent as never, { world, user, language: '1', headers: {}, origin: '' });
const sellOn = async (ReSellPrice = '20') => {
  await call(seller, 'POST', 'ReSellGoods/ReSellPublish', { OrderNum: order.num, ReSellPrice, Remark: '' });
  return order.resale!.num;
};

test('whoever sells a purchase on and backs out pays the bond, and can sell it on again', async () => {
  // The bond follows the price.
  const GoodsNum = await sellOn('300');
  await call(seller, 'POST', 'ReSellGoods/ReSellEditPrice', { GoodNum: GoodsNum, Price: '20', Remark: '' });
  await call(buyer, 'POST', 'ReSellGoods/ReSellFullPayment', {
    GoodsNum,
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

test('a resale ends once: its number doesn’t end the next one', async () => {
  const end = (GoodNum: string) => call(seller, 'POST', 'ReSellGoods/ReSellOffshelf', { GoodNum });
  const first = await sellOn();
  const { id } = order.resale!;
  await end(first);
  const second = await sellOn();
  await end(first);
  expect(order.resale?.num).toBe(second);
  const answer = await call(seller, 'GET', 'ReSellGoods/GetReSellDetail', { ID: String(id) });
  expect(answer?.StatusData.ResultData).toMatchObject({ ResellStatus: 3 });
  const all = { PageIndex: 1, PageSize: 100, ResellStatus: '0', GoodsName: '' };
  const list = await call(seller, 'GET', 'ReSellGoods/GetReSellList', all);
  expect((list?.StatusData.ResultData as Page<ResaleRow>).PageResult).toContainEqual(
    expect.objectContaining({ ID: id, ResellStatus: 3 }),
  );
});

test('an item that is sold on is no listing of whoever still has it, and they can’t buy it back', async () => {
  const { seller: owner } = order.listing;
  const sales = () => call(owner, 'POST', 'Goods/SellGoodsStatistics', { SteamGameId: '730', IsPreSell: true });
  const before = await sales();
  const GoodsNum = await sellOn();
  expect(await sales()).toEqual(before);

  const found = await call(owner, 'GET', 'Goods/SellGoodsDetailQuery', { goodsNum: GoodsNum });
  expect(found?.StatusData.ResultData).toMatchObject({ IsBelong: true, IsMyGood: false });
  const inShop = async (viewer: User) => {
    const shop = { Type: 1, UserID: seller.id, GameId: '730', PageIndex: 1, PageSize: 100, Sort: 1, SortType: 2 };
    const listed = await call(viewer, 'POST', 'Shop/QueryGoodsStore', shop);
    return (listed?.StatusData.ResultData as Page<StoreListing>).PageResult!.find(
      ({ SellGoodsNum }) => SellGoodsNum === GoodsNum,
    );
  };
  expect(await inShop(owner)).toMatchObject({ IsBelong: true, CDTime: '1d' });
  // Its reseller sees what it has cost.
  expect(await inShop(seller)).toMatchObject({ IsBelong: false, BuyAmount: order.price / 100 });
  await call(owner, 'POST', 'ReSellGoods/ReSellFullPayment', { GoodsNum, Price: '20', PayType: PayType.balance });
  expect(world.listing(GoodsNum)?.state).toBe('live');
});
