import { act, render, screen } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { AppText } from '@/components/text/AppText';
import { GameScope } from '@/core/account/GameScope';
import { firstGame } from '@/core/account/games';
import { CS2, DOTA2, getGame, openIn, selectGame, useGame, useGameOf } from '@/core/account/selectedGame';
import { navigationRef, Router } from '@/core/navigation/router';
import type { Route } from '@/core/navigation/routes';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { beginPayment, settlePayment } from '@/trade/payment/followPayments';
import { followInBrowser } from './browserHistory';
import { containers, registry } from './registry';
import { XNavigator } from './RootStack';

jest.mock('./tabs', () => {
  const Empty = () => null;
  return { TabNavigator: Empty, TabPlayReplaceNavigator: Empty, BoxNavigator: Empty, TokenNavigator: Empty };
});

/** What the browser keeps while the page loads again. */
let mockPlace: string | undefined;
jest.mock('@/platform/page', () =>
  Object.create(jest.requireActual('@/platform/page'), {
    keepPlace: { value: (getPlace: () => string) => void (mockPlace = getPlace()) },
    placeBefore: { get: () => mockPlace },
    inOneTab: { value: () => undefined },
  }),
);

const Page = () => <AppText>{useGame()}</AppText>;
const PageOfDota = () => <AppText>{useGameOf(Number(DOTA2))}</AppText>;
const Zone = () => (
  <GameScope only={CS2}>
    <Page />
  </GameScope>
);
const pages = {
  '/HomeMarket': Zone,
  '/Setting': Page,
  '/AboutMe': Page,
  '/HelpCenter': PageOfDota,
  '/PackageZoneView': Page,
};

const push = (name: keyof typeof pages) => act(async () => Router.push(name));
const back = () => act(async () => Router.goBack());
/** The games of the open pages, and the one that a request names now. */
const games = () => [
  ...screen.getAllByText(/^\d+$/, { includeHiddenElements: true }).map(({ props }) => props.children as string),
  getGame(),
];

beforeEach(async () => {
  stored.change({ GameDatas: [firstGame, { ...firstGame, SteamGameID: DOTA2 }], SELECTGAME: firstGame });
  Router.setUp({ registry, containers, openLogin: () => undefined });
  for (const [name, page] of Object.entries(pages))
    jest.spyOn(registry[name as keyof typeof pages] as Route, 'load').mockResolvedValue({ default: page });
  render(
    <NavigationContainer ref={navigationRef}>
      <XNavigator />
    </NavigationContainer>,
  );
  await act(async () => undefined);
});

test('pages and main tabs keep their game when a notice opens a page about the other one', async () => {
  await push('/Setting');
  const tapNotice = () => act(async () => openIn(Number(DOTA2), () => Router.push('/AboutMe')));
  await tapNotice();
  expect(games()).toEqual([CS2, DOTA2, DOTA2]);
  await back();
  expect(games()).toEqual([CS2, CS2]);
  await push('/AboutMe');
  expect(games()).toEqual([CS2, CS2, CS2]);
  await tapNotice();
  expect(games()).toEqual([CS2, CS2, DOTA2, DOTA2]);
  await act(async () => Router.popToTop());
  expect(getGame()).toBe(CS2);
});

test('a page keeps its game when what is about another one doesn’t open', async () => {
  await push('/Setting');
  act(() => openIn(DOTA2, () => undefined));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(games()).toEqual([CS2, CS2]);
  await push('/AboutMe');
  expect(games()).toEqual([CS2, CS2, CS2]);
});

test('what waits for a login opens with the game of the notice', async () => {
  await push('/Setting');
  act(() => openIn(DOTA2, () => Router.whenSignedIn(() => Router.push('/AboutMe'))));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  await act(async () => Router.interceptNext());
  expect(games()).toEqual([CS2, DOTA2, DOTA2]);
});

test('a page that closes for a tab takes its game along', async () => {
  stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 });
  await push('/PackageZoneView');
  await act(async () => openIn(DOTA2, () => Router.navigate('/Mine')));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(getGame()).toBe(DOTA2);
});

test('what opens from the page of an item is about the item’s game', async () => {
  await push('/HelpCenter');
  await push('/AboutMe');
  expect(games()).toEqual([DOTA2, DOTA2, DOTA2]);
  await back();
  await back();
  expect(getGame()).toBe(CS2);
});

test('what exists in CS2 only is about CS2, also when a link opens it with the other game', async () => {
  selectGame(DOTA2);
  await push('/PackageZoneView');
  expect(games()).toEqual([CS2, CS2]);
  await back();
  expect(getGame()).toBe(DOTA2);
});

test('so is the market’s zone of CS2, and what opens from it', async () => {
  selectGame(DOTA2);
  await push('/HomeMarket');
  await back();
  // Its code is there by now.
  await push('/HomeMarket');
  await push('/AboutMe');
  expect(games()).toEqual([CS2, CS2, CS2]);
});

test('after a reload a page has its game, whichever is selected', async () => {
  stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
  await push('/HelpCenter');
  await push('/AboutMe');
  followInBrowser();
  await act(async () => Router.popToTop());
  expect(getGame()).toBe(CS2);
  await act(async () => followInBrowser());
  expect(games()).toEqual([DOTA2, DOTA2]);
  await back();
  expect(getGame()).toBe(CS2);
});

test('what was paid late is looked up in the lists of its game', async () => {
  const told = jest.spyOn(ToastUtil, 'showLink').mockImplementation(() => undefined);
  const place = { title: 'mine_buy_list', page: ['/AboutMe'] } as const;
  stored.set('USERINFO', { UserId: '1' } as never);
  selectGame(DOTA2);
  const payment = beginPayment({ orderIds: ['1'] }, { place }, () => false);
  selectGame(CS2);
  await act(async () => settlePayment(payment, 'paid'));
  const follow = () => act(async () => told.mock.lastCall![1]());
  await follow();
  expect(games()).toEqual([DOTA2, DOTA2]);
  await back();
  expect(getGame()).toBe(CS2);
  // The same list is in front, about the other game.
  await push('/AboutMe');
  await follow();
  expect(games()).toEqual([DOTA2, DOTA2]);
});
