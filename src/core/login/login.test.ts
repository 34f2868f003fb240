import { questions } from '@/core/navigation/questions';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { getUser, type LoginResult } from '@/core/api/user';
import { activateSpb } from '@/core/api/sharing';
import { getSteamAccounts } from '@/core/api/steam';
import { getAlipayAuth, loginByOutsideAccount, loginByPhone } from '@/core/api/login';
import { callApi, type Failure } from '@/core/net/callApi';
import { routeError, type CaptchaRouteParams } from '@/core/net/errorRouting';
import { listen } from '@/core/events';
import { setErrorRouting } from '@/core/net/FetchManager';
import { getAccountList } from '@/core/login/accounts';
import { completeLogin, logIn as signIn, switchAcctountGetuserinfo } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { askForLogin, logoutAccount } from '@/core/login/logout';
import { refreshSaveToken } from '@/core/login/refresh';
import { session } from '@/core/login/session';
import { signOut } from '@/core/login/signOut';
import { getAlipayUserInfoAuth, throttledAsyncLogin } from '@/core/login/signIns';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import * as alipay from '@/platform/alipay';
import * as platform from '@/platform/page';
import { storage } from '@/platform/storage';
import { entered } from '@/core/navigation/entered';
import { Router } from '@/core/navigation/router';

const service = testService();
const login = jest.spyOn(Router, 'login').mockImplementation(() => undefined);
const resumed = jest.spyOn(Router, 'interceptNext').mockImplementation(() => undefined);

const logIn = async (phone: string) =>
  callApi(loginByPhone, { PhoneNo: phone, VerfyCode: '888888', ...(await getLoginOrigin()) });
const enter = async (phone = '13800138000'): Promise<LoginResult> => {
  const result = await logIn(phone);
  await completeLogin(result, false);
  return result;
};
/** Expires the access token. */
function expire(): void {
  const { UserId } = stored.get('USERINFO')!;
  const Token = makeToken('access', UserId, -1);
  stored.change({
    TokenKey: Token,
    SwitchAccountlistKey: { ...getAccountList(), [UserId]: { ...getAccountList()[UserId]!, Token } },
  });
}
/** Closes the screen of the login that has begun last. */
let leave: () => void;
const failureOf = (asked: Promise<unknown>) =>
  asked.then(
    () => undefined,
    (error: Failure) => error,
  );

beforeAll(() => setErrorRouting(routeError));
beforeEach(() => {
  service.seen.length = 0;
  service.isLost = false;
  service.before('Login/RefreshToken', undefined);
  service.before('Customer/GetUserInfo', undefined);
  login.mockClear();
  resumed.mockClear();
});

test('a login changes user, tokens and saved account in one step, and then goes on', async () => {
  const result = await logIn('13800138000');
  const steps = new Set<string>();
  const unlisten = stored.listen(() =>
    steps.add(`${stored.get('USERINFO')?.UserId} ${stored.get('TokenKey')} ${Object.keys(getAccountList())}`),
  );
  await completeLogin(result, false);
  unlisten();
  expect([...steps]).toEqual([`${result.UserId} ${result.Token} ${result.UserId}`]);
  expect(stored.get('STEAMINFOLIST')).toHaveLength(3);
  expect(resumed).toHaveBeenCalledTimes(1);
});

test('whoever takes over hears of their overdue rental, though the last user has answered to theirs', async () => {
  await enter();
  stored.set('ISFRISTIN', false);
  const result = await logIn('13900139000');
  service.before('Customer/GetUserInfo', () =>
    reply({ UserId: result.UserId, HasDefaultedRentOrder: true, DefaultedRentOrderNum: '7' }),
  );
  const told = jest.fn();
  const unlisten = listen('DefaultRentOrderNoti', told);
  await switchAcctountGetuserinfo(result);
  unlisten();
  expect(told).toHaveBeenCalledWith({ orderId: '7' });
});

test('a number that the carrier can’t vouch for is proved by a code', async () => {
  const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  await throttledAsyncLogin('nobody’s token', true);
  expect(opened.mock.calls).toEqual([['/PhoneCodeLogin', { isAutonomously: true }]]);
  opened.mockRestore();
});

test('where the Alipay app can’t be reached, a sign-in with it says where it can', async () => {
  service.before(getAlipayAuth.path, () => reply('text'));
  const say = jest.spyOn(ToastUtil, 'showText');
  await getAlipayUserInfoAuth(true);
  expect(say).toHaveBeenCalledWith(t('only_in_app'));
  service.before(getAlipayAuth.path, undefined);
});

