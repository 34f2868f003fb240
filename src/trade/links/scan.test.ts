import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { sharedByFriends } from '@service/outside/camera';
import { writeCode } from '@service/records/shareCodes';
import { activate } from '@service/trade/teams';
import { getGame } from '@/core/account/selectedGame';
import { AppScheme, SCAN_LOGIN_URL } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router, type RouteName } from '@/core/navigation/router';
import { signIn } from '@/testing/signIn';
import { openURL } from './links';
import { scan, scanResult } from './scan';
import type { ScannerParams } from './scanner';
import { findShared, openSharedCode } from './sharedThings';

const service = testService();
const { world } = service;
let game: string;
const pushed = jest.spyOn(Router, 'push').mockImplementation(() => void (game = getGame()));
const shown = jest.spyOn(ToastUtil, 'showText');

const listings = [...world.listings.values()];
const find = (trade: string, game = '730') =>
  listings.find((listing) => listing.trade === trade && listing.asset.type.game === game && listing.state === 'live')!;
const [sale, rent, lease, dota] = [find('sale'), find('rent'), find('transfer'), find('sale', '570')];
const gone = listings.filter(({ trade }) => trade === 'sale')[1]!;
world.withdraw(gone, 'sold');
const trader = world.traders[0]!;
const unlisted = [...world.assets.values()].find(({ sale, rent }) => !sale && !rent)!;
const type = world.types[0]!;
const has = (params: object) => expect.objectContaining(params) as object;
const error = (errorType: number) => ['/ScannerBuyError', { errorType }] as const;

beforeEach(() => {
  jest.clearAllMocks();
  game = '730';
  stored.change({
    LanguageAutoKey: false,
    SELECTGAME: { SteamGameID: '730' } as never,
    GameDatas: [{ SteamGameID: '730' }, { SteamGameID: '570' }] as never,
  });
});

test.each<[what: string, text: string, opens: readonly [name: RouteName, params?: unknown] | undefined, game?: string]>(
  [
    ['a web page’s login', `${SCAN_LOGIN_URL}ABC`, ['/ScannerLogin', { scanData: 'ABC' }]],
    [
      'a listing by its link',
      `https://any.example/share/${writeCode(0, sale.num)}?from=chat`,
      ['/GoodsDetail', has({ type: 'buy', goodsInfo: has({ GoodsNum: sale.num }) })],
    ],
    ['a listing for rent by its bare code', writeCode(0, rent.num), ['/GoodsDetail', has({ type: 'rent' })]],
    ['a lease', writeCode(0, lease.num), ['/GoodsDetailContainer', has({ datas: [has({ GoodsNum: lease.num })] })]],
    [
      'a listing of the other game',
      writeCode(0, dota.num),
      ['/GoodsDetail', has({ goodsInfo: has({ GoodsNum: dota.num }) })],
      '570',
    ],
    ['an item type', writeCode(1, type.id), ['/SKUNew', has({ goodsInfo: has({ GoodsId: type.id }) })]],
    ['a shop', writeCode(2, trader.id), ['/SellerStoreContainer', has({ userInfo: has({ UserID: trader.id }) })]],
    [
      'a Steam item by its number',
      `/share/${sale.asset.id}-730`,
      ['/GoodsDetail', has({ from: '扫一扫', goodsInfo: has({ GoodsNum: sale.num }) })],
    ],
    [
      'a Steam item of the other game',
      `/share/${dota.asset.id}-570`,
      ['/GoodsDetail', has({ goodsInfo: has({ SteamGameId: '570' }) })],
      '570',
    ],
    ['an item that isn’t offered', writeCode(4, unlisted.id), ['/GoodsDetail', has({ type: 'buy', from: '订单' })]],
    ['a link without a code', 'https://any.example/share/', error(1)],
    ['something strange', 'https://any.example/menu', error(0)],
    ['what was sold meanwhile', writeCode(0, gone.num), undefined],
  ],
)('a scanned code opens %s', async (_, text, opens, itsGame = '730') => {
  await scanResult(text);
  expect(pushed.mock.calls).toEqual(opens ? [opens] : []);
  // The main tabs keep theirs, with their selected rows.
  expect([game, stored.get('SELECTGAME')!.SteamGameID]).toEqual([itsGame, '730']);
  if (!opens) expect(shown).toHaveBeenCalledWith('分享的商品已失效！');
});

