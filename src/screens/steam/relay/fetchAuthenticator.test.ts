import { identityOf } from '@service/outside/steam';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { fetchAuthenticator } from './fetchAuthenticator';
import { getGuard } from './guardEntries';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const { steamId } = user.accounts.find(({ guarded }) => guarded)!;
const { authenticator } = identityOf(service.world, steamId);

test.each([
  ['the same authenticator', authenticator.shared_secret, authenticator.revocation_code, 'r'],
  ['a newer one', 'newer', undefined, undefined],
])(
  'where the platform knows %s without its rescue code, this phone keeps its own',
  async (_which, secret, code, token) => {
    const value = { info: authenticator, refreshToken: 'r' };
    signIn(user.id, { STEAMTOKEN: [{ key: steamId, value }] });
    const Body = { account_name: authenticator.account_name, shared_secret: secret, revocation_code: '' };
    service.before('SteamApi/QueryAuthenticatorInfo', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body }));
    await fetchAuthenticator(steamId);
    const held = getGuard(steamId);
    expect([held?.info?.revocation_code || undefined, held?.refreshToken]).toEqual([code, token]);
  },
);

test('a record with empty fields alone is no authenticator, and this phone keeps its own', async () => {
  const value = { info: authenticator, refreshToken: 'r' };
  signIn(user.id, { STEAMTOKEN: [{ key: steamId, value }] });
  const Body = { account_name: '', shared_secret: '', revocation_code: '', device_identifier: '' };
  service.before('SteamApi/QueryAuthenticatorInfo', () => reply({ HttpStatusCode: 200, ErrorCode: 1, Body }));
  expect(await fetchAuthenticator(steamId)).toBeUndefined();
  expect(getGuard(steamId)).toEqual(value);
});
