import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getAssetPreviews, getSaleListing, getTransferListing } from '@/core/api/market';
import { checkSubsidy } from '@/core/api/sharing';
import type { UserInfo } from '@/core/api/user';
import { queryClient } from '@/core/net/queryClient';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { GoodsHeader } from './GoodsHeader';
import { signIn } from '@/testing/signIn';

jest.mock('@/platform/webview', () => ({ WebFrame: () => null }));

afterEach(() => queryClient.clear());

it('unfollows a listing by the number of the favourite, however far down the favourites it is', async () => {
  const { world, seen } = testService();
  const me = world.userByPhone(demoPhone);
  signIn(me.id, { USERINFO: { UserId: me.id } as UserInfo, LanguageAutoKey: false });
  // The newest come first, twenty to a page.
  const followed = [...me.favourites.listings].map((num) => world.listing(num)!);
  const listing = followed.find(
    ({ state, trade, asset }) => state === 'live' && trade === 'sale' && asset.type.game === '730',
  )!;
  const others = followed.filter((each) => each !== listing);
  expect(others.length).toBeGreaterThan(20);

  renderScreen(<GoodsHeader params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  fireEvent.press(await screen.findByLabelText('取消关注'));
  await waitFor(() => expect(me.favourites.listings.has(listing.num)).toBe(false));
  expect(me.favourites.listings.size).toBe(others.length);
  expect(seen.filter(({ path }) => path === 'Customer/GetFavoritePagesList').length).toBeGreaterThan(1);
});

it('shows that a report is on its way', async () => {
  stored.set('LanguageAutoKey', false);
  const { world, before, count } = testService();
  const listing = [...world.listings.values()].find(({ state, trade }) => state === 'live' && trade === 'sale')!;
  before('Customer/Report', () => new Promise(() => {}));
  renderScreen(<GoodsHeader params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  fireEvent.press(await screen.findByLabelText('更多'));
  fireEvent.press(await screen.findByText('举报商品'));
  fireEvent.press(await screen.findByText('商品描述违规'));
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await waitFor(() => expect(count('Customer/Report')).toBe(1));
  expect(screen.getByRole('button', { name: '确定' })).toBeBusy();
});

it('shares a lease at its own price, whatever the item was sold for', async () => {
  const { world, before, seen } = testService();
  signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const goodsInfo = { GoodsNum: '7', AssetId: '8', GoodsName: 'AWP', SellPrice: 5, SellingPrice: 80 };
  before(getTransferListing.path, () => reply({ ...goodsInfo, Total: 1 }));
  renderScreen(<GoodsHeader params={{ goodsInfo, type: 'buy', from: '租赁过户' }} />);
  fireEvent.press(await screen.findByLabelText('分享'));
  fireEvent.press(await screen.findByLabelText('复制口令'));
  const subsidy = () => seen.find(({ path }) => path === checkSubsidy.path)?.sent;
  await waitFor(() => expect(subsidy()).toMatchObject({ Items: [{ GoodsPrice: 5 }] }));
});

it('keeps the words of a second report when the answer to the first one arrives', async () => {
  stored.set('LanguageAutoKey', false);
  const { world, before, count } = testService();
  const listing = [...world.listings.values()].find(({ state, trade }) => state === 'live' && trade === 'sale')!;
  let answer = () => {};
  before('Customer/Report', () => new Promise<void>((resolve) => (answer = resolve)));
  signIn(world.userByPhone(demoPhone).id);
  renderScreen(<GoodsHeader params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  const write = async (words: string) => {
    fireEvent.press(await screen.findByLabelText('更多'));
    fireEvent.press(await screen.findByText('举报商品'));
    fireEvent.press(await screen.findByText('其他'));
    fireEvent.changeText(await screen.findByPlaceholderText('请输入举报内容'), words);
  };
  await write('图片不符');
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await waitFor(() => expect(count('Customer/Report')).toBe(1));
  fireEvent.press(screen.getByRole('button', { name: '取消' }));
  await write('名称也不符');
  answer();
  await waitFor(() => expect(screen.getByRole('button', { name: '确定' })).not.toBeBusy());
  expect(screen.getByPlaceholderText('请输入举报内容')).toHaveProp('value', '名称也不符');
});

it.each<[string, (service: ReturnType<typeof testService>) => unknown]>([
  [
    'the listing is sold',
    ({ before }) => {
      before(getSaleListing.path, () => reply(null, 3002));
      return queryClient.refetchQueries({ queryKey: [getSaleListing.path] });
    },
  ],
  [
    'a guest logs in to send it',
    ({ before, world }) => {
      for (const { path } of [getSaleListing, getAssetPreviews]) before(path, () => new Promise(() => {}));
      const { id } = world.userByPhone(demoPhone);
      signIn(id, { USERINFO: { UserId: id } as UserInfo });
    },
  ],
])('keeps the words of a report when %s', async (_what, happens) => {
  stored.remove('TokenKey', 'USERINFO');
  stored.set('LanguageAutoKey', false);
  const service = testService();
  const listing = [...service.world.listings.values()].find(
    ({ state, trade }) => state === 'live' && trade === 'sale',
  )!;
  renderScreen(<GoodsHeader params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  fireEvent.press(await screen.findByLabelText('更多'));
  fireEvent.press(await screen.findByText('举报商品'));
  fireEvent.press(await screen.findByText('其他'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入举报内容'), '图片不符');
  await act(async () => void (await happens(service)));
  expect(screen.getByPlaceholderText('请输入举报内容')).toHaveProp('value', '图片不符');
});
