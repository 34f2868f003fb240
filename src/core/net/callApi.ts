import { getServerTime } from '@/core/api/start';
import { withTimeout } from '@/core/helpers/withTimeout';
import { pause } from '@/core/helpers/pause';
import { formatDate } from '@/core/helpers/time';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { addressOf } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { connection } from './connection';
import { isSuccess, noResponse, send } from './FetchManager';
import { reloadAllTabs } from './reload';
import { pathOf, type ApiResponse, type Call } from '@/core/contract';

/** A failed request. `shown`: the client has told the user, or they needn't know. */
export class Failure extends Error {
  readonly code: number | string;

  constructor(
    readonly envelope: ApiResponse,
    readonly shown = false,
  ) {
    // At the request limit this is the captcha's id, not a message.
    super(envelope.StatusData.ResultCode === 429 ? '' : (envelope.StatusData.ResultMsg ?? ''));
    this.name = 'Failure';
    this.code = envelope.StatusData.ResultCode;
  }

  /** No response came, whatever the reason. */
  get isUnreached(): boolean {
    return this.is(-1);
  }

  /** Nobody waits for the response any more. */
  get cancelled(): boolean {
    return this.envelope.StatusMsg === 'cancelled';
  }

  /** No response came to a change, so that it may have been made. The screens load again. */
  get isUnanswered(): boolean {
    return this.envelope.StatusMsg === 'unanswered';
  }

  /** What was asked for doesn't exist, or no longer. */
  get isGone(): boolean {
    return this.is(3002);
  }

  is(...codes: (number | string)[]): boolean {
    return codes.includes(this.code);
  }
}

/** What a query has failed with. Anything but a `Failure` counts as no response. */
export const asFailure = (error: unknown): Failure | undefined =>
  error instanceof Failure ? error : error ? new Failure(noResponse()) : undefined;

/** Its code is none of the servers', nor that of a missing response. */
const ended: ApiResponse = {
  StatusCode: 0,
  StatusMsg: '',
  StatusData: { ResultCode: 'told', ResultMsg: '', ResultData: null },
};

/** Throw it to stop an action after the user has seen why. */
export const shownFailure = (envelope = ended): Failure => new Failure(envelope, true);

export const isUnanswered = (error: unknown): boolean => error instanceof Failure && error.isUnanswered;

/** A response without the record that was asked for. */
export const emptyResponse = (): Failure =>
  new Failure({ ...ended, StatusData: { ...ended.StatusData, ResultCode: 'empty' } });

export interface CallOptions {
  signal?: AbortSignal;
  /** For polls and background calls: neither shows nor hides any message. */
  quiet?: boolean;
  isQuery?: boolean;
  token?: string;
  /** Gets what the server says of a success: it may have accepted a change, and not made it yet. */
  onMessage?: (message: string) => void;
}

/** What becomes of the form that sends a change. */
export interface FormOptions extends CallOptions {
  /**
   * Closes the form, or the question about a row (`question.close`), when there was no response, so that nobody sends it twice: nobody
   * knows whether the change was made. The client has said so, and the screens load again.
   */
  ifUnanswered: () => unknown;
  /** Where something was typed: the form stays until this finds that the change has arrived. It is asked before it is sent again, too. */
  hasArrived?: () => Promise<unknown>;
  /** Tells whoever has left the page meanwhile that the change was made. */
  doneText?: string;
}

type CallArguments<Sent, Marks> = Marks extends { isOnce: true }
  ? [sent: Sent, options: FormOptions]
  : undefined extends Sent
    ? [sent?: Sent, options?: CallOptions | FormOptions]
    : [sent: Sent, options?: CallOptions | FormOptions];

/**
 * Sends a request and returns the data of its response. Throws a `Failure` otherwise. Only calls that fail 'empty' always return data, and a
 * `changeOnce` needs a way out of its form.
 */
export function callApi<Sent, Read, Marks>(
  call: Call<Sent, Read> & Marks,
  ...[sent, options = {}]: CallArguments<Sent, Marks>
): Promise<Marks extends { failsIf: 'empty' } ? Read : Read | null> {
  return 'ifUnanswered' in options ? sendForm(call, sent, options) : request(call, sent, options);
}

/** The changes that have no response yet. Leaving the page that has sent one doesn't call it back. */
const underWay = new Set<string>();
/** The forms that have stayed open without one. */
const unsure = new Set<string>();

