import { questions } from '@/core/navigation/questions';
import { act, renderHook } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { firstGame } from '@/core/account/games';
import { DOTA2, getGame } from '@/core/account/selectedGame';
import { getSaleListing } from '@/core/api/market';
import { emit, type RemoteNoticePayload } from '@/core/events';
import { session } from '@/core/login/session';
import { useEntered, useSelecting } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { useToasts } from '@/core/ToastUtil';
import { TestScreen } from '@/testing/renderScreen';
import { goalOf, useRemoteNotices, type NoticeGoal } from './remoteNotices';

const trade = (businessId: number, details?: object): RemoteNoticePayload => ({
  sysType: 1,
  businessId,
  ExtendInfo: details && JSON.stringify({ UserId: 7, GameId: 570, OrderId: 'O1', ...details }),
});
const home: NoticeGoal = { tab: '/HomeContainer' };

test.each<[string, RemoteNoticePayload, NoticeGoal | undefined]>([
  [
    'a sale, to its seller',
    trade(2, { TradeType: 1, UserType: 1 }),
    { game: '570', page: '/OrderBuyDetail', params: { orderId: 'O1', roleType: 1, orderType: 1 } },
  ],
  [
    'a rental, to its renter',
    trade(2, { TradeType: 5, UserType: 2 }),
    { game: '570', page: '/OrderRentDetail', params: { orderId: 'O1', roleType: 1, orderType: 5 } },
  ],
  [
    'a rental, to its owner',
    trade(2, { TradeType: '5', UserType: '1' }),
    { game: '570', page: '/OrderRentDetail', params: { orderId: 'O1', roleType: 2, orderType: 5 } },
  ],
  [
    'the list of purchases',
    trade(5, { TradeType: 3, UserType: 2 }),
    { game: '570', page: '/OrderBuyListController', params: { roleType: 0, index: 0 } },
  ],
  [
    'counter-offers, to the seller',
    trade(5, { TradeType: 4, UserType: 1 }),
    { game: '570', tab: '/Sell', params: { selectPos: 'offers' } },
  ],
  [
    'counter-offers, whoever is signed in',
    trade(4, { UserId: 8, UserType: 2 }),
    { page: '/OrderCounterOfferListController', params: { roleType: 0, orderType: [4] } },
  ],
  ['an unknown trade: its game alone', trade(2, { TradeType: 6 }), { game: '570' }],
  ['home for an order of somebody else', trade(2, { UserId: 8, TradeType: 1 }), home],
  ['home for an order without details', trade(2), home],
  ['home for a counter-offer without details', trade(4), home],
  ['a listing', { sysType: '2', businessId: 3, ExtendInfo: '{"SellGoodsID":"G1"}' }, { listing: 'G1' }],
  ['nothing for a listing that can’t be read', { sysType: '2', businessId: 3, ExtendInfo: '{' }, undefined],
  [
    'a page that a link names',
    { sysType: 100, ExtendInfo: 'tavrolin://customPage?x' },
    { link: 'tavrolin://customPage?x' },
  ],
  ['no other link', { sysType: 100, ExtendInfo: 'https://example.org/customPage' }, undefined],
  ['home for the platform’s own notices', { sysType: 9999999 }, home],
  ['nothing without a kind', {} as RemoteNoticePayload, undefined],
])('a tapped notice opens %s', (_, notice, goal) => {
  expect(goalOf(notice, '7')).toEqual(goal);
});

test.each([
  ['takes the place of the one in front', '/OrderCounterOfferDetail', false, 'replace'],
  ['opens above one with a typed price', '/OrderCounterOfferDetail', true, 'push'],
  ['opens above a list, which keeps its filters and its place', '/OrderBuyListController', false, 'push'],
] as const)('a tapped notice’s order %s', (_, front, isTyped, way) => {
  jest.spyOn(session, 'owner', 'get').mockReturnValue('7');
  jest.spyOn(Router, 'getCurrentRouteName').mockReturnValue(front);
  // A hook without a screen has this key.
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('');
  const opened = { push: jest.spyOn(Router, 'push'), replace: jest.spyOn(Router, 'replace') };
  let game = '';
  Object.values(opened).forEach((each) => each.mockReset().mockImplementation(() => void (game = getGame())));
  stored.change({ SELECTGAME: firstGame, GameDatas: [firstGame, { ...firstGame, SteamGameID: DOTA2 }] });
  renderHook(() => {
    useRemoteNotices();
    useEntered(isTyped);
  });
  emit('SendRemoteNoti', trade(2, { TradeType: 1, UserType: 1 }));
  expect(opened[way]).toHaveBeenCalledWith('/OrderBuyDetail', expect.objectContaining({ orderId: 'O1' }));
  // The main tabs keep their game, with their selected rows.
  expect([game, stored.get('SELECTGAME')]).toEqual([DOTA2, firstGame]);
});

test('a tapped notice about Steam accounts leaves the order in front below their page', () => {
  jest.spyOn(Router, 'getCurrentRouteName').mockReturnValue('/OrderBuyDetail');
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('');
  const push = jest.spyOn(Router, 'push').mockReset().mockImplementation();
  jest.spyOn(Router, 'replace').mockReset().mockImplementation();
  renderHook(useRemoteNotices);
  emit('SendRemoteNoti', { sysType: '2', businessId: 1 });
  expect(push).toHaveBeenCalledWith('/MoreSteamAccountManager', undefined);
});

test('a notice that turns the main tabs to the other game asks before selected rows are lost there', () => {
  jest.spyOn(session, 'owner', 'get').mockReturnValue('7');
  stored.change({ SELECTGAME: firstGame, GameDatas: [firstGame, { ...firstGame, SteamGameID: DOTA2 }] });
  jest.spyOn(Router, 'navigate').mockReset().mockImplementation();
  let hasRows = true;
  renderHook(
    () => {
      useRemoteNotices();
      useSelecting(() => hasRows);
    },
    { wrapper: TestScreen },
  );
  const offers = trade(5, { TradeType: 4, UserType: 1 });
  emit('SendRemoteNoti', offers);
  expect([questions.get().length, stored.get('SELECTGAME')]).toEqual([1, firstGame]);
  hasRows = false;
  emit('SendRemoteNoti', offers);
  expect(stored.get('SELECTGAME')?.SteamGameID).toBe(DOTA2);
});

test('a tapped notice’s listing shows that it loads', () => {
  testService().before(getSaleListing.path, () => new Promise(() => undefined));
  const { result } = renderHook(() => {
    useRemoteNotices();
    return useToasts();
  });
  act(() => emit('SendRemoteNoti', { sysType: '2', businessId: 3, ExtendInfo: '{"SellGoodsID":"G1"}' }));
  expect(result.current).toEqual([expect.objectContaining({ kind: 'loading', mask: true })]);
});
