import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { cancelOrder, confirmOnSteam, sendOffer, waitingForSteam } from '@service/trade/orders/delivery';
import { buyFrom } from '@service/trade/orders/traders';
import { demoPhone } from '@service/world';
import { OrderState, TradeType } from '@/core/api/orders';
import type { UserInfo } from '@/core/api/user';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import OrderBuyDetail from './OrderBuyDetail';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const SEND = 'Order/SendOffer';
const refused = reply(null, 500, 'Steam 繁忙');

/** Something that the user has sold from an account without an authenticator, and has to send. */
const toSend = () =>
  [...ordersOf(world).values()].filter(
    ({ listing, from, state, tradeType }) =>
      listing.seller === me && !from.guarded && state === OrderState.toSend && tradeType === TradeType.purchase,
  );

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, { LanguageAutoKey: false });
  service.seen.length = 0;
  service.before('User/CheckSteamCookieNew', () => reply(true));
  service.before('Config/GetOrderTransactionPromptNew', () => reply({ Content: '' }));
});
afterEach(() => {
  service.before(SEND, undefined);
  queryClient.clear();
  jest.useRealTimers();
});

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
async function open({ num }: Order, roleType = 1, more = {}) {
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/OrderBuyDetail');
  renderScreen(<OrderBuyDetail />, { name: '/OrderBuyDetail', params: { orderId: num, roleType, ...more } });
  await wait(500);
}
const press = async (name: string, time = 0) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait(time);
};

const sentOffers = () => service.seen.filter(({ path }) => path === SEND).map(({ sent }) => sent);

test('the buyer’s offer follows a payment that arrives late; a seller’s order below sends nothing', async () => {
  const [sold] = toSend() as [Order];
  await open(sold);
  act(() => reload());
  await wait(4000);
  expect(sentOffers()).toEqual([]);
  screen.unmount();

  const bought = [...ordersOf(world).values()].find(
    ({ buyer, tradeType }) => buyer === me && tradeType === TradeType.purchase,
  )!;
  bought.state = OrderState.unpaid;
  await open(bought, 0);
  expect(sentOffers()).toEqual([]);
  Object.assign(bought, { state: OrderState.toSend, sender: 'buyer' });
  act(() => reload());
  await wait(4000);
  expect(sentOffers()).toEqual([{ OrderId: bought.num }]);
});

test('an offer that was refused can be sent again; one whose answer got lost isn’t sent twice', async () => {
  const [order] = toSend() as [Order];
  await open(order);
  service.before(SEND, () => refused);
  await press(t('os_send_offer'), 3500);
  screen.getByText(t('co_resend_offer_fail_tip'));

  service.before(SEND, () => {
    sendOffer(world, order);
    throw new TypeError('Network request failed');
  });
  await press(t('co_resend_offer'), 5000);
  expect(screen.queryByText(t('co_resend_offer_fail_tip'))).toBeNull();
  screen.getByText(new RegExp(t('sale_wait_other_receive_offer')));
  expect(screen.queryByRole('button', { name: t('os_send_offer') })).toBeNull();
});

test('an offer that has gone out since, late or from another phone, isn’t sent again', async () => {
  const order = Object.assign(buyFrom(world, me)!, { sender: 'seller' });
  await open(order);
  service.before(SEND, () => refused);
  await press(t('os_send_offer'), 3500);
  sendOffer(world, order);
  await press(t('co_resend_offer'), 5000);
  expect(sentOffers()).toHaveLength(1);
  expect(screen.queryByRole('button', { name: t('os_send_offer') })).toBeNull();
});

test.each([
  ['nobody knows whether the order still waits for it', []],
  ['an earlier one waits for Steam', [{ OrderState: OrderState.sendUnconfirmed }]],
])('a refused offer says why when %s', async (_name, states) => {
  await open(Object.assign(buyFrom(world, me)!, { sender: 'seller' }));
  service.before(SEND, () => refused);
  service.before('Order/BatchGetOrderState', () => reply(states));
  await press(t('os_send_offer'), 3500);
  service.before('Order/BatchGetOrderState', undefined);
  screen.getByText('Steam 繁忙');
});

test('a page that is opened to send the offer does so', async () => {
  const orders = [...ordersOf(world).values()].filter(({ listing }) => listing.seller === me);
  const order = orders.find(({ state, from }) => state === OrderState.toSend && from.guarded)!;
  await open(order, 1, { firstAction: 'send' });
  await wait(4000);
  expect(sentOffers()).toEqual([{ OrderId: order.num }]);
  // The item leaves a guarded account: Steam has to be told.
  screen.getByText(t('os_token_confirmation'));
});

test('an offer that the seller has accepted, and then refused on Steam, can be accepted again', async () => {
  const order = Object.assign(buyFrom(world, me)!, { state: OrderState.toAccept, sender: 'buyer' });
  await open(order);
  // The platform learns of it later, and never of the refusal: the order stays as it is.
  service.before('Order/AcceptOffer', () => reply({ NeedsMobileConfirmation: true }));
  const accept = () => screen.queryByRole('button', { name: t('os_receive_offer') });
  await press(t('os_receive_offer'), 1000);
  expect(accept()).toBeNull();
  act(() => reload());
  await wait(1000);
  expect(accept()).toBeTruthy();
});

