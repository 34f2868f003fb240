import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { requestsOf } from '@service/trade/purchaseRequests';
import { demoPhone } from '@service/world';
import { getItemType } from '@/core/api/market';
import type { SKUPurchaseQuery } from '@/core/api/purchases';
import type { SteamAccount } from '@/core/api/steam';
import type { UserInfo } from '@/core/api/user';
import { firstGame } from '@/core/account/games';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import type { SKUPageParams } from './params';
import SKUNew from './SKUNew';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const sentTo = (path: string) => service.seen.filter((each) => each.path === path).map(({ sent }) => sent);

const open = (params: SKUPageParams) => renderScreen(<SKUNew />, { name: '/SKUNew', params });
const turnTo = async (tab: string) => fireEvent.press((await screen.findAllByRole('tab', { name: tab }))[0]!);

/** Takes a line of the menu that a button opens. */
async function choose(button: string, line: string, at = 0): Promise<void> {
  fireEvent.press((await screen.findAllByLabelText(button))[at]!);
  fireEvent.press(await screen.findByRole('menuitem', { name: line }));
}

beforeEach(() => {
  service.seen = [];
  signIn(user.id, {
    SELECTGAME: firstGame,
    LanguageAutoKey: false,
    USERINFO: { UserId: user.id } as UserInfo,
    STEAMINFO: { SteamId: user.accounts[0]!.steamId } as SteamAccount,
  });
});

test('the rents begin with the stickers of the rent market, and follow changes of their prices', async () => {
  const rented = [...world.listings.values()].find(
    ({ trade, state, asset }) => trade === 'rent' && state === 'live' && asset.stickers.length > 0,
  )!;
  const { asset, seller } = rented;
  const [{ type: sticker }] = asset.stickers as [(typeof asset.stickers)[number]];
  const picked = { Id: sticker.id, Name: 's', Icon: '', SteamPrice: 1, GroupName: 'g', Slot: 0 };
  open({ goodsInfo: { Id: asset.type.id, SteamGameId: '730' }, type: 'rent', selectedStickers: [picked] });
  await screen.findAllByText('免押租');
  expect(sentTo('Rent/QueryRentGoods')).toEqual([
    expect.objectContaining({
      Sort: 7,
      SortType: 1,
      MaxDeliveryDay: -1,
      Stickers: [{ StickerId: sticker.id, Slot: -1, Wear: -1 }],
    }),
  ]);
  // The list may load again at any time.
  Object.assign(rented, { num: 'new', price: 700, rent: { ...rented.rent, longPrice: 600 } });
  act(() =>
    emit('AlterGoodsPricesNoti', [
      { StockId: asset.stockId, TradeTypes: [2], RentGoodsNum: 'new', RentPrice: '7', LongRentPrice: '6' },
    ]),
  );
  await screen.findByLabelText(`¥6.00~7.00/天, ${seller.name}`);
  rented.state = 'off';
  act(() => emit('RemoveRentGoods', ['new']));
  await waitFor(() => expect(screen.queryByLabelText(`¥6.00~7.00/天, ${seller.name}`)).toBeNull());
});

const wanted = [...requestsOf(world)].find(([type, all]) => type.wear && all.some(({ buyer }) => buyer === user))![0];
const path = 'Purchase/GetSKUPurchaseList';
const lastQuery = () => sentTo(path).at(-1) as SKUPurchaseQuery;

test('"no limit" asks for requests without a wear until another tab chooses one', async () => {
  open({ goodsInfo: { Id: wanted.id, HashName: wanted.hashName, SteamGameId: '730' }, from: 'qg' });
  await choose('磨损区间', '不限');
  await waitFor(() => expect(lastQuery()).toMatchObject({ WearSearch: true }));
  expect(lastQuery()).not.toHaveProperty('WearMin');
  await turnTo('预售');
  await choose('磨损区间', '0.18 - 0.21');
  await waitFor(() => expect(lastQuery()).toMatchObject({ WearMin: '0.18', WearMax: '0.21' }));
});

test('a request that couldn’t be stopped stays, and one that was goes', async () => {
  open({ goodsInfo: { Id: wanted.id, HashName: wanted.hashName, SteamGameId: '730' }, from: 'qg' });
  const stop = async () => {
    fireEvent.press(await screen.findByRole('button', { name: '终止求购' }));
    fireEvent.press(await screen.findByRole('button', { name: '确定' }));
  };
  service.before('Purchase/PurchaseStop', () => Promise.resolve(reply(false)));
  await stop();
  await screen.findByText('操作失败，请稍后重试');
  await waitFor(() => expect(sentTo(path)).toHaveLength(2));
  service.before('Purchase/PurchaseStop', undefined);
  await stop();
  await waitFor(() => expect(screen.queryByRole('button', { name: '终止求购' })).toBeNull());
});

