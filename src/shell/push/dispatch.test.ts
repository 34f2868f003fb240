import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { listen } from '@/core/events';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { Router } from '@/core/navigation/router';
import * as renewal from '@/core/net/reload';
import { signIn } from '@/testing/signIn';
import { createDispatcher, type Dispatcher } from './dispatch';

const push = (ZelSystemType: number, content?: unknown, GameId: string | number = '730') => ({
  Content: JSON.stringify({ GameId, ZelSystemType, PushContent: content === undefined ? '' : JSON.stringify(content) }),
});

let dispatcher: Dispatcher;
let seen: [name: string, at: number, payload?: unknown][];
jest.spyOn(renewal, 'reload').mockImplementation(() => void seen.push(['reload', Date.now()]));
listen('BargainMessageNoti', (payload) => void seen.push(['BargainMessageNoti', Date.now(), payload]));
listen('GroupMessageNoti', (payload) => void seen.push(['GroupMessageNoti', Date.now(), payload]));

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  dispatcher = createDispatcher();
  seen = [];
});
afterEach(() => jest.useRealTimers());

test('after a burst of one type the screens load again once, five seconds after its last push, with its latest news', () => {
  [1, 2, 3].forEach((NoReadCount) => {
    dispatcher.handle(push(15, { NoReadCount }));
    jest.advanceTimersByTime(1000);
  });
  jest.advanceTimersByTime(60_000);
  expect(seen).toEqual([
    ['BargainMessageNoti', 7000, { NoReadCount: 3 }],
    ['reload', 7000],
  ]);
});

test.each([
  ['of an order', push(1, { OfferCount: 1 }), ['reload']],
  ['of the inventory, which has no content', push(9), ['reload']],
  // The user's record says which team it is: the content may name the old one, or none.
  ['of another team', push(13, { TeamId: '' }), ['reload']],
  ['of a Steam account, which the platform may only now have loaded', push(8), ['reload']],
  ['of the team, which changes a counter only', push(12, { SPBNumber: 1 }), ['GroupMessageNoti']],
  ['of the other game, which a covered page may be about', push(1, { OfferCount: 1 }, 570), ['reload']],
  ['without content', push(1), []],
  ['that can’t be read', { Content: 'hello' }, []],
  ['of an unknown type', push(99, { OfferCount: 1 }), []],
])('a push %s', (_, message, told) => {
  dispatcher.handle(message);
  jest.advanceTimersByTime(60_000);
  expect(seen.map(([name]) => name)).toEqual(told);
});

test('Steam accounts that changed elsewhere load without interrupting anybody', async () => {
  setErrorRouting(routeError);
  const service = testService();
  service.before('*', () => reply(null, 900101, '未绑定Steam账号'));
  signIn(service.world.userByPhone(demoPhone).id);
  const interrupted = jest.spyOn(Router, 'navigate');
  dispatcher.handle(push(8));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(service.seen).toHaveLength(2);
  expect(interrupted).not.toHaveBeenCalled();
});

test('what waits for a user who has left is not delivered', () => {
  dispatcher.handle(push(1, { OfferCount: 1 }));
  jest.advanceTimersByTime(4000);
  dispatcher.stop();
  jest.advanceTimersByTime(60_000);
  expect(seen).toEqual([]);
});
