import { identityOf, moveAuthenticator } from '@service/outside/steam';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { t, type TextKey } from '@/core/i18n/texts';
import { getGuard } from '../relay/guardEntries';
import { finishMoving, openMove, sendMoveCode } from './moving';
import { signIn } from '@/testing/signIn';

jest.mock('@/core/helpers/pause', () => ({ pause: async () => undefined }));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
// Its authenticator is on another phone.
const id = user.accounts[2]!.steamId;
const identity = identityOf(world, id);
const { login, password, authenticator } = identity;

beforeEach(() => {
  // Steam sends only a few text messages in an hour.
  world.part('steam moves', () => new Map()).clear();
  signIn(user.id, { STEAMTOKEN: [{ key: 'other', value: {} }] });
  for (const path of ['Login', 'FinalizeMoveAuthenticator', 'QueryAuthenticatorInfo'])
    service.before(`SteamApi/${path}`, undefined);
});

const begin = async () => sendMoveCode(await openMove(id, login, password));

const withoutOne = identityOf(world, user.accounts[1]!.steamId);

test.each<[string, string, Pick<typeof withoutOne, 'login' | 'password'>, TextKey]>([
  ['a wrong password', id, { login, password: 'wrong' }, 'mine_password_error'],
  ['the login of another account', user.accounts[0]!.steamId, { login, password }, 'login_account_different'],
  ['an account without an authenticator', withoutOne.steamId, withoutOne, 'please_go_bind_tokne'],
])('%s moves nothing', async (_name, steamId, given, message) => {
  await expect(openMove(steamId, given.login, given.password)).rejects.toMatchObject({
    message: t(message),
    shown: false,
  });
});

test.each<[string, number[], TextKey]>([
  ['the authenticator alone, though the login needs none', [3], 'mine_login_fail'],
  ['nothing', [], 'please_go_bind_tokne'],
])('Steam names %s: %j', async (_name, types, message) => {
  const tokens = { refresh_token: 'r', access_token: 'a' };
  const allowed_confirmations = types.map((confirmation_type) => ({ confirmation_type }));
  const answer = (Body: object) => () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body });
  service.before(
    'SteamApi/BeginAuthSessionViaCredentials',
    answer({ steamid: id, client_id: '1', request_id: '2', allowed_confirmations }),
  );
  service.before('SteamApi/PollAuthSessionStatus', answer(tokens));
  await expect(openMove(id, login, password)).rejects.toMatchObject({ message: t(message) });
  service.before('SteamApi/BeginAuthSessionViaCredentials', undefined);
  service.before('SteamApi/PollAuthSessionStatus', undefined);
});

test('a login that waits for its code can go on, though the server leaves out its empty tokens', async () => {
  service.before('SteamApi/PollAuthSessionStatus', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: {} }));
  await expect(openMove(id, login, password)).resolves.toMatchObject({ steamID: id });
  service.before('SteamApi/PollAuthSessionStatus', undefined);
});

test('when the platform can’t ask Steam, the user hears why', async () => {
  service.before('SteamApi/PollAuthSessionStatus', () => reply(null, 500, 'busy'));
  await expect(openMove(id, login, password)).rejects.toMatchObject({ message: 'busy', shown: false });
  service.before('SteamApi/PollAuthSessionStatus', undefined);
});

test('a wrong code changes nothing', async () => {
  await expect(finishMoving(await begin(), '00000', password)).rejects.toMatchObject({
    message: t('verification_code_error'),
  });
  expect(getGuard(id)).toBeUndefined();
});

test('once Steam has moved it, the authenticator is kept, though the login fails', async () => {
  service.before('SteamApi/Login', () => reply(null, 500, 'down'));
  await finishMoving(await begin(), '88888', password);
  expect(getGuard(id)?.info).toEqual(identity.authenticator);
  expect(stored.get('STEAMTOKEN')!.map(({ key }) => key)).toEqual(['other', id]);
});

const lose = () => {
  throw new TypeError('Network request failed');
};
/** Steam moves it, and the response gets lost. Then the platform fails in these ways before it answers. */
const moveUnheard = (loseIt: () => unknown, failures: (() => unknown)[]) =>
  service.before('SteamApi/FinalizeMoveAuthenticator', () => {
    moveAuthenticator(identity, 'app');
    service.before('SteamApi/QueryAuthenticatorInfo', () => failures.shift()?.());
    return loseIt();
  });

test.each([
  ['the platform’s', lose],
  ['Steam’s', () => reply({ HttpStatusCode: 503, ErrorCode: 0, Body: null })],
  ['the data of Steam’s', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body: null })],
])('when %s response is lost, the platform knows whether it has moved, once it answers', async (_whose, loseIt) => {
  const move = await begin();
  moveUnheard(loseIt, [lose, () => reply(null, 500, 'busy')]);
  await finishMoving(move, '88888', password);
  expect(getGuard(id)?.info).toEqual(identity.authenticator);
});

test('after a lost response, a second try moves nothing that has moved already', async () => {
  const move = await begin();
  moveUnheard(lose, Array<typeof lose>(100).fill(lose));
  await expect(finishMoving(move, '88888', password)).rejects.toMatchObject({ message: t('steam_move_unsure') });
  service.before('SteamApi/QueryAuthenticatorInfo', undefined);
  // Steam has used up the code.
  service.before('SteamApi/FinalizeMoveAuthenticator', () => reply({ HttpStatusCode: 200, ErrorCode: 94, Body: null }));
  await finishMoving(move, '88888', password);
  expect(getGuard(id)?.info).toEqual(identity.authenticator);
});

test('nothing moves while nobody could tell afterwards whether it has', async () => {
  const move = await begin();
  service.seen.length = 0;
  service.before('SteamApi/QueryAuthenticatorInfo', lose);
  await expect(finishMoving(move, '88888', password)).rejects.toThrow();
  expect(service.count('SteamApi/FinalizeMoveAuthenticator')).toBe(0);
});

const older = { ...authenticator, shared_secret: 'older' };

test.each([
  ['on the platform', undefined, { ErrorCode: 1, Body: older }],
  ['here', older, { ErrorCode: 2, Body: null }],
  ['here and on the platform', older, { ErrorCode: 1, Body: older }],
])(
  'a request that never arrived has moved nothing, though an older authenticator is %s',
  async (_where, info, answer) => {
    stored.set('STEAMTOKEN', [{ key: id, value: { info } }]);
    const move = await begin();
    service.before('SteamApi/FinalizeMoveAuthenticator', lose);
    service.before('SteamApi/QueryAuthenticatorInfo', () => reply({ HttpStatusCode: 200, ...answer }));
    await expect(finishMoving(move, '88888', password)).rejects.toThrow();
  },
);

test('after a request that never arrived, the next one moves it', async () => {
  const move = await begin();
  service.before('SteamApi/FinalizeMoveAuthenticator', lose);
  service.before('SteamApi/QueryAuthenticatorInfo', () => reply(null, 3002, 'none'));
  await expect(finishMoving(move, '88888', password)).rejects.toThrow();
  service.before('SteamApi/FinalizeMoveAuthenticator', undefined);
  await finishMoving(move, '88888', password);
  expect(getGuard(id)?.info).toEqual(identity.authenticator);
});