test('every kind of thing that friends share opens a page of its own', async () => {
  const opened: RouteName[] = [];
  for (const { text } of sharedByFriends(world)) {
    await scanResult(text);
    opened.push(...pushed.mock.calls.map(([name]) => name));
    pushed.mockClear();
  }
  expect(opened).toEqual([
    '/GoodsDetail',
    '/GoodsDetail',
    '/GoodsDetailContainer',
    '/SKUNew',
    '/SellerStoreContainer',
    // A guest sees the programme before a team.
    '/NewGoodsTreasureView',
    '/PackageDetailsView',
    '/GoodsDetail',
    '/RecipeDetails',
    '/SimulationResultsDetails',
    '/FurnaceInfnDetailView',
  ]);
});

test('a member’s team opens, also when they have joined the programme on another phone', async () => {
  const user = world.userByPhone('13911112222');
  signIn(user.id, { USERINFO: { UserId: user.id, IsOpenSpb: false } as never });
  activate(world, user);
  for (const { text } of sharedByFriends(world)) await scanResult(text);
  const opened = pushed.mock.calls.map(([name]) => name);
  expect(opened).toContain('/IncomePlusView');
  expect(opened).not.toContain('/NewGoodsTreasureView');
  stored.change({ TokenKey: undefined, USERINFO: undefined });
});

test('a code without the fields that would be 0 opens a listing for rent', async () => {
  const code = writeCode(0, rent.num);
  const { CodeType: _, GoodsInfo, ...shared } = (await findShared(code))!;
  service.before('Setting/GetPnDetailInfo', () => reply({ ...shared, GoodsInfo: { ...GoodsInfo, Price: undefined } }));
  await scanResult(code);
  service.before('Setting/GetPnDetailInfo', undefined);
  expect(pushed.mock.calls).toEqual([['/GoodsDetail', has({ type: 'rent', goodsInfo: has({ GoodsNum: rent.num }) })]]);
});

test('every code that has opened something is kept, and the server hears of those that weren’t scanned', async () => {
  const code = writeCode(0, sale.num);
  const reports = () => service.count('Setting/SaveShareOpenRecords');
  await scanResult(code);
  expect([stored.get('ShareOpenRecords')?.at(-1), reports()]).toEqual([{ GoodsNum: sale.num, PnCode: code }, 0]);
  await openSharedCode(code, (await findShared(code))!);
  await waitFor(() => expect(reports()).toBe(1));
});

test('what was scanned opens over no other page that the user has gone to meanwhile', async () => {
  const place = jest.spyOn(Router, 'getCurrentKey');
  const leaves = () => void place.mockReturnValue('elsewhere');
  const scanned: [path: string, text: string][] = [
    ['Setting/GetPnDetailInfo', writeCode(0, dota.num)],
    ['Setting/GetPnDetailInfo', 'nothing'],
    ['Goods/GetGoodsEasyInfo', `/share/${dota.asset.id}-570`],
  ];
  for (const [path, text] of scanned) {
    place.mockReturnValue('here');
    service.before(path, leaves);
    await scanResult(text);
    service.before(path, undefined);
  }
  place.mockReturnValue('here');
  service.before('Goods/SellGoodsDetailQuery', leaves);
  await openURL(`${AppScheme}://goodinfo?id=${sale.num}&type=buy`);
  service.before('Goods/SellGoodsDetailQuery', undefined);
  place.mockRestore();
  expect(pushed.mock.calls).toEqual([]);
});

test('a scanner that was closed by a notice, or by another user’s login, opens nothing where that has led', async () => {
  const place = jest.spyOn(Router, 'getCurrentKey');
  const opened: RouteName[] = [];
  for (const end of ['here', 'elsewhere']) {
    place.mockReturnValue('here');
    const done = scan();
    place.mockReturnValue(end);
    (pushed.mock.lastCall![1] as ScannerParams).onEnd(undefined);
    await done;
    opened.push(...pushed.mock.calls.splice(0).map(([name]) => name));
  }
  place.mockRestore();
  expect(opened).toEqual(['/Scanner', '/ScannerBuyError', '/Scanner']);
});
