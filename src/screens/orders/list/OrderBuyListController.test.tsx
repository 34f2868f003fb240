import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { ordersOf } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { DOTA2 } from '@/core/account/selectedGame';
import type { GameInfo } from '@/core/api/games';
import { OrderState, type OrderListQuery } from '@/core/api/orders';
import { t } from '@/core/i18n/texts';
import { queryClient } from '@/core/net/queryClient';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { reload } from '@/core/net/reload';
import { getResales } from '../api';
import OrderBuyListController from './OrderBuyListController';
import OrderResellListSearch from './OrderResellListSearch';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const LIST = 'Order/GetMyOrdersList';

const asked = () =>
  service.seen.filter(({ path }) => path === LIST).map(({ sent }) => (sent as OrderListQuery).DetailsState);
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const turnTo = async (name: string) => {
  fireEvent.press(screen.getAllByRole('tab', { name })[0]!);
  await wait(500);
};

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, { LanguageAutoKey: false });
  service.seen.length = 0;
});
afterEach(() => {
  for (const path of [LIST, 'Order/QueryOrderExpiration', 'Order/BatchGetOrderState']) service.before(path, undefined);
  queryClient.clear();
  jest.useRealTimers();
});

test('an event reloads the tab in front at once, and the others when they are shown again', async () => {
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(500);
  await turnTo(t('os_completed'));
  expect(asked()).toEqual(['-1', '6']);

  act(() => reload());
  await wait(500);
  expect(asked()).toEqual(['-1', '6', '6']);
  await turnTo(t('ob_all'));
  expect(asked()).toEqual(['-1', '6', '6', '-1']);
  await turnTo(t('os_completed'));
  expect(asked()).toHaveLength(4);
});

test('orders that don’t name their game get the facts of the selected one', async () => {
  stored.set('SELECTGAME', { SteamGameID: DOTA2 } as GameInfo);
  service.before(LIST, () => reply({ PageResult: [{ OrderNo: '1', AssetId: '7' }], TotalRecord: 1 }));
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(500);
  const facts = service.seen.find(({ path }) => path === 'SteamGoods/QueryPreviewAssets');
  expect(facts?.sent).toEqual({ SteamGameId: DOTA2, AssetIds: ['7'] });
  stored.remove('SELECTGAME');
});

