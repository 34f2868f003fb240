import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { cancelOrder } from '@service/trade/orders/delivery';
import { draftOrder, placeOrder } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import { GameScope } from '@/core/account/GameScope';
import { CS2, DOTA2, getGame } from '@/core/account/selectedGame';
import { TradeType } from '@/core/api/orders';
import { listen } from '@/core/events';
import type { SteamAccount } from '@/core/api/steam';
import { Router } from '@/core/navigation/router';
import type { PackageDetailItem } from '@/trade/packages/api';
import { beginPayment, settlePayment } from '@/trade/payment/followPayments';
import type { Payable } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { renderScreen } from '@/testing/renderScreen';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import PackageDetailsView from './PackageDetailsView';
import PackageZoneView from './PackageZoneView';
import { getMostPrice, mergeAssetsByHashName, sortedArrayRefPrice } from './rules';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const packages = [...world.listings.values()].filter(({ trade }) => trade === 'package');
const own = packages.find(({ seller }) => seller === user)!;
const [theirs, other, last] = packages.filter(({ seller }) => seller !== user);

const open = (goodsNum: string) =>
  renderScreen(<PackageDetailsView />, { name: '/PackageDetailsView', params: { goodsNum } });
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

beforeEach(() => {
  mockPay.mockClear();
  signIn(user.id, { LanguageAutoKey: false, STEAMINFO: { SteamId: user.accounts[0]!.steamId } as SteamAccount });
});

test('a package that somebody else has ordered meanwhile isn’t sold twice', async () => {
  open(theirs!.num);
  await press('购买');
  await waitFor(() => expect(mockPay).toHaveBeenCalledTimes(1));
  expect(mockPay.mock.calls[0]![0]).toMatchObject({ type: 301, goodsNums: [theirs!.num] });

  world.withdraw(theirs!, 'ordered');
  act(() => reload());
  await waitFor(async () => {
    await press('购买');
    expect(screen.getByText('订单正在交易中')).toBeTruthy();
  });
});

test('a package that is being paid can’t be bought again, and then leads to its order', async () => {
  const num = other!.num;
  open(num);
  await screen.findByRole('button', { name: '购买' });
  const place = { title: 'mine_buy_list', page: ['/Order'] } as const;
  let key = '' as ReturnType<typeof beginPayment>;
  act(() => void (key = beginPayment({ goodsNums: [num] }, { place }, () => true)));
  await screen.findByText('付款确认中');
  const bought = { listing: other!, buyer: user, price: other!.price, receiver: user.accounts[0] };
  const order = draftOrder({ tradeType: TradeType.purchase, ...bought });
  placeOrder(world, order);
  act(() => settlePayment(key, 'paid'));
  await screen.findByRole('button', { name: '查看订单' });
  cancelOrder(world, order);
});

test('a package closes once it is paid', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  open(other!.num);
  await screen.findByRole('button', { name: '购买' });
  act(() => tellOpener('/PackageDetailsView', { end: 'unpaid', response: {}, isOrdered: true }));
  expect(close).not.toHaveBeenCalled();
  act(() => tellOpener('/PackageDetailsView', { end: 'paid', response: {}, isOrdered: true }));
  expect(close).toHaveBeenCalledWith('/PackageDetailsView');
  close.mockRestore();
});

test('a package that a link opens while Dota 2 is selected is bought as one of CS2', async () => {
  stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 });
  const page = (
    <GameScope>
      <PackageDetailsView />
    </GameScope>
  );
  renderScreen(page, { params: { goodsNum: last!.num } });
  let game = '';
  mockPay.mockImplementationOnce(async () => void (game = getGame()));
  await press('购买');
  await waitFor(() => expect(game).toBe(CS2));
  stored.remove('SELECTGAME');
});

test('one without items can neither be bought nor shared', async () => {
  service.before('GoodsV2/QueryPackageGoodsDetail', () =>
    Promise.resolve(reply({ GoodsNum: '1', Assets: null, Status: 1, SellPrice: 5, Discount: 0, RefPrice: 5 })),
  );
  open(other!.num);
  await screen.findByText('商品已经已失效');
  for (const name of ['购买', '分享']) expect(screen.queryByRole('button', { name })).toBeNull();
  service.before('GoodsV2/QueryPackageGoodsDetail', undefined);
});

