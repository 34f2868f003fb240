import { callApi, Failure, type CallOptions } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { t, type TextKey } from '@/core/i18n/texts';
import type { Call } from '@/core/contract';
import type { SteamAnswer } from '../api';

/** Steam's result codes that have a meaning here. */
export const SteamCode = {
  ok: 0,
  done: 1,
  wrongPassword: 5,
  signedOut: 15,
  refusedCode: 42,
  tooManyMessages: 84,
  wrongGuardCode: 88,
  wrongSmsCode: 94,
} as const;

const isDone = (code: number | undefined) => code === SteamCode.ok || code === SteamCode.done;

/** What Steam has refused, with the message for the user. */
export class SteamFailure extends Failure {
  constructor(
    message: string,
    /** Steam's result code. `undefined`: it has failed, not refused, which says nothing of the account. */
    readonly steamCode?: number,
  ) {
    super(
      { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 'steam', ResultMsg: message, ResultData: null } },
      false,
    );
  }

  /** Steam has done it, and has no data. */
  get isEmpty(): boolean {
    return isDone(this.steamCode);
  }
}

/** Messages by result code, and one for everything else. */
type SteamMessages = { other: TextKey } & { [code: number]: TextKey };

/** For data whose fields may all be empty: servers that leave those out send `{}`. */
export const isNoRecord = (body: unknown): boolean => !body;

/**
 * Tells by a response of the relay whether Steam has done what was asked. Returns its data, or throws a `SteamFailure`. `isMissing` tells
 * whether the data are there.
 */
export function readAnswer<Body>(
  answer: SteamAnswer<Body> | null | undefined,
  messages: SteamMessages,
  isMissing: (body: unknown) => boolean = isEmpty,
): Body {
  const { HttpStatusCode, ErrorCode, Body: body } = answer ?? {};
  const isReached = HttpStatusCode === 200;
  // Servers may leave out a 0.
  const code = ErrorCode ?? SteamCode.ok;
  if (isReached && isDone(code) && !isMissing(body)) return body as Body;
  const message = (isReached && messages[code]) || messages.other;
  throw new SteamFailure(t(message), isReached ? code : undefined);
}

/** For what Steam's response says besides its code. */
export const steamFailure = (message: TextKey): SteamFailure => new SteamFailure(t(message));

/** Sends a request to Steam by the platform's relay. */
export async function askSteam<Sent, Body>(
  call: Call<Sent, SteamAnswer<Body>>,
  sent: Sent,
  messages: SteamMessages,
  options?: CallOptions,
): Promise<Body> {
  return readAnswer(await callApi(call as Call<unknown, SteamAnswer<Body>>, sent, options), messages);
}

/** Has Steam do something with several rows at once: with all of them, or with none. */
export async function handleRows<Sent>(call: Call<Sent, SteamAnswer<{ Success: boolean }>>, sent: Sent): Promise<void> {
  const { Success } = await askSteam(call, sent, { other: 'handle_fail_retry' });
  if (!Success) throw steamFailure('handle_fail_retry');
}
