import { OrderState, TradeType } from '@/core/api/orders';
import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import { minute } from '@service/world/time';
import { failFurnace, furnacesOf } from './furnaces';
import { chooseSlots, reserveFor, supply } from './materials';
import { furnaceRecord } from './records';
import { draftOrder, placeOrder, type Order } from '../orders/orders';
import { cancelOrder, deliver, payOrder, sendOffer } from '../orders/delivery';
import { offerSources } from '../steamOffers';
import { canPublish } from '../stock';
import { payIn } from '../wallets';
import '@service/areas';

const world = new World('materials');
const user = world.userByPhone(demoPhone);
const offersOf = (account = user.accounts[0]!) => offerSources.flatMap((source) => source(world, account));

/** A trader's furnace that takes what the user has in the first account. */
const item = [...user.accounts[0]!.inventory].find(({ type }) => type.hashName.startsWith('Five-SeveN | Jade Rabbit'))!;
const furnace = [...furnacesOf(world).values()].find(
  ({ slots, state, owner }) =>
    state === FurnaceState.pooling && owner !== user && slots.some(({ material }) => material.type === item.type),
)!;
const free = () => furnace.slots.filter(({ state }) => state === SlotState.empty).length;

test('items find their slots in any order, though some fit several', () => {
  const [wide, narrow] = [0.2, 0.1].map((to) => ({
    ...furnace.slots[0]!,
    state: SlotState.empty,
    wear: [0, to] as const,
  }));
  const { type } = wide!.material;
  const [low, high] = [0.05, 0.15].map((wear) => ({ ...item, type, wear }));
  expect(chooseSlots({ slots: [wide!, narrow!] }, [low!, high!])).toEqual([narrow, wide]);
  expect(() => chooseSlots({ slots: [wide!, narrow!] }, [high!, { ...high! }])).toThrow();
});

test('an own item travels by a trade offer: declined, its slot is free again; confirmed, it has changed hands', () => {
  const before = free();
  const [slot] = chooseSlots(furnace, [item]);
  for (const answer of ['decline', 'agree'] as const) {
    supply(world, furnace, [slot!], [item], user);
    expect(slot!.state).toBe(SlotState.adding);
    expect(free()).toBe(before - 1);
    // Nobody can put on sale what is on its way.
    expect(canPublish(item)).toBe(false);
    const [offer] = offersOf().filter(({ gives }) => gives[0] === item.type);
    offer![answer]();
    // The same answer twice changes nothing more.
    offer![answer]();
    expect(slot!.state).toBe(answer === 'agree' ? SlotState.added : SlotState.empty);
    expect(canPublish(item)).toBe(answer === 'decline');
  }
  expect(item.account).toBe(furnace.receiver);
  expect(furnace.changes[0]).toMatchObject({ by: user, slot });
});

function buy(): Order {
  const { type } = furnace.slots[0]!.material;
  const listing = [...world.offered(type, 'sale')].find(({ seller }) => seller !== user)!;
  const order = draftOrder({
    tradeType: TradeType.furnaceGift,
    buyer: user,
    listing,
    price: listing.price,
    receiver: furnace.receiver,
    sender: 'buyer',
  });
  const slots = furnace.slots.filter(({ state }) => state === SlotState.empty).slice(0, 1);
  placeOrder(world, order);
  reserveFor(world, furnace, slots, [order]);
  return order;
}

test('a bought material fills its slot once it is delivered, and frees it when its order ends', () => {
  const before = free();
  cancelOrder(world, buy());
  expect(free()).toBe(before);

  const order = buy();
  payIn(world, order, user, order.price);
  payOrder(world, order);
  deliver(world, order);
  expect(free()).toBe(before - 1);
  expect(order.listing.asset.account).toBe(furnace.receiver);
  const slot = furnace.slots.find(({ asset }) => asset === order.listing.asset)!;
  // The cheapest one is sold, so the market price has moved; the share hasn't.
  expect(slot).toMatchObject({ state: SlotState.added, value: slot.price });
});

test('the order of a material can be cancelled as soon as its furnace says so', async () => {
  jest.useFakeTimers();
  const order = buy();
  payIn(world, order, user, order.price);
  payOrder(world, order);
  Object.assign(order, { sender: 'buyer', state: OrderState.toSend });
  const visit = { world, user, language: '2', headers: {}, origin: '' };
  const isOffered = () =>
    furnaceRecord(furnace, visit).HLMaterials!.find(({ OrderNum }) => OrderNum === order.num)!.CancelOrderSeconds === 0;
  const cancel = () => dispatch('main', 'GET', 'Order/CancelOrder', { OrderId: order.num, gameId: '730' }, visit);
  const isCancelled = async () => (await cancel())!.StatusData.ResultData === true;
  const wait = (time: number) => jest.setSystemTime(Date.now() + time);
  wait(6 * minute);
  expect([isOffered(), await isCancelled()]).toEqual([false, false]);
  sendOffer(world, order);
  expect([isOffered(), await isCancelled()]).toEqual([false, false]);
  wait(minute);
  expect([isOffered(), await isCancelled()]).toEqual([true, true]);
  jest.useRealTimers();
});

test('when a furnace fails, own items come back and can be sold, and bought ones that are late go to their buyer', () => {
  const orders = [buy(), buy()];
  const pay = (order: Order) => {
    payIn(world, order, user, order.price);
    payOrder(world, order);
  };
  pay(orders[0]!);
  failFurnace(furnace, world);
  pay(orders[1]!);
  expect(item.account.owner).toBe(user);
  item.tradableAt = 0;
  expect(canPublish(item)).toBe(true);
  for (const order of orders) {
    expect(order.receiver!.owner.name).toBe(user.name);
    deliver(world, order);
    expect(order.listing.asset.account.owner.name).toBe(user.name);
  }
});
