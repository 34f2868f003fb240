import { isSuccess, send } from './FetchManager';
import { addressOf } from '@/core/settings';
import type { ApiResponse, Call, Nothing } from '@/core/contract';

/** A request that didn't succeed. `shown`: the user has been told, or needn't be. */
export class Failure extends Error {
  readonly code: number | string;

  constructor(
    readonly envelope: ApiResponse,
    readonly shown: boolean,
    readonly cancelled = false,
  ) {
    // At a request limit this is the captcha's id, and nothing to read.
    super(Number(envelope.StatusData.ResultCode) === 429 ? '' : envelope.StatusData.ResultMsg);
    this.name = 'Failure';
    this.code = envelope.StatusData.ResultCode;
  }

  /** Codes come as numbers and as texts. */
  is(...codes: number[]): boolean {
    return codes.includes(Number(this.code));
  }
}

/** No server's code, nor that of a server that didn't answer. */
const ended: ApiResponse = {
  StatusCode: 0,
  StatusMsg: '',
  StatusData: { ResultCode: 'told', ResultMsg: '', ResultData: null },
};

/** Ends what the user was doing, after he has been told why: his next step doesn't run. */
export const shownFailure = (envelope = ended): Failure => new Failure(envelope, true);

export interface CallOptions {
  signal?: AbortSignal;
  /** For polls and background calls: neither shows nor removes anything. */
  quiet?: boolean;
  isQuery?: boolean;
  token?: string;
}

export type CallArguments<Sent> = Sent extends Nothing
  ? [sent?: Sent, options?: CallOptions]
  : [sent: Sent, options?: CallOptions];

/** Asks a server, and answers what it read. Throws a `Failure` otherwise. */
export async function callApi<Sent, Read>(
  call: Call<Sent, Read>,
  ...[sent, options]: CallArguments<Sent>
): Promise<Read> {
  const { envelope, isShown, isCancelled } = await send({
    method: call.method === 'GET' ? 'get' : 'postjson',
    address: `${addressOf[call.service]}/Api/${call.path}`,
    parameters: sent,
    ...options,
  });
  if (isSuccess(envelope)) return envelope.StatusData.ResultData as Read;
  throw new Failure(envelope, isShown || options?.quiet === true, isCancelled);
}