test.each([
  ['leads on to linking one', 'here', 1],
  ['opens nothing for somebody who has gone elsewhere', 'elsewhere', 0],
])('a sign-in with Alipay that has no phone number yet %s', async (_what, place, times) => {
  jest.useFakeTimers();
  service.before(getAlipayAuth.path, () => reply('text'));
  service.before(loginByOutsideAccount.path, () => reply(null, 60012));
  jest.spyOn(alipay, 'authorise').mockResolvedValue({ resultStatus: '9000', result: 'auth_code=1', memo: '' });
  const opened = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const key = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('here');
  void getAlipayUserInfoAuth(true);
  await jest.advanceTimersByTimeAsync(500);
  expect([service.count(loginByOutsideAccount.path), opened.mock.calls.length]).toEqual([1, 0]);
  key.mockReturnValue(place);
  await jest.advanceTimersByTimeAsync(1000);
  expect(opened).toHaveBeenCalledTimes(times);
  [opened, key].forEach((spy) => spy.mockRestore());
  for (const { path } of [getAlipayAuth, loginByOutsideAccount]) service.before(path, undefined);
  jest.useRealTimers();
});

test('without the new user’s record the old one stays, whole', async () => {
  await enter();
  const before = stored.keys().map((key) => [key, stored.get(key)]);
  const other = await logIn('13900139000');
  service.before('Customer/GetUserInfo', () => {
    throw new TypeError('lost');
  });
  expect(await failureOf(completeLogin(other, false))).toMatchObject({ shown: true });
  expect(stored.keys().map((key) => [key, stored.get(key)])).toEqual(before);
});

test('requests that meet an expired token wait for one refresh, and go out again once each', async () => {
  const { UserId } = await enter();
  expire();
  const expired = session.token;
  service.seen.length = 0;
  const users = await Promise.all([1, 2, 3].map(() => callApi(getUser, { isSync: 1 })));
  expect(users.map((user) => user.UserId)).toEqual([UserId, UserId, UserId]);
  expect([service.count('Login/RefreshToken'), service.count('Customer/GetUserInfo')]).toEqual([1, 6]);
  // A server may want both tokens of the pair.
  expect(service.seen.find(({ path }) => path === 'Login/RefreshToken')?.token).toBe(expired);
  // The saved account holds the new tokens.
  expect(getAccountList()[UserId]).toMatchObject({
    Token: stored.get('TokenKey'),
    RefreshToken: stored.get('RefreshTokenKey'),
  });
});

test('a token that was renewed meanwhile isn’t renewed again', async () => {
  await enter();
  expire();
  let answer = () => undefined as void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  service.before('SteamUser/QuerySteamAccountList', ({ token }) =>
    token === stored.get('TokenKey') ? late : undefined,
  );
  const slow = callApi(getSteamAccounts);
  await refreshSaveToken();
  answer();
  expect(await slow).toHaveLength(3);
  expect(service.count('Login/RefreshToken')).toBe(1);
  service.before('SteamUser/QuerySteamAccountList', undefined);
});

test('a refresh without a network leaves the login as it is', async () => {
  await enter();
  expire();
  const before = [stored.get('TokenKey'), stored.get('RefreshTokenKey'), getAccountList()];
  service.before('Login/RefreshToken', () => {
    throw new TypeError('lost');
  });
  expect(await failureOf(callApi(getUser, { isSync: 1 }))).toMatchObject({ code: -1, shown: true });
  expect([stored.get('TokenKey'), stored.get('RefreshTokenKey'), getAccountList()]).toEqual(before);
});

/** A path answers 429 until the captcha has opened, which is solved at once. */
function limit(path: string) {
  service.before(path, () => reply(null, 429, 'limit'));
  jest.spyOn(Router, 'whenReady').mockImplementation((action) => action());
  jest.spyOn(Router, 'whenClosed').mockImplementation(() => undefined);
  return jest.spyOn(Router, 'push').mockImplementation((_name, params) => {
    service.before(path, undefined);
    (params as unknown as CaptchaRouteParams).onEnd(true);
  });
}

test('a refresh that meets the request limit leaves the login as it is, and goes out again after a captcha', async () => {
  await enter();
  expire();
  const expired = session.token;
  const captcha = limit('Login/RefreshToken');
  expect(await callApi(getUser, { isSync: 1 })).toMatchObject({ UserId: session.owner });
  expect(captcha).toHaveBeenCalledWith('/TCaptchaView', expect.objectContaining({ guid: 'limit' }));
  expect([session.isSignedIn, session.token === expired]).toEqual([true, false]);
  captcha.mockRestore();
});

test('a login that meets the request limit goes on after a captcha', async () => {
  const result = await logIn('13900139001');
  const captcha = limit('Customer/GetUserInfo');
  await completeLogin(result, false);
  expect(captcha).toHaveBeenCalledTimes(1);
  expect(session.owner).toBe(result.UserId);
  captcha.mockRestore();
});

