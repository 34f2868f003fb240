import { sameId } from '@/core/helpers/sameId';
import { generateUserEqumentId } from '@/core/account/device';
import type { SteamAuthenticator } from '@/core/api/steam';
import { briefly } from '@/core/helpers/briefly';
import { pause } from '@/core/helpers/pause';
import { Failure } from '@/core/net/callApi';
import type { TextKey } from '@/core/i18n/texts';
import { reload } from '@/core/net/reload';
import { beginMove, finishMove, GuardType, type SteamSession } from '../api';
import { askSteam, SteamCode, SteamFailure, steamFailure } from '../relay/askSteam';
import { getGuard, saveTokenInfo } from '../relay/guardEntries';
import { fetchAuthenticator, findAuthenticator } from '../relay/fetchAuthenticator';
import { renewSteamLogin } from '../relay/passwordLogin';
import { askForTokens, guardOf, openSession } from '../relay/session';

/*
 * An authenticator leaves another phone for this one. From `finishMoving` on Steam accepts only its codes, so that nothing may come
 * between Steam's response and its saving.
 */

/** A move that has begun. */
export interface Move {
  steamID: string;
  session: SteamSession;
  /** Steam's leave to finish it, which comes with the code. */
  token?: string;
}

const POLLS = 4;
const PAUSE = 1000;
/** How often the platform is asked whether an authenticator has moved, until it answers. */
const QUESTIONS = 10;

const stop = (message: TextKey): never => {
  throw steamFailure(message);
};

const tokensOf = (steamID: string) => {
  const { refreshToken = '', accessToken = '' } = getGuard(steamID) ?? {};
  return { SteamId: steamID, RefreshToken: refreshToken, AccessToken: accessToken };
};

const withoutGuard: readonly number[] = [GuardType.none, GuardType.emailCode, GuardType.emailConfirmation];

/** Why there is nothing to move: the account has no authenticator, as far as Steam names what confirms its login. */
const refusalOf = ({ allowed_confirmations: types }: SteamSession): TextKey =>
  !types?.length || types.some(({ confirmation_type }) => withoutGuard.includes(confirmation_type))
    ? 'please_go_bind_tokne'
    : 'mine_login_fail';

/** Logs in to Steam. Only an account with an authenticator on another phone has something to move. */
export async function openMove(steamID: string, name: string, password: string): Promise<Move> {
  const owner = tokensOf(steamID);
  const session = await openSession(owner, name, password, 'mine_password_error');
  if (!sameId(session.steamid, steamID)) stop('login_account_different');
  const guard = guardOf(session);
  for (let poll = 1; poll <= POLLS; poll++) {
    if (poll > 1) await pause(PAUSE);
    const tokens = await askForTokens(owner, session).catch((error: unknown) => {
      // Steam couldn't say: ask again.
      if (error instanceof SteamFailure) return undefined;
      throw error;
    });
    const isIn = !!tokens?.refresh_token && !!tokens.access_token;
    if (!tokens || (!isIn && guard === 'unknown')) continue;
    if (!isIn && guard === 'device') return { steamID, session };
    stop(refusalOf(session));
  }
  return stop('mine_login_fail');
}

/** Has Steam send the code by text message. */
export async function sendMoveCode(move: Move): Promise<Move> {
  const { AccessToken } = await askSteam(
    beginMove,
    {
      ...tokensOf(move.steamID),
      AccessToken: move.session.weak_token ?? '',
      Content: { DeviceId: generateUserEqumentId() },
    },
    { [SteamCode.tooManyMessages]: 'message_verification_upper_limit', other: 'verification_code_send_fail' },
  );
  return { ...move, token: AccessToken };
}

/** Steam may have moved it all the same: no response came, or Steam's own got lost, or its data did. */
const isUnsure = (error: unknown) =>
  error instanceof SteamFailure
    ? error.steamCode === undefined || error.isEmpty
    : error instanceof Failure && error.isUnreached;

/** The accounts whose last move got no response, each with the secret of the authenticator that the platform had before. */
const unanswered = new Map<string, string | undefined>();

/** The authenticator that the platform has. A refusal by Steam counts as none: at worst, it refuses to move it once more. */
const findLatest = (steamID: string) =>
  fetchAuthenticator(steamID, { quiet: true }).catch((error: unknown) => {
    if (error instanceof SteamFailure && error.steamCode !== undefined) return undefined;
    throw error;
  });

/** Without a response, the authenticator may have moved all the same: then the platform has a new one. `undefined`: it hasn't moved. */
async function findMoved(steamID: string): Promise<SteamAuthenticator | undefined> {
  for (let question = 1; question <= QUESTIONS; question++) {
    const answer = await briefly(findLatest(steamID).then((latest) => ({ latest })));
    if (answer) return answer.latest?.shared_secret === unanswered.get(steamID) ? undefined : answer.latest;
    await pause(PAUSE);
  }
  return stop('steam_move_unsure');
}

async function moveHere(steamID: string, token: string, SmsCode: string): Promise<SteamAuthenticator> {
  // Steam would refuse to move it once more.
  const moved = unanswered.has(steamID) ? await findMoved(steamID) : undefined;
  if (moved) return moved;
  unanswered.delete(steamID);
  // The platform goes on keeping one that has left the app since. After a lost response, it would pass for the one that has moved.
  const older = await findAuthenticator(steamID).catch((error: unknown) => {
    if (error instanceof Failure && error.isUnreached) throw error;
    return getGuard(steamID)?.info;
  });
  return askSteam(
    finishMove,
    { ...tokensOf(steamID), AccessToken: token, Content: { SmsCode } },
    {
      [SteamCode.wrongSmsCode]: 'verification_code_error',
      [SteamCode.refusedCode]: 'verification_code_error',
      other: 'token_bind_fail',
    },
  ).catch(async (error: unknown) => {
    if (!isUnsure(error)) throw error;
    unanswered.set(steamID, older?.shared_secret);
    const found = await findMoved(steamID);
    if (!found) throw error;
    return found;
  });
}

export async function finishMoving({ steamID, token }: Move, SmsCode: string, password: string): Promise<void> {
  if (!token) return stop('verification_code_error');
  const info = await moveHere(steamID, token, SmsCode);
  unanswered.delete(steamID);
  saveTokenInfo(steamID, { info, accessToken: token });
  reload();
  // Whatever becomes of this login, the authenticator is here.
  await renewSteamLogin(steamID, password).catch(() => undefined);
}
