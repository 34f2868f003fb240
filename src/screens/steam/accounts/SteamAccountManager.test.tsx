import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { cookiesOf, identityOf, makeTradeLink, moveAuthenticator } from '@service/outside/steam';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { session } from '@/core/login/session';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { refreshInventoryStatus } from '../api';
import SteamAccountManager from './SteamAccountManager';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('whoever can’t be told whether an account may be unbound doesn’t read that it may have been', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const say = jest.spyOn(ToastUtil, 'showText');
  service.before('User/BatchTransaction', () => {
    throw new TypeError('Network request failed');
  });
  renderScreen(<SteamAccountManager />, { params: { steamID: user.accounts.at(-1)!.steamId } });
  fireEvent.press(await screen.findByText('解绑账号'));
  await waitFor(() => expect(say).toHaveBeenCalled());
  expect(say).not.toHaveBeenCalledWith(t('may_have_gone_through'));
});

const failing = { ErrorCode: 0, Body: null };
test.each([
  ['is down', { ...failing, HttpStatusCode: 503 }],
  ['wants fewer requests', { ...failing, HttpStatusCode: 429 }],
  ['wasn’t reached', { ...failing, HttpStatusCode: 0 }],
  ['says nothing', null],
  ['is busy', { HttpStatusCode: 200, ErrorCode: 10, Body: null }],
])('no account is unbound without its rescue code because Steam %s', async (_how, answer) => {
  signIn(user.id, { LanguageAutoKey: false });
  const say = jest.spyOn(ToastUtil, 'showText');
  say.mockClear();
  const open = jest.spyOn(Router, 'push');
  open.mockClear();
  const guarded = user.accounts.find((account) => account.guarded)!;
  service.before('User/BatchTransaction', () => reply([]));
  service.before('SteamApi/QueryAuthenticatorInfo', () => reply(answer));
  renderScreen(<SteamAccountManager />, { params: { steamID: guarded.steamId } });
  fireEvent.press(await screen.findByText('解绑账号'));
  await waitFor(() => expect(say).toHaveBeenCalledWith('网络请求有误，请稍后重试'));
  expect(open).not.toHaveBeenCalled();
});

test('before an account is unbound, its latest rescue code shows, not the older one of this phone', async () => {
  const { steamId } = user.accounts.find((account) => account.guarded)!;
  const { authenticator } = identityOf(service.world, steamId);
  const info = { ...authenticator, shared_secret: 'older', revocation_code: 'R00000' };
  signIn(user.id, { LanguageAutoKey: false, STEAMTOKEN: [{ key: steamId, value: { info } }] });
  service.before('User/BatchTransaction', () => reply([]));
  service.before('SteamApi/QueryAuthenticatorInfo', undefined);
  renderScreen(<SteamAccountManager />, { params: { steamID: steamId } });
  fireEvent.press(await screen.findByText('解绑账号'));
  await screen.findByText(authenticator.revocation_code);
});

test('an account can be unbound though another phone has taken its authenticator over', async () => {
  const account = user.accounts.find((each) => each.guarded)!;
  const { steamId } = account;
  const identity = identityOf(service.world, steamId);
  const { authenticator: info } = identity;
  moveAuthenticator(identity, 'phone');
  signIn(user.id, { LanguageAutoKey: false, STEAMTOKEN: [{ key: steamId, value: { info } }] });
  service.before('User/BatchTransaction', () => reply([]));
  service.before('User/UnBindSteam', () => reply(true));
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open.mockClear();
  renderScreen(<SteamAccountManager />, { params: { steamID: steamId } });
  fireEvent.press(await screen.findByText('解绑账号'));
  await screen.findByText(info.revocation_code);
  fireEvent.press(screen.getByText('已记下'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入Steam登录密码'), identity.password);
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText('令牌已失效，请重新绑定');
  fireEvent.press(screen.getByText('去Steam页面'));
  const { onCookies } = open.mock.calls[0]![1] as { onCookies: (cookies: string) => void };
  act(() => onCookies(cookiesOf(steamId)));
  expect(await screen.findByText('绑定Steam账号')).toBeOnTheScreen();
  moveAuthenticator(identity, 'app');
  service.before('User/UnBindSteam', undefined);
  open.mockRestore();
});

test('what another phone has taken over can be moved into the app again', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open.mockClear();
  const { steamId } = user.accounts.find((account) => account.guarded)!;
  renderScreen(<SteamAccountManager />, { params: { steamID: steamId, isFromBind: true } });
  fireEvent.press(await screen.findByText('重新移入Steam令牌'));
  await waitFor(() => expect(open).toHaveBeenCalledWith('/SteamBindTipDialog', expect.anything()));
  (open.mock.calls[0]![1] as { onSureClick: () => void }).onSureClick();
  expect(open).toHaveBeenLastCalledWith('/SteamBindToken', expect.objectContaining({ steamID: steamId }));
  open.mockRestore();
});

test.each([
  ['an empty record', { SteamId: '' }],
  ['nothing', null],
])('an account that isn’t bound any more (%s) leaves its page, whoever has unbound it', async (_what, record) => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('User/QuerySteamInfo', undefined);
  const account = user.accounts.at(-1)!;
  renderScreen(<SteamAccountManager />, { params: { steamID: account.steamId } });
  expect(await screen.findByText(account.name)).toBeOnTheScreen();
  service.before('User/QuerySteamInfo', () => reply(record));
  act(() => reload());
  expect(await screen.findByText('绑定Steam账号')).toBeOnTheScreen();
  expect(screen.queryByText(account.name)).toBeNull();
});

