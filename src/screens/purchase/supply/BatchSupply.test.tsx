import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { requestsOf } from '@service/trade/purchaseRequests';
import { canPublish, merge, stockRecord } from '@service/trade/stock';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import { GameScope } from '@/core/account/GameScope';
import { CS2, DOTA2 } from '@/core/account/selectedGame';
import { OrderState, type OrderListQuery } from '@/core/api/orders';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { beginPayment, forgetPayment } from '@/trade/payment/followPayments';
import type { CashDeskParams } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import type { SupplyPart } from '@/trade/supply/api';
import BatchSupply from './BatchSupply';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const own = user.accounts.flatMap(({ inventory }) => [...inventory]).filter((asset) => canPublish(asset));
const stockInfo = stockRecord(
  merge(own).find((each) => each.length > 3)!,
  {
    world,
    user,
    language: '2',
    origin: '',
    headers: {},
  },
);

beforeEach(() => void (service.seen.length = 0));

test('typed quantities stay after a tapped notice has selected the other game', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  service.before('SteamUserProfile/QueryOneToManySupply', ({ sent }) =>
    (sent as { GameId: string }).GameId === CS2 ? undefined : reply({ FlowId: '', PurchaseInfos: null }),
  );
  const purchaseInfo = { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName };
  const page = (
    <GameScope>
      <BatchSupply />
    </GameScope>
  );
  renderScreen(page, { params: { stockInfo, purchaseInfo } });
  fireEvent.changeText((await screen.findAllByLabelText('供应数量：'))[0]!, '1');
  act(() => stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 }));
  await act(async () => undefined);
  await waitFor(() => expect(service.waiting).toBe(0));
  expect(screen.getByDisplayValue('1')).toBeTruthy();
});

test('a pasted "1.0" supplies one item, not as many as the buyer takes', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  fireEvent.changeText((await screen.findAllByLabelText('供应数量：'))[0]!, '1.0');
  expect(screen.getByDisplayValue('1')).toBeTruthy();
});

test('where the platform names no fee, items can be supplied all the same', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  service.before('Config/QueryGameTradeFeeConfig', () => reply({ GameId: '730' }));
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  const [quantity] = await screen.findAllByLabelText('供应数量：');
  fireEvent.changeText(quantity!, '1');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  await screen.findByRole('button', { name: '确认供应' });
  service.before('Config/QueryGameTradeFeeConfig', undefined);
});

test('a request without a bond can be supplied, and one that takes nothing can’t, though the server leaves out their 0', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  const PurchaseInfos = [
    { Id: '1', UnitPrice: 1, CurCount: 1 },
    { Id: '2', UnitPrice: 1 },
  ];
  service.before('SteamUserProfile/QueryOneToManySupply', () => reply({ FlowId: '1', PurchaseInfos }));
  service.before('Purchase/OneToManySupply', () => reply(null, 500, '繁忙'));
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  const [first, full] = await screen.findAllByLabelText('供应数量：');
  fireEvent.changeText(first!, '1');
  fireEvent.changeText(full!, '1');
  expect(full!.props.value).toBe('0');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  fireEvent.press(await screen.findByRole('button', { name: '确认供应' }));
  await waitFor(() =>
    expect(service.seen.at(-1)!.sent).toMatchObject({
      PurchaseInfos: [{ PurchaseId: '1', UnitPrice: 1, SupplyCount: 1, Bond: 0 }],
    }),
  );
  await screen.findByText('繁忙');
  for (const path of ['SteamUserProfile/QueryOneToManySupply', 'Purchase/OneToManySupply'])
    service.before(path, undefined);
});

test('items go at the price that the seller has read, or not at all', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  const [quantity] = await screen.findAllByLabelText('供应数量：');
  fireEvent.changeText(quantity!, '1');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  const sure = await screen.findByRole('button', { name: '确认供应' });

  for (const request of [...requestsOf(world).values()].flat()) request.price = 2;
  act(() => reload());
  await screen.findAllByText(/0\.02$/);
  fireEvent.press(sure);
  await waitFor(() => expect(service.count('Purchase/OneToManySupply')).toBe(1));
  const { PurchaseInfos } = service.seen.find(({ path }) => path === 'Purchase/OneToManySupply')!.sent as {
    PurchaseInfos: SupplyPart[];
  };
  expect(PurchaseInfos[0]!.UnitPrice).toBeGreaterThan(0.02);
});

test('a buyer can’t be taken off the list while the items are on their way to them', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  let answer = (_: unknown) => {};
  service.before('Purchase/OneToManySupply', () => new Promise((resolve) => (answer = resolve)));
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  const [quantity] = await screen.findAllByLabelText('供应数量：');
  fireEvent.changeText(quantity!, '1');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  fireEvent.press(await screen.findByRole('button', { name: '确认供应' }));
  await waitFor(() => expect(service.count('Purchase/OneToManySupply')).toBe(1));

  const buyers = screen.getAllByLabelText('供应数量：').length;
  await act(async () => void fireEvent.press(screen.getAllByLabelText('移除')[0]!));
  expect(screen.getAllByLabelText('供应数量：')).toHaveLength(buyers);
  await act(async () => answer(undefined));
});