test('one without items leaves the others in the list', async () => {
  service.before('GoodsV2/QueryPackageGoods', () =>
    reply({
      PageResult: [
        { GoodsNum: '1', Assets: null },
        { GoodsNum: '2', Assets: [{ Name: 'A' }] },
      ],
      TotalRecord: 2,
    }),
  );
  renderScreen(<PackageZoneView />);
  await screen.findByText('A');
  service.before('GoodsV2/QueryPackageGoods', undefined);
});

test('its items are the viewer’s own if the server says so, whoever sells the package', async () => {
  const opened = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const Assets = [{ AssetId: '1', HashName: 'a', Name: 'A', RefPrice: 5 }];
  service.before('GoodsV2/QueryPackageGoodsDetail', () =>
    Promise.resolve(reply({ GoodsNum: '1', Assets, Status: 1, SellPrice: 5, RefPrice: 5, IsOurGoods: true })),
  );
  open(own.num);
  fireEvent.press(await screen.findByRole('tab', { name: '详情' }));
  fireEvent.press((await screen.findAllByRole('button', { name: /^A/ })).at(-1)!);
  expect(opened).toHaveBeenLastCalledWith('/GoodsDetailContainer', expect.objectContaining({ isSelf: false }));
  opened.mockRestore();
  service.before('GoodsV2/QueryPackageGoodsDetail', undefined);
});

test('a reference price of 0 is none', async () => {
  const Assets = [{ AssetId: '1', HashName: 'a', Name: 'A', RefPrice: 0 }];
  service.before('GoodsV2/QueryPackageGoodsDetail', () =>
    Promise.resolve(reply({ GoodsNum: '1', Assets, Status: 1, SellPrice: 5, Discount: 0, RefPrice: 0 })),
  );
  open(other!.num);
  expect(await screen.findByText('参考价 暂无')).toBeTruthy();
  expect(screen.getByText('总参考价 暂无')).toBeTruthy();
  expect(screen.queryByText('0.00%')).toBeNull();
  service.before('GoodsV2/QueryPackageGoodsDetail', undefined);
});

test('its seller is told when it didn’t go off sale, and the lists when it did', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const told = jest.fn();
  const stop = listen('SoldOutSuccessNoti', told);
  open(own.num);
  const takeOff = async () => {
    await press('下架');
    await press('确定');
  };
  let refuse = () => {};
  const refused = new Promise<ReturnType<typeof reply>>((resolve) => (refuse = () => resolve(reply(false))));
  service.before('GoodsV2/DelistingGoodsV2', () => refused);
  await takeOff();
  await waitFor(() => expect(screen.getByRole('button', { name: '改价' })).toBeDisabled());
  refuse();
  await screen.findByText('操作失败，请稍后重试');
  expect([told.mock.calls, own.state]).toEqual([[], 'live']);

  service.before('GoodsV2/DelistingGoodsV2', undefined);
  await takeOff();
  await waitFor(() => expect(close).toHaveBeenCalled());
  expect([told.mock.calls.length, own.state]).toEqual([1, 'off']);
  stop();
});

test('its seller sees that it went off sale after all, when the response was lost', async () => {
  const again = world.offer(own.asset, 'package', own);
  service.loseAnswer('GoodsV2/DelistingGoodsV2');
  open(again.num);
  await press('下架');
  await press('确定');
  await screen.findByText('商品已经已失效');
  expect(again.state).toBe('off');
  for (const name of ['下架', '改价']) expect(screen.queryByRole('button', { name })).toBeNull();
});

test('items of one type are one row, the dearest first; the last of the dearest names the package', () => {
  const item = (AssetId: string, HashName: string, RefPrice?: number) =>
    ({ AssetId, HashName, RefPrice }) as PackageDetailItem;
  const assets = [item('1', 'a', 3), item('2', 'b', 9), item('3', 'a', 3), item('4', 'c'), item('5', 'd', 9)];
  expect(
    sortedArrayRefPrice(mergeAssetsByHashName(assets)).map(({ HashName, items }) => HashName + items.join()),
  ).toEqual(['b2', 'd5', 'a1,3', 'c4']);
  expect(getMostPrice(assets)?.AssetId).toBe('5');
});
