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
const BEGIN = 'SteamApi/BeginAuthSessionViaCredentials';
const CODE = 'SteamApi/UpdateAuthSessionWithSteamGuardCode';

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  signIn(service.world.userByPhone(demoPhone).id);
  service.seen.length = 0;
  for (const path of [BEGIN, CODE, POLL, BIND]) service.before(path, undefined);
});

afterEach(() => jest.useRealTimers());

function pressLogin() {
  const successClick = jest.fn();
  renderScreen(<BindSteamAddDialog closeClick={jest.fn()} successClick={successClick} />);
  // Keyboards add a space to names.
  fireEvent.changeText(screen.getByPlaceholderText(t('input_steam_account_tip')), `${identity.login} `);
  fireEvent.changeText(screen.getByPlaceholderText(t('steam_password_tip')), identity.password);
  fireEvent.press(screen.getByRole('button', { name: t('login') }));
  return successClick;
}
async function logIn(shown = t('steam_input_token_please')) {
  const successClick = pressLogin();
  await screen.findByText(shown);
  return successClick;
}
const type = (code: string) => fireEvent.changeText(screen.getByLabelText(t('steam_guard_code')), code);

test('failed requests cost a try, and not the login', async () => {
  service.before(POLL, () => reply(null, 500, 'down'));
  service.before(CODE, () => reply(null, 500, 'no answer'));
  const successClick = await logIn();
  type('abcde');
  expect(await screen.findByText('no answer')).toBeTruthy();
  expect(screen.getByLabelText(t('steam_guard_code')).props.value).toBe('');
  await waitFor(() => expect(service.count(POLL)).toBeGreaterThan(1));

  service.before(POLL, undefined);
  service.before(CODE, undefined);
  type(guardCode(identity).toLowerCase());
  await screen.findByText(t('bind_success'));
  await waitFor(() => expect(successClick).toHaveBeenCalledWith(identity.steamId));
});

test.each([
  ['refuses the question', () => reply(null, 500, 'busy'), 'busy'],
  ['lets nobody in', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: { refresh_token: '' } }), undefined],
])('a login for which Steam names no code and %s ends with a message', async (_what, answer, message) => {
  const { steamId: steamid } = identity;
  const begun = { HttpStatusCode: 200, ErrorCode: 1, Body: { steamid, client_id: '1', request_id: '2' } };
  service.before(BEGIN, () => reply(begun));
  service.before(POLL, answer);
  await logIn(message ?? t('mine_login_fail'));
});

test('a code counts as accepted, though the server leaves out all that is empty', async () => {
  service.before(CODE, () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: {} }));
  await logIn();
  type('ABCDE');
  await waitFor(() => expect(service.count(CODE)).toBe(1));
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(screen.getByText(t('steam_verifying_tip'))).toBeTruthy();
});

test('what comes after the sheet has closed binds nothing', async () => {
  let respond: (envelope: object) => void = () => undefined;
  service.before(POLL, () => new Promise((resolve) => (respond = resolve)));
  await logIn();
  await waitFor(() => expect(service.count(POLL)).toBe(1));
  screen.unmount();
  const Body = { refresh_token: 'a', access_token: 'b', Cookies: 'steamLoginSecure=1' };
  await act(async () => respond(reply({ HttpStatusCode: 200, ErrorCode: 1, Body })));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(service.count(BIND)).toBe(0);
});

test('a login that begins after the sheet has closed binds nothing, though Steam wants no code', async () => {
  let respond: (envelope: object) => void = () => undefined;
  service.before(BEGIN, () => new Promise((resolve) => (respond = resolve)));
  const Tokens = { refresh_token: 'a', access_token: 'b', Cookies: 'steamLoginSecure=1' };
  service.before(POLL, () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: Tokens }));
  pressLogin();
  await waitFor(() => expect(service.count(BEGIN)).toBe(1));
  screen.unmount();
  const Body = { steamid: identity.steamId, client_id: '1', request_id: '2' };
  await act(async () => respond(reply({ HttpStatusCode: 200, ErrorCode: 1, Body })));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(service.count(BIND)).toBe(0);
});

test('a code whose answer is lost fails nothing once the account is bound', async () => {
  let respond: (envelope: object) => void = () => undefined;
  service.before(CODE, () => new Promise((resolve) => (respond = resolve)));
  const successClick = await logIn();
  const Body = { refresh_token: 'a', access_token: 'b', Cookies: 'steamLoginSecure=1' };
  service.before(BIND, () => reply(true));
  service.before(POLL, () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body }));
  type('ABCDE');
  await screen.findByText(t('bind_success'));
  await act(async () => respond(reply(null, 500, 'no answer')));
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(screen.getByText(t('bind_success'))).toBeTruthy();
  await waitFor(() => expect(successClick).toHaveBeenCalledWith(identity.steamId));
});