test('the seller of a bargained pre-sale, too, is led to Steam to confirm the offer that they have accepted', async () => {
  const record = {
    OrderNo: '1',
    State: OrderState.toAccept,
    TradeType: TradeType.counterOffer,
    IsPurchasePreSale: true,
  };
  service.before('Order/GetOrderDetail', () =>
    reply({ ...record, SendOfferRole: 1, ExceptionTime: 600, GoodsName: '' }),
  );
  service.before('Order/AcceptOffer', () => reply({ NeedMobileConfirmation: true }));
  await open({ num: '1' } as Order);
  await press(t('os_receive_offer'), 1000);
  for (const path of ['Order/GetOrderDetail', 'Order/AcceptOffer']) service.before(path, undefined);
  screen.getByRole('button', { name: t('os_token_confirmation') });
});

test.each([
  [TradeType.purchase, 1],
  [TradeType.furnaceGift, 1],
  [TradeType.gift, 0],
])('the buyer accepts what they have bought, and passes on the offer of a gift: type %i', async (type, accepted) => {
  // Every order may name its Steam offer.
  const offer = { TradeOfferUrl: 'https://steamcommunity.com/tradeoffer/1', SendOfferRole: 2, ExceptionTime: 600 };
  const record = { OrderNo: '1', State: OrderState.toAccept, TradeType: type, GoodsName: 'AK-47', ...offer };
  service.before('Order/GetOrderDetail', () => reply(record));
  service.before('Order/AcceptOffer', () => reply({}));
  await open({ num: '1' } as Order, 0);
  await press(t('os_receive_offer'), 500);
  for (const path of ['Order/GetOrderDetail', 'Order/AcceptOffer']) service.before(path, undefined);
  expect(service.count('Order/AcceptOffer')).toBe(accepted);
  expect(!!screen.queryByRole('button', { name: t('co_copy_link') })).toBe(!accepted);
});

test('a question stays while it can be answered, and closes when the order ends meanwhile', async () => {
  const order = Object.assign(buyFrom(world, me)!, { sender: 'seller' });
  await open(order);
  await press(t('co_cancel_order'));
  sendOffer(world, order);
  act(() => reload());
  await wait(1000);
  screen.getByText(t('cancel_reason'));
  cancelOrder(world, order);
  act(() => reload());
  await wait(1000);
  expect(screen.queryByText(t('cancel_reason'))).toBeNull();
});

test('no other question takes the place of one that is being answered: “think again” would cancel the order', async () => {
  const record = {
    OrderNo: '1',
    State: OrderState.preSale as number,
    TradeType: TradeType.preSale,
    GoodsName: 'AK-47',
    IsPayeddeposit: true,
    ExceptionTime: 600,
    SendOfferAfterCancelTotalTime: 1200,
    // It counts from the payment, days ago.
    SendOfferAfterCancelExpiry: 90_000,
  };
  service.before('Order/GetOrderDetail', () => reply(record));
  await open({ num: '1' } as Order, 0);
  await press(t('co_cancel_order'));
  screen.getByRole('button', { name: t('or_pre_sale_cancel_think_more') });
  record.State = OrderState.toSend;
  act(() => reload());
  await wait(1000);
  service.before('Order/GetOrderDetail', undefined);
  screen.getByRole('button', { name: t('co_reminder_order') });
  expect(screen.queryByRole('button', { name: t('co_cancel_order_cruel') })).toBeNull();
});

test('an item leads to its page, also when its game comes as a number', async () => {
  const record = { OrderNo: '1', State: OrderState.completed, TradeType: TradeType.purchase, GoodsName: 'AK-47' };
  service.before('Order/GetOrderDetail', () => reply({ ...record, GameId: 730 }));
  await open({ num: '1' } as Order, 0);
  service.before('Order/GetOrderDetail', undefined);
  expect(screen.getByRole('button', { name: 'AK-47' })).toBeEnabled();
});

test('a failed reload keeps the order on the page', async () => {
  const order = [...ordersOf(world).values()].find(
    ({ buyer, state }) => buyer === me && state === OrderState.completed,
  )!;
  await open(order, 0);
  service.before('Order/GetOrderDetail', () => refused);
  act(() => reload());
  await wait(500);
  service.before('Order/GetOrderDetail', undefined);
  screen.getByText(order.num);
});

test('what is checked before a confirmation on Steam closes once Steam has it', async () => {
  const order = waitingForSteam(world).find(
    ({ listing, tradeType }) => listing.seller === me && tradeType === TradeType.purchase,
  )!;
  await open(order);
  service.before('CounterOfferApplication/GetUserSteamInfo', () => reply(null));
  await press(t('os_token_confirmation'), 500);
  screen.getByText(t('refused'));
  service.before('CounterOfferApplication/GetUserSteamInfo', undefined);
  await press(t('os_token_confirmation'), 500);
  expect(screen.getByRole('header', { name: t('ob_need_make_sure') })).toBeTruthy();
  confirmOnSteam(world, order);
  act(() => reload());
  await wait(1000);
  expect(screen.queryByRole('header', { name: t('ob_need_make_sure') })).toBeNull();
});

test('whoever has closed the sheet for sharing isn’t led to their team once the answer comes', async () => {
  const order = [...ordersOf(world).values()].find(({ buyer }) => buyer === me)!;
  signIn(me.id, { USERINFO: { UserId: me.id, SpbInfo: { Status: 1, IsJoinTeam: true } } as UserInfo });
  await open(order, 0);
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  let answer = () => {};
  service.before('SPBTeamMessage/OrderDetailShare', () => new Promise((end) => (answer = () => end(reply(true)))));
  await press(t('share'));
  await press(t('team_news'));
  await press(t('close'), 500);
  await act(async () => answer());
  await wait(500);
  service.before('SPBTeamMessage/OrderDetailShare', undefined);
  expect(push).not.toHaveBeenCalled();
  push.mockRestore();
});
