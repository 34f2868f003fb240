import { reply, testService } from '@service/testService';
import { listen } from '@/core/events';
import { ToastUtil } from '@/core/ToastUtil';
import { acceptOffer, sendOffer, sendPaidOffers } from './offer';

const service = testService();
const shown = jest.spyOn(ToastUtil, 'showText');

beforeEach(() => {
  service.seen.length = 0;
  service.before('User/CheckSteamCookieNew', () => reply(true));
});

test('an order has one offer: whoever asks meanwhile gets the same end', async () => {
  service.before('Rent/SendOffer', () => reply({ NeedsMobileConfirmation: true }));
  service.before('Order/AcceptOffer', () => reply({ NeedEmailConfirmation: true }));
  const ends = await Promise.all([
    sendOffer('1', 'rent'),
    sendOffer('1', 'rent'),
    sendOffer('2', 'rent'),
    acceptOffer('1'),
  ]);
  expect(ends.map(({ needsConfirmation }) => needsConfirmation)).toEqual([true, true, true, true]);
  expect(service.seen.map(({ sent }) => sent)).toEqual([{ OrderId: '1' }, { OrderId: '2' }, { orderId: '1' }]);
  await sendOffer('1', 'rent');
  expect(service.count('Rent/SendOffer')).toBe(3);
});

test.each([
  // One of two offers is refused. Those of earlier orders are sent too, but not reported.
  [['a', 'b'], ['a', 'b', 'old'], [[{ orderIds: ['a', 'b'], sent: ['a'] }]]],
  [[], ['old'], []],
])('of the orders %j wait %j', async (own, waiting, results) => {
  service.before('Order/SendOffer', ({ sent }) =>
    (sent as { OrderId: string }).OrderId === 'b' ? reply(null, 1300101, 'Steam is closed') : reply({}),
  );
  const ended = jest.fn();
  const unlisten = listen('offerResult', ended);
  await sendPaidOffers({ waiting, own, kind: 'order', left: Promise.resolve() });
  expect(ended.mock.calls).toEqual(results);
  expect(service.count('Order/SendOffer')).toBe(waiting.length);
  if (waiting.includes('b')) expect(shown).toHaveBeenCalledWith('Steam is closed');
  unlisten();
});

test.each([
  ['was sent', [{ OrderId: 'other' }], ['a']],
  ['was not sent', [{ OrderId: 'a' }], []],
])('without a response, an offer that %s is reported so', async (_case, waiting, sent) => {
  service.before('Order/SendOffer', () => reply({}));
  service.loseAnswer('Order/SendOffer');
  service.before('Order/QueryWaitSendOfferOrders', () => reply(waiting));
  const ended = jest.fn();
  const unlisten = listen('offerResult', ended);
  await sendPaidOffers({ waiting: ['a'], own: ['a'], kind: 'order', left: Promise.resolve() });
  expect(ended).toHaveBeenCalledWith({ orderIds: ['a'], sent });
  unlisten();
});
