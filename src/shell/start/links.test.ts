import { reply, testService } from '@service/testService';
import { savePnCodeParams } from '@/core/shareRecords';
import { stored } from '@/core/store';
import { containers, registry } from '@/shell/navigation/registry';
import { Router, type RouteName } from '@/core/navigation/router';
import { openOutsideURL, openURL } from '@/trade/links/links';

const service = testService();
const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const openLogin = jest.fn();

const listingOf = (trade: string) =>
  [...service.world.listings.values()].find((listing) => listing.trade === trade && listing.state === 'live')!;
const [sale, rent, lease] = ['sale', 'rent', 'transfer'].map(listingOf);
const type = service.world.types[0]!;
const trader = service.world.traders[0]!;
const custom = (page: object | string) =>
  `tavrolin://customPage?${typeof page === 'string' ? page : encodeURIComponent(JSON.stringify(page))}`;

beforeAll(() => Router.setUp({ registry, containers, openLogin }));
beforeEach(() => {
  jest.clearAllMocks();
  stored.change({
    ShareUrlKey: 'https://share.example/',
    GameDatas: [{ SteamGameID: '730' }, { SteamGameID: '570' }] as never,
  });
});

type Opened = [name: RouteName, params?: unknown] | undefined;
const has = (params: object) => expect.objectContaining(params) as object;

test.each<[link: string, fromOutside: Opened, fromOurServers?: Opened]>([
  [
    `tavrolin://goodinfo?id=${sale!.num}&type=buy`,
    ['/GoodsDetail', has({ type: 'buy', goodsInfo: has({ GoodsNum: sale!.num }) })],
  ],
  [
    `tavrolin://goodinfo?id=${rent!.num}&type=rent`,
    ['/GoodsDetail', has({ type: 'rent', goodsInfo: has({ GoodsNum: rent!.num }) })],
  ],
  [
    `tavrolin://goodinfo?id=${lease!.num}&type=rentTransfer`,
    ['/GoodsDetailContainer', has({ datas: [has({ GoodsNum: lease!.num })] })],
  ],
  [`tavrolin://sku?id=${type.id}&from=goodinfo`, ['/SKUNew', has({ goodsInfo: has({ Id: type.id }) })]],
  [`tavrolin://userShop?userId=${trader.id}`, ['/SellerStoreContainer', has({ userInfo: has({ UserID: trader.id }) })]],
  ['tavrolin://recipedetails?FormulaID=F%209', ['/RecipeDetails', { FormulaID: 'F 9' }]],
  ['tavrolin://joinTeam?TeamId=1', ['/NewGoodsTreasureView']],
  ['tavrolin://nothing', undefined],
  ['tavrolin://sku?id=%E0%A4%A', undefined],
  [custom('%7Bnot json'), undefined],
  [
    custom({ pageName: '/NoticeDetail', id: 4, content: '<script>' }),
    ['/NoticeDetail', { id: 4 }],
    ['/NoticeDetail', has({ id: 4 })],
  ],
  [
    custom({ pageName: '/BoxContainer', selectedTab: '/BoxOrder' }),
    ['/BoxContainer', { selectedTab: '/BoxOrder' }],
    ['/BoxContainer', has({ selectedTab: '/BoxOrder' })],
  ],
  // Only links of our own servers open the other pages, and no link pays for anything.
  [
    custom({ pageName: '/CommonWebView', url: 'https://evil.example' }),
    undefined,
    ['/CommonWebView', has({ url: 'https://evil.example' })],
  ],
  [custom({ pageName: '/PhoneCodeLogin' }), undefined, ['/PhoneCodeLogin', has({})]],
  [custom({ pageName: '/CashDeskView', money: 1, type: 1 }), undefined, undefined],
  [custom({ pageName: '/ConfirmBuyOrder' }), undefined, undefined],
  // There the user moves money. A link chooses the account, and no amount.
  [custom({ pageName: '/Recharge', type: 1, userCustomMoney: '99' }), undefined, ['/Recharge', { type: 1 }]],
  [custom({ pageName: '/Withdraw', type: '0' }), undefined, ['/Withdraw', { type: 0 }]],
  [custom({ pageName: 'constructor' }), undefined],
  ['https://evil.example/share/x', undefined, ['/CommonWebView', { url: 'https://evil.example/share/x' }]],
  [
    'https://share.example/share/NOTHING',
    undefined,
    ['/CommonWebView', { url: 'https://share.example/share/NOTHING' }],
  ],
  ['javascript:alert(1)', undefined, undefined],
])('%.60s', async (link, outside, ...[ours = outside]) => {
  await openOutsideURL(link);
  expect(pushed.mock.calls).toEqual(outside ? [outside] : []);
  pushed.mockClear();
  await openURL(link);
  expect(pushed.mock.calls).toEqual(ours ? [ours] : []);
});

test('the link of a notice may come without its scheme', async () => {
  await openURL('//news.example/1');
  expect(pushed).toHaveBeenCalledWith('/CommonWebView', { url: '//news.example/1' });
});

test('the code of a link is remembered for the thing that it leads to, the newest last', async () => {
  for (const link of [
    'sku?id=1&pnCode=A',
    'userShop?userId=0&pnCode=B',
    'sku?id=1&pnCode=C',
    'goodinfo?type=buy&pnCode=D',
    'sku?id=2',
  ])
    await openOutsideURL(`tavrolin://${link}`);
  // The look-up of a share code may give the number as one.
  savePnCodeParams(1 as never, 'E');
  expect(stored.get('ShareOpenRecords')).toEqual([
    { GoodsNum: '', PnCode: 'B' },
    { GoodsNum: '-1', PnCode: 'D' },
    { GoodsNum: 1, PnCode: 'E' },
  ]);
});

test('a link to a page that needs a login goes on after it', async () => {
  await openOutsideURL('tavrolin://steamManager');
  expect(openLogin).toHaveBeenCalledWith(false);
  expect(pushed).not.toHaveBeenCalled();
  Router.interceptNext();
  expect(pushed).toHaveBeenCalledWith('/SteamAccountManager');
});

test.each([
  ['Goods/SellGoodsDetailQuery', 'goodinfo?id=1&type=buy'],
  ['SteamGoods/GoodsDetailQueryPost', 'sku?id=1'],
])('a response of %s without data opens nothing', async (path, link) => {
  service.before(path, () => reply(null));
  await openOutsideURL(`tavrolin://${link}`);
  expect(pushed).not.toHaveBeenCalled();
  service.before(path, undefined);
});
