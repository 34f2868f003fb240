/**
 * A server call, declared once and used by both sides: the app sends it, the local service handles it.
 * This file imports nothing, so that both can load it.
 */
export type Service = 'main' | 'login' | 'upload' | 'chat';

export interface Call<Sent = unknown, Read = unknown, Method extends 'GET' | 'POST' = 'GET' | 'POST'> {
  readonly method: Method;
  /** Controller and action, without the leading "/Api/"; or the whole path, with its leading "/". */
  readonly path: string;
  readonly service: Service;
  /** It changes what these calls return, or anything: once it has ended, they are sent again (`core/net/renewal.ts`). */
  readonly changes?: 'anything' | readonly { path: string }[];
  /** Its response doesn't follow the user's changes: `steady`, `once`. */
  readonly isSteady?: boolean;
  /** Asking for it changes something: `once`. */
  readonly isOnce?: boolean;
  /** Its response changes without a request or a push: `untold`. */
  readonly isUntold?: boolean;
  /** Its response says whether it has changed something: `confirmed`. */
  readonly isConfirmed?: boolean;
  /** Its response always holds data: see `withRecord`. */
  readonly hasRecord?: boolean;
  /** Which parameters make it another change: `single`. */
  readonly differsBy?: readonly string[] | undefined;
  /** Never set; it only carries the two types. */
  readonly types?: { sent: Sent; read: Read };
}

export const pathOf = ({ path }: Pick<Call, 'path'>): string => (path.startsWith('/') ? path : `/Api/${path}`);

export const get = <Sent, Read>(path: string, service: Service = 'main'): Call<Sent, Read, 'GET'> => ({
  method: 'GET',
  path,
  service,
});

export const post = <Sent, Read>(path: string, service: Service = 'main'): Call<Sent, Read, 'POST'> => ({
  method: 'POST',
  path,
  service,
});

/**
 * Marks a call that changes something which the user can see: `change(post<…>('Order/CancelOrder'))`. What is tapped often and changes
 * little names what it changes: `change(get<…>('Customer/RemoveCollectionsNew'), getCollections)`.
 */
export const change = <Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
  ...only: readonly { path: string }[]
): Call<Sent, Read, Method> => ({ ...call, changes: only.length ? only : 'anything' });

/** A `change` that answers whether it was made: `false` is a failure like any other, and any other success comes out as `true`. */
export const confirmed = <Sent, Method extends 'GET' | 'POST'>(
  call: Call<Sent, boolean, Method>,
  ...only: readonly { path: string }[]
): Call<Sent, boolean, Method> => ({ ...change(call, ...only), isConfirmed: true });

/**
 * Marks a call that the user's changes don't reload: what strangers offer, which changes all the time, and what the platform writes, which
 * hardly ever does. A change that names it reloads it all the same.
 */
export const steady = <Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
): Call<Sent, Read, Method> => ({ ...call, isSteady: true });

/** Marks a query that changes something on the server, such as what is unread: a screen sends it once per visit, and never again by itself. */
export const once = <Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
): Call<Sent, Read, Method> => ({ ...steady(call), isOnce: true });

/**
 * Marks a call whose response also changes where no request or push tells of it: others trade up for the user, Steam or the staff decides
 * something. It loads again whenever the user is back on its screen.
 */
export const untold = <Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
): Call<Sent, Read, Method> => ({ ...call, isUntold: true });

/**
 * Marks a call whose response always holds data: `withRecord(change(post<…>('SPBTeam/CreateTeam')))`. A success without any is a failure
 * then, and after a change it counts like a lost response: it may have gone through. After `false`, nothing has changed.
 */
export const withRecord = <Sent, Read, Method extends 'GET' | 'POST'>(
  call: Call<Sent, Read, Method>,
): Call<Sent, NonNullable<Read>, Method> & { hasRecord: true } =>
  ({ ...call, hasRecord: true }) as Call<Sent, NonNullable<Read>, Method> & { hasRecord: true };

/** The body of a POST without parameters whose server wants an object all the same. */
export type EmptyBody = Record<string, never>;

type Parameter<Marked extends Call> = keyof NonNullable<Marked['types']>['sent'] & string;

/**
 * Marks a change that would be refused, or made twice, if it was sent again after a lost response: `callApi` asks for the way out of its form
 * (`ifUnanswered`). Before there is a response it isn't sent again either, also not by somebody who has left the page and come back.
 * `differsBy`: the parameters that make it another change, where not all of them do. Money moves once, whatever the amount.
 */
export const single = <Marked extends Call>(
  call: Marked,
  differsBy?: readonly Parameter<Marked>[],
): Marked & { isSingle: true } => ({ ...call, isSingle: true, differsBy });

/** The parameters of a call without any. A POST sends `null` for it. */
export type Nothing = EmptyBody | null | undefined | void;

/** A page of rows, the response of most list calls. */
export interface Page<Row> {
  PageResult: Row[];
  TotalRecord: number;
}

/** The envelope of every response. */
export interface ApiResponse<Data = unknown> {
  StatusCode: number;
  StatusMsg: string;
  StatusData: {
    ResultCode: number | string;
    /** For the user. Servers may leave it out. */
    ResultMsg: string | null;
    ResultData: Data;
    /** The Steam account that a Steam error is about. */
    ReturnModel?: unknown;
  };
}