async function sendForm<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent | undefined,
  { ifUnanswered: leave, hasArrived, doneText, ...options }: FormOptions,
): Promise<Read> {
  const page = Router.getCurrentKey();
  const form = `${page} ${call.path}`;
  const change = `${session.owner} ${call.path} ${JSON.stringify(sent, call.identifiedBy && [...call.identifiedBy])}`;
  const leaveAsDone = async () => {
    unsure.delete(form);
    ToastUtil.hideText(t('may_have_gone_through'));
    ToastUtil.showText(t('spb_successful_operation'));
    await leave();
    return shownFailure();
  };

  if (underWay.has(change)) {
    ToastUtil.showText(t('still_waiting'));
    throw shownFailure();
  }
  underWay.add(change);
  try {
    // While nobody can say whether it has arrived, it isn't sent again.
    if (unsure.has(form) && (await hasArrived?.().catch(throwIfUnreached))) throw await leaveAsDone();
    unsure.delete(form);
    const read = await request(call, sent, options);
    if (doneText && Router.getCurrentKey() !== page) ToastUtil.showText(doneText);
    return read;
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    if (!hasArrived) await leave();
    else if (await withTimeout(hasArrived())) throw await leaveAsDone();
    else unsure.add(form);
    throw error;
  } finally {
    underWay.delete(change);
  }
}

function throwIfUnreached(error: unknown): void {
  if (asFailure(error)?.isUnreached) throw error;
}

/** Adds the zeros that the server has left out, in a record or in each row of a list or page. Without rows, a page may have no list. */
function fillZeros(read: unknown, names: readonly string[]): void {
  if (!read || typeof read !== 'object') return;
  const records = 'PageResult' in read ? (read.PageResult ?? []) : read;
  for (const record of [records].flat() as Record<string, unknown>[])
    for (const name of names) {
      const [field, within] = name.split('.') as [string, string?];
      if (within) fillZeros(record[field], [within]);
      else if (record[field] === undefined) record[field] = 0;
    }
}

let showsFailures = false;

/** Sends what the user asks for. None of it is quiet, whatever its callers say: else a login or captcha that is in the way wouldn't open. */
export function showingFailures<Sent>(send: () => Sent): Sent {
  const before = showsFailures;
  showsFailures = true;
  try {
    return send();
  } finally {
    showsFailures = before;
  }
}

/** For queries that wait for something before they send their request: by then, nobody knows that the user has asked for it. */
export const isQuietNow = (isQuiet = false): boolean => isQuiet && !showsFailures;

async function request<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent | undefined,
  { onMessage, ...others }: CallOptions,
): Promise<Read> {
  const options = { ...others, quiet: isQuietNow(others.quiet) };
  // What changes nothing on the screen fails like a query: there is nothing to look at.
  const isChange = !!call.isChange && call.affects?.length !== 0;
  // Whatever is sent without a connection would count as perhaps done.
  if (isChange && connection.isLost && !(await canReachServers(options))) throw new Failure(noResponse(), true);
  const { envelope, isShown } = await send({
    method: call.method === 'GET' ? 'get' : 'postjson',
    address: `${addressOf[call.service]}${pathOf(call)}`,
    parameters: sent,
    isChange,
    hasRecord: call.failsIf === 'empty',
    ...options,
  });
  if (isChange && !options.isQuery) reloadAllTabs(call.affects);
  if (!isSuccess(envelope)) throw new Failure(envelope, isShown);
  onMessage?.(envelope.StatusData.ResultMsg ?? '');
  const read = envelope.StatusData.ResultData as Read;
  if (!read && call.failsIf) throw emptyResponse();
  if (call.zeros) fillZeros(read, call.zeros);
  return read;
}

/** Waits between two requests. It ends like a request when the user has left meanwhile: the next one would be sent as somebody else. */
export async function pauseRequests(time: number): Promise<void> {
  const { login } = session;
  await pause(time);
  if (login !== session.login) throw new Failure(noResponse('cancelled'), true);
}

/** Sends a small request. When it gets no response, shows a message and returns false. A slow response counts as reached. */
export async function canReachServers(options?: CallOptions): Promise<boolean> {
  const isLost = callApi(getServerTime, { RequestTime: formatDate(Date.now()) }, options).then(
    () => false,
    (error: unknown) => error instanceof Failure && error.isUnreached,
  );
  return !(await withTimeout(isLost));
}
