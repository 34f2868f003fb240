import { agree, counterOffersOf } from '@service/trade/orders/counterOffers';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { testDesk } from './testDesk';

const desk = testDesk();
const respond = globalThis.fetch;

test.each([false, true])(
  'an offer without an answer is looked up where it is by then; agreed: %j',
  async (isAgreed) => {
    desk.reset();
    globalThis.fetch = async (address, init) => {
      const response = await respond(address, init);
      if (String(address).includes('CreateCounterOfferAndPay')) throw new TypeError('Network request failed');
      return response;
    };
    const listing = desk.listing();
    const money = ((listing.price * 0.95) / 100).toFixed(2);
    const payment = desk.open({ type: CashDeskType.counterOffer, money, params: { from: '还价' } });
    await payment.pay(desk.choose(payment));
    expect(payment.shown.over).toBe('unanswered');
    const offer = counterOffersOf(desk.service.world).find(({ order }) => order.listing === listing)!;
    if (isAgreed) agree(desk.service.world, offer);
    await payment.lookClick();
    expect(desk.log.join()).toContain(isAgreed ? '/OrderCounterOfferDetail' : '/OrderCounterOfferListController');
  },
);

test('the fee of a verification is no recharge, however late it comes', async () => {
  jest.useFakeTimers();
  desk.reset();
  desk.appEnd = 'silent';
  const { preparePayment } = jest.requireActual<typeof import('@service/trade/payments')>('@service/trade/payments');
  const visit = {
    world: desk.service.world,
    user: desk.user,
    language: '2',
    origin: 'http://service.local',
    headers: {},
  };
  const authInfo = preparePayment(visit as never, { amount: 100, paid: () => undefined });
  const payment = desk.open({
    type: CashDeskType.recharge,
    money: '1.00',
    authInfo,
    thing: 'identity',
    returnUrl: '/RealNameAuthForeign',
    params: { x: 1 },
    goodsNums: [],
  });
  void payment.pay(desk.choose(payment, { way: 1 }));
  await jest.advanceTimersByTimeAsync(3000);
  payment.laterClick();
  await jest.advanceTimersByTimeAsync(20_000);
  jest.useRealTimers();
  expect(desk.log.at(-1)).toBe('“支付成功，点此在「账号与安全」查看”');
});