test('whoever refreshes an account hears that it has failed', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const say = jest.spyOn(ToastUtil, 'showText');
  service.before('User/QuerySteamInfo', undefined);
  const account = user.accounts.at(-1)!;
  renderScreen(<SteamAccountManager />, { params: { steamID: account.steamId } });
  const refresh = await screen.findByRole('button', { name: '刷新' });
  service.before('User/QuerySteamInfo', () => Promise.reject(new TypeError('Network request failed')));
  say.mockClear();
  fireEvent.press(refresh);
  await waitFor(() => expect(say).toHaveBeenCalledWith('网络连接不可用，请检查网络'));
  expect(screen.getByText(account.name)).toBeOnTheScreen();
});

test('what Steam calls neither public nor set doesn’t read so, though the platform has it otherwise', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const { steamId, tradeLink } = user.accounts[0]!;
  service.before('User/QuerySteamInfo', () =>
    reply({ SteamId: steamId, TradeLink: tradeLink, Apikey: 'key', InventoryPublic: true, IsTradable: true }),
  );
  // Servers may leave out what is empty or `false`.
  service.before(refreshInventoryStatus.path, () => reply({ SteamId: steamId, Apikey: 'key' }));
  renderScreen(<SteamAccountManager />, { params: { steamID: steamId } });
  expect(await screen.findByText('去公开')).toBeOnTheScreen();
  expect(screen.queryByDisplayValue(tradeLink)).toBeNull();
  service.before(refreshInventoryStatus.path, undefined);
});

test('an account whose binding got no response shows once it is bound', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('User/QuerySteamInfo', undefined);
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open.mockClear();
  renderScreen(<SteamAccountManager />);
  fireEvent.press(await screen.findByText('绑定Steam账号'));
  const { onCookies } = open.mock.calls[0]![1] as { onCookies: (cookies: string) => void };
  act(() => onCookies(cookiesOf('76561199000000002')));
  service.loseAnswer('User/RefreshSteamCookie');
  fireEvent.press(await screen.findByText('确定'));
  expect(await screen.findByText('解绑账号')).toBeOnTheScreen();
  expect(screen.getByText('lakeside')).toBeOnTheScreen();
});

test('whoever has to log in to the app again before an account is bound doesn’t have to sign in to Steam again', async () => {
  setErrorRouting(routeError);
  signIn(user.id, { LanguageAutoKey: false, RefreshTokenKey: 'old' });
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  open.mockClear();
  renderScreen(<SteamAccountManager />);
  fireEvent.press(await screen.findByText('绑定Steam账号'));
  const { onCookies } = open.mock.calls[0]![1] as { onCookies: (cookies: string) => void };
  act(() => onCookies(cookiesOf('76561199000000001')));
  service.before('User/RefreshSteamCookie', () => reply(null, 400001));
  service.before('Login/RefreshToken', () => reply(null, 500));
  fireEvent.press(await screen.findByText('确定'));
  await waitFor(() => expect(session.isSignedIn).toBe(false));
  act(() => signIn(user.id));
  service.before('User/RefreshSteamCookie', undefined);
  fireEvent.press(await screen.findByText('确定'));
  expect(await screen.findByText('解绑账号')).toBeOnTheScreen();
});

describe('a trade link that is typed', () => {
  const typeLink = async (link: string) =>
    fireEvent.changeText(await screen.findByPlaceholderText('请输入Steam交易链接'), link);
  beforeEach(() => {
    signIn(user.id, { LanguageAutoKey: false });
    service.before('User/QuerySteamInfo', undefined);
  });

  test('stays while the list of accounts, which has failed, loads again', async () => {
    service.before('SteamUser/QuerySteamAccountList', () => {
      throw new TypeError('Network request failed');
    });
    renderScreen(<SteamAccountManager />, { params: { steamID: user.accounts.at(-1)!.steamId } });
    await typeLink('https://steam');
    service.before('SteamUser/QuerySteamAccountList', () => new Promise((resolve) => setTimeout(resolve, 300)));
    act(() => reload());
    await act(() => new Promise((resolve) => setTimeout(resolve, 1500)));
    expect(screen.getByDisplayValue('https://steam')).toBeOnTheScreen();
  });

  test('shows once it is saved, though Steam can’t be asked any more', async () => {
    const { steamId } = user.accounts.at(-1)!;
    const link = `${makeTradeLink(steamId)}new`;
    renderScreen(<SteamAccountManager />, { params: { steamID: steamId } });
    await typeLink(link);
    await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
    service.before(refreshInventoryStatus.path, () => {
      throw new TypeError('Network request failed');
    });
    fireEvent.press(screen.getByText('保存'));
    await act(() => new Promise((resolve) => setTimeout(resolve, 1500)));
    expect(screen.getByDisplayValue(link)).toBeOnTheScreen();
  });

  test('isn’t replaced by the one before it, once saved, when Steam’s answer comes late', async () => {
    const { steamId, tradeLink } = user.accounts[0]!;
    let hasAsked = false;
    service.before(refreshInventoryStatus.path, async () => {
      if (hasAsked) throw new TypeError('Network request failed');
      hasAsked = true;
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return reply({ SteamId: steamId, TradeLink: tradeLink, Apikey: 'key', InventoryPublic: true, IsTradable: true });
    });
    renderScreen(<SteamAccountManager />, { params: { steamID: steamId } });
    await typeLink(`${tradeLink}9`);
    fireEvent.press(screen.getByText('保存'));
    await act(() => new Promise((resolve) => setTimeout(resolve, 1500)));
    expect(screen.getByDisplayValue(`${tradeLink}9`)).toBeOnTheScreen();
    service.before(refreshInventoryStatus.path, undefined);
  });
});