test('a refused refresh ends the login: every request fails silently, the login opens once', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const other = await enter('13900139000');
  const { UserId } = await enter();
  stored.change({
    STEAMTOKEN: [{ key: '1', value: {} }],
    RefreshTokenKey: 'revoked',
    'pay.sister.com-Token': 'x',
    LanguageAutoKey: false,
  });
  expire();
  const ended = jest.fn(askForLogin);
  listen('RefreshTokenKeyIsFail', ended);

  const failures = await Promise.all([1, 2].map(() => failureOf(callApi(getUser, { isSync: 1 }))));
  expect(failures).toEqual([
    expect.objectContaining({ code: 4001, shown: true }),
    expect.objectContaining({ code: 4001, shown: true }),
  ]);
  jest.advanceTimersByTime(1000);
  expect([ended.mock.calls.length, login.mock.calls.length]).toEqual([1, 1]);
  expect(stored.keys().filter((key) => key.includes('Token'))).toEqual([]);
  // What is on the screen stays the user's, who may come back to it.
  expect([session.isSignedIn, session.owner, stored.has('STEAMINFO')]).toEqual([false, UserId, true]);
  // These belong to the phone.
  expect([stored.get('STEAMTOKEN'), stored.get('LanguageAutoKey'), Object.keys(getAccountList())]).toEqual([
    [{ key: '1', value: {} }],
    false,
    [other.UserId],
  ]);
  expect(getAccountList()).not.toHaveProperty(UserId);
  jest.useRealTimers();
});

test('a refresh that brings no token ends the login, too', async () => {
  const { UserId } = await enter();
  expire();
  service.before('Login/RefreshToken', () => reply({ Token: '', RefreshToken: '' }));
  expect(await failureOf(callApi(getUser, { isSync: 1 }))).toMatchObject({ shown: true });
  expect([session.isSignedIn, session.owner, UserId in getAccountList()]).toEqual([false, UserId, false]);
});

test('a refresh that is refused since another browser tab was faster takes its tokens', async () => {
  const { UserId } = await enter();
  expire();
  const Token = makeToken('access', UserId);
  service.before('Login/RefreshToken', () => {
    // The event that tells of it comes later.
    storage.write({ TokenKey: JSON.stringify(Token), RefreshTokenKey: '"newer"' });
    return reply(null, 4001);
  });
  expect((await callApi(getUser, { isSync: 1 })).UserId).toBe(UserId);
  expect([session.token, session.isSignedIn]).toEqual([Token, true]);
});

test('a login that another browser tab is renewing isn’t renewed again', async () => {
  const { UserId } = await enter();
  expire();
  const Token = makeToken('access', UserId);
  const waiting = jest.spyOn(platform, 'inOneTab').mockImplementationOnce((_name, run) => {
    storage.write({ TokenKey: JSON.stringify(Token), RefreshTokenKey: '"newer"' });
    void run();
  });
  expect((await callApi(getUser, { isSync: 1 })).UserId).toBe(UserId);
  expect([session.token, service.count('Login/RefreshToken')]).toEqual([Token, 0]);
  waiting.mockRestore();
});

test('a refresh that is refused since somebody else has signed in in another browser tab sends nothing in their name', async () => {
  await enter();
  expire();
  const other = service.world.userByPhone('13900139000').id;
  service.before('Login/RefreshToken', () => {
    storage.write({
      TokenKey: JSON.stringify(makeToken('access', other)),
      RefreshTokenKey: '"theirs"',
      USERINFO: JSON.stringify({ UserId: other }),
    });
    return reply(null, 4001);
  });
  service.seen.length = 0;
  await expect(callApi(activateSpb)).rejects.toBeDefined();
  expect(service.count(activateSpb.path)).toBe(1);
});

test('whom the server refuses is signed out all the same, and isn’t asked to log in', async () => {
  await enter();
  service.before('Login/SignoutByRefreshToken', () => reply(null, 4001));
  await signOut();
  service.before('Login/SignoutByRefreshToken', undefined);
  expect([session.isSignedIn, session.owner, service.count('Login/RefreshToken')]).toEqual([false, undefined, 0]);
});

test('a sign-out whose response comes late leaves whoever has come since', async () => {
  await enter();
  let answer = () => undefined as void;
  service.before('Login/SignoutByRefreshToken', () => new Promise<void>((resolve) => (answer = resolve)));
  const signedOut = signOut();
  const { UserId } = await enter('13900139000');
  answer();
  await signedOut;
  service.before('Login/SignoutByRefreshToken', undefined);
  expect([session.isSignedIn, session.owner, UserId in getAccountList()]).toEqual([true, UserId, true]);
});

