/**
 * A server call, declared once and used by both sides: the app sends it, the local service handles it.
 * This file imports nothing, so that both can load it.
 */

export type Service = 'main' | 'login' | 'upload' | 'chat';

interface CommonOptions {
  /** The server that answers it, where it isn't the main one. */
  service?: Service;
  /**
   * A response without data is a failure, too, so no caller has to check for one. After a change it counts like a lost response, and `false`
   * says that the change wasn't made.
   */
  failsIf?: 'empty';
  /**
   * Number fields that some servers leave out where they are 0. `callApi` fills in the 0, in the record or in each row. "Player.Level"
   * names a field of a record, or of the rows of a list, within it.
   */
  zeros?: readonly string[];
}

interface ReadOptions extends CommonOptions {
  /**
   * When it loads again by itself: after every change, unless this says otherwise. 'onFocus': also when the user is back on its screen, since
   * others, Steam or the staff decide it, and nobody tells the app. 'never': it doesn't depend on what the user changes.
   */
  reload?: 'onFocus' | 'never';
}

interface ChangeOptions extends CommonOptions {
  /** The calls whose responses it changes. Without this, whatever is on the screen loads again; with `[]`, nothing does. */
  affects?: readonly { path: string }[];
  /**
   * The parameters that tell two changes apart; by default all of them. Without the amount among them, a payment isn't sent again with
   * another one.
   */
  identifiedBy?: readonly string[];
}

type Method = 'GET' | 'POST';

export interface Call<Sent = unknown, Read = unknown, By extends Method = Method> extends ReadOptions, ChangeOptions {
  readonly method: By;
  /** Controller and action, without the leading "/Api/"; or the whole path, with its leading "/". */
  readonly path: string;
  readonly service: Service;
  readonly isChange?: boolean;
  /** Never set; it only carries the two types. */
  readonly types?: { sent: Sent; read: Read };
}

export const pathOf = ({ path }: Pick<Call, 'path'>): string => (path.startsWith('/') ? path : `/Api/${path}`);

interface Filled {
  failsIf: 'empty';
}

/**
 * Overloads, since the service's handlers need the method, and `failsIf` takes `null` out of the response. `Marks` are more types for
 * `callApi`.
 */
interface Declare<Options, Marks = unknown> {
  <Sent, Read>(
    request: `GET ${string}`,
    options: Options & Filled,
  ): Call<Sent, NonNullable<Read>, 'GET'> & Filled & Marks;
  <Sent, Read>(
    request: `POST ${string}`,
    options: Options & Filled,
  ): Call<Sent, NonNullable<Read>, 'POST'> & Filled & Marks;
  <Sent, Read>(request: `GET ${string}`, options?: Options): Call<Sent, Read, 'GET'> & Marks;
  <Sent, Read>(request: `POST ${string}`, options?: Options): Call<Sent, Read, 'POST'> & Marks;
}

const declare =
  (marks: object) =>
  (request: string, options: object = {}) => {
    const [method, path] = request.split(' ');
    return { method, path, service: 'main', ...options, ...marks };
  };

/** A call that changes nothing: `read<{ gameId: string }, Wallet>('GET UserFundManage/GetTotalMoney')`. */
export const read = declare({}) as Declare<ReadOptions>;

/** A call that changes something: `change<{ id: string }, unknown>('POST Order/CancelOrder')`. What is on the screen loads again afterwards. */
export const change = declare({ isChange: true }) as Declare<ChangeOptions>;

/**
 * A change that would be refused, or made twice, if it was sent again after a lost response: `callApi` asks for the way out of its form
 * (`ifUnanswered`). Before there is a response it isn't sent again either, also not by somebody who has left the page and come back.
 */
export const changeOnce = declare({ isChange: true, isOnce: true }) as Declare<ChangeOptions, { isOnce: true }>;

/** The body of a POST without parameters whose server wants an object all the same. */
export type EmptyBody = Record<string, never>;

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
