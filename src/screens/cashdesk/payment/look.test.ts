import { agree, counterOffersOf } from '@service/trade/orders/counterOffers';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { testDesk } from './testDesk';

const desk = testDesk();
const respond = globalThis.fetch;

test('cases without an answer are not looked for among the purchases', async () => {
  desk.reset();
  desk.service.loseAnswer('OpenBox/CreateBoxOrders');
  const payment = desk.open({ type: CashDeskType.buyCases });
  await payment.pay(desk.choose(payment));
  expect(payment.shown.overlay).toBe('unanswered');
  await payment.lookClick();
  expect(desk.log.join()).toContain('/BoxOrder');
  expect(desk.service.count('Order/GetMyOrdersList')).toBe(0);
});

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
    const payment = desk.open({ type: CashDeskType.counterOffer, money });
    await payment.pay(desk.choose(payment));
    expect(payment.shown.overlay).toBe('unanswered');
    const offer = counterOffersOf(desk.service.world).find(({ order }) => order.listing === listing)!;
    if (isAgreed) agree(desk.service.world, offer);
    await payment.lookClick();
    expect(desk.log.join()).toContain(isAgreed ? '/OrderCounterOfferDetail' : '/OrderCounterOfferListController');
  },
);

test('a renewal without an answer is looked up at its lease', async () => {
  desk.reset();
  globalThis.fetch = async () => Promise.reject(new TypeError('Network request failed'));
  const payment = desk.open({ type: CashDeskType.renewLease, orderIds: ['7'], goodsNums: undefined, reletDay: '3' });
  await payment.pay(desk.choose(payment));
  expect(payment.shown.overlay).toBe('unanswered');
  await payment.lookClick();
  expect(desk.log.join()).toContain('/OrderRentDetail');
});
