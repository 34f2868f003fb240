import { storage } from '@/platform/storage';
import { stored } from '@/core/store';
import type { OpenPayment } from './openPayments';

type Payments = typeof import('./openPayments');
type Hear = Parameters<typeof storage.onOutsideChange>[0];

/** Browser tabs share what is stored, and hear of each other's changes. */
const tabs = new Set<Hear>();
let inFront: Hear | undefined;
const { write } = storage;
storage.write = (news) => {
  write(news);
  for (const hear of tabs) if (hear !== inFront) hear(Object.keys(news));
};

/** Opens a tab. Returns how to do something in it. */
function openTab(): <Result>(act: (payments: Payments) => Result) => Result {
  let own: Hear | undefined;
  let payments!: Payments;
  storage.onOutsideChange = (hear) => void tabs.add((own = hear));
  jest.isolateModules(() => (payments = jest.requireActual('./openPayments')));
  return (act) => {
    inFront = own;
    return act(payments);
  };
}

const payment = (): OpenPayment => ({
  isAwaited: true,
  kept: { payOrderId: '', awaitedUntil: 0 },
  hasArrived: async () => false,
});

test('each browser tab keeps its own payments, and knows those of the others', () => {
  jest.useFakeTimers();
  stored.change({ TokenKey: 'token', USERINFO: { UserId: '1' } as never });
  const [one, other] = [openTab(), openTab()];
  const [order, lease] = [{ orderIds: ['order'] }, { orderIds: ['lease'] }];
  const [ofOrder, ofLease, again] = [payment(), payment(), payment()];
  one((payments) => payments.trackPayment(order, ofOrder));
  other((payments) => {
    payments.trackPayment(lease, ofLease);
    // Both were tapped at once.
    payments.trackPayment(order, again);
  });
  const reloaded = openTab();
  const beingPaid = () =>
    [one, other, reloaded].map((tab) => tab(({ isBeingPaid }) => [isBeingPaid(order), isBeingPaid(lease)]));
  expect(beingPaid()).toEqual(Array(3).fill([true, true]));

  one((payments) => payments.forgetPayment(ofOrder));
  other((payments) => payments.forgetPayment(ofLease));
  expect(beingPaid()).toEqual(Array(3).fill([true, false]));
  other((payments) => payments.forgetPayment(again));
  expect(beingPaid()).toEqual(Array(3).fill([false, false]));
});
