import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { guardCode, identityOf } from '@service/outside/steam';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { BindSteamAddDialog } from './BindSteamAddDialog';
import { signIn } from '@/testing/signIn';

const service = testService();
// Nobody has bound it yet, and its authenticator is on a phone.
const identity = identityOf(service.world, '76561199000000003');
const POLL = 'SteamApi/PollAuthSessionStatus';
const BIND = 'User/RefreshSteamCookie';

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  signIn(service.world.userByPhone(demoPhone).id);
  service.seen.length = 0;
  for (const path of [POLL, 'SteamApi/UpdateAuthSessionWithSteamGuardCode']) service.before(path, undefined);
});

afterEach(() => jest.useRealTimers());

async function logIn(shown = t('steam_input_token_please')) {
  const successClick = jest.fn();
  renderScreen(<BindSteamAddDialog closeClick={jest.fn()} successClick={successClick} />);
  // Keyboards add a space to names.
  fireEvent.changeText(screen.getByPlaceholderText(t('input_steam_account_tip')), `${identity.login} `);
  fireEvent.changeText(screen.getByPlaceholderText(t('steam_password_tip')), identity.password);
  fireEvent.press(screen.getByRole('button', { name: t('login') }));
  await screen.findByText(shown);
  return successClick;
}
const type = (code: string) => fireEvent.changeText(screen.getByLabelText(t('steam_guard_code')), code);

test('failed requests cost a try, and not the login', async () => {
  service.before(POLL, () => reply(null, 500, 'down'));
  service.before('SteamApi/UpdateAuthSessionWithSteamGuardCode', () => reply(null, 500, 'no answer'));
  const successClick = await logIn();
  type('abcde');
  expect(await screen.findByText('no answer')).toBeTruthy();
  expect(screen.getByLabelText(t('steam_guard_code')).props.value).toBe('');
  await waitFor(() => expect(service.count(POLL)).toBeGreaterThan(1), { timeout: 4000 });

  service.before(POLL, undefined);
  service.before('SteamApi/UpdateAuthSessionWithSteamGuardCode', undefined);
  type(guardCode(identity).toLowerCase());
  await screen.findByText(t('bind_success'), {}, { timeout: 4000 });
  await waitFor(() => expect(successClick).toHaveBeenCalledWith(identity.steamId), { timeout: 5000 });
});

test.each([
  ['refuses the question', () => reply(null, 500, 'busy'), 'busy'],
  ['lets nobody in', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: { refresh_token: '' } }), undefined],
])('a login for which Steam names no code and %s ends with a message', async (_what, answer, message) => {
  const { steamId: steamid } = identity;
  const begun = { HttpStatusCode: 200, ErrorCode: 1, Body: { steamid, client_id: '1', request_id: '2' } };
  service.before('SteamApi/BeginAuthSessionViaCredentials', () => reply(begun));
  service.before(POLL, answer);
  await logIn(message ?? t('mine_login_fail'));
  service.before('SteamApi/BeginAuthSessionViaCredentials', undefined);
});

test('what comes after the sheet has closed binds nothing', async () => {
  let respond: (envelope: object) => void = () => undefined;
  service.before(POLL, () => new Promise((resolve) => (respond = resolve)));
  await logIn();
  await waitFor(() => expect(service.count(POLL)).toBe(1), { timeout: 3000 });
  screen.unmount();
  const Body = { refresh_token: 'a', access_token: 'b', Cookies: 'steamLoginSecure=1' };
  await act(async () => respond(reply({ HttpStatusCode: 200, ErrorCode: 1, Body })));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(service.count(BIND)).toBe(0);
});
