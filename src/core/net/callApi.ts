import { getServerTime } from '@/core/api/start';
import { briefly } from '@/core/helpers/briefly';
import { pause } from '@/core/helpers/pause';
import { formatDate } from '@/core/helpers/time';
import { session } from '@/core/login/session';
import { addressOf } from '@/core/settings';
import { connection } from './connection';
import { isSuccess, noResponse, send } from './FetchManager';
import { renewAll } from './renewal';
import { pathOf, type ApiResponse, type Call } from '@/core/contract';

/** A failed request. `shown`: the user has seen the failure, or needn't. */
export class Failure extends Error {
  readonly code: number | string;

  constructor(
    readonly envelope: ApiResponse,
    readonly shown: boolean,
    readonly cancelled = false,
    /** It was to change something, and may have done so: no response tells. The user has been told, and the screens load again. */
    readonly isUnsure = false,
  ) {
    // At the request limit this is the captcha's id, not a message.
    super(Number(envelope.StatusData.ResultCode) === 429 ? '' : (envelope.StatusData.ResultMsg ?? ''));
    this.name = 'Failure';
    this.code = envelope.StatusData.ResultCode;
  }

  /** No response came, whatever the reason. */
  get isUnreached(): boolean {
    return this.is(-1);
  }

  /** What was asked for doesn't exist, or no longer. */
  get isGone(): boolean {
    return this.is(3002);
  }

  /** The server sends codes as numbers and as texts. */
  is(...codes: number[]): boolean {
    return codes.includes(Number(this.code));
  }
}

/** Its code is none of the servers', nor that of a missing response. */
const ended: ApiResponse = {
  StatusCode: 0,
  StatusMsg: '',
  StatusData: { ResultCode: 'told', ResultMsg: '', ResultData: null },
};

/** Throw it to stop an action after the user has seen why. */
export const shownFailure = (envelope = ended): Failure => new Failure(envelope, true);

/** No response came to a request that changes something, so that it may have been done. */
export const isUnanswered = (error: unknown): boolean => error instanceof Failure && error.isUnsure;

/**
 * For the `catch` of a request that changes something. Without a response nobody knows whether it has: the client has said so, and the
 * screens load again. `leave` closes the form, so that nobody sends it twice.
 */
export const ifUnanswered =
  (leave: () => unknown) =>
  async (error: unknown): Promise<never> => {
    if (isUnanswered(error)) await leave();
    throw error;
  };

/** Throw it where the refusal of a quiet request is to be shown after all. */
export const unshown = (error: unknown): unknown =>
  error instanceof Failure && !error.cancelled ? new Failure(error.envelope, false) : error;

/** A response without the record that was asked for. */
export const emptyResponse = (): Failure =>
  new Failure({ ...ended, StatusData: { ...ended.StatusData, ResultCode: 'empty' } }, false);

export interface CallOptions {
  signal?: AbortSignal;
  /** For polls and background calls: neither shows nor hides any message. */
  quiet?: boolean;
  isQuery?: boolean;
  token?: string;
  /** Gets what the server says of a success: it may have accepted a change, and not made it yet. */
  hear?: (said: string) => void;
}

export type CallArguments<Sent> = undefined extends Sent
  ? [sent?: Sent, options?: CallOptions]
  : [sent: Sent, options?: CallOptions];

/** Sends a request and returns the data of its response. Throws a `Failure` otherwise. Only calls declared `withRecord` always return data. */
export function callApi<Sent, Read>(
  call: Call<Sent, Read> & { hasRecord: true },
  ...sent: CallArguments<Sent>
): Promise<Read>;
export function callApi<Sent, Read>(call: Call<Sent, Read>, ...sent: CallArguments<Sent>): Promise<Read | null>;
export async function callApi<Sent, Read>(
  call: Call<Sent, Read>,
  ...[sent, { hear, ...options } = {}]: CallArguments<Sent>
): Promise<Read> {
  // Whatever is sent without a connection would count as perhaps done.
  if (call.changes && connection.isLost && !(await canReachServers(options))) throw new Failure(noResponse(), true);
  const { envelope, isShown, isCancelled, isUnsure } = await send({
    method: call.method === 'GET' ? 'get' : 'postjson',
    address: `${addressOf[call.service]}${pathOf(call)}`,
    parameters: sent,
    isChange: !!call.changes,
    isRepeatable: options.isQuery && !call.changes && !call.isOnce,
    hasRecord: call.hasRecord,
    ...options,
  });
  if (call.changes && !options.isQuery) renewAll(call.changes);
  if (!isSuccess(envelope)) throw new Failure(envelope, isShown || options.quiet === true, isCancelled, isUnsure);
  hear?.(envelope.StatusData.ResultMsg ?? '');
  const { ResultData } = envelope.StatusData;
  // Some servers confirm a change by a success without data.
  const read = (call.isConfirmed ? ResultData !== false : ResultData) as Read;
  if (!read && (call.hasRecord || call.isConfirmed)) throw emptyResponse();
  return read;
}

/** Waits between two requests. It ends like a request when the user has left meanwhile: the next one would be sent as somebody else. */
export async function pauseRequests(time: number): Promise<void> {
  const { login } = session;
  await pause(time);
  if (login !== session.login) throw new Failure(noResponse(), true, true);
}

/** Sends a small request. When it gets no response, shows a message and returns false. A slow response counts as reached. */
export async function canReachServers(options?: CallOptions): Promise<boolean> {
  const isLost = callApi(getServerTime, { RequestTime: formatDate(Date.now()) }, options).then(
    () => false,
    (error: unknown) => error instanceof Failure && error.isUnreached,
  );
  return !(await briefly(isLost));
}
