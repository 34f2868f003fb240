import { Platform } from 'react-native';
import { connection } from './connection';
import { SLOW } from './delays';
import { generateUserAgent, generateUserEqumentId } from '@/core/account/device';
import { readFields } from '@/core/numberFields';
import { report } from '@/core/report';
import { hasConsent, session } from '@/core/login/session';
import { getLanguage, t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { isSending } from '@/core/navigation/sending';
import type { ApiResponse } from '@/core/contract';

/** A request to send. */
export interface Outgoing {
  method: 'get' | 'postjson';
  /** The full address, without the query that `parameters` make. */
  address: string;
  parameters?: unknown;
  signal?: AbortSignal;
  /** For polls and background calls: neither shows nor hides any message. */
  quiet?: boolean;
  /** Sent by a list or page that shows its failure in place. */
  isQuery?: boolean;
  /** It changes something: without a response, nobody knows whether it has. */
  isChange?: boolean;
  /** A success without data counts as no response. */
  hasRecord?: boolean;
  /** Replaces the signed-in user's token; "" sends it as a guest. Its response stays valid when the user changes meanwhile. */
  token?: string;
  /** It is repeated with a renewed token, which isn't renewed again. */
  isRenewed?: boolean;
  /** The key of the screen that was in front when it was sent. */
  from?: string;
}

/** The result of a request. `isShown`: the user has seen the failure, or needn't. */
export interface SendResult {
  envelope: ApiResponse;
  isShown: boolean;
}

/**
 * Handles error codes that concern the whole app: an expired token, a missing Steam account, the request limit.
 * "replay" and "renewed" send the request again; "unreached": the request that would have helped got no response; "own" leaves the
 * error to the caller. `token` is the one that the request was sent with.
 */
export type ErrorRouting = (
  outgoing: Outgoing,
  envelope: ApiResponse,
  token: string,
) => Promise<'replay' | 'renewed' | 'shown' | 'unreached' | 'own'>;

const TIMEOUT = 600_000;
/** An action that only asks, such as whether something can be sold, keeps its button busy. Nothing has happened yet, so it can be tapped again. */
const ACTION_TIMEOUT = 120_000;

let route: ErrorRouting = async () => 'own';

export const setErrorRouting = (routing: ErrorRouting): void => void (route = routing);

/** `unanswered`: it was to change something, and may have done so. */
export const noResponse = (why: '' | 'cancelled' | 'unanswered' = ''): ApiResponse => ({
  StatusCode: -1,
  StatusMsg: why,
  StatusData: { ResultCode: -1, ResultMsg: '', ResultData: false },
});

export const isSuccess = (envelope: ApiResponse): boolean =>
  envelope.StatusCode === 0 && String(envelope.StatusData?.ResultCode) === '0';

/** Adds the query string of a GET: lists as `ids[0]=3`, every value encoded once, empty fields left out. */
export function withQuery(address: string, parameters?: unknown): string {
  const items = Object.entries(parameters ?? {}).flatMap(([name, value]) =>
    value === undefined || value === null
      ? []
      : Array.isArray(value)
        ? value.map((item, index) => `${encodeURIComponent(name)}[${index}]=${encodeURIComponent(String(item))}`)
        : [`${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`],
  );
  return items.length ? `${address}${address.includes('?') ? '&' : '?'}${items.join('&')}` : address;
}

function headers(outgoing: Outgoing, token: string): Record<string, string> {
  const agent = generateUserAgent();
  // Without a mark, Android takes each GET for a query, which it may repeat, and no POST: see `native.plugin.ts`.
  const mark = outgoing.isChange ? 'no-store' : outgoing.isQuery && outgoing.method === 'postjson' && 'no-cache';
  return {
    Authorization: `Bearer ${token}`,
    language: getLanguage() === 'zh' ? '2' : '1',
    deviceid: hasConsent() ? generateUserEqumentId() : '',
    ...(outgoing.method === 'postjson' && { Accept: '*/*', 'Content-Type': 'application/json;charset=UTF-8' }),
    ...(Platform.OS === 'android' && mark && { 'Cache-Control': mark }),
    // Browsers set these two themselves, and forbid scripts to.
    ...(Platform.OS !== 'web' &&
      agent && {
        'user-agent': agent,
        Referer: `${Router.getRouteNameBelow() ?? ''},${Router.getCurrentRouteName() ?? ''}`,
      }),
  };
}

type Transport =
  | { envelope: ApiResponse }
  | { failure: 'cancelled' | 'failed' | 'ignored' | 'late' | 'lost' | 'unreadable'; cause: string };

async function transport(outgoing: Outgoing, token: string): Promise<Transport> {
  if (outgoing.signal?.aborted) return { failure: 'cancelled', cause: '' };
  const late = new AbortController();
  const isAsking = !outgoing.isChange && !outgoing.isQuery;
  const timers = [
    setTimeout(() => late.abort(), isAsking ? ACTION_TIMEOUT : TIMEOUT),
    setTimeout(() => !outgoing.isQuery && isSending() && ToastUtil.showDelay(), SLOW),
  ];
  const cancel = () => late.abort();
  outgoing.signal?.addEventListener('abort', cancel);
  let response: Response;
  let body: string;
  try {
    const isGet = outgoing.method === 'get';
    response = await fetch(isGet ? withQuery(outgoing.address, outgoing.parameters) : outgoing.address, {
      method: isGet ? 'GET' : 'POST',
      headers: headers(outgoing, token),
      signal: late.signal,
      ...(!isGet && { body: JSON.stringify(outgoing.parameters ?? null), credentials: 'include' }),
    });
    body = await response.text();
    // On Android, aborting doesn't reject `text()`: it resolves with what has arrived so far.
    if (late.signal.aborted) throw new Error('aborted');
  } catch (error) {
    // Phones throw the same error for everything; only our own signals tell the cause.
    if (outgoing.signal?.aborted) return { failure: 'cancelled', cause: '' };
    return { failure: late.signal.aborted ? 'late' : 'lost', cause: String(error) };
  } finally {
    timers.forEach(clearTimeout);
    outgoing.signal?.removeEventListener('abort', cancel);
  }
  if (response.status !== 200)
    return { failure: response.status === 499 ? 'ignored' : 'failed', cause: `status ${response.status}` };
  // On Android, `text()` doesn't reject when the connection breaks either: the response is cut off, maybe before its first byte.
  if (!body && Platform.OS === 'android') return { failure: 'lost', cause: 'cut off' };
  try {
    const envelope = readFields(JSON.parse(body || 'null') as ApiResponse | null);
    return envelope?.StatusData ? { envelope } : { failure: 'failed', cause: 'empty answer' };
  } catch {
    return body.startsWith('{') ? { failure: 'lost', cause: 'cut off' } : { failure: 'unreadable', cause: 'no JSON' };
  }
}

const messages: Record<string, TextKey> = {
  failed: 'net_failed',
  late: 'net_late',
  lost: 'net_lost',
  unreadable: 'net_unreadable',
};

/** The result of a request without a response. `isUnsure`: what it was to change may have changed. */
export function unreached(
  outgoing: Pick<Outgoing, 'quiet' | 'isQuery'>,
  failure: string,
  isUnsure = false,
): SendResult {
  if (!outgoing.quiet) {
    const message = isUnsure ? 'may_have_gone_through' : messages[failure];
    // Of many failing queries only the first shows a toast: each shows its failure in place, too.
    if (message && !(failure === 'lost' && connection.isLossSaid && outgoing.isQuery)) ToastUtil.showText(t(message));
    connection.isLossSaid ||= failure === 'lost';
  }
  return { envelope: noResponse(isUnsure ? 'unanswered' : ''), isShown: !outgoing.quiet };
}

/** Sends a request and routes its errors. It always ends, and never throws. */
export async function send(request: Outgoing): Promise<SendResult> {
  const outgoing = { from: Router.getAsker(), ...request };
  const { login } = session;
  const token = outgoing.token ?? session.token;
  // After a sign-out or a switch, the last user's responses are dropped.
  const isNobodys = () => outgoing.token === undefined && login !== session.login;
  const cancelled = (): SendResult => ({ envelope: noResponse('cancelled'), isShown: true });

  const answer = await transport(outgoing, token);
  if (('failure' in answer && answer.failure === 'cancelled') || isNobodys()) return cancelled();
  if ('failure' in answer) {
    connection.found(answer.failure === 'lost');
    if (answer.failure !== 'lost') report(`网络请求错误: 请求地址:${outgoing.address},错误原因:${answer.cause}`);
    return unreached(outgoing, answer.failure, outgoing.isChange);
  }

  connection.found(false);
  const { envelope } = answer;
  if (isSuccess(envelope)) {
    const { ResultData } = envelope.StatusData;
    // `false` is an answer, too: the server hasn't done it.
    const isEmpty = outgoing.hasRecord && !ResultData && ResultData !== false;
    return isEmpty && outgoing.isChange ? unreached(outgoing, 'empty', true) : { envelope, isShown: false };
  }
  const becomes = await route(outgoing, envelope, token);
  if (becomes === 'own' || becomes === 'shown') return { envelope, isShown: becomes === 'shown' };
  if (isNobodys()) return cancelled();
  if (becomes === 'unreached') return unreached(outgoing, connection.isLost ? 'lost' : 'failed');
  return send(becomes === 'renewed' ? { ...outgoing, isRenewed: true } : outgoing);
}

type Success = (data: unknown, envelope: ApiResponse) => void;
type Failed = (envelope: ApiResponse) => void;

const running = new Map<string, AbortController>();

async function call(outgoing: Outgoing, successCallback?: Success, failureCallBack?: Failed): Promise<void> {
  const handle = new AbortController();
  running.set(outgoing.address, handle);
  const { envelope, isShown } = await send({ ...outgoing, signal: handle.signal });
  if (running.get(outgoing.address) === handle) running.delete(outgoing.address);
  try {
    if (isSuccess(envelope)) successCallback?.(envelope.StatusData.ResultData, envelope);
    else if (failureCallBack) failureCallBack(envelope);
    else if (!isShown && envelope.StatusData.ResultMsg) ToastUtil.showText(envelope.StatusData.ResultMsg);
  } catch (error) {
    // The request succeeded; the callback has a bug.
    report(`callback of ${outgoing.address}`, error);
  }
}

/** The client with callbacks, for callers that can't await. Everything here uses `callApi`. */
export const FetchManager = {
  get: (address: string, parameters?: object | null, successCallback?: Success, failureCallBack?: Failed): void =>
    void call({ method: 'get', address, parameters }, successCallback, failureCallBack),
  postJson: (address: string, parameters?: unknown, successCallback?: Success, failureCallBack?: Failed): void =>
    void call({ method: 'postjson', address, parameters }, successCallback, failureCallBack),
  /** Cancels the latest request to exactly this address. */
  abort: (address: string): void => running.get(address)?.abort(),
};
