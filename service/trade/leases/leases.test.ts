import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { OrderState, TradeType } from '@/core/api/orders';
import type { SignedVisit } from '@service/core/dispatch';
import { demoPhone, World, type User } from '@service/world';
import { day, minute } from '@service/world/time';
import {
  creditInUse,
  draftRentOrder,
  dueOf,
  incomeFrom,
  paidFor,
  placeRentOrder,
  rentOrderFor,
  withoutFee,
  type RentDraft,
  type RentOrder,
} from './leases';
import {
  acceptRentedItem,
  beginLease,
  buyOut,
  cancelRentOrder,
  confirmRentOnSteam,
  leaseBehind,
  payRentOrder,
  renewLease,
  returnItem,
  sendRentedItem,
  signRentOrder,
  takeBack,
  transferLease,
  withdrawReturn,
} from './delivery';
import './traders';
import { draftOrder, placeOrder } from '../orders/orders';
import { payIn, walletOf } from '../wallets';
import '@service/areas';

const world = new World();
const renter = world.userByPhone(demoPhone);
const reason = { renter: ['', ''], owner: ['', ''] } as const;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

function rent(more: Partial<RentDraft> = {}, coolDown = 0) {
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, asset }) =>
      trade === 'rent' && state === 'live' && seller !== renter && asset.tradableAt <= Date.now(),
  )!;
  const days = listing.rent!.maxDays;
  if (coolDown) listing.asset.tradableAt = Date.now() + coolDown;
  const order = draftRentOrder({ listing, renter, days, receiver: renter.accounts[0], security: '101', ...more });
  placeRentOrder(world, order);
  return order;
}

function pay(order: RentOrder) {
  payIn(world, order, order.renter, paidFor(order));
  payRentOrder(world, order);
}

/** The lease begins, and when Steam protects the trade no longer, somebody takes the item over from its renter. */
function letOn(order: RentOrder): RentOrder {
  order.onward = { sublet: true, longPrice: 0 };
  beginLease(world, order);
  jest.advanceTimersByTime(6 * minute);
  return order.sublet!;
}

test('a lease that isn’t paid in time leaves, and its listing comes back', () => {
  const order = rent();
  expect(order.listing!.state).toBe('ordered');
  jest.advanceTimersByTime(15 * minute);
  expect([order.state, order.listing!.state]).toEqual([LeaseState.cancelled, 'live']);
});

test('a lease needs the renter’s credit before it is paid, and until it ends', () => {
  const before = creditInUse(world, renter);
  const order = rent({ security: '301' });
  expect(creditInUse(world, renter) - before).toBe(order.deposit);
  cancelRentOrder(world, order, reason);
  expect(creditInUse(world, renter)).toBe(before);
});

test.each([
  ['101', 1],
  ['301', 0],
] as const)('what was paid for a lease secured by %s goes back when it is cancelled', (security, share) => {
  const before = walletOf(world, renter).balance;
  const order = rent({ security });
  pay(order);
  cancelRentOrder(world, order, reason);
  expect(walletOf(world, renter).balance - before).toBe(share * dueOf(order));
});

test('a lease on credit waits for its contract, and lapses without it', () => {
  const [signed, unsigned] = [rent({ security: '301' }), rent({ security: '301' })];
  pay(signed);
  pay(unsigned);
  signRentOrder(world, signed);
  jest.advanceTimersByTime(10 * minute);
  expect(unsigned.state).toBe(LeaseState.cancelled);
  expect(signed.state).not.toBe(LeaseState.cancelled);
});

test('an item that was booked ahead is sent once its cool-down is over', () => {
  const order = rent({}, 3 * day);
  pay(order);
  jest.advanceTimersByTime(2 * day);
  expect(order.step).toBe(LeaseStep.toSend);
  jest.advanceTimersByTime(day + 6 * minute);
  expect([order.state, order.step]).toEqual([LeaseState.handOver, LeaseStep.toAccept]);
});

test('a long lease lasts for all its days, and then the item is on its way back', () => {
  const order = rent();
  pay(order);
  beginLease(world, order);
  jest.advanceTimersByTime((order.days - 1) * day);
  expect([order.state, order.step]).toEqual([LeaseState.running, LeaseStep.plain]);
  jest.advanceTimersByTime(day);
  expect(order.state).toBe(LeaseState.returning);
});

test('after the return the owner has the item again, and the renter the deposit', () => {
  const order = rent();
  pay(order);
  beginLease(world, order);
  expect(order.from.inventory.has(order.asset)).toBe(false);
  const before = walletOf(world, renter).balance;
  returnItem(world, order);
  takeBack(world, order);
  expect(order.from.inventory.has(order.asset)).toBe(true);
  expect(walletOf(world, renter).balance - before).toBe(order.deposit);
});

test('an owner who never accepts a late return gets twice the rent for each day until it was sent, and not the deposit', () => {
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, asset }) =>
      trade === 'rent' && state === 'live' && seller === renter && asset.tradableAt <= Date.now(),
  )!;
  const late = world.userByPhone('13800138007');
  const order = rent({ listing, renter: late, receiver: late.accounts[0], days: listing.rent!.minDays });
  pay(order);
  beginLease(world, order);
  returnItem(world, order, true);
  jest.advanceTimersByTime((order.days + 1) * day);
  expect(order.state).toBe(LeaseState.overdue);
  jest.advanceTimersByTime(day + minute);
  sendRentedItem(world, order);
  confirmRentOnSteam(world, order);
  const before = walletOf(world, renter).balance;
  jest.advanceTimersByTime(3 * day);
  const delay = 2 * 2 * order.price;
  expect([order.state, order.refund, order.penalty]).toEqual([LeaseState.returned, order.deposit - delay, undefined]);
  expect(walletOf(world, renter).balance - before).toBe(withoutFee(order.days * order.price + delay));
});

