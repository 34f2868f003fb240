import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { GoodsListing, SKUListQuery } from '@/core/api/market';
import { cancelOrder } from '@/core/api/orders';
import { callApi } from '@/core/net/callApi';
import { Router } from '@/core/navigation/router';
import type { Payable } from '@/trade/payment/payable';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { renderScreen } from '@/testing/renderScreen';
import type { ConfirmBatchBuyParams } from './batch/params';
import BatchBuy from './BatchBuy';
import ConfirmBatchBuy from './ConfirmBatchBuy';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const service = testService();
const path = 'SteamGoods/SellGoodsQuery';
const queries = () => service.seen.filter((each) => each.path === path).map(({ sent }) => sent as SKUListQuery);
const listing = (GoodsNum: string, SellingPrice: number, more: Partial<GoodsListing> = {}) =>
  ({ GoodsNum, AssetId: `a${GoodsNum}`, SellingPrice, GameId: '730', ...more }) as GoodsListing;

const open = (Screen: ComponentType, params: object) => renderScreen(<Screen />, { name: '/BatchBuy', params });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

beforeEach(() => {
  service.seen = [];
  service.before(path, undefined);
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
  service.before('SteamGoods/QueryPreviewAssets', undefined);
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
});

test('a response without a page means that there are no listings, not that they failed to load', async () => {
  service.before(path, () => reply(null));
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '730' } });
  await screen.findByText('可购买0件');
});

test('an item that couldn’t be found by its name can be asked for again', async () => {
  const [item] = service.world.types;
  const record = 'SteamGoods/GoodsDetailQueryPost';
  service.before(record, () => Promise.reject(new Error('no network')));
  open(BatchBuy, { goodsInfo: { HashName: item!.hashName, SteamGameId: '730' } });
  const again = await screen.findByText(/重试$/);
  service.before(record, undefined);
  fireEvent.press(again);
  await screen.findByText(/^可购买\d+件$/);
});

test('whatever narrows the purchase can be seen, and taken off where the page has no filter', async () => {
  const conditions = { ...noConditions, startPrice: '50', endPrice: '90' };
  service.before('SteamGoods/GoodsDetailQueryPost', () => reply(null));
  service.before(path, () => reply(null));
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '570', TypeKey: 'wearable' }, conditions });
  await screen.findByText('可购买0件');
  expect(queries().at(-1)).toMatchObject({ StartPice: '50', EndPice: '90' });
  press('清除筛选, 售价≥¥50');
  await waitFor(() => expect(queries()).toHaveLength(2));
  expect(queries().at(-1)).toMatchObject({ EndPice: '90' });
  expect(queries().at(-1)).not.toHaveProperty('StartPice');
  await screen.findByText('可购买0件');
  expect(screen.getByRole('button', { name: '清除筛选, 不限' })).toBeDisabled();
});

test('when the number of listings takes long, the page says so, and can ask again', async () => {
  jest.useFakeTimers();
  let answer = (_page: unknown) => undefined as void;
  service.before(path, () => new Promise((resolve) => (answer = resolve)));
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '730' } });
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  screen.getByText('等待时间较长 · 重试');
  answer(reply(null));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByText('可购买0件');
  jest.useRealTimers();
});

test('it asks at once, and an answer to an older top price doesn’t count', async () => {
  const { world } = service;
  const item = world.types.find((each) => world.offers(each, 'presale').count > 0)!;
  const countOf = (trade: 'sale' | 'presale') =>
    [...world.offered(item, trade)].filter(({ seller }) => seller.phone !== demoPhone).length;
  const count = countOf('sale');
  open(BatchBuy, { goodsInfo: { Id: item.id, SteamGameId: '730' } });
  await screen.findByText(`可购买${count + countOf('presale')}件`);
  fireEvent.press(screen.getByRole('switch', { name: '包含预售' }));
  await screen.findByText(`可购买${count}件`);
  expect(screen.getByRole('button', { name: '批量赠送' })).toBeTruthy();

  // The response for the first price arrives last.
  let late = () => undefined as void;
  const waits = new Promise<void>((resolve) => (late = resolve));
  service.before(path, ({ sent }) =>
    (sent as SKUListQuery).EndPice === '1'
      ? waits.then(() => reply({ PageResult: [listing('1', 1)], TotalRecord: 1 }))
      : undefined,
  );
  for (const price of ['1', '9999999']) {
    type('最高单价', price);
    fireEvent(screen.getByLabelText('最高单价'), 'blur');
    // A tap would do nothing until then.
    expect(screen.getByRole('button', { name: '批量购买' })).toBeDisabled();
  }
  await screen.findByText(`可购买${count}件`);
  await act(async () => late());
  expect(screen.getByText(`可购买${count}件`)).toBeTruthy();
  expect(queries().map(({ TradeType, EndPice }) => [TradeType, EndPice])).toEqual([
    [3, undefined],
    [1, undefined],
    [1, '1'],
    [1, '9999999'],
  ]);
});