test('typed quantities stay when the request gets lost', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  const close = jest.spyOn(Router, 'close').mockImplementation();
  const PurchaseInfos = [{ Id: '1', UnitPrice: 1, CurCount: 1 }];
  service.before('SteamUserProfile/QueryOneToManySupply', () => reply({ FlowId: '1', PurchaseInfos }));
  // The test before has sold one of these items.
  service.before('Order/GetMyOrdersList', () => reply({ PageResult: [], TotalRecord: 0 }));
  service.before('Purchase/OneToManySupply', () => Promise.reject(new TypeError('lost')));
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  fireEvent.changeText(await screen.findByLabelText('供应数量：'), '1');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  fireEvent.press(await screen.findByRole('button', { name: '确认供应' }));
  await screen.findByRole('button', { name: '供应', busy: false });
  expect(service.count('Purchase/OneToManySupply')).toBe(1);
  expect(screen.getByDisplayValue('1')).toBeTruthy();
  expect(close).not.toHaveBeenCalled();
});

test.each([
  ['at once', undefined],
  ['before another quantity is supplied', '1'],
])('all offers of a large supply can be sent when its answer gets lost: %s', async (_when, next) => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  const count = 25;
  const Items = Array.from({ length: count }, (_, at) => ({ ...stockInfo.Items[0]!, AssetId: `large${at}` }));
  // The latest is another one, supplied meanwhile on another phone.
  const sales = [{ AssetId: 'other' }, ...Items].map(({ AssetId }) => ({
    OrderNo: AssetId,
    State: OrderState.toSend,
    AssetId,
    SendOfferRole: 2,
  }));
  const PurchaseInfos = [{ Id: '1', UnitPrice: 1, CurCount: count }];
  service.before('SteamUserProfile/QueryOneToManySupply', () => reply({ FlowId: '1', PurchaseInfos }));
  service.before('Purchase/OneToManySupply', () => Promise.reject(new TypeError('lost')));
  let isLost = !!next;
  service.before('Order/GetMyOrdersList', ({ sent }) => {
    if (isLost) throw new TypeError('lost');
    const { PageIndex, PageSize } = sent as OrderListQuery;
    const PageResult = sales.slice((PageIndex - 1) * PageSize, PageIndex * PageSize);
    return reply({ PageResult, TotalRecord: sales.length });
  });
  renderScreen(<BatchSupply />, {
    params: { stockInfo: { ...stockInfo, Items }, purchaseInfo: { Id: '1', UnitPrice: 1 } },
  });
  const supply = async (quantity: string) => {
    fireEvent.changeText(await screen.findByLabelText('供应数量：'), quantity);
    await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
    await act(async () => void fireEvent.press(screen.getByRole('button', { name: '确认供应' })));
  };
  await supply(String(count));
  if (next) {
    await screen.findByRole('button', { name: '供应', busy: false });
    isLost = false;
    await supply(next);
  }
  await screen.findByText(/^供应成功25件，失败0件/);
  for (const path of ['Purchase/OneToManySupply', 'Order/GetMyOrdersList']) service.before(path, undefined);
});

test('money that comes late for a bond takes no quantity that was typed since', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  const PurchaseInfos = [{ Id: '1', UnitPrice: 1, CurCount: 3, Bond: 1 }];
  service.before('SteamUserProfile/QueryOneToManySupply', () => reply({ FlowId: '1', PurchaseInfos }));
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  renderScreen(<BatchSupply />, {
    params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
  });
  const quantity = await screen.findByLabelText('供应数量：');
  const pay = async () => {
    await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
    fireEvent.press(await screen.findByRole('button', { name: '我知道了' }));
    fireEvent.press(await screen.findByRole('button', { name: '供应并支付保证金' }));
    await waitFor(() => expect(navigate).toHaveBeenCalled());
    const { opener, entry } = navigate.mock.lastCall![1] as CashDeskParams;
    return () => act(() => tellOpener(opener, { end: 'paid', response: { SuccessCount: 1 }, entry }));
  };
  fireEvent.changeText(quantity, '1');
  const arrive = await pay();
  fireEvent.changeText(quantity, '2');
  arrive();
  const closed = jest.spyOn(Router, 'close').mockImplementation();
  await act(async () => void fireEvent.press(await screen.findByRole('button', { name: '我知道了' })));
  expect(closed).not.toHaveBeenCalled();
  closed.mockRestore();
  expect(quantity.props.value).toBe('2');
  // The same once more: what was typed is still what the first payment is for.
  const [first] = [await pay(), await pay()];
  first();
  expect(quantity.props.value).toBe('');
  service.before('SteamUserProfile/QueryOneToManySupply', undefined);
});

test('a bond whose money may be on its way isn’t paid again on a page that has opened anew', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  const PurchaseInfos = [{ Id: '1', UnitPrice: 1, CurCount: 3, Bond: 1 }];
  let lists = 0;
  // Each list has a number of its own, which goes back with the request.
  service.before('SteamUserProfile/QueryOneToManySupply', () => reply({ FlowId: String(++lists), PurchaseInfos }));
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  const open = async () => {
    const page = renderScreen(<BatchSupply />, {
      params: { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } },
    });
    fireEvent.changeText(await screen.findByLabelText('供应数量：'), '1');
    return page;
  };
  const { unmount } = await open();
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: '供应' })));
  fireEvent.press(await screen.findByRole('button', { name: '我知道了' }));
  fireEvent.press(await screen.findByRole('button', { name: '供应并支付保证金' }));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const place = { title: '', page: ['/Sell'] } as const;
  const payment = beginPayment(navigate.mock.lastCall![1] as CashDeskParams, { place }, () => true);
  unmount();
  queryClient.clear();
  await open();
  expect(screen.getByRole('button', { name: '付款确认中' })).toBeDisabled();
  forgetPayment(payment);
  service.before('SteamUserProfile/QueryOneToManySupply', undefined);
});