test('the trend asks for a gem by the server’s name, and says when there is no response', async () => {
  const knife = world.types.find(({ special }) => special === 'phases')!;
  open({ goodsInfo: { Id: knife.id, SteamGameId: '730' }, from: 'trend' });
  await choose('款式要求', '黑珍珠');
  const curves = 'Statistic/QuerySellPriceCurve';
  await waitFor(() => expect(sentTo(curves).at(-1)).toMatchObject({ style: '黑珍珠' }));
  service.before(curves, () => Promise.reject(new Error('no network')));
  await choose('近一周', '近三月');
  const again = await screen.findByLabelText('重试');
  service.before(curves, undefined);
  fireEvent.press(again);
  await screen.findByText('市场价格');
});

test('the trend of an item that couldn’t be found by its name says so, and doesn’t load for ever', async () => {
  const record = 'SteamGoods/GoodsDetailQueryPost';
  service.before(record, () => Promise.reject(new Error('no network')));
  open({ goodsInfo: { HashName: wanted.hashName, SteamGameId: '730' }, from: 'trend' });
  const again = await screen.findByLabelText('重试');
  service.before(record, undefined);
  fireEvent.press(again);
  await screen.findByText('市场价格');
  expect(sentTo('Statistic/QuerySellPriceCurve')).not.toContainEqual(expect.objectContaining({ goodsId: '' }));
});

test('a tap on the kind of records that shows already looks for new ones', async () => {
  const records = 'Statistic/QueryTransactionRecord';
  open({ goodsInfo: { Id: wanted.id, SteamGameId: '730' }, from: 'record' });
  await waitFor(() => expect(sentTo(records)).toHaveLength(1));
  await turnTo('出售记录');
  await waitFor(() => expect(sentTo(records)).toHaveLength(2));
  expect(sentTo(records)[1]).toMatchObject({ recordType: '1' });
});

test('listings and trades are found by the number in the item’s record, the trend by its id', async () => {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  service.before('SteamGoods/GoodsDetailQueryPost', () =>
    reply({ ...itemTypeRecord(wanted, visit), GoodsNum: 'number' }),
  );
  open({ goodsInfo: { Id: wanted.id, SteamGameId: '730' }, type: 'rent' });
  await waitFor(() => expect(sentTo('Rent/QueryRentGoods').at(-1)).toMatchObject({ GoodsId: 'number' }));
  await turnTo('成交');
  await waitFor(() => expect(sentTo('Statistic/QueryTransactionRecord')[0]).toMatchObject({ goodsId: 'number' }));
  await turnTo('走势');
  await waitFor(() => expect(sentTo('Statistic/QuerySellPriceCurve')[0]).toMatchObject({ goodsId: wanted.id }));
  service.before('SteamGoods/GoodsDetailQueryPost', undefined);
});

test('the packages with an item are asked for by its name, without a type', async () => {
  const { type } = [...world.listings.values()].find(
    ({ trade, state }) => trade === 'package' && state === 'live',
  )!.asset;
  open({ goodsInfo: { Id: type.id, HashName: type.hashName, SteamGameId: '730' }, from: 'packing' });
  await waitFor(() => expect(sentTo('GoodsV2/QueryPackageGoods')).toHaveLength(1));
  expect(sentTo('GoodsV2/QueryPackageGoods')[0]).toMatchObject({ HashName: type.hashName });
  expect(sentTo('GoodsV2/QueryPackageGoods')[0]).not.toHaveProperty('GoodsType');
});

test('guests are asked to log in for the records, which aren’t requested', async () => {
  stored.change({ TokenKey: undefined, USERINFO: undefined });
  open({ goodsInfo: { Id: wanted.id, SteamGameId: '730' }, from: 'record' });
  expect(await screen.findByText('登录')).toBeTruthy();
  expect(sentTo('Statistic/QueryTransactionRecord')).toEqual([]);
});

test('an item that is known by its name only can be asked for once its record is there', async () => {
  const record = 'SteamGoods/GoodsDetailQueryPost';
  let answer = () => {};
  service.before(record, () => new Promise<void>((resolve) => (answer = resolve)));
  open({ goodsInfo: { HashName: wanted.hashName, SteamGameId: '730' }, type: 'buy' });
  expect(await screen.findByRole('button', { name: '发布求购' })).toBeDisabled();
  service.before(record, undefined);
  answer();
  await waitFor(() => expect(screen.getByRole('button', { name: '发布求购' })).toBeEnabled());
});

test('requests that wait for the name of an item say when it can’t be had, and load once it can', async () => {
  service.before(getItemType.path, () => reply(null, 500, 'refused'));
  open({ goodsInfo: { Id: wanted.id, GoodsName: 'x' }, from: 'qg' });
  const retry = await screen.findByRole('button', { name: '重试' });
  service.before(getItemType.path, () => undefined);
  fireEvent.press(retry);
  await waitFor(() => expect(lastQuery()).toMatchObject({ HashName: wanted.hashName }));
});
