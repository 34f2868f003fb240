import type { Id } from '@/core/helpers/sameId';
import { pathOf, type ApiResponse, type Call } from '@/core/contract';
import type { World, User } from '../world';

/** GET parameters arrive as text, whatever their type was. */
type AsText<Sent> = {
  [Key in keyof Sent]: Sent[Key] extends readonly unknown[] | undefined
    ? string[]
    : Extract<Sent[Key], undefined> | string;
};
type Received<Sent, Method> = Method extends 'GET' ? AsText<Sent> : OwnIds<Sent>;
/** The service's ids are texts, whatever other servers have: they come back as such. */
export type OwnIds<Sent> = Sent extends readonly (infer Each)[]
  ? Id extends Each
    ? string[]
    : { [Place in keyof Sent]: OwnIds<Sent[Place]> }
  : Sent extends object
    ? { [Name in keyof Sent]: IsId<Name, Sent[Name]> extends true ? Exclude<Sent[Name], number> : OwnIds<Sent[Name]> }
    : Sent;
type IsId<Name, Value> = Name extends `${string}${'Id' | 'GoodsNum'}` ? (Id extends Value ? true : false) : false;

export interface Visit {
  world: World;
  /** The signed-in user; `undefined` for a guest. */
  user: User | undefined;
  /** "2" Chinese, "1" English. */
  language: string;
  /** The address that the request was sent to. */
  origin: string;
  headers: Record<string, string | string[] | undefined>;
}

export interface SignedVisit extends Visit {
  user: User;
}

interface Handler {
  call: Call;
  handle: (sent: never, visit: never) => unknown;
  needsUser: boolean;
}

/** An error message; with two texts, the request's language decides. */
type Message = string | readonly [zh: string, en: string];

/** Ends a call with an error code and the message that the app shows. */
export class Refusal extends Error {
  constructor(
    readonly code: number | string,
    readonly says: Message,
    readonly data: unknown = null,
    readonly model?: unknown,
  ) {
    super(String(says));
  }
}

export const refuse = (code: number | string, message: Message, data?: unknown, model?: unknown): never => {
  throw new Refusal(code, message, data, model);
};

const handlers = new Map<string, Handler>();
/** All calls that are answered. */
export const answeredCalls = (): Call[] => [...handlers.values()].map(({ call }) => call);

function register(handler: Handler): void {
  const key = `${handler.call.service} ${pathOf(handler.call)}`.toLowerCase();
  if (handlers.has(key)) throw new Error(`${handler.call.path} has two handlers`);
  handlers.set(key, handler);
}

/** Registers a call's handler, for guests too. */
export function serve<Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
  handle: (sent: Received<Sent, Method>, visit: Visit) => NoInfer<Read> | Promise<NoInfer<Read>>,
): void {
  register({ call, handle, needsUser: false });
}

/** Registers a call's handler for signed-in users. Others get code 4001, on which the app refreshes its token or opens the login. */
export function serveSignedIn<Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
  handle: (sent: Received<Sent, Method>, visit: SignedVisit) => NoInfer<Read> | Promise<NoInfer<Read>>,
): void {
  register({ call, handle, needsUser: true });
}

const envelope = (code: number | string, message: string, data: unknown, model?: unknown): ApiResponse => ({
  StatusCode: 0,
  StatusMsg: '',
  StatusData: {
    ResultCode: code,
    ResultMsg: message,
    ResultData: data,
    ...(model === undefined ? {} : { ReturnModel: model }),
  },
});

/** Parses lists in a query: `ids[0]=3&ids[1]=5`. */
export function readQuery(query: Record<string, unknown>): Record<string, unknown> {
  // Without a prototype, which a name in the query could reach.
  const read = Object.create(null) as Record<string, unknown>;
  for (const [name, value] of Object.entries(query)) {
    const list = /^(.+)\[\d+\]$/.exec(name)?.[1];
    if (list) ((read[list] ??= []) as unknown[]).push(value);
    else read[name] = value;
  }
  return read;
}

/** Run before every handler, and may `refuse` the call. */
export const gates: ((path: string, visit: Visit) => void)[] = [];

/** Runs a call's handler and wraps the result in the API's envelope. A `Refusal` becomes an error code in it, anything else that is thrown code 500. */
export async function dispatch(
  service: string,
  method: string,
  path: string,
  sent: unknown,
  visit: Visit,
): Promise<ApiResponse | undefined> {
  const found = handlers.get(`${service} /api/${path}`.toLowerCase());
  if (!found || found.call.method !== method) return undefined;
  const say = (message: Message) => (typeof message === 'string' ? message : message[visit.language === '1' ? 1 : 0]);
  if (found.needsUser && !visit.user) return envelope(4001, say(['请先登录', 'Please log in first']), null);
  try {
    for (const gate of gates) gate(found.call.path, visit);
    return envelope(0, '', (await found.handle(sent as never, visit as never)) ?? null);
  } catch (error) {
    if (error instanceof Refusal) return envelope(error.code, say(error.says), error.data, error.model);
    console.error(`${path}:`, error);
    return envelope(500, say(['服务异常，请稍后重试', 'Something went wrong. Please try again later.']), null);
  }
}
