import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import { GameScope } from '@/core/account/GameScope';
import { DOTA2 } from '@/core/account/selectedGame';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import type { CashDeskParams, Payable } from '@/trade/payment/payable';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import OrderCounterOfferDetail from './OrderCounterOfferDetail';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
beforeEach(() => signIn(me.id, { LanguageAutoKey: false }));

test.each([
  [60_000, 1],
  [0, 0],
])('with %i ms left to pay, the page asks for it in %i texts', async (left, texts) => {
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'unpaid' && buyer === me)!;
  order.until = Date.now() + left;
  const params = { orderId: order.num, roleType: 0 };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  await screen.findByText('立即支付');
  expect(screen.queryAllByText(/请在.*内完成支付/)).toHaveLength(texts);
});

test.each([
  ['waiting', 1],
  ['refused', 0],
] as const)('the page of one that is %s closes %i forms for the same item', async (stage, forms) => {
  const { order } = counterOffersOf(world).find((each) => each.stage === stage && each.order.buyer === me)!;
  const closed = jest.spyOn(Router, 'closeAbout').mockClear();
  const params = { orderId: order.num, roleType: 0 };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  await screen.findByText(order.num);
  await act(async () => undefined);
  expect(closed).toHaveBeenCalledTimes(forms);
});

test('one that waits for its seller is asked for as a counter-offer: it isn’t an order yet', async () => {
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'waiting' && buyer === me)!;
  const params = { orderId: order.num, roleType: 0 };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  await screen.findByText('取消还价');
  act(() => reload());
  await waitFor(() => expect(service.count('CounterOfferApplication/BatchGetCounterOfferState')).toBe(1));
});

test('one of another game than the selected one loads once', async () => {
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'waiting' && buyer === me)!;
  stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 });
  service.seen.length = 0;
  const page = (
    <GameScope>
      <OrderCounterOfferDetail />
    </GameScope>
  );
  renderScreen(page, { name: '/OrderCounterOfferDetail', params: { orderId: order.num, roleType: 0 } });
  await screen.findByText('取消还价');
  await act(async () => undefined);
  expect(service.count('CounterOfferApplication/GetCounterOfferOrderDetail')).toBe(1);
  stored.set('SELECTGAME', firstGame);
});

test('who raises a counter-offer pays nothing once another phone has done so', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'waiting' && buyer === me)!;
  const params = { orderId: order.num, roleType: 0, addPriceShow: true };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  fireEvent.changeText((await screen.findAllByLabelText(t('co_raise_title'))).at(-1)!, '0.05');
  fireEvent.press(screen.getByRole('button', { name: t('co_raise_pay') }));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const { money, askDue } = navigate.mock.lastCall![1] as Payable;
  expect([money, Number(await askDue!())]).toEqual(['0.05', 0.05]);
  order.price += 5;
  expect(Number(await askDue!())).toBe(0);
  order.price -= 5;
});

test('what a buyer adds to a counter-offer stays typed until that is paid, however late', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'waiting' && buyer === me)!;
  const params = { orderId: order.num, roleType: 0, addPriceShow: true };
  const name = '/OrderCounterOfferDetail';
  renderScreen(<OrderCounterOfferDetail />, { name, params });
  const add = async (amount: string) => {
    fireEvent.changeText((await screen.findAllByLabelText(t('co_raise_title'))).at(-1)!, amount);
    fireEvent.press(screen.getByRole('button', { name: t('co_raise_pay') }));
    const { opener, entry } = navigate.mock.lastCall![1] as CashDeskParams;
    return (end: End) => act(async () => tellOpener(opener, { end, response: {}, entry }));
  };
  const endFirst = await add('0.05');
  await endFirst('unpaid');
  expect(screen.getByDisplayValue('0.05')).toBeTruthy();
  const endNext = await add('0.06');
  await endFirst('paid');
  expect(screen.getByDisplayValue('0.06')).toBeTruthy();
  await endNext('paid');
  expect(screen.queryByDisplayValue('0.06')).toBeNull();
});

test('what was typed can’t be paid once another phone has left less room for it', async () => {
  const { order } = counterOffersOf(world).find(({ stage, order: { buyer } }) => stage === 'waiting' && buyer === me)!;
  const params = { orderId: order.num, roleType: 0, addPriceShow: true };
  renderScreen(<OrderCounterOfferDetail />, { name: '/OrderCounterOfferDetail', params });
  const { price } = order;
  const room = order.listing.price - price - (order.discount ?? 0);
  fireEvent.changeText((await screen.findAllByLabelText(t('co_raise_title'))).at(-1)!, String(room / 100));
  const pay = () => screen.getByRole('button', { name: t('co_raise_pay') });
  expect(pay()).toBeEnabled();
  order.price += 5;
  act(() => reload());
  await waitFor(() => expect(pay()).toBeDisabled());
  order.price = price;
});
