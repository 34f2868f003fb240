import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { SKUListQuery } from '@/core/api/market';
import type { UserInfo } from '@/core/api/user';
import { emit } from '@/core/events';
import { firstGame } from '@/core/account/games';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { noConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';
import type { SKUPageParams } from './params';
import SKUNew from './SKUNew';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const path = 'SteamGoods/SellGoodsQuery';
const lastSale = () =>
  service.seen
    .filter(
      ({ path: asked, sent }) =>
        asked === path && (sent as SKUListQuery).TradeType === 1 && (sent as SKUListQuery).PageSize > 10,
    )
    .at(-1)?.sent as SKUListQuery;

const open = (params: SKUPageParams) => renderScreen(<SKUNew />, { name: '/SKUNew', params });

/** Opens a menu of the bar above the list, and takes one of its lines. */
async function choose(button: string, line: string): Promise<void> {
  fireEvent.press(await screen.findByLabelText(button));
  fireEvent.press(await screen.findByRole('menuitem', { name: line }));
}

beforeEach(() => {
  service.seen = [];
  const user = world.userByPhone(demoPhone);
  signIn(user.id, { SELECTGAME: firstGame, LanguageAutoKey: false, USERINFO: { UserId: user.id } as UserInfo });
});

test('another variant keeps the style that was chosen, but not the wear', async () => {
  const knife = world.types.find(
    (type) =>
      type.special === 'phases' &&
      type.exterior?.id === 'fn' &&
      world.family(type).some(({ exterior }) => exterior?.id === 'mw'),
  )!;
  open({ goodsInfo: { Id: knife.id, SteamGameId: '730' }, type: 'buy' });
  await choose('款式要求', 'P2');
  await choose('磨损区间', '0.01 - 0.02');
  await waitFor(() =>
    expect(lastSale()).toMatchObject({
      GoodsId: knife.id,
      PaintIndexLabel: 'Phase2',
      StartPaintWear: '0.01',
      EndPaintWear: '0.02',
    }),
  );
  fireEvent.press(screen.getByText('略有磨损'));
  await waitFor(() => expect(lastSale().GoodsId).not.toBe(knife.id));
  expect(lastSale()).toMatchObject({ PaintIndexLabel: 'Phase2' });
  expect(lastSale()).not.toHaveProperty('StartPaintWear');
});

test('a listing whose price was changed stays in its place under its new number, and goes when it is sold', async () => {
  const type = world.types.find(
    (each) => world.offers(each, 'sale').count > 8 && world.offers(each, 'sale').count < 15,
  )!;
  const [first, second] = [...world.offered(type, 'sale')].sort(
    (one, other) => one.price - other.price || one.num.localeCompare(other.num),
  );
  open({ goodsInfo: { Id: type.id, SteamGameId: type.game } });
  const label = (name: string, price: string) => screen.queryAllByLabelText(`¥${price}, ${name}`);
  const yuan = (fen: number) => (fen / 100).toFixed(2);
  await waitFor(() => expect(label(first!.seller.name, yuan(first!.price))).not.toHaveLength(0));
  // The server knows it, too: the list may load again at any time.
  const { num } = world.change(first!, { price: 1 });
  act(() =>
    emit('AlterGoodsPricesNoti', [
      { StockId: first!.asset.stockId, TradeTypes: [1], SellGoodsNum: num, SellPrice: '0.01' },
    ]),
  );
  await waitFor(() => expect(label(first!.seller.name, '0.01')).toHaveLength(1));
  act(() => emit('RemoveSellGoods', [num, second!.num]));
  await waitFor(() => expect(label(first!.seller.name, '0.01')).toHaveLength(0));
});

test('whoever finds a listing gone sees it at its new price, if its seller has only changed that', async () => {
  const type = world.types.find((each) => world.offers(each, 'sale').count === 3)!;
  open({ goodsInfo: { Id: type.id, SteamGameId: type.game } });
  const [buy] = await screen.findAllByText('购买');
  const [cheapest] = [...world.offered(type, 'sale')].sort((one, other) => one.price - other.price);
  world.change(cheapest!, { price: cheapest!.price - 1 });
  fireEvent.press(buy!);
  const price = ((cheapest!.price - 1) / 100).toFixed(2);
  expect(await screen.findByLabelText(`¥${price}, ${cheapest!.seller.name}`)).toBeTruthy();
});

test('an item’s forms open as new ones: another item’s may lie below, with the prices typed there', async () => {
  const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open({ goodsInfo: { Id: world.types[0]!.id, SteamGameId: '730' } });
  fireEvent.press(await screen.findByText('发布求购'));
  fireEvent.press(screen.getByText('批量购买'));
  await waitFor(() => expect(pushed.mock.calls.map(([name]) => name)).toEqual(['/PublishAskBuyDetails', '/BatchBuy']));
  pushed.mockRestore();
});

test('a guest who sorts is asked to log in, however short the list is', async () => {
  stored.change({ TokenKey: undefined, USERINFO: undefined });
  const type = world.types.find((each) => world.offers(each, 'sale').count === 3)!;
  open({ goodsInfo: { Id: type.id, SteamGameId: type.game } });
  await screen.findByText('没有更多了');
  await choose('排序', '价格降序');
  expect(await screen.findByText('登录')).toBeTruthy();
});

test('an item that is known by its name alone isn’t called sold out, nor shared, while its record is missing', async () => {
  const type = world.types.find((each) => world.offers(each, 'sale').count === 3)!;
  service.before('SteamGoods/GoodsDetailQueryPost', () => Promise.reject(new Error('no network')));
  open({ goodsInfo: { HashName: type.hashName, SteamGameId: type.game } });
  expect(screen.queryByText('暂无内容')).toBeNull();
  const again = await screen.findByText('重试');
  expect(screen.getByLabelText('分享')).toBeDisabled();
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
  fireEvent.press(again);
  await screen.findByText('没有更多了');
  expect(service.seen.filter(({ path: of, sent }) => of === path && !(sent as SKUListQuery).GoodsId)).toEqual([]);
});

test('a reference price never stands under the name of the other market', async () => {
  const [type] = world.types;
  open({ goodsInfo: { Id: type!.id, HashName: type!.hashName, SteamGameId: type!.game } });
  const { children: onSteam } = (await screen.findByText(/^\(\$/)).props as { children: string };
  fireEvent.press(screen.getByLabelText('切换参考价'));
  expect(screen.getByText(/^ZIVA/)).toBeTruthy();
  expect(screen.queryByText(onSteam)).toBeNull();
  await screen.findByText(/^\(\$/);
});

test('one "try again" brings back the whole page, and a sale elsewhere renews the offers above the list, too', async () => {
  const type = world.types.find(
    (each) =>
      world.offers(each, 'sale').count > 0 &&
      world.family(each).length > 2 &&
      world.offers(each, 'presale').bottom < world.offers(each, 'sale').bottom &&
      world.offers(each, 'presale').count > 0,
  )!;
  const asked = [
    path,
    'SteamGoods/GoodsDetailQueryPost',
    'SteamGoods/QuerySameTypePricePost',
    'SteamGoods/GetPreGoodsWearPost',
  ];
  for (const each of asked) service.before(each, () => Promise.reject(new Error('no network')));
  open({ goodsInfo: { Id: type.id, SteamGameId: type.game, GoodsName: type.name[0] } });
  const again = await screen.findByText('重试');
  for (const each of asked) service.before(each, undefined);
  fireEvent.press(again);
  await screen.findByText('冷却在售饰品');
  expect(screen.getByLabelText('磨损区间')).toBeTruthy();
  expect(screen.getByText(type.exterior!.name[0])).toBeTruthy();

  const offers = () =>
    service.seen.filter(({ path: of, sent }) => of === path && (sent as SKUListQuery).TradeType === 2).length;
  const before = offers();
  act(() => emit('SoldOutSuccessNoti', '1'));
  await waitFor(() => expect(offers()).toBe(before + 1));
});

test('after a change of exterior, listings wait for the name that they stand under', async () => {
  const [first, second] = world.types
    .filter((type) => world.offers(type, 'sale').count > 0 && type.exterior)
    .flatMap((type) => {
      const other = world.family(type).find((each) => each !== type && world.offers(each, 'sale').count > 0);
      return other ? [[type, other] as const] : [];
    })[0]!;
  open({ goodsInfo: { Id: first.id, SteamGameId: '730', GoodsName: first.name[0] } });
  await screen.findAllByText('购买');
  service.before('SteamGoods/GoodsDetailQueryPost', () => Promise.reject(new Error('no network')));
  fireEvent.press(await screen.findByText(second.exterior!.name[0]));
  const again = await screen.findByLabelText('重试');
  expect(screen.queryByText('购买')).toBeNull();
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
  fireEvent.press(again);
  await screen.findAllByText('购买');
});

test('offers that come later than the rows don’t push them down', async () => {
  const type = world.types.find(
    (each) =>
      world.offers(each, 'transfer').count > 0 &&
      world.offers(each, 'transfer').bottom <= world.offers(each, 'sale').bottom,
  )!;
  let arrive = () => {};
  service.before('GoodsV2/QueryRentTransferGoods', () => new Promise<void>((resolve) => (arrive = resolve)));
  open({ goodsInfo: { Id: type.id, SteamGameId: '730' } });
  await screen.findAllByText('购买');
  service.before('GoodsV2/QueryRentTransferGoods', undefined);
  await act(async () => arrive());
  expect(screen.queryByText('立即过户')).toBeNull();
  act(() => emit('SoldOutSuccessNoti', '1'));
  await screen.findAllByText('立即过户');
});

test('an item without a lowest price has its offers, too', async () => {
  const type = world.types.find((each) => world.offers(each, 'presale').count > 0)!;
  const goodsInfo = { Id: type.id, SteamGameId: type.game, HashName: type.hashName };
  service.before('SteamGoods/GoodsDetailQueryPost', () => reply(goodsInfo));
  open({ goodsInfo });
  await screen.findByText('冷却在售饰品');
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
});

test('an item that is known by its name has its listings, whichever field of its record holds the id', async () => {
  const { id: GoodsId, game: SteamGameId, hashName: HashName } = world.types.find(({ wear }) => wear)!;
  service.before('SteamGoods/GoodsDetailQueryPost', () => reply({ GoodsId, SteamGameId, HashName }));
  open({ goodsInfo: { SteamGameId, HashName } });
  await waitFor(() => expect(lastSale()).toMatchObject({ GoodsId }));
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
});

test('the number of an item type goes back as it came, also with a favourite', async () => {
  const type = world.types.find((each) => world.offers(each, 'sale').count === 3)!;
  const id = Number(type.id);
  open({ goodsInfo: { GoodsId: id as never, SteamGameId: type.game } });
  await screen.findAllByText('购买');
  for (const label of ['收藏', '取消收藏']) fireEvent.press(await screen.findByLabelText(label));
  await waitFor(() =>
    expect(service.seen.find(({ path: of }) => of === 'Customer/RemoveCollections')?.sent).toEqual([id]),
  );
  const ids = service.seen.map(({ sent }) => (sent as SKUListQuery).GoodsId ?? (sent as { Id?: string }).Id);
  expect(new Set(ids.filter(Boolean))).toEqual(new Set([id]));
});

test.each([[{ Wear: null }], [null]])(
  'an item without wear, of which the server says %j, can’t be filtered by it',
  async (says) => {
    const { id: Id, game: SteamGameId } = world.types.find(
      (each) => !each.wear && world.offers(each, 'sale').count > 0,
    )!;
    service.before('SteamGoods/GetPreGoodsWearPost', () => reply(says));
    open({ goodsInfo: { Id, SteamGameId } });
    await screen.findAllByText('购买');
    expect(screen.queryByLabelText('磨损区间')).toBeNull();
    service.before('SteamGoods/GetPreGoodsWearPost', undefined);
  },
);

test('listings of items that Steam doesn’t know aren’t shown, but leases are, whose items it may all not know', async () => {
  const type = world.types.find(
    (each) => world.offers(each, 'sale').count === 3 && world.offers(each, 'transfer').count,
  )!;
  const [known, ...others] = [...world.offered(type, 'sale')];
  service.before('SteamGoods/QueryPreviewAssets', ({ sent }) =>
    reply(
      (sent as { AssetIds: string[] }).AssetIds.filter((id) => id === known!.asset.id).map((AssetId) => ({ AssetId })),
    ),
  );
  open({ goodsInfo: { Id: type.id, SteamGameId: type.game } });
  await screen.findByLabelText(`¥${(known!.price / 100).toFixed(2)}, ${known!.seller.name}`);
  for (const { seller } of others) expect(screen.queryByLabelText(new RegExp(seller.name))).toBeNull();
  fireEvent.press(screen.getByRole('tab', { name: '过户' }));
  await screen.findAllByText('立即过户');
  service.before('SteamGoods/QueryPreviewAssets', undefined);
});

test('a guarantee that was chosen on the market can be taken back, also for a sticker', async () => {
  const sticker = world.types.find(
    (type) => type.typeKey === 'CSGO_Tool_Sticker' && world.offers(type, 'sale').count > 1,
  )!;
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open({ goodsInfo: { Id: sticker.id, SteamGameId: '730' }, type: 'buy', marketTradeProtect: 1 });
  await waitFor(() => expect(lastSale()).toMatchObject({ IsAnXinBuy: true }));
  fireEvent.press(await screen.findByLabelText('筛选'));
  const [route, filter] = push.mock.lastCall! as unknown as [string, PropertyFilterParams];
  expect([route, filter.conditions.tradeProtect]).toEqual(['/PropertyFilterModal', 1]);
  act(() => filter.onSureRestClick(noConditions));
  await waitFor(() => expect(lastSale()).not.toHaveProperty('IsAnXinBuy'));
  expect(screen.queryByLabelText('筛选')).toBeNull();
});
