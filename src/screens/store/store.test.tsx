import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import type { GoodsFilterParams } from '@/trade/goodsFilter/selection';
import type { GoodsPagerParams } from '@/trade/listings/goodsPager';
import { removeListings } from '@/trade/listings/removeListings';
import { renderScreen } from '@/testing/renderScreen';
import type { StoreListing, StoreQuery } from './api';
import HomeSearchGoods from './HomeSearchGoods';
import SellerStoreContainer from './SellerStoreContainer';
import { signIn } from '@/testing/signIn';

const LIST = 'Shop/QueryGoodsStore';
const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const trader = world.traders[2]!;
const user = { UserId: me.id, IsOpenSpb: true };

const FACTS = 'SteamGoods/QueryPreviewAssets';
/** Steam knows the items of rows that the tests make up. */
const knowAll = (except?: string) =>
  service.before(FACTS, ({ sent }) =>
    reply((sent as { AssetIds: string[] }).AssetIds.flatMap((AssetId) => (AssetId === except ? [] : [{ AssetId }]))),
  );

beforeEach(() => {
  service.seen.length = 0;
  signIn(me.id, { LanguageAutoKey: false, USERINFO: user as never });
});
afterEach(() => {
  service.before('*', undefined);
  service.before(LIST, undefined);
  service.before(FACTS, undefined);
  jest.restoreAllMocks();
});

const openShop = (from?: 'rent' | 'transfer') =>
  renderScreen(<SellerStoreContainer />, { params: { userInfo: { UserID: trader.id, UserName: trader.name }, from } });
const queries = () => service.seen.flatMap(({ path, sent }) => (path === LIST ? [sent as StoreQuery] : []));
const press = (label: string | RegExp) => fireEvent.press(screen.getAllByLabelText(label)[0]!);

const row = (num: number, more: Partial<StoreListing> = {}): StoreListing =>
  ({
    StockId: `s${num}`,
    AssetId: `a${num}`,
    GoodsName: `Item ${num}`,
    GoodsImg: '',
    TypeKey: '',
    Property: [],
    IsSelfGoods: false,
    SellGoodsNum: `${num}`,
    SellPrice: num,
    ...more,
  }) as StoreListing;

it('rows that aren’t offered, or that Steam doesn’t know, are hidden, and the pages after them are still loaded', async () => {
  knowAll('a104');
  let isLet = false;
  service.before(LIST, ({ sent }) => {
    const { PageIndex } = sent as StoreQuery;
    const PageResult = Array.from({ length: 20 }, (_, at) =>
      row(PageIndex * 100 + at, at === 3 ? { SellGoodsNum: '' } : {}),
    ).slice(isLet && PageIndex === 1 ? 3 : 0);
    return reply({ TotalRecord: isLet ? 39 : 40, PageResult });
  });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  openShop();
  fireEvent.press(await screen.findByText('Item 102'));
  expect(screen.queryByText(/^Item 10[34]$/)).toBeNull();
  const { canLoad, loadMore } = push.mock.calls[0]![1] as unknown as GoodsPagerParams;
  expect(canLoad).toBe(true);
  expect((await act(() => loadMore!())).datas).toHaveLength(37);

  // Only for rent now: it leaves the sales, and their count.
  expect(screen.getByText('在售 40件')).toBeTruthy();
  isLet = true;
  act(() => emit('AlterGoodsPricesNoti', [{ StockId: 's102', TradeTypes: [2], RentGoodsNum: '9' }]));
  await screen.findByText('在售 39件');
  expect(screen.queryByText('Item 102')).toBeNull();
});

it('an own listing is edited by its kind, also one that the server calls the viewer’s', async () => {
  knowAll();
  service.before(LIST, () =>
    reply({ TotalRecord: 1, PageResult: [row(1, { TradeType: 1, IsSelfGoods: true, IsBelong: true })] }),
  );
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  openShop();
  fireEvent.press(await screen.findByText('改价'));
  await waitFor(() => expect(push.mock.calls).toMatchObject([['/RentAndSaleListView', { editPrice: true }]]));
});

