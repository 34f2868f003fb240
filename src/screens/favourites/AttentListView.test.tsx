import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import type { SteamAccount } from '@/core/api/steam';
import type { UserInfo } from '@/core/api/user';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { AttentListView } from './AttentListView';

test('an item that is rented from its row is confirmed with its wear, stickers and tags', async () => {
  const { world } = testService();
  const user = world.userByPhone(demoPhone);
  const { num, asset } = [...world.listings.values()].find(
    ({ trade, state, seller, asset: { stickers } }) =>
      trade === 'rent' && state === 'live' && seller !== user && stickers.length > 0,
  )!;
  user.favourites.listings = new Set([num]);
  stored.change({
    SELECTGAME: firstGame,
    LanguageAutoKey: false,
    TokenKey: makeToken('access', user.id),
    USERINFO: { UserId: user.id } as UserInfo,
    STEAMINFO: { SteamId: user.accounts[0]!.steamId } as SteamAccount,
  });
  const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<AttentListView isManage={false} />);
  fireEvent.press(await screen.findByText('免押租'));
  await waitFor(() => expect(pushed).toHaveBeenCalled());
  const [route, { goodsInfo }] = pushed.mock.calls[0] as unknown as [string, { goodsInfo: Record<string, unknown> }];
  expect(route).toBe('/ConfirmRentOrder');
  expect(goodsInfo).toMatchObject({ GoodsNum: num, PaintWear: expect.stringMatching(/^0\./) });
  expect(goodsInfo.Stickers).toHaveLength(asset.stickers.length);
  expect(goodsInfo.Property).not.toHaveLength(0);
});
