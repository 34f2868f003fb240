import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { identityOf, moveAuthenticator } from '@service/outside/steam';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import SteamListing from './SteamListing';
import SteamPriceDeal from './SteamPriceDeal';
import SteamToken from './SteamToken';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const account = user.accounts.find(({ guarded }) => guarded)!;
const { steamId } = account;
const identity = identityOf(service.world, steamId);
const params = { steamID: steamId, nick: '' };
const hold = (info: typeof identity.authenticator) =>
  signIn(user.id, { LanguageAutoKey: false, STEAMTOKEN: [{ key: steamId, value: { info } }] });

test('after another phone has moved the authenticator into the app, this one shows its rescue code and confirmations', async () => {
  hold(identity.authenticator);
  moveAuthenticator(identity, 'app');
  const { unmount } = renderScreen(<SteamToken />, { params });
  fireEvent.press(await screen.findByText('账号救援码'));
  expect(await screen.findByText(identity.authenticator.revocation_code)).toBeOnTheScreen();
  unmount();
  hold({ ...identity.authenticator, shared_secret: 'older', device_identifier: 'older' });
  renderScreen(<SteamListing />, { params });
  expect(await screen.findAllByRole('checkbox')).not.toHaveLength(0);
});

test('where Steam refuses the password, since the authenticator has left the app, the login is renewed on Steam’s page', async () => {
  hold(identity.authenticator);
  moveAuthenticator(identity, 'phone');
  account.expired = true;
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<SteamPriceDeal />, { params });
  fireEvent.press(await screen.findByText('立即登录'));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入Steam登录密码'), identity.password);
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText('令牌已失效，请重新绑定');
  fireEvent.press(screen.getByText('去Steam页面'));
  await waitFor(() => expect(open).toHaveBeenCalledWith('/BindSteamView', { steamId }));
});

test('an authenticator whose response got lost can be asked for again', async () => {
  jest.useFakeTimers();
  moveAuthenticator(identity, 'app');
  signIn(user.id, { LanguageAutoKey: false });
  service.before('SteamApi/QueryAuthenticatorInfo', () => new Promise(() => undefined));
  renderScreen(<SteamToken />, { params });
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  screen.getByText('等待时间较长 · 重试');
  service.before('SteamApi/QueryAuthenticatorInfo', undefined);
  jest.useRealTimers();
});

test('a link’s code stays that of one account when another gets its Steam Guard here', async () => {
  hold(identity.authenticator);
  const guarded = { SteamId: steamId, NickName: 'first', GuardStatus: 102 };
  stored.set('STEAMINFOLIST', [guarded]);
  renderScreen(<SteamToken />);
  expect(await screen.findByText('first')).toBeOnTheScreen();
  act(() => stored.set('STEAMINFOLIST', [{ ...guarded, SteamId: '2', NickName: 'second' }, guarded]));
  expect(screen.getByText('first')).toBeOnTheScreen();
});