it('guests sort after a login, and get their rows back without a sort', async () => {
  stored.remove('TokenKey', 'USERINFO');
  openShop();
  await screen.findAllByText('购买');
  expect(queries()).toMatchObject([{ PageSize: 10, UserID: trader.id }]);
  press('默认排序');
  fireEvent.press(await screen.findByText('售价升序'));
  await screen.findByText('登录');
  expect(queries()).toHaveLength(1);
  press(/^售价升序/);
  fireEvent.press(await screen.findByText('默认排序'));
  await screen.findAllByText('购买');
});

it('its rows load once, also where its record has the seller’s id in another kind', async () => {
  const seller = jest.fn(() => reply({ UserID: Number(trader.id), UserName: 'Loaded' }));
  service.before('Customer/GetUserSendInfoNew', seller);
  openShop();
  await screen.findAllByText('Loaded');
  await screen.findAllByText('购买');
  service.before('Customer/GetUserSendInfoNew', undefined);
  expect(queries()).toHaveLength(1);
});

it('a lease that was taken over leaves its tab, and the pager gets the next leases from it', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  openShop('transfer');
  const [first] = await screen.findAllByLabelText(/^¥[\d.]+, ./);
  fireEvent.press(first!);
  const [, params] = push.mock.calls[0] as unknown as [string, GoodsPagerParams];
  expect(params).toMatchObject({ from: '租赁过户', type: 'buy', canLoad: true });
  const next = await act(() => params.loadMore!());
  expect(next.datas.length).toBeGreaterThan(params.datas.length);
  const leases = [...world.listings.values()].filter(({ seller, trade }) => seller === trader && trade === 'transfer');
  expect(screen.getByText(`过户 ${leases.length}件`)).toBeTruthy();
  // A server may have sent its number as one.
  act(() => removeListings('transfer', [Number(params.datas[0]!.GoodsNum)]));
  await screen.findByText(`过户 ${leases.length - 1}件`);
});

it('joining the team follows the server: its refusal is explained, its yes counts', async () => {
  openShop();
  await screen.findByText('加入团队');
  service.before('SPBTeam/CanJoinTeam', () => reply(null, 500, '您已加入其他团队'));
  press('加入团队');
  await screen.findByText('您已加入其他团队');
  await act(async () => press('知道了'));
  service.before('SPBTeam/CanJoinTeam', undefined);
  const join = async () => {
    press('加入团队');
    await screen.findByText(/^确定加入/);
    fireEvent.press(screen.getAllByLabelText('加入团队').at(-1)!);
  };
  const JOIN = 'SPBTeam/JoinTeamFromShop';
  service.before(JOIN, () => reply(null));
  await join();
  await waitFor(() => expect(service.count(JOIN)).toBe(1));
  await act(async () => undefined);
  expect(screen.queryByText('已加入')).toBeNull();
  service.before(JOIN, undefined);
  await join();
  await screen.findByText('已加入');
});

it('searches for the word that was searched, not for what is typed meanwhile', async () => {
  renderScreen(<HomeSearchGoods />, { params: { userId: trader.id, type: 'buy' } });
  const field = screen.getByPlaceholderText('请输入关键词');
  fireEvent.changeText(field, 'AK, 47');
  fireEvent(field, 'submitEditing');
  await waitFor(() => expect(queries()).toMatchObject([{ GoodsName: 'AK, 47', Sort: 3, SortType: 2, Type: 1 }]));
  fireEvent.changeText(field, 'AWP');
  press('价格');
  press(/^价格/);
  await waitFor(() => expect(queries().at(-1)).toMatchObject({ GoodsName: 'AK, 47', SortType: 1 }));

  // The filter's reset takes back the sort, too.
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  press('筛选');
  act(() => (navigate.mock.calls[0]![1] as GoodsFilterParams).onRestClick!());
  await screen.findByLabelText('价格');
  expect(stored.get('SellStoreSearchHistory')).toEqual(['AK, 47']);
});
