import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { draftOrder, placeOrder } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { getSaleListing } from '@/core/api/market';
import { TradeType } from '@/core/api/orders';
import { pause } from '@/core/helpers/pause';
import { firstGame } from '@/core/account/games';
import type { SteamAccount } from '@/core/api/steam';
import type { UserInfo } from '@/core/api/user';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { AttentListView } from './AttentListView';
import CollectAndAttent from './CollectAndAttent';
import { signIn } from '@/testing/signIn';

test('an item that is rented from its row is confirmed with its wear, stickers and tags', async () => {
  const { world } = testService();
  const user = world.userByPhone(demoPhone);
  const { num, asset } = [...world.listings.values()].find(
    ({ trade, state, seller, asset: { stickers } }) =>
      trade === 'rent' && state === 'live' && seller !== user && stickers.length > 0,
  )!;
  user.favourites.listings = new Set([num]);
  signIn(user.id, {
    SELECTGAME: firstGame,
    LanguageAutoKey: false,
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

test('what was tapped opens nothing over the other tab', async () => {
  const service = testService();
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, {
    SELECTGAME: firstGame,
    LanguageAutoKey: false,
    MyFavoriteLastPage: 0,
    USERINFO: { UserId: user.id } as UserInfo,
  });
  const pushed = jest.spyOn(Router, 'push').mockClear();
  let answer = () => {};
  service.before(getSaleListing.path, () => new Promise<void>((resolve) => (answer = resolve)));
  renderScreen(<CollectAndAttent />);
  fireEvent.press((await screen.findAllByLabelText(/\|/))[0]!);
  await waitFor(() => expect(service.count(getSaleListing.path)).toBe(1));
  fireEvent.press(screen.getByRole('tab', { name: '收藏的饰品' }));
  answer();
  await act(() => pause(300));
  expect(pushed).not.toHaveBeenCalled();
});

/** Signs in whoever follows a listing. Returns how they order it on another phone. */
function followListing({ world }: ReturnType<typeof testService>) {
  const buyer = world.userByPhone(demoPhone);
  const listing = [...world.listings.values()].find(
    ({ trade, state, seller, secret }) => trade === 'sale' && state === 'live' && seller !== buyer && !secret,
  )!;
  buyer.favourites.listings = new Set([listing.num]);
  signIn(buyer.id, {
    SELECTGAME: firstGame,
    LanguageAutoKey: false,
    MyFavoriteLastPage: 0,
    USERINFO: { UserId: buyer.id } as UserInfo,
    STEAMINFO: { SteamId: buyer.accounts[0]!.steamId } as SteamAccount,
  });
  return () => {
    const { price } = listing;
    const order = draftOrder({ tradeType: TradeType.purchase, buyer, listing, price, receiver: buyer.accounts[0] });
    placeOrder(world, order);
    return order.num;
  };
}

test('whoever has ordered a listing on another phone gets to their order, and its row says that it is sold', async () => {
  const order = followListing(testService());
  const pushed = jest.spyOn(Router, 'push').mockClear();
  renderScreen(<AttentListView isManage={false} />);
  const buy = await screen.findByLabelText('购买');
  const orderId = order();
  fireEvent.press(buy);
  await waitFor(() => expect(pushed).toHaveBeenCalledWith('/OrderBuyDetail', expect.objectContaining({ orderId })));
  await screen.findByText('已售出');
});

test('that order doesn’t open over the other tab', async () => {
  const service = testService();
  const order = followListing(service);
  const pushed = jest.spyOn(Router, 'push').mockClear();
  let answer = () => {};
  service.before(getSaleListing.path, () => new Promise<void>((resolve) => (answer = resolve)));
  renderScreen(<CollectAndAttent />);
  const buy = await screen.findByLabelText('购买');
  order();
  fireEvent.press(buy);
  await waitFor(() => expect(service.count(getSaleListing.path)).toBe(1));
  fireEvent.press(screen.getByRole('tab', { name: '收藏的饰品' }));
  answer();
  await act(() => pause(500));
  expect(pushed).not.toHaveBeenCalled();
});
