import { findItemTypes } from '@/core/api/market';
import { setLimit } from '@service/outside/captcha';
import { refuse } from '@service/core/dispatch';
import { reply, testService } from '@service/testService';
import { liftLimit } from '@/core/api/login';
import { getSteamAccounts } from '@/core/api/steam';
import { callApi, type Failure } from './callApi';
import { routeError, type CaptchaRouteParams } from './errorRouting';
import { read, type Nothing } from '@/core/contract';
import { setErrorRouting } from './FetchManager';
import { ToastUtil } from '@/core/ToastUtil';
import { navigationRef, type RouteName, Router } from '@/core/navigation/router';

const service = testService();
const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const waitsForEnd = jest.spyOn(Router, 'whenClosed').mockImplementation(() => undefined);
const navigated = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const replaced = jest.spyOn(Router, 'replace').mockImplementation(() => undefined);
const current = jest.spyOn(Router, 'getCurrentRouteName');
jest.spyOn(Router, 'getCurrentKey').mockReturnValue('page');
const shown = jest.spyOn(ToastUtil, 'showText');
const login = jest.spyOn(Router, 'login').mockImplementation(() => undefined);
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
jest.spyOn(navigationRef, 'getRootState').mockReturnValue(undefined as never);

const failureOf = (asked: Promise<unknown>) =>
  asked.then(
    () => undefined,
    (error: Failure) => error,
  );

beforeAll(() => setErrorRouting(routeError));
beforeEach(() => {
  jest.clearAllMocks();
  current.mockReturnValue('/SKUNew');
  service.seen.length = 0;
});

const model = { SteamId: '7' };
const parameters: Record<string, object> = {
  'SPBIncome/Balance': { Token: 'T', Balance: 5 },
  'User/GetUserFriendList': { SteamID: '7' },
};

test.each<[code: number | string, path: string, where: RouteName, opens: unknown[]]>([
  [4002, 'Order/Create', '/SKUNew', ['navigate', '/TipRealAuth', { type: 0 }]],
  [4002, 'Order/Create', '/CashDeskView', ['replace', '/TipRealAuth', { type: 0 }]],
  [4002, 'SPBIncome/Balance', '/SKUNew', ['navigate', '/TipRealAuth', { type: 1 }]],
  ['700101', 'Order/Create', '/SKUNew', ['navigate', '/TipBindSteam', { errorCode: 700101, returnModel: model }]],
  [900101, 'User/GetUserFriendList', '/SKUNew', []],
  [60005, 'Order/Create', '/SKUNew', []],
])('%s to %s on %s', async (code, path, where, opens) => {
  current.mockReturnValue(where);
  service.before(path, () => {
    const refusal = reply(null, code, 'why');
    return { ...refusal, StatusData: { ...refusal.StatusData, ReturnModel: model } };
  });
  // The caller shows the failure, unless a screen has opened for it.
  const call = read<object | undefined, unknown>(`GET ${path}`);
  expect(await failureOf(callApi(call, parameters[path]))).toMatchObject({ shown: opens.length > 0 });
  expect([
    ...navigated.mock.calls.map((call) => ['navigate', ...call]),
    ...replaced.mock.calls.map((call) => ['replace', ...call]),
  ]).toEqual(opens.length ? [opens] : []);
  // Quiet requests open nothing.
  jest.clearAllMocks();
  await failureOf(callApi(call, parameters[path], { quiet: true }));
  for (const told of [navigated, replaced, shown]) expect(told).not.toHaveBeenCalled();
});

test('whoever has left the page of a refused request stays where they are, and gets a link', async () => {
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValueOnce('inventory').mockReturnValue('desk');
  current.mockReturnValue('/CashDeskView');
  const link = jest.spyOn(ToastUtil, 'showLink').mockImplementation(() => undefined);
  service.before('Order/Create', () => reply(null, 4002, 'why'));
  await failureOf(callApi(read<Nothing, unknown>('GET Order/Create')));
  expect([navigated.mock.calls, replaced.mock.calls]).toEqual([[], []]);
  link.mock.lastCall![1]();
  expect(navigated).toHaveBeenCalledWith('/TipRealAuth', { type: 0 });
  front.mockRestore();
});

test('a guest who asks for what needs a user gets the login, once, and no refresh', async () => {
  await Promise.all([1, 2].map(() => failureOf(callApi(getSteamAccounts))));
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(login).toHaveBeenCalledTimes(1);
  expect(service.count('Login/RefreshToken')).toBe(0);
});

test('after the login was left, only what the user does opens it again, not what loads as they come back', async () => {
  const left = jest.spyOn(Router, 'hasJustLeftLogin').mockReturnValue(true);
  for (const [isQuery, times] of [
    [true, 0],
    [false, 1],
  ] as const) {
    await failureOf(callApi(getSteamAccounts, undefined, { isQuery }));
    await new Promise((resolve) => setTimeout(resolve, 400));
    expect(login).toHaveBeenCalledTimes(times);
  }
  left.mockRestore();
});

describe('the request limit', () => {
  const find = () =>
    callApi(findItemTypes, { GameId: '730', GoodsName: '', Sort: 0, SortType: 2, PageIndex: 1, PageSize: 2 });
  /** Resolves when the captcha has opened. */
  const captcha = async () => {
    while (!pushed.mock.calls.length) await new Promise((resolve) => setTimeout(resolve, 5));
    return pushed.mock.calls[0]![1] as CaptchaRouteParams;
  };

  test('lifted: all who met it go on, after one captcha', async () => {
    setLimit(service.world);
    const uncovered = jest.spyOn(ToastUtil, 'hideLoading');
    const asked = [find(), find()];
    const { guid, TCodeAppID, onEnd } = await captcha();
    // A loading indicator above the captcha would block it.
    expect(uncovered).toHaveBeenCalled();
    expect(TCodeAppID).toBeTruthy();
    expect(await callApi(liftLimit, { Guid: guid, Ticket: 'wrong', Randstr: 'x' })).toBe(false);
    expect(await callApi(liftLimit, { Guid: guid, Ticket: 'solved', Randstr: 'x' })).toBe(true);
    onEnd(true);
    expect((await Promise.all(asked)).map((page) => page?.PageResult.length)).toEqual([2, 2]);
    expect(pushed).toHaveBeenCalledTimes(1);
  });

  test('closed, or without a captcha: they fail, and nothing waits for ever', async () => {
    setLimit(service.world);
    const asked = [find(), find()];
    await captcha();
    waitsForEnd.mock.calls[0]![1]();
    expect(await Promise.all(asked.map(failureOf))).toEqual(
      [429, 429].map((code) => expect.objectContaining({ code, shown: true, message: '' })),
    );
    service.before('Goods/ShopListCodeConfig', () => refuse(500, 'none'));
    expect(await failureOf(find())).toMatchObject({ code: -1, shown: true });
    expect(shown).toHaveBeenCalledTimes(1);
  });
});
