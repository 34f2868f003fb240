import { act, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { queryClient } from '@/core/net/queryClient';
import { firstGame } from '@/core/account/games';
import { stored } from '@/core/store';
import { noSelection, type GoodsFilterParams } from '@/trade/goodsFilter/selection';
import type { MarketListQuery } from '@/core/api/market';
import type { UserInfo } from '@/core/api/user';
import { renderScreen } from '@/testing/renderScreen';
import { removeListings } from '@/trade/listings/removeListings';
import { aboutSticker } from './aboutSticker';
import { MarketList } from './MarketList';

let filter: GoodsFilterParams = {};
jest.mock('@/trade/goodsFilter/openGoodsFilter', () => ({
  getGotoGoodsFillter: (params: GoodsFilterParams) => void (filter = params),
}));

const service = testService();
const path = 'SteamGoods/GoodsListQuery';
const lastQuery = () => service.seen.filter((each) => each.path === path).at(-1)?.sent as MarketListQuery;

const open = (market: Partial<Parameters<typeof MarketList>[0]> = {}) =>
  renderScreen(<MarketList name="/HomeMarket" {...market} />);
const logIn = () => act(() => stored.change({ USERINFO: { UserId: 'u1' } as UserInfo, TokenKey: 'token' }));
const logOut = () => {
  // Else the guest's rows are still in the cache.
  queryClient.removeQueries({ type: 'inactive' });
  act(() => stored.change({ USERINFO: undefined, TokenKey: undefined }));
};
const openFilter = async () => (await screen.findByLabelText('筛选')).props.onClick();

beforeEach(() => {
  service.seen = [];
  stored.change({ SELECTGAME: firstGame, LanguageAutoKey: false });
});

test('a guest’s choice waits for the login, and leaves with the user', async () => {
  open();
  await waitFor(() => expect(lastQuery()).toMatchObject({ PageSize: 10, PageIndex: 1 }));
  await openFilter();
  act(() => filter.onSureRestClick!({ ...noSelection, startPrice: 100 }));
  expect(await screen.findByText('登录后查看更多精彩内容')).toBeTruthy();
  expect(service.count(path)).toBe(1);
  logIn();
  await waitFor(() => expect(lastQuery()).toMatchObject({ PageSize: 20, StartPice: 100, EndPice: '' }));
  logOut();
  await waitFor(() => expect(lastQuery().PageSize).toBe(10));
  expect(lastQuery()).not.toHaveProperty('StartPice');
});

test('the sticker that a page is about is shown to guests, too, and outlives a reset with its user', async () => {
  const sku = { TypeKey: 'CSGO_Tool_Sticker', GoodsName: 'Horse', GoodsImg: '', ReferencePrice: 2 };
  const info = { Id: 'S1', Name: '', GroupName: 'Zodiac', Icon: '', SteamPrice: 2, KeychainId: null };
  open({ ...aboutSticker({ sku, info }), isAboutSticker: true });
  const withSticker = { MarketSearchType: 1, Stickers: [{ StickerId: 'S1', Slot: -1 }], Keychains: [] };
  await waitFor(() => expect(lastQuery()).toMatchObject({ ...withSticker, PageSize: 10 }));
  logIn();
  await waitFor(() => expect(lastQuery()).toMatchObject({ ...withSticker, PageSize: 20 }));
  await openFilter();
  act(() => filter.onRestClick!());
  await waitFor(() => expect(lastQuery()).not.toHaveProperty('Stickers'));
  expect(lastQuery().MarketSearchType).toBe(1);
  logOut();
  await waitFor(() => expect(lastQuery()).toMatchObject({ ...withSticker, PageSize: 10 }));
});

test.each([
  ['sale', 'the item types load again: one of them has a listing less', {}],
  ['transfer', 'the leases load again: one of them is taken', { isRentTransfer: true }],
] as const)('after a %s, %s', async (kind, _result, zone) => {
  open(zone);
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  service.seen = [];
  act(() => removeListings(kind, ['1']));
  await waitFor(() => expect(service.count(path)).toBe(1));
});

test('all item types show, whichever field holds their id', async () => {
  const rows = ['GoodsNum', 'GoodsNum', 'GoodsId', 'HashName'].map((field, at) => ({
    GoodsName: `Knife ${at}`,
    [field]: String(at),
  }));
  service.before(path, () => reply({ PageResult: rows, TotalRecord: rows.length }));
  open();
  expect(await screen.findAllByText(/^Knife/)).toHaveLength(rows.length);
});
