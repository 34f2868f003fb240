import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { demoPhone, World } from '../world';
import { day, minute } from '../world/time';
import { draftRentOrder, dueOf, placeRentOrder, type RentDraft } from './rentOrders';
import { beginLease, cancelRentOrder, payRentOrder, returnItem, signRentOrder, takeBack } from './rentOrdersDelivery';
import { walletOf } from './wallets';

const world = new World();
const renter = world.userByPhone(demoPhone);
const reason = { renter: ['', ''], owner: ['', ''] } as const;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

function rent(more: Partial<RentDraft> = {}) {
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, asset }) =>
      trade === 'rent' && state === 'live' && seller !== renter && asset.tradableAt <= Date.now(),
  )!;
  const days = listing.rent!.maxDays;
  const order = draftRentOrder({ listing, renter, days, receiver: renter.accounts[0], security: '101', ...more });
  placeRentOrder(world, order);
  return order;
}

test('a lease that isn’t paid in time leaves, and its listing comes back', () => {
  const order = rent();
  expect(order.listing!.state).toBe('ordered');
  jest.advanceTimersByTime(15 * minute);
  expect([order.state, order.listing!.state]).toEqual([LeaseState.cancelled, 'live']);
});

test.each([
  ['101', 1],
  ['301', 0],
] as const)('what was paid for a lease secured by %s goes back when it is cancelled', (security, share) => {
  const before = walletOf(world, renter).balance;
  const order = rent({ security });
  payRentOrder(world, order);
  cancelRentOrder(world, order, reason);
  expect(walletOf(world, renter).balance - before).toBe(share * dueOf(order));
});

test('a lease on credit waits for its contract, and lapses without it', () => {
  const [signed, unsigned] = [rent({ security: '301' }), rent({ security: '301' })];
  payRentOrder(world, signed);
  payRentOrder(world, unsigned);
  signRentOrder(world, signed);
  jest.advanceTimersByTime(10 * minute);
  expect(unsigned.state).toBe(LeaseState.cancelled);
  expect(signed.state).not.toBe(LeaseState.cancelled);
});

test('a long lease lasts for all its days, and then the item is on its way back', () => {
  const order = rent();
  payRentOrder(world, order);
  beginLease(world, order);
  jest.advanceTimersByTime((order.days - 1) * day);
  expect([order.state, order.step]).toEqual([LeaseState.running, LeaseStep.plain]);
  jest.advanceTimersByTime(day);
  expect(order.state).toBe(LeaseState.returning);
});

test('after the return the owner has the item again, and the renter the deposit', () => {
  const order = rent();
  payRentOrder(world, order);
  beginLease(world, order);
  expect(order.from.inventory.has(order.asset)).toBe(false);
  const before = walletOf(world, renter).balance;
  returnItem(world, order);
  takeBack(world, order);
  expect(order.from.inventory.has(order.asset)).toBe(true);
  expect(walletOf(world, renter).balance - before).toBe(order.deposit);
});
