import { storage } from '@/platform/storage';
import { stored } from '@/core/store';
import type { OpenPayment } from './openPayments';

type Payments = typeof import('./openPayments');
type Hear = Parameters<typeof storage.onOutsideChange>[0];

const tabs = new Set<Hear>();

/** Opens a browser tab. They share what is stored, and soon hear of each other's changes. */
function openTab(): Payments {
  let own: Hear | undefined;
  const shared = {
    ...storage,
    write(news: Parameters<typeof storage.write>[0]) {
      storage.write(news);
      for (const hear of tabs) if (hear !== own) setTimeout(() => hear(Object.keys(news)));
    },
    onOutsideChange: (hear: Hear) => void tabs.add((own = hear)),
  };
  jest.resetModules();
  jest.doMock('@/platform/storage', () => ({ storage: shared }));
  return jest.requireActual<Payments>('./openPayments');
}

const wait = (time = 10) => jest.advanceTimersByTimeAsync(time);

const payment = (): OpenPayment => ({
  isAwaited: true,
  kept: { payOrderId: '', awaitedUntil: 0 },
  hasArrived: async () => false,
});

beforeEach(() => {
  jest.useFakeTimers();
  stored.change({ TokenKey: 'token', USERINFO: { UserId: '1' } as never });
});
afterEach(() => jest.useRealTimers());

test('each browser tab keeps its own payments, and knows those of the others', async () => {
  const [one, other] = [openTab(), openTab()];
  const [order, lease] = [{ orderIds: ['order'] }, { orderIds: ['lease'] }];
  const [ofOrder, ofLease, again] = [payment(), payment(), payment()];
  one.trackPayment(order, ofOrder);
  other.trackPayment(lease, ofLease);
  // Both were tapped at once.
  other.trackPayment(order, again);
  await wait();
  const tabsNow = [one, other, openTab()];
  const beingPaid = () => tabsNow.map(({ isBeingPaid }) => [isBeingPaid(order), isBeingPaid(lease)]);
  expect(beingPaid()).toEqual(Array(3).fill([true, true]));

  one.forgetPayment(ofOrder);
  other.forgetPayment(ofLease);
  await wait();
  expect(beingPaid()).toEqual(Array(3).fill([true, false]));
  other.forgetPayment(again);
  await wait();
  expect(beingPaid()).toEqual(Array(3).fill([false, false]));
});

test('what is being paid in one tab can’t be paid in another, however long that takes', async () => {
  const order = { orderIds: ['long'] };
  const [one, other] = [openTab(), openTab()];
  const slow = payment();
  one.trackPayment(order, slow);
  for (let second = 0; second < 100; second++) {
    await wait(1000);
    expect([one, other].map(({ isBeingPaid }) => isBeingPaid(order))).toEqual([true, true]);
  }
  expect(openTab().isBeingPaid(order)).toBe(true);
  slow.isAwaited = false;
  one.trackPayment(order, slow);
  await wait();
  expect(other.isBeingPaid(order)).toBe(false);
});

test('when a payment has ended in one tab, the pages of the others load again', async () => {
  const [one, paid] = [openTab(), payment()];
  openTab();
  const reload = jest.fn();
  jest.requireActual<typeof import('@/core/events')>('@/core/events').listen('DataChangedNoti', reload);
  one.trackPayment({ orderIds: ['paid'] }, paid);
  await wait(1000);
  expect(reload).not.toHaveBeenCalled();
  one.forgetPayment(paid);
  await wait(1000);
  expect(reload).toHaveBeenCalledTimes(1);
});

test('a payment that an earlier version has stored is still known', () => {
  stored.set('OPENPAYMENTS', { '1 old': { payOrderId: '', awaitedUntil: 0 } });
  expect(openTab().isBeingPaid({ orderIds: ['old'] })).toBe(true);
});

test('once something is paid, what had come to nothing before says nothing about the next payment for it', () => {
  const lease = { orderIds: ['renewed'] };
  const [cancelled, paid] = [{ ...payment(), isAwaited: false }, payment()];
  const { trackPayment, forgetPayment, findPayment } = openTab();
  trackPayment(lease, cancelled);
  trackPayment(lease, paid);
  forgetPayment(paid);
  expect(findPayment(lease)).toBeUndefined();
});
