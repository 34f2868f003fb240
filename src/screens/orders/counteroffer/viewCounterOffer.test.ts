import type { CounterOfferDetail } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import { offerFacts, viewCounterOffer } from './viewCounterOffer';

const offer = {
  OrderNo: '1',
  Price: 90,
  OriginalPrice: 100,
  ExceptionTime: 60,
  SellerFee: 0.9,
  BuyerSteamDate: '2020-05-04 10:00:00',
  SellerSteamDate: '2021-05-04 10:00:00',
} as CounterOfferDetail;
const { buyer, seller } = Role;

test.each([
  [1, buyer, {}, ['pay'], 60],
  [1, seller, {}, [], undefined],
  [2, buyer, {}, ['yijia', 'cancelPrice'], 60],
  [2, buyer, { IsCanMarkUp: true }, ['yijia', 'cancelPrice', 'addPrice'], 60],
  [2, seller, { BargainingId: '0' }, ['refuse', 'agree'], undefined],
  [2, seller, { BargainingId: '7' }, ['yijia', 'refuse', 'agree'], undefined],
  [6, seller, {}, ['sendPrice'], 60],
  [6, seller, { SendPriceState: { State: 1, Status: 0 } }, ['reSendPrice'], 60],
  [7, buyer, {}, ['acceptPrice'], 60],
  [9, seller, {}, ['makeSure'], 60],
  [11, buyer, {}, [], 60],
  [11, seller, { ExceptionTime: null }, [], undefined],
  [30, buyer, {}, ['report'], undefined],
])('state %i, role %i, %j: %j', (State, role, more, buttons, seconds) => {
  const view = viewCounterOffer({ ...offer, ...more, State }, role);
  expect(view.buttons).toEqual(buttons);
  expect(view.line.countdownSeconds).toBe(seconds);
});

test('a buyer who has accepted the Steam offer isn’t told to wait for the seller', () =>
  expect(viewCounterOffer({ ...offer, State: 11 }, buyer).line).toEqual({ stateText: '', countdownSeconds: 60 }));

test('an amount stands between the two halves of a reason', () => {
  const cancelled = { ...offer, State: 5, CurrentReasons: '赔付###$$$元', PunishMoney: 3 };
  expect(viewCounterOffer(cancelled, seller).line).toEqual({
    stateText: '赔付',
    countdownText: '¥3.00',
    stateTip: '元',
  });
});

test('the seller sees what is left without the fee, and whom they trade with only while they trade', () => {
  const values = (State: number) =>
    offerFacts({ ...offer, State }, seller).flatMap((rows) => rows.map(({ value }) => value));
  expect(values(7)).toEqual(expect.arrayContaining(['¥89.10', '2020-05-04']));
  expect(values(8)).not.toContain('2020-05-04');
});

test.each([
  [1, 'To pay: '],
  [2, 'Paid: '],
])('in state %i the buyer reads %s', (State, name) =>
  expect(offerFacts({ ...offer, State }, buyer).flat()).toContainEqual({ name, value: '¥90.00' }),
);