test.each([
  ['an offer that is to be sent', { State: 1, SendOfferRole: 1, TradeType: 1, ExceptionTime: 3 }, /待您发送报价/],
  ['a cool-down', { State: 20, TradeType: 6, IsPayeddeposit: true, ExceptionTime: 99, ToTalSec: 3 }, /饰品冷却中/],
])('the time of %s doesn’t begin again when the server is late', async (_name, order, line) => {
  const row = { OrderNo: '1', ...order };
  service.before(LIST, () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before('Order/QueryOrderExpiration', () => reply([]));
  service.before('Order/BatchGetOrderState', () =>
    reply([{ OrderNum: '1', OrderState: order.State, IsPayFinal: true }]),
  );
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(1000);
  expect(screen.getByText(line)).toBeOnTheScreen();
  await wait(4000);
  expect(screen.queryByText(line)).toBeNull();
});

test('the cool-down of a pre-sale goes on once the time for its payment is over', async () => {
  const row = { OrderNo: '1', State: 20, TradeType: 6, IsPayeddeposit: false, ExceptionTime: 3, ToTalSec: 7200 };
  service.before(LIST, () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before('Order/QueryOrderExpiration', () => reply([{ OrderId: '1', ExceptionTime: row.ExceptionTime }]));
  service.before('Order/BatchGetOrderState', () => reply([{ OrderNum: '1', OrderState: 20, IsPayFinal: false }]));
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(1000);
  // The payment arrives in the last second.
  service.before('Order/QueryOrderExpiration', () => reply([{ OrderId: '1', ExceptionTime: 7200 }]));
  service.before('Order/BatchGetOrderState', () => reply([{ OrderNum: '1', OrderState: 20, IsPayFinal: true }]));
  await wait(4000);
  expect(screen.getByText(/饰品冷却中/)).toHaveTextContent(/01:59:5\d/);
});

test('news of an order that come late leave what the list has loaded meanwhile', async () => {
  const row = { OrderNo: '1', State: 1, SendOfferRole: 1, TradeType: 1, ExceptionTime: 3, GoodsName: 'AK-47' };
  const news = reply([{ OrderNum: '1', OrderState: 1 }]);
  service.before(LIST, () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before('Order/QueryOrderExpiration', () => reply([]));
  service.before('Order/BatchGetOrderState', () => news);
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(1000);
  service.before('Order/BatchGetOrderState', () => new Promise((resolve) => setTimeout(resolve, 2000, news)));
  await wait(2500);
  service.before('Order/BatchGetOrderState', () => news);
  service.before(LIST, () =>
    reply({ PageResult: [{ ...row, GoodsName: 'M4A1', ExceptionTime: 3600 }], TotalRecord: 1 }),
  );
  act(() => reload());
  await wait(3000);
  expect(screen.getByText('M4A1')).toBeOnTheScreen();
  expect(screen.getByText(/待您发送报价/)).toHaveTextContent(/59:5\d/);
});

test('an order that has left its tab stays away when late news say so again', async () => {
  const row = { OrderNo: '1', State: 2, SendOfferRole: 2, TradeType: 1, ExceptionTime: 3, GoodsName: 'AK-47' };
  service.before(LIST, () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before('Order/BatchGetOrderState', () => reply([{ OrderNum: '1', OrderState: 2 }]));
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(500);
  await turnTo(t('os_wait_receive'));
  expect(screen.getByText('AK-47')).toBeOnTheScreen();
  const news = reply([{ OrderNum: '1', OrderState: OrderState.cancelled }]);
  service.before('Order/BatchGetOrderState', () => new Promise((resolve) => setTimeout(resolve, 2000, news)));
  await wait(3000);
  service.before('Order/BatchGetOrderState', () => news);
  act(() => reload());
  await wait(500);
  expect(screen.queryByText('AK-47')).toBeNull();
  await wait(2000);
  expect(screen.queryByText('AK-47')).toBeNull();
});

test('orders show without what other calls add, and an order that has moved on leaves its tab', async () => {
  const [order] = [...ordersOf(world).values()].filter(
    ({ buyer, state, sender }) => buyer === me && state === OrderState.toAccept && sender === 'seller',
  );
  const [name] = order!.listing.asset.type.name;
  for (const path of ['SteamGoods/QueryPreviewAssets', 'Order/QueryOfferStatus', 'Order/QueryOrderExpiration'])
    service.before(path, () => reply(null, 500, '服务器繁忙'));
  renderScreen(<OrderBuyListController />, { params: { roleType: 0 } });
  await wait(500);
  await turnTo(t('os_wait_receive'));
  expect(screen.getByText(name)).toBeOnTheScreen();

  // It is completed after the list was sent.
  const news = { OrderNum: order!.num, OrderState: OrderState.completed, DetailOrderState: OrderState.completed };
  service.before('Order/BatchGetOrderState', () => reply([news]));
  act(() => reload());
  await wait(500);
  expect(screen.queryByText(name)).toBeNull();
  expect(screen.queryByText('服务器繁忙')).toBeNull();
});

test('whoever searches for the same resale again gets it as it is now', async () => {
  renderScreen(<OrderResellListSearch />);
  const field = screen.getByPlaceholderText(t('sy_input_key'));
  fireEvent.changeText(field, 'AWP');
  for (const times of [1, 2]) {
    fireEvent(field, 'submitEditing');
    await wait(2000);
    expect(service.count(getResales.path)).toBe(times);
  }
});
