import { sameId } from '@/core/helpers/sameId';
import { generateUserEqumentId } from '@/core/account/device';
import type { SteamAuthenticator } from '@/core/api/steam';
import { withTimeout } from '@/core/helpers/withTimeout';
import { pause } from '@/core/helpers/pause';
import { Failure } from '@/core/net/callApi';
import type { TextKey } from '@/core/i18n/texts';
import { beginMove, finishMove, GuardType, type SteamSession } from '../api';
import { askSteam, SteamCode, SteamFailure, steamFailure } from '../relay/askSteam';
import { getGuard, saveTokenInfo } from '../relay/guardEntries';
import { fetchAuthenticator, findAuthenticator } from '../relay/fetchAuthenticator';
import { renewSteamLogin } from '../relay/passwordLogin';
import { askForTokens, guardOf, openSession } from '../relay/session';

/*
 * Moves an authenticator from another phone to this one. After `finishMoving`, Steam only accepts the new one's codes,
 * so it must be saved as soon as the response arrives.
 */

/** The state of a move between its steps. */
export interface Move {
  steamID: string;
  session: SteamSession;
  /** The token that allows finishing the move. It comes with the request for the code. */
  token?: string;
}

const POLLS = 4;
const PAUSE = 1000;
/** How often the platform is asked at most whether an authenticator has moved. */
const QUESTIONS = 10;

const stop = (message: TextKey): never => {
  throw steamFailure(message);
};

const tokensOf = (steamID: string) => {
  const { refreshToken = '', accessToken = '' } = getGuard(steamID) ?? {};
  return { SteamId: steamID, RefreshToken: refreshToken, AccessToken: accessToken };
};

const withoutGuard: readonly number[] = [GuardType.none, GuardType.emailCode, GuardType.emailConfirmation];

/**
 * The message when there is nothing to move: the account has no authenticator, judging by the ways to confirm its
 * login.
 */
const refusalOf = ({ allowed_confirmations: types }: SteamSession): TextKey =>
  !types?.length || types.some(({ confirmation_type }) => withoutGuard.includes(confirmation_type))
    ? 'please_go_bind_tokne'
    : 'mine_login_fail';

/** Logs in to Steam, and checks that the account has an authenticator on another phone. */
export async function openMove(steamID: string, name: string, password: string): Promise<Move> {
  const owner = tokensOf(steamID);
  const session = await openSession(owner, name, password, 'mine_password_error');
  if (!sameId(session.steamid, steamID)) stop('login_account_different');
  const guard = guardOf(session);
  for (let poll = 1; poll <= POLLS; poll++) {
    if (poll > 1) await pause(PAUSE);
    const tokens = await askForTokens(owner, session).catch((error: unknown) => {
      // Steam didn't answer, so it is asked again.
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

/**
 * Whether the authenticator may have moved despite the error, since the platform's response, Steam's response or its
 * data were lost.
 */
const isUnsure = (error: unknown) =>
  error instanceof SteamFailure
    ? error.steamCode === undefined || error.isEmpty
    : error instanceof Failure && error.isUnreached;

/** The accounts whose last move got no response, with the secret of the platform's previous authenticator. */
const unanswered = new Map<string, string | undefined>();

/** The platform's latest authenticator. If Steam refuses, it counts as none: at worst, Steam refuses the next move. */
const findLatest = (steamID: string) =>
  fetchAuthenticator(steamID, { quiet: true }).catch((error: unknown) => {
    if (error instanceof SteamFailure && error.steamCode !== undefined) return undefined;
    throw error;
  });

/** After a lost response: returns the new authenticator if the platform has one, and `undefined` if it hasn't moved. */
async function findMoved(steamID: string): Promise<SteamAuthenticator | undefined> {
  for (let question = 1; question <= QUESTIONS; question++) {
    const answer = await withTimeout(findLatest(steamID).then((latest) => ({ latest })));
    if (answer) return answer.latest?.shared_secret === unanswered.get(steamID) ? undefined : answer.latest;
    await pause(PAUSE);
  }
  return stop('steam_move_unsure');
}

async function moveHere(steamID: string, token: string, SmsCode: string): Promise<SteamAuthenticator> {
  // If it has already moved, Steam would refuse to move it again.
  const moved = unanswered.has(steamID) ? await findMoved(steamID) : undefined;
  if (moved) return moved;
  unanswered.delete(steamID);
  // The platform still has authenticators that have left the app. After a lost response, such an old one could be taken
  // for the moved one, so its secret is remembered.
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
  // Even if this login fails, the authenticator is on this phone.
  await renewSteamLogin(steamID, password).catch(() => undefined);
}
