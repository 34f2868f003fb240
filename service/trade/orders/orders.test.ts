import '@service/areas';
import { OrderState, TradeType } from '@/core/api/orders';
import { sendOrderOffer } from '@/core/api/tradeOffers';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World, type Listing, type User } from '@service/world';
import { hour, minute } from '@service/world/time';
import { draftOrder, dueOf, ordersOf, placeOrder, type Order } from './orders';
import { cancelOrder, confirmOnSteam, deliver, payOrder, payoutsTo, payRest, sendOffer } from './delivery';
import { buyFrom } from './traders';
import { payIn, walletOf } from '../wallets';

const world = new World();
const user = world.userByPhone(demoPhone);
const wallet = walletOf(world, user);

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const listingOf = (trade: Listing['trade']) =>
  [...world.listings.values()].find((each) => each.trade === trade && each.state === 'live' && each.seller !== user)!;

function buy(more: Partial<Order> = {}, trade: Listing['trade'] = 'sale'): Order {
  const listing = listingOf(trade);
  const receiver = user.accounts[1];
  const order = draftOrder({
    tradeType: TradeType.purchase,
    buyer: user,
    listing,
    price: listing.price,
    receiver,
    ...more,
  });
  placeOrder(world, order);
  payIn(world, order, user, dueOf(order));
  payOrder(world, order);
  return order;
}

test('a bought item arrives, and its seller is paid once the trade can’t be reversed', () => {
  const order = buy({ sender: 'buyer' });
  const { asset, seller } = order.listing;
  sendOffer(world, order);
  jest.advanceTimersByTime(5 * minute);
  expect(order.state).toBe(OrderState.settling);
  expect(user.accounts[1]!.inventory.has(asset)).toBe(true);
  const before = walletOf(world, seller).balance;
  jest.advanceTimersByTime(7 * minute);
  expect(order.state).toBe(OrderState.completed);
  expect(walletOf(world, seller).balance - before).toBe(order.price - Math.ceil(order.price / 100));
});

test('no offer goes out for an account that isn’t logged in to Steam: the refusal names it', async () => {
  const order = buy({ sender: 'buyer' });
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const answer = dispatch('main', 'POST', sendOrderOffer.path, { OrderId: order.num }, visit);
  await jest.advanceTimersByTimeAsync(1500);
  const { ResultCode, ReturnModel } = (await answer)!.StatusData;
  expect([ResultCode, ReturnModel]).toEqual([400101, expect.objectContaining({ SteamId: user.accounts[1]!.steamId })]);
  expect(order.state).toBe(OrderState.toSend);
});

test('a sale pays what was announced, though older sales from the same account are settled before it', () => {
  const fresh = new World();
  const seller = fresh.userByPhone(demoPhone);
  const older = [...ordersOf(fresh).values()].find(
    ({ listing, state }) => listing.seller === seller && state === OrderState.settling,
  )!;
  const order = buyFrom(fresh, seller)!;
  order.from = older.from;
  deliver(fresh, order);
  const amount = order.price - Math.ceil(order.price / 100);
  expect(payoutsTo(fresh, seller)).toContainEqual({ at: order.until! + minute, amount });
  jest.advanceTimersByTime(16 * minute);
  const paid = ({ num }: Order) => walletOf(fresh, seller).movements.find((each) => each.order?.num === num)?.amount;
  expect(paid(older)).toBeGreaterThan(0);
  expect(paid(order)).toBe(amount);
});

test('Steam has the user confirm what leaves his guarded account', () => {
  const order = [...ordersOf(world).values()].find(
    ({ from, state }) => from === user.accounts[0] && state === OrderState.toSend,
  )!;
  expect(sendOffer(world, order)).toBe(true);
  expect(order.state).toBe(OrderState.sendUnconfirmed);
  confirmOnSteam(world, order);
  expect(order.state).toBe(OrderState.toAccept);
  jest.advanceTimersByTime(5 * minute);
  expect(user.accounts[0]!.inventory.has(order.listing.asset)).toBe(false);
});

test('only who accepts an offer is told what to check', async () => {
  const order = buy({ sender: 'buyer' });
  sendOffer(world, order);
  const reads = async (side: User) => {
    const visit = { world, user: side, language: '2', headers: {}, origin: '' };
    const path = 'Config/GetOrderTransactionPromptNew';
    return JSON.stringify(await dispatch('main', 'GET', path, { OrderId: order.num }, visit));
  };
  expect(order.state).toBe(OrderState.toAccept);
  expect(await reads(order.listing.seller)).toContain('接受前请核对');
  expect(await reads(user)).not.toContain('接受前请核对');
});

test('a pre-sale waits for its rest and its cool-down; who drops it loses the deposit', () => {
  const preSale = () => ({ deposit: 500, fee: 100, rest: 4500, isRestPaid: false, isFull: false });
  const [kept, dropped] = [0, 1].map(() =>
    buy({ tradeType: TradeType.preSale, price: 5100, preSale: preSale() }, 'presale'),
  ) as [Order, Order];
  kept.listing.asset.tradableAt = Date.now() + 3 * minute;
  payIn(world, kept, user, dueOf(kept));
  payRest(world, kept);
  expect(kept.state).toBe(OrderState.preSale);
  jest.advanceTimersByTime(3 * minute);
  expect(kept.state).toBe(OrderState.toSend);

  const before = wallet.balance;
  cancelOrder(world, dropped, { fault: 'buyer' });
  expect(wallet.balance).toBe(before);
});

test('a seller who blames the buyer of a pre-sale gets none of the buyer’s money', async () => {
  const before = wallet.balance;
  const preSale = { deposit: 500, fee: 100, rest: 4500, isRestPaid: false, isFull: false };
  const order = buy({ tradeType: TradeType.preSale, price: 5100, preSale, sender: 'seller' }, 'presale');
  payIn(world, order, user, dueOf(order));
  payRest(world, order);
  jest.advanceTimersByTime(order.until! - Date.now());
  expect(order.state).toBe(OrderState.toSend);
  const visit = { world, user: order.listing.seller, language: '1', headers: {}, origin: '' };
  await dispatch('main', 'GET', 'Order/CancelOrder', { OrderId: order.num, cancelType: '1' }, visit);
  expect(order.state).toBe(OrderState.cancelled);
  expect(wallet.balance - before).toBe(5100);
});

test('what nobody delivers is cancelled, and the money goes back', () => {
  let order = buyFrom(world, user)!;
  // Traders do send what is theirs to send.
  while (order.sender === 'buyer') order = buyFrom(world, user)!;
  const { movements } = walletOf(world, order.buyer);
  const before = movements.length;
  jest.advanceTimersByTime(12 * hour + minute);
  expect([order.state, order.fault]).toEqual([OrderState.cancelled, 'seller']);
  // The same trader may have bought something else, too.
  const own = movements.slice(before).filter((movement) => movement.order?.num === order.num);
  expect(own.map(({ amount }) => amount)).toEqual([order.price]);
});
