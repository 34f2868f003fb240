import { reply, testService } from '@service/testService';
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

test('of several offers, those that were refused are named', async () => {
  service.before('Order/SendOffer', ({ sent }) =>
    (sent as { OrderId: string }).OrderId === 'b' ? reply(null, 1300101, 'Steam is closed') : reply({}),
  );
  const waiting = ['a', 'b', 'old'];
  expect(await sendPaidOffers({ waiting, kind: 'order', left: Promise.resolve() })).toEqual(['b']);
  expect(service.count('Order/SendOffer')).toBe(waiting.length);
  expect(shown).toHaveBeenCalledWith('Steam is closed');
});

test.each([
  ['was sent', [{ OrderId: 'other' }], []],
  ['was not sent', [{ OrderId: 'a' }], ['a']],
])('without a response, an offer that %s is reported so', async (_case, waiting, unsent) => {
  service.before('Order/SendOffer', () => reply({}));
  service.loseAnswer('Order/SendOffer');
  service.before('Order/QueryWaitSendOfferOrders', () => reply(waiting));
  expect(await sendPaidOffers({ waiting: ['a'], kind: 'order', left: Promise.resolve() })).toEqual(unsent);
});