test('listings of an order that was given up can be bought again', async () => {
  const rows = [listing('1', 10)];
  service.before(path, () => reply({ PageResult: rows, TotalRecord: rows.length }));
  service.before('Order/CancelOrder', () => reply(true));
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '730' } });
  await screen.findByText('可购买1件');
  rows.push(listing('2', 20));
  await act(() => callApi(cancelOrder, { OrderId: '5', gameId: '730' }));
  await screen.findByText('可购买2件');
});

test('pre-sales are left out by a tap that comes before the first response', async () => {
  const { world } = service;
  const item = world.types.find((each) => world.offers(each, 'presale').count > 0)!;
  open(BatchBuy, { goodsInfo: { Id: item.id, SteamGameId: '730' } });
  fireEvent.press(screen.getByRole('switch', { name: '包含预售' }));
  expect(screen.getByRole('switch', { name: '包含预售' })).not.toBeChecked();
  await screen.findByText(/^可购买\d+件$/);
  expect(queries().at(-1)).toMatchObject({ TradeType: 1 });
});

test('what the user has sold, and its buyer sells on, isn’t among them: all would be refused', async () => {
  service.before(path, () =>
    reply({ PageResult: [listing('1', 10, { IsBelong: true }), listing('2', 20)], TotalRecord: 2 }),
  );
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '730' } });
  await screen.findByText('可购买1件');
});

test('the cheapest are asked for once more, and go on with their facts: each once, and none that Steam doesn’t know', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const two = listing('2', 20);
  service.before(path, () => reply({ PageResult: [listing('1', 10), two, two, listing('3', 30.1)], TotalRecord: 4 }));
  service.before('SteamGoods/QueryPreviewAssets', () =>
    reply([{ AssetId: 'a1', PaintWear: '0.1' }, { AssetId: 'a1', PaintWear: '0.9' }, { AssetId: 'a3' }]),
  );
  open(BatchBuy, { goodsInfo: { Id: '1', SteamGameId: '730' } });
  await screen.findByText('可购买2件');
  type('购买数量', '2');
  screen.getByText('40.10', { exact: false });
  press('批量购买');
  await waitFor(() => expect(push).toHaveBeenCalled());
  const [name, handed] = push.mock.calls[0] as unknown as [string, ConfirmBatchBuyParams];
  expect([name, handed.present]).toEqual(['/ConfirmBatchBuy', false]);
  expect(handed.goodsList).toMatchObject([{ ...listing('1', 10), PaintWear: '0.1' }, listing('3', 30.1)]);
  expect(queries()).toHaveLength(2);

  // Just now, it may know nothing at all.
  service.before('SteamGoods/QueryPreviewAssets', () => reply([]));
  press('批量购买');
  await waitFor(() => expect(push).toHaveBeenCalledTimes(2));
  expect(push.mock.lastCall![1]).toMatchObject({ goodsList: [listing('1', 10), two] });

  // A tap that blurs the price field sends nothing: the user hasn't seen the new total yet.
  type('最高单价', '15');
  press('批量购买');
  await screen.findByText('可购买3件');
  expect(push).toHaveBeenCalledTimes(2);
  push.mockRestore();
});

test('what is taken out or gone isn’t paid', async () => {
  const goodsList = [listing('1', 12.5), listing('2', 29.9, { CDTime: '3天' }), listing('3', 57.6), listing('gone', 5)];
  service.before('SteamUserProfile/CheckStockIsOK', ({ sent }) =>
    // In an order of its own.
    reply((sent as { GoodsNums: string[] }).GoodsNums.map((num) => ({ CheckResult: num !== 'gone' })).reverse()),
  );
  open(ConfirmBatchBuy, {
    goodsInfo: { GoodsName: 'AK-47', GoodsImg: 'ak' },
    goodsList,
    supportWear: false,
    present: false,
  });
  expect(screen.getByText('商品4件 · 包含1件预售')).toBeTruthy();
  // The keyboard's focus moves the row aside.
  fireEvent(screen.getByLabelText('移除 ¥12.50'), 'focus');
  press('移除 ¥12.50');
  press('立即支付');
  await screen.findByText('商品2件 · 包含1件预售');
  expect(mockPay).not.toHaveBeenCalled();
  press('立即支付');
  await waitFor(() => expect(mockPay).toHaveBeenCalled());
  expect(mockPay.mock.calls[0]![0]).toMatchObject({
    type: 1,
    money: '87.50',
    goodsNums: ['2', '3'],
    goodsImg: 'ak',
    receiverId: undefined,
    goodsList: goodsList.slice(1, 3),
  });
});

test('when all of them are gone, it leads back to choose others, and nothing can be paid', async () => {
  service.before('SteamUserProfile/CheckStockIsOK', () => reply([{ CheckResult: false }]));
  const pop = jest.spyOn(Router, 'pop').mockImplementation(() => undefined);
  open(ConfirmBatchBuy, { goodsInfo: {}, goodsList: [listing('1', 5)], supportWear: false, present: false });
  press('立即支付');
  fireEvent.press(await screen.findByRole('button', { name: '重新选择' }));
  expect(pop).toHaveBeenCalled();
  expect(screen.queryByRole('button', { name: '立即支付' })).toBeNull();
});