test('a return that is withdrawn again and again doesn’t make the lease longer', () => {
  const order = rent();
  pay(order);
  beginLease(world, order);
  jest.advanceTimersByTime(order.days * day);
  for (let round = 0; round < 20 && order.state === LeaseState.returning; round++) {
    jest.advanceTimersByTime(day / 2);
    if (order.state !== LeaseState.returning) break;
    withdrawReturn(world, order);
    jest.advanceTimersByTime(minute);
  }
  expect(order.state).toBe(LeaseState.overdue);
});

test.each([
  [1, 81_907],
  [2, 61_584],
] as const)('a renter keeps the item: the owner gets the rent and the compensation of claim type %i', (claim, paid) => {
  const order = Object.assign(rent(), { claim, deposit: 86_218, price: 114, days: 10, renewals: [] });
  Object.assign(order, { asset: { ...order.asset, type: { ...order.asset.type, price: 61_584 } } });
  pay(order);
  beginLease(world, order);
  const before = walletOf(world, order.owner).balance;
  buyOut(world, order);
  expect(walletOf(world, order.owner).balance - before).toBe(1_026 + paid);
});

test('after a sublet, the first lease shows its owner what it has brought: not the days that the renter got back', () => {
  const order = rent();
  pay(order);
  const before = walletOf(world, order.owner).balance;
  beginLease(world, letOn(order));
  expect(order.state).toBe(LeaseState.returned);
  expect(order.refund).toBeGreaterThan(order.deposit);
  expect(incomeFrom(order)).toBe(walletOf(world, order.owner).balance - before);
});

test('a renter who returns the item lets it on to nobody: the new renter’s order ends, and both sides see the return', () => {
  const order = rent();
  pay(order);
  const sublet = letOn(order);
  returnItem(world, order);
  expect([sublet.state, order.sublet, order.mark]).toEqual([LeaseState.cancelled, undefined, 0]);
  expect(sublet.refund).toBe(dueOf(sublet));
});

test('a new renter who hasn’t got the item in time is followed by another', () => {
  const order = rent();
  pay(order);
  const sublet = letOn(order);
  jest.advanceTimersByTime(61 * minute);
  expect(sublet.state).toBe(LeaseState.cancelled);
  expect(order.sublet?.state).toBe(LeaseState.handOver);
});

test('somebody is about to buy an item with its lease, and the renter keeps it: the order ends, and holds the item no longer', () => {
  const order = rent();
  pay(order);
  beginLease(world, order);
  const { asset, deposit } = order;
  const terms = { price: 1, deposit, listedAt: 0, note: '', bargain: false, secret: false, by: order };
  const listing = world.offer(asset, 'transfer', terms);
  const [buyer] = world.traders.filter((trader) => trader !== order.owner);
  const buying = draftOrder({
    tradeType: TradeType.rentTransfer,
    buyer: buyer!,
    listing,
    price: 1,
    receiver: undefined,
  });
  placeOrder(world, buying);
  buyOut(world, order);
  expect(buying.state).toBe(OrderState.cancelled);
  expect([asset.heldBy, asset.account.owner, listing.state]).toEqual([undefined, renter, 'off']);
});

test('a lease on offer has its new days after a renewal, and whoever has booked the item keeps it', () => {
  const offer = [...world.listings.values()].find(({ state, lease }) => state === 'live' && lease?.isBooked)!;
  const { days } = offer.lease!;
  renewLease(world, leaseBehind(world, offer), { amount: 0, days: 7, multiple: 1 });
  expect(offer.lease).toMatchObject({ days: days + 7, isBooked: true });
});

test('an owner sells an item with its lease: to the renter it is the same lease, of another owner', () => {
  const order = rent();
  pay(order);
  beginLease(world, order);
  const seller = order.owner;
  const [buyer] = world.traders.filter((trader) => trader !== seller);
  Object.assign(order.asset, { memo: 'from Ann', basePrice: '7' });
  transferLease(world, order, { buyer: buyer!, num: '1' });
  expect(order.asset).toMatchObject({ memo: undefined, basePrice: undefined });
  const seenBy = (user: User) => rentOrderFor({ world, user } as SignedVisit, order.num);
  expect([seenBy(renter).state, seenBy(renter).owner]).toEqual([LeaseState.running, buyer]);
  expect(seenBy(seller).state).toBe(LeaseState.transferred);
});

test('an owner who accepts the renter’s offer confirms it on Steam, and the lease runs', () => {
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, asset }) =>
      trade === 'rent' && state === 'live' && seller === renter && asset.tradableAt <= Date.now(),
  )!;
  const [trader] = world.traders;
  const order = draftRentOrder({ listing, renter: trader!, days: 8, receiver: trader!.accounts[0], security: '101' });
  order.sender = 'renter';
  placeRentOrder(world, order);
  pay(order);
  sendRentedItem(world, order);
  expect(acceptRentedItem(world, order)).toBe(true);
  // Only a sender's own confirmation has a step of its own.
  expect(order.step).toBe(LeaseStep.toAccept);
  confirmRentOnSteam(world, order, false);
  expect([order.state, order.step]).toEqual([LeaseState.handOver, LeaseStep.toAccept]);
  acceptRentedItem(world, order);
  confirmRentOnSteam(world, order);
  expect(order.state).toBe(LeaseState.running);
});
