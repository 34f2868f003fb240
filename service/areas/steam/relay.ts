import {
  beginMove,
  beginSession,
  confirmSession,
  finishMove,
  getAuthenticator,
  GuardType,
  logInToSteam,
  pollSession,
  type SteamAnswer,
} from '@/screens/steam/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { sendText } from '@service/outside/messages';
import {
  cookiesOf,
  identityByLogin,
  identityOf,
  isGuardCode,
  moveAuthenticator,
  sendEmailCode,
  type SteamIdentity,
} from '@service/outside/steam';
import type { World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { hour } from '@service/world/time';
import { decipher } from '../login/login';
import { ownAccount } from './accounts';

export const answer = <Body>(Body: Body): SteamAnswer<Body> => ({ HttpStatusCode: 200, ErrorCode: 1, Body });
export const refusal = (ErrorCode: number): SteamAnswer<never> => ({ HttpStatusCode: 200, ErrorCode, Body: null });

const [WRONG_PASSWORD, TOO_MANY, WRONG_GUARD, WRONG_SMS] = [5, 84, 88, 94];
/** Accepted for every account, so that tests needn't read text messages. */
const anyCode = '88888';

/** A login at Steam that has begun. */
interface Session {
  identity: SteamIdentity;
  isIn: boolean;
}
const sessionsOf = (world: World): Map<string, Session> => world.part('steam sessions', () => new Map());

/** The move of an authenticator: the code that was sent, and when others were. */
const movesOf = (world: World): Map<string, { code: string; sentAt: number[] }> =>
  world.part('steam moves', () => new Map());

const random = randomFrom(`steam ${Date.now()}`);
const tokensOf = (steamId: string) => ({
  refresh_token: `refresh.${steamId}.${random.digits(12)}`,
  access_token: `access.${steamId}.${random.digits(12)}`,
});

serveSignedIn(beginSession, ({ Content }, { world }) => {
  const identity = identityByLogin(world, Content.Aihgf);
  if (!identity || decipher(world, Content.Aiufiefh) !== identity.password) return refusal(WRONG_PASSWORD);
  const client_id = random.digits(16);
  const { guard, steamId } = identity;
  sessionsOf(world).set(client_id, { identity, isIn: guard === 'none' });
  if (guard === 'email') sendEmailCode(world, identity);
  const types =
    guard === 'none'
      ? [GuardType.none]
      : guard === 'email'
        ? [GuardType.emailCode]
        : [GuardType.deviceCode, GuardType.deviceConfirmation];
  return answer({
    steamid: steamId,
    client_id,
    request_id: random.digits(16),
    allowed_confirmations: types.map((confirmation_type) => ({ confirmation_type })),
    weak_token: `weak.${steamId}`,
  });
});

serveSignedIn(pollSession, ({ Content }, { world }) => {
  const session = sessionsOf(world).get(Content.ClientId);
  if (!session) return refusal(9);
  if (!session.isIn) return answer({ refresh_token: '', access_token: '', Cookies: '' });
  return answer({ ...tokensOf(session.identity.steamId), Cookies: cookiesOf(session.identity.steamId) });
});

serveSignedIn(confirmSession, ({ Content }, { world }) => {
  const session = sessionsOf(world).get(Content.ClientId);
  if (!session) return refusal(9);
  const { identity } = session;
  const code = Content.GuardCode.toUpperCase();
  const isRight = identity.guard === 'email' ? identity.emailCode === code : isGuardCode(identity, code);
  if (!isRight && code !== anyCode) return refusal(WRONG_GUARD);
  session.isIn = true;
  return answer({ agreement_session_url: '' });
});

/** Renews the login of an account whose authenticator is in the app: for the platform, too. */
serveSignedIn(logInToSteam, ({ SteamId, Content }, { user, world }) => {
  const identity = identityOf(world, ownAccount(user, SteamId).steamId);
  if (Content.Aihgf !== identity.login || decipher(world, Content.Aiufiefh) !== identity.password)
    return refusal(WRONG_PASSWORD);
  if (identity.guard !== 'app') return refusal(WRONG_GUARD);
  Object.assign(ownAccount(user, SteamId), { expired: false, signedOut: false });
  return answer(tokensOf(SteamId));
});

const MOST_MESSAGES = 5;

serveSignedIn(beginMove, ({ SteamId, AccessToken }, { user, world }) => {
  if (AccessToken !== `weak.${SteamId}`) return refusal(9);
  const sentAt = (movesOf(world).get(SteamId)?.sentAt ?? []).filter((time) => time > Date.now() - hour);
  if (sentAt.length >= MOST_MESSAGES) return refusal(TOO_MANY);
  const code = random.digits(5);
  movesOf(world).set(SteamId, { code, sentAt: [...sentAt, Date.now()] });
  sendText(world, user.phone, `Steam 令牌转移验证码 ${code} · Your code to move Steam Guard`);
  return answer({ AccessToken: `move.${SteamId}` });
});

serveSignedIn(finishMove, ({ SteamId, AccessToken, Content }, { user, world }) => {
  const move = movesOf(world).get(SteamId);
  if (!move || AccessToken !== `move.${SteamId}`) return refusal(9);
  if (Content.SmsCode !== move.code && Content.SmsCode !== anyCode) return refusal(WRONG_SMS);
  movesOf(world).delete(SteamId);
  const account = ownAccount(user, SteamId);
  const identity = identityOf(world, SteamId);
  moveAuthenticator(identity, 'app');
  account.guarded = true;
  return answer({ ...identity.authenticator });
});

serveSignedIn(getAuthenticator, ({ SteamId }, { user, world }) => {
  const { kept } = identityOf(world, ownAccount(user, SteamId).steamId);
  return kept
    ? answer({ ...kept })
    : refuse(3002, ['未找到该账号的令牌', 'There is no authenticator for this account']);
});
