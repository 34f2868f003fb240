/*
 * Plays purchases of cases against a fake clock: an order is placed and its money paid in,
 * payCaseOrder starts the opening, retrieve starts a delivery, and each test moves the clock past
 * the deadline it is about. One world serves all tests, so stock, balances and sets keep what
 * earlier tests did to them, and amounts are compared with values read beforehand.
 */
import '@service/areas';
import { CaseOrderState, ItemState } from '@/screens/box/api';
import { demoPhone, World } from '@service/world';
import { minute } from '@service/world/time';
import { draftCaseOrder, payCaseOrder, placeCaseOrder, receiverOf, retrieve } from './orders';
import { DEPOSIT, depositOf } from './owners';
import { caseOwnerPhone } from './demo';
import { caseSetsOf, isOnSale, takeOffSale } from './sets';
import { onNews } from '../news';
import { Flow, payIn, walletOf } from '../wallets';

const world = new World();
const buyer = world.userByPhone(demoPhone);
const receiver = buyer.accounts[1]!;
const set = [...caseSetsOf(world).values()].find(({ stock }) => stock > 20)!;

// The fake clock also drives Date.now(), from which orders.ts computes `until`, so one advance
// moves timers and deadlines together.
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

function order(count: number, from = set) {
  const placed = draftCaseOrder({ buyer, set: from, count, receiver });
  placeCaseOrder(world, placed);
  // This leaves the order's state at unpaid: only payCaseOrder changes that, and without it the
  // time limit still strikes.
  payIn(world, placed, buyer, from.price * count);
  return placed;
}

test('cases are opened in portions, and what was drawn goes to the buyer’s account', () => {
  const income = walletOf(world, set.owner).balance;
  const bought = order(5);
  payCaseOrder(world, bought);
  const drawn = [...bought.drawn];
  // The queue takes 7 s by default and each half of the opening 3.5 s: at 10.5 s Math.ceil(5 / 2)
  // = 3 items are out, at 14 s all 5.
  jest.advanceTimersByTime(11_000);
  expect([bought.stage, bought.items.length]).toEqual([200, 3]);
  jest.advanceTimersByTime(4_000);
  expect([bought.stage, bought.state]).toEqual([900, CaseOrderState.completed]);
  expect(bought.items.map(({ asset }) => asset)).toEqual(drawn);

  const [first, second] = bought.items;
  retrieve(world, [first!], receiverOf(receiver));
  jest.advanceTimersByTime(7_000);
  expect([first!.state, second!.state]).toEqual([ItemState.toAccept, ItemState.pending]);
  jest.advanceTimersByTime(minute);
  expect([first!.state, receiver.inventory.has(first!.asset)]).toEqual([ItemState.protected, true]);
  // The others are still with their owner.
  expect(walletOf(world, set.owner).balance - income).toBe(set.price);
});

test('what isn’t paid in time is cancelled, and a late payment refused', () => {
  const stock = set.stock;
  const unpaid = order(4);
  expect(set.stock).toBe(stock - 4);
  jest.advanceTimersByTime(11 * minute);
  expect([unpaid.state, set.stock]).toEqual([CaseOrderState.cancelled, stock]);
  expect(() => payCaseOrder(world, unpaid)).toThrow();
});

test('an owner who doesn’t send an item in time loses its price to the buyer', () => {
  const bought = order(1);
  payCaseOrder(world, bought);
  jest.advanceTimersByTime(20_000);
  // New movements go to the end, so the old length is the index of the first new one. voidItem
  // settles the refund ahead of any compensation.
  const before = walletOf(world, buyer).movements.length;
  // Given a time, retrieve never confirms on a trader's behalf, so the item waits in toSend until
  // voidItem runs.
  retrieve(world, bought.items, receiverOf(receiver), 10 * minute);
  jest.advanceTimersByTime(11 * minute);
  expect(bought.items[0]!.state).toBe(ItemState.void);
  expect(walletOf(world, buyer).movements[before]).toMatchObject({ amount: set.price, flow: Flow.refund });
});

describe('a user’s own sets', () => {
  const owner = world.userByPhone(caseOwnerPhone);
  const [first, second] = [...caseSetsOf(world).values()].filter((each) => each.owner === owner);

  test('what is taken off sale is in the inventory again, and later what nobody has paid for', () => {
    const { inventory } = first!.account;
    const [before, stock] = [inventory.size, first!.stock];
    order(4, first);
    // Only stock - 4 cases are released now; the 4 of the order stay in `cases`. When it lapses,
    // releaseCases finds `isOff` set and releases them too.
    takeOffSale(world, first!);
    expect([inventory.size - before, first!.stock]).toEqual([stock - 4, 0]);
    jest.advanceTimersByTime(11 * minute);
    expect([inventory.size - before, first!.stock]).toEqual([stock, 0]);
  });

  test('a late delivery is paid out of the deposit, which hides the sets', () => {
    expect(depositOf(world, owner)).toBe(DEPOSIT);
    const told: string[] = [];
    onNews((_world, user) => void told.push(user.id));
    // The test before has emptied the first set, so this one needs the second.
    const bought = order(1, second);
    payCaseOrder(world, bought);
    jest.advanceTimersByTime(20_000);
    expect(isOnSale(world, second!)).toBe(true);
    retrieve(world, bought.items, receiverOf(receiver), minute);
    jest.advanceTimersByTime(2 * minute);
    expect(depositOf(world, owner)).toBe(DEPOSIT - second!.price);
    expect(told).toEqual([buyer.id, owner.id]);
    expect(isOnSale(world, second!)).toBe(false);
  });
});
