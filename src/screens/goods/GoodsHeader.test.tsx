import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import type { UserInfo } from '@/core/api/user';
import { queryClient } from '@/core/net/queryClient';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { GoodsHeader } from './GoodsHeader';

jest.mock('@/platform/webview', () => ({ WebFrame: () => null }));

afterEach(() => queryClient.clear());

it('unfollows a listing by the number of the favourite, however far down the favourites it is', async () => {
  const { world, seen } = testService();
  const me = world.userByPhone(demoPhone);
  stored.change({
    TokenKey: makeToken('access', me.id),
    USERINFO: { UserId: me.id } as UserInfo,
    LanguageAutoKey: false,
  });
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
