import { reply, testService } from '@service/testService';
import { draftCounterOffer, placeCounterOffer } from '@service/trade/orders/counterOffers';
import { draftOrder, ordersOf, placeOrder } from '@service/trade/orders/orders';
import { serverTime } from '@service/world/time';
import { OrderState, TradeType } from '@/core/api/orders';
import { DOTA2 } from '@/core/account/selectedGame';
import { day } from '@/core/helpers/time';
import { findOwnOrders } from './ownOrder';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const buyer = world.userByPhone('13900000059');
beforeEach(() => signIn(buyer.id));
const [sales, transfers] = (['sale', 'transfer'] as const).map((trade) =>
  [...world.listings.values()].filter((listing) => listing.trade === trade && listing.state === 'live'),
);
const isDota = ({ asset }: (typeof sales & object)[number]) => asset.type.game === DOTA2;

test.each([
  ['more than fit on a page', sales!.filter((listing) => !isDota(listing)).slice(0, 25)],
  ['one of the game that isn’t selected', sales!.filter(isDota).slice(0, 1)],
  ['a lease that was taken over', transfers!.slice(0, 1)],
])('finds the orders of %s, and none as long as one is missing', async (_what, listings) => {
  const nums = listings.map(({ num }) => num);
  for (const listing of listings) {
    expect(await findOwnOrders(nums)).toEqual([]);
    const tradeType = listing.trade === 'transfer' ? TradeType.rentTransfer : TradeType.purchase;
    placeOrder(world, draftOrder({ tradeType, buyer, listing, price: listing.price, receiver: undefined }));
  }
  const found = (await findOwnOrders(nums)).map(({ OrderNo }) => ordersOf(world).get(OrderNo)!.listing.num);
  expect(found.sort()).toEqual(nums.sort());
});

test('an offer that isn’t paid yet is no order of its listing', async () => {
  const [listing] = sales!.filter(({ state }) => state === 'live');
  placeCounterOffer(world, draftCounterOffer({ buyer, listing: listing!, price: 100, receiver: undefined }));
  expect(await findOwnOrders([listing!.num])).toEqual([]);
});

test('who has bought a lot before isn’t asked a captcha for it: only the orders of a day are looked at', async () => {
  const customer = world.userByPhone('13900000058');
  signIn(customer.id);
  const [wanted, ...others] = sales!.filter(({ state }) => state === 'live').slice(-20);
  const buy = (listing: (typeof sales & object)[number]) => {
    const { price } = listing;
    const order = draftOrder({ tradeType: TradeType.purchase, buyer: customer, listing, price, receiver: undefined });
    placeOrder(world, order);
    return order;
  };
  for (const order of others.map(buy)) order.orderedAt -= 2 * day;
  buy(wanted!);
  service.seen.length = 0;
  expect(await findOwnOrders([wanted!.num])).toHaveLength(1);
  expect(service.count('Order/GetOrderDetail')).toBeLessThanOrEqual(1);
  expect(service.seen.length).toBeLessThanOrEqual(3);
});

test('finds several orders also where the server leaves out rows of a page', async () => {
  const nums = Array.from({ length: 15 }, (_, at) => `${at + 1}`);
  const CreateTime = serverTime(Date.now());
  const rows = nums.map((num) => ({ OrderNo: `order ${num}`, GoodsNo: num, State: OrderState.toSend, CreateTime }));
  service.before('Order/GetMyOrdersList', ({ sent }) => {
    const { PageIndex } = sent as { PageIndex: number };
    return reply({ PageResult: PageIndex === 1 ? rows.slice(0, 10) : rows.slice(10), TotalRecord: 25 });
  });
  expect(await findOwnOrders(nums)).toHaveLength(15);
  service.before('Order/GetMyOrdersList', undefined);
});

test('an order that can’t be read doesn’t hide the others, but may be the missing one', async () => {
  const [first, second, missing] = sales!.filter(({ state }) => state === 'live');
  for (const listing of [first!, second!]) {
    const { price } = listing;
    placeOrder(world, draftOrder({ tradeType: TradeType.purchase, buyer, listing, price, receiver: undefined }));
  }
  service.before('Order/GetOrderDetail', ({ sent }) => {
    const { OrderId } = sent as { OrderId: string };
    return ordersOf(world).get(OrderId)!.listing === second ? reply(null, 1, 'Too many requests') : undefined;
  });
  expect(await findOwnOrders([first!.num])).toHaveLength(1);
  await expect(findOwnOrders([missing!.num])).rejects.toThrow('Too many requests');
  service.before('Order/GetOrderDetail', undefined);
});
