import { listen, type AppEvents } from '@/core/events';
import { stored } from '@/core/store';
import { createDispatcher, type Dispatcher } from './dispatch';

const push = (ZelSystemType: number, content?: unknown, GameId: string | number = '730') => ({
  Content: JSON.stringify({ GameId, ZelSystemType, PushContent: content === undefined ? '' : JSON.stringify(content) }),
});

let dispatcher: Dispatcher;
let seen: [name: string, payload: unknown, at: number][];
let ends: (() => void)[];
const changeTeam = jest.fn();

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  stored.set('SELECTGAME', { SteamGameID: '730' } as never);
  dispatcher = createDispatcher(changeTeam);
  seen = [];
  const names: (keyof AppEvents)[] = [
    'BuyOfferChangeNoti',
    'SellOfferChangeNoti',
    'RefreshSteamInventoryNoti',
    'SellShopOnlineStateChangeNoti',
    'PushMessageNoti',
  ];
  ends = names.map((name) => listen(name, (payload) => seen.push([name, payload, Date.now()])));
});
afterEach(() => {
  ends.forEach((end) => end());
  jest.useRealTimers();
});

test('a burst of one type is one event, five seconds after its last push and with its content', () => {
  [1, 2, 3].forEach((OfferCount) => {
    dispatcher.handle(push(1, { OfferCount }));
    jest.advanceTimersByTime(1000);
  });
  jest.advanceTimersByTime(60_000);
  expect(seen).toEqual([['BuyOfferChangeNoti', { OfferCount: 3 }, 7000]]);
});

test('events of several types follow each other half a second apart, and none is lost', () => {
  dispatcher.handle(push(1, { OfferCount: 1 }));
  dispatcher.handle(push(5, { OfferCount: 2 }));
  dispatcher.handle(push(9));
  dispatcher.handle(push(17, { IsOnLine: true }));
  jest.advanceTimersByTime(60_000);
  expect(seen).toEqual([
    ['BuyOfferChangeNoti', { OfferCount: 1 }, 5000],
    ['SellOfferChangeNoti', { OfferCount: 2 }, 5500],
    ['RefreshSteamInventoryNoti', '', 6000],
    ['SellShopOnlineStateChangeNoti', true, 6500],
  ]);
});

test.each([
  ['of the other game', push(1, { OfferCount: 1 }, 570)],
  ['without content', push(1)],
  ['that can’t be read', { Content: 'hello' }],
  ['of an unknown type', push(99, { OfferCount: 1 })],
])('a push %s says nothing', (_, message) => {
  dispatcher.handle(message);
  jest.advanceTimersByTime(60_000);
  expect(seen).toEqual([]);
});

test('what waits for a user who has left is not delivered', () => {
  dispatcher.handle(push(1, { OfferCount: 1 }));
  dispatcher.handle(push(5, { OfferCount: 1 }));
  jest.advanceTimersByTime(5100);
  dispatcher.stop();
  jest.advanceTimersByTime(60_000);
  expect(seen.map(([name]) => name)).toEqual(['BuyOfferChangeNoti']);
});

test('a new team is passed on at once', () => {
  dispatcher.handle(push(13, { TeamId: 42 }));
  expect(changeTeam).toHaveBeenCalledWith('42');
});
