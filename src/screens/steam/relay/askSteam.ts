import { callApi, Failure, type CallOptions } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { t, type TextKey } from '@/core/i18n/texts';
import type { Call } from '@/core/contract';
import type { SteamAnswer } from '../api';

/** The Steam result codes that the app handles. */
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

/** An error from Steam, with the message for the user. */
export class SteamFailure extends Failure {
  constructor(
    message: string,
    /** Steam's result code. `undefined` if Steam didn't respond properly, which says nothing about the account. */
    readonly steamCode?: number,
  ) {
    super(
      { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 'steam', ResultMsg: message, ResultData: null } },
      false,
    );
  }

  /** Steam has done what was asked, but sent no data. */
  get isEmpty(): boolean {
    return isDone(this.steamCode);
  }
}

/** The messages by result code. `other` is for all other codes. */
type SteamMessages = { other: TextKey } & { [code: number]: TextKey };

/** For data whose fields may all be empty, since some servers then send `{}`. */
export const isNoRecord = (body: unknown): boolean => !body;

/**
 * Returns the data of a relay response, or throws a `SteamFailure` if Steam hasn't done what was asked. `isMissing`
 * decides whether the data count as missing.
 */
export function readAnswer<Body>(
  answer: SteamAnswer<Body> | null | undefined,
  messages: SteamMessages,
  isMissing: (body: unknown) => boolean = isEmpty,
): Body {
  const { HttpStatusCode, ErrorCode, Body: body } = answer ?? {};
  const isReached = HttpStatusCode === 200;
  // Servers may leave out a result code of 0.
  const code = ErrorCode ?? SteamCode.ok;
  if (isReached && isDone(code) && !isMissing(body)) return body as Body;
  const message = (isReached && messages[code]) || messages.other;
  throw new SteamFailure(t(message), isReached ? code : undefined);
}

/** An error that comes from the data of Steam's response, not from its code. */
export const steamFailure = (message: TextKey): SteamFailure => new SteamFailure(t(message));

/** Sends a request to Steam through the platform's relay. */
export async function askSteam<Sent, Body>(
  call: Call<Sent, SteamAnswer<Body>>,
  sent: Sent,
  messages: SteamMessages,
  options?: CallOptions,
): Promise<Body> {
  return readAnswer(await callApi(call as Call<unknown, SteamAnswer<Body>>, sent, options), messages);
}

/** Has Steam handle several rows together. It handles all of them or none. */
export async function handleRows<Sent>(call: Call<Sent, SteamAnswer<{ Success: boolean }>>, sent: Sent): Promise<void> {
  const { Success } = await askSteam(call, sent, { other: 'handle_fail_retry' });
  if (!Success) throw steamFailure('handle_fail_retry');
}