test('a sign-out whose response comes late asks before it closes what was typed since', async () => {
  await enter();
  jest.spyOn(Router, 'closedBy').mockReturnValueOnce([{ key: 'form', name: '/GoodsDetail' }] as never);
  entered.set([{ screen: 'form', form: 0, isEntered: () => true }]);
  await signOut();
  entered.set([]);
  expect(session.isSignedIn).toBe(true);
  questions.get().at(-1)!.answer(true);
  await null;
  expect(session.isSignedIn).toBe(false);
});

test('payments on their way stay for their user, also after a sign-out', async () => {
  const { UserId } = await enter();
  const place = { title: '', page: ['/MyWallet'] } as const;
  stored.set('Payment-1', { user: UserId, subjects: [], state: 'late', since: 0, payOrderId: '1', place });
  expire();
  logoutAccount();
  expect(stored.has('Payment-1')).toBe(true);
});

test('a switch while the token is renewed keeps the new user’s tokens, and files the old user’s', async () => {
  const mine = await enter();
  const other = await logIn('13900139000');
  let answer = () => undefined as void;
  service.before('Login/RefreshToken', () => new Promise<void>((resolve) => (answer = resolve)));
  const refreshed = refreshSaveToken();
  await switchAcctountGetuserinfo(other);
  answer();
  const fresh = await refreshed;
  expect([stored.get('USERINFO')?.UserId, stored.get('TokenKey')]).toEqual([other.UserId, other.Token]);
  expect(getAccountList()[mine.UserId]?.Token).toBe(fresh);
  expect(fresh).not.toBe(mine.Token);
});

test.each([
  ['somebody else has logged in since', async () => void (await enter('13900139000')), '13900139000'],
  ['the user has left its screen', async () => leave(), undefined],
])('a login whose response comes late signs nobody in when %s', async (_when, happens, left) => {
  logoutAccount();
  const closing = jest.spyOn(Router, 'whenLoginCloses').mockImplementation((onClosed) => void (leave = onClosed));
  let answer = () => undefined as void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  const signedIn = signIn(() => late.then(() => logIn('13800138000')), true);
  await happens();
  answer();
  await signedIn;
  expect(session.user?.BindMobile).toBe(left);
  closing.mockRestore();
});

test('a saved account with an expired token is renewed on the way', async () => {
  await enter();
  const other = await logIn('13900139000');
  const old = { ...other, Token: makeToken('access', other.UserId, -1) };
  stored.set('SwitchAccountlistKey', { ...getAccountList(), [other.UserId]: old });
  await switchAcctountGetuserinfo(old);
  expect(stored.get('USERINFO')?.UserId).toBe(other.UserId);
  expect(getAccountList()[other.UserId]).toMatchObject({
    Token: stored.get('TokenKey'),
    RefreshToken: stored.get('RefreshTokenKey'),
  });
});

test('a saved account that can’t be renewed leaves something to say, and the user stays', async () => {
  const { UserId } = await enter();
  const other = await logIn('13900139000');
  const failure = await failureOf(
    switchAcctountGetuserinfo({ ...other, Token: makeToken('access', other.UserId, -1), RefreshToken: 'revoked' }),
  );
  expect(failure).toMatchObject({ code: 4003, shown: false });
  expect(stored.get('USERINFO')?.UserId).toBe(UserId);
});

test('a login doesn’t wait for groups and games', async () => {
  const slow = ['SteamGroup/SteamGroupForSteamList', 'Game/GetGameDatas'];
  let answer = () => undefined as void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  for (const path of slow) service.before(path, () => late);
  await enter();
  expect(resumed).toHaveBeenCalledTimes(1);
  answer();
  for (const path of slow) service.before(path, undefined);
});

test.each([
  ['730buySearchHistory', ['AWP']],
  ['MyFormulaDatas', [{ ID: '1' }]],
] as const)(
  'what a guest has entered (%s) stays at his login, and the next user doesn’t see it',
  async (key, entered) => {
    logoutAccount();
    stored.set(key, entered as never);
    await enter();
    expect(stored.get(key)).toEqual(entered);
    await enter('13900139000');
    expect(stored.has(key)).toBe(false);
  },
);

test('signing out takes what belongs to the user, also when his record has gone before', async () => {
  await enter('13900139000');
  await enter();
  stored.remove('USERINFO');
  logoutAccount();
  expect(Object.values(getAccountList()).map(({ RegisterAccount }) => RegisterAccount)).toEqual(['13900139000']);
  expect(stored.has('RefreshTokenKey')).toBe(false);
});
