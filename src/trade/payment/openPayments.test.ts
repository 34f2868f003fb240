import { storage } from '@/platform/storage';
import { stored } from '@/core/store';

type Payments = typeof import('./openPayments') & typeof import('./followPayments');
type Hear = Parameters<typeof storage.onOutsideChange>[0];

const tabs = new Set<Hear>();
/** By name: when the tab that runs it for all has ended it, or has closed. */
const running = new Map<string, Promise<unknown>>();

/** Opens a browser tab. They share what is stored, and soon hear of each other's changes. */
function openTab(): Payments & { close: () => void } {
  let own: Hear | undefined;
  let close = () => undefined as void;
  const closed = new Promise<void>((resolve) => (close = resolve));
  const shared = {
    ...storage,
    write(news: Parameters<typeof storage.write>[0]) {
      storage.write(news);
      for (const hear of tabs) if (hear !== own) setTimeout(() => hear(Object.keys(news)));
    },
    onOutsideChange: (hear: Hear) => void tabs.add((own = hear)),
  };
  // Browsers check first whether a page may ask for this at all.
  let checked: Promise<unknown> | undefined;
  const inOneTab = async (name: string, run: () => Promise<void>) => {
    if (!checked) await (checked = new Promise((resolve) => setTimeout(resolve, 500)));
    const isFree = running.get(name) ?? Promise.resolve();
    running.set(
      name,
      isFree.then(() => Promise.race([closed, run()])),
    );
  };
  jest.resetModules();
  jest.doMock('@/platform/storage', () => ({ storage: shared }));
  jest.doMock('@/platform/page', () => ({ ...jest.requireActual<object>('@/platform/page'), inOneTab }));
  const payments = {
    ...jest.requireActual<Payments>('./openPayments'),
    ...jest.requireActual<Payments>('./followPayments'),
  };
  payments.resumePayments();
  return {
    ...payments,
    close() {
      tabs.delete(own!);
      close();
    },
  };
}

const wait = (time = 10) => jest.advanceTimersByTimeAsync(time);
const place = { title: 'wallet_title', page: ['/MyWallet'] } as const;
const isShown = () => true;

beforeEach(() => {
  jest.useFakeTimers();
  stored.change({ TokenKey: 'token', USERINFO: { UserId: '1' } as never });
});
afterEach(() => jest.useRealTimers());

test('what is being paid in one browser tab can’t be paid in another, however long that takes', async () => {
  const [one, other] = [openTab(), openTab()];
  const [order, lease] = [{ orderIds: ['order'] }, { orderIds: ['lease'] }];
  const beingPaid = () => [one, other, openTab()].map(({ isBeingPaid }) => [isBeingPaid(order), isBeingPaid(lease)]);
  const first = one.beginPayment(order, { place }, isShown);
  const second = other.beginPayment(lease, { place }, isShown);
  await wait(600_000);
  expect(beingPaid()).toEqual(Array(3).fill([true, true]));

  one.settlePayment(first, 'paid');
  other.forgetPayment(second);
  await wait();
  expect(beingPaid()).toEqual(Array(3).fill([false, false]));
});

test('when the tab that was paying has closed, another one follows the money', async () => {
  const order = { orderIds: ['closed'] };
  const [one, other] = [openTab(), openTab()];
  one.beginPayment(order, { place }, isShown);
  await wait(60_000);
  one.close();
  await wait(20_000);
  expect(other.isBeingPaid(order)).toBe(true);
  await wait(20_000);
  expect(other.findPayments(order, 'late')).toHaveLength(1);
});

test('what was awaited can be paid again in time, also after somebody has set the clock back', async () => {
  const tab = openTab();
  const order = { orderIds: ['clock'] };
  tab.keepWaiting(tab.beginPayment(order, { place }, isShown));
  await wait(10_000);
  jest.setSystemTime(Date.now() - 3_600_000);
  await wait(60_000);
  expect(tab.isBeingPaid(order)).toBe(false);
});

test('no other user knows of a payment, and whoever is back from another account still does', async () => {
  const tab = openTab();
  const own = jest.requireActual<typeof import('@/core/store')>('@/core/store').stored;
  const order = { orderIds: ['switched'] };
  const key = tab.beginPayment(order, { place }, isShown);
  tab.keepWaiting(key, 'reported');
  own.set('USERINFO', { UserId: '2' } as never);
  await wait(60_000);
  expect(tab.isBeingPaid(order)).toBe(false);
  own.set('USERINFO', { UserId: '1' } as never);
  expect(tab.isBeingPaid(order)).toBe(true);
});

test('what another tab has found out reaches the desk; only one of them sends the Steam offers', async () => {
  const [one, other] = [openTab(), openTab()];
  const heard: unknown[] = [];
  const offers = { orderIds: ['7'], tradeType: 1, isBatch: false, sellerSends: [] };
  const key = one.beginPayment({ orderIds: ['7'] }, { place, offers }, (...news) => !!heard.push(news));
  await wait();
  other.settlePayment(key, 'paid');
  await wait();
  expect(heard).toEqual([['paid', expect.not.objectContaining({ offers })]]);
});

test('what begins before the app has gone on with earlier payments is told of its end, too', async () => {
  const tab = openTab();
  const heard = jest.fn(() => true);
  const key = tab.beginPayment({ orderIds: ['early'] }, { place }, heard);
  tab.resumePayments();
  tab.settlePayment(key, 'paid');
  expect(heard).toHaveBeenCalledWith('paid', expect.anything());
});

test.each(['failed', 'pending'] as const)('a silent request doesn’t keep what is %s from being paid', async (state) => {
  const silent = () => ({
    ...jest.requireActual<object>('@/core/net/reload'),
    latestReload: () => new Promise(() => undefined),
  });
  jest.doMock('@/core/net/reload', silent);
  const tab = openTab();
  const order = { orderIds: [state] };
  const key = tab.beginPayment(order, { place }, isShown);
  if (state === 'failed') tab.settlePayment(key, state);
  else tab.keepWaiting(key);
  await wait(60_000);
  expect(tab.showsAsBeingPaid(order)).toBe(false);
  jest.dontMock('@/core/net/reload');
});

test('other listeners may look for a payment while it is removed', () => {
  const tab = openTab();
  const own = jest.requireActual<typeof import('@/core/store')>('@/core/store').stored;
  const order = { orderIds: ['left'] };
  const key = tab.beginPayment(order, { place }, isShown);
  expect(tab.isBeingPaid(order)).toBe(true);
  const end = own.listen(() => void tab.isBeingPaid(order));
  expect(() => own.change({ TokenKey: undefined, [key]: undefined })).not.toThrow();
  end();
});

test('what one tab still tells in a dialog isn’t “being confirmed” in another, whose page has loaded', async () => {
  const order = { orderIds: ['told'] };
  jest.doMock('@/core/net/reload', () => ({
    ...jest.requireActual<object>('@/core/net/reload'),
    reloadFront: () => new Promise(() => undefined),
  }));
  const one = openTab();
  jest.dontMock('@/core/net/reload');
  const other = openTab();
  const key = one.beginPayment(order, { place }, isShown);
  await wait();
  one.settlePayment(key, 'paid');
  await wait(5000);
  expect([one, other].map((tab) => tab.showsAsBeingPaid(order))).toEqual([true, false]);
});
