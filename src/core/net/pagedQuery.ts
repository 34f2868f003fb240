import type { InfiniteData, QueryFunctionContext, QueryKey } from '@tanstack/react-query';
import { distinct } from '@/platform/list/distinct';
import type { Call, Page } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';
import { isRepeated, nextStep } from './longLists';
import { queryClient } from './queryClient';
import { getRecord, keyOf, noRows } from './record';
import { isUnasked, marksOf } from './reload';

interface Options<Row, Read> {
  /** A row that has moved to the next page meanwhile is shown once. `noId` where the server sends nothing that tells rows apart. */
  idOf: (row: Row) => Id;
  pageSize?: number;
  /** Guests get one page and a link to the login: ten rows, or as many as this says. */
  forGuests?: boolean | number;
  when?: boolean;
  quiet?: boolean;
  /** Rows of the same scope (a game, a tab) stay while another sort or filter loads; those of another scope go at once. */
  scope?: string | number;
  /** What an empty response counts as, where it isn't a page without rows. */
  empty?: Read;
  /** The request's fields for the page. */
  paging?: (index: number, size: number) => object;
  /** Where the rows are in the response, when it isn't a plain page. */
  rowsOf?: (page: Read) => readonly Row[] | null | undefined;
  totalOf?: (page: Read) => number | undefined;
  /** Adds data from other calls to a page before it shows. */
  complete?: (page: NonNullable<Read>, signal: AbortSignal) => Promise<NonNullable<Read>>;
}

/** An empty response counts as a page without rows. Where the call returns a plain list, that would fail, so `empty` is required. */
export type PagedOptions<Row, Read> = Options<Row, Read> &
  (NonNullable<Read> extends readonly unknown[] ? { empty: Read } : unknown);

/** What a list's request says besides its page. */
export type Conditions<Sent> = Omit<Sent, 'PageIndex' | 'PageSize' | 'pageIndex' | 'pageSize' | 'pagesIndex'>;

/** A page, when it was requested, what tells its rows apart, and how many rows the list has, as the latest page says. */
export interface RequestedPage<Read> {
  step: number;
  read: Read;
  ids: readonly string[];
  total: number | undefined;
}
export type Pages<Read> = InfiniteData<RequestedPage<Read>, number>;

/** What was changed in the app, by row; `null` removes it. */
export type Edits<Row> = Record<string, readonly { step: number; change: Partial<Row> | null }[]>;

const pageParameters = (index: number, size: number): object => ({ PageIndex: index, PageSize: size });
const GUEST_ROWS = 10;

/** The `idOf` of rows that have none. */
export const noId = (): string => '';
/** What servers send, or leave out, in place of an id. */
const isMissing = (id: unknown) => /^(0|null|undefined)?$/.test(String(id));

/** The query of a paged list, shared by `usePagedList` and `prefetchList`. */
export function pagedQuery<Sent, Row, Read>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
  user: string | undefined,
  isSignedIn: boolean,
  language: string,
) {
  const { pageSize = 20, forGuests = false, paging = pageParameters, quiet, scope } = options;
  const guestRows = forGuests === true ? GUEST_ROWS : Number(forGuests);
  // After an expired login the pages stay, but the server treats their user as a guest.
  const isGuest = !!forGuests && !isSignedIn;
  const size = forGuests && !user ? guestRows : pageSize;
  const rowsOf = options.rowsOf ?? ((page: Read) => (page as Page<Row>).PageResult);
  const totalOf = options.totalOf ?? ((page: Read) => (page as Page<Row>).TotalRecord);
  const list = [size, scope ?? ''];
  const queryKey = [...keyOf(call, conditions, user, language), ...list];
  /** Rows that were changed or removed in the app, in any language. They are stored apart from the pages and applied on top of them. */
  const editsKey = ['edits', call.path, conditions, user, ...list];
  /** Rows of one page are never the same, even with one id. Those without one are no other page's rows either. */
  const idsIn = (rows: readonly Row[], page: number) =>
    distinct(
      rows.map((row) => {
        const id = options.idOf(row);
        return isMissing(id) ? `${page} ${JSON.stringify(row)}` : String(id);
      }),
    );
  const getPages = () => queryClient.getQueryData<Pages<Read>>(queryKey);
  const getEdits = () => queryClient.getQueryData<Edits<Row>>(editsKey);
  /** `removed`: so many rows were taken away since the latest request. The server's pages have moved up, and its total is too high. */
  const rowsIn = (pages: readonly RequestedPage<Read>[] = [], edits: Edits<Row> = {}) => {
    const latest = Math.max(...pages.map(({ step }) => step));
    const seen = new Set<string>();
    const rows: Row[] = [];
    /** The rows' ids, as changes name them. */
    const rowIds: string[] = [];
    let removed = 0;
    for (const { step, read, ids } of pages) {
      for (const [place, row] of (rowsOf(read) ?? []).entries()) {
        if (seen.has(ids[place]!)) continue;
        seen.add(ids[place]!);
        const id = isMissing(options.idOf(row)) ? ids[place]! : String(options.idOf(row));
        const newer = edits[id]?.filter((edit) => edit.step > step) ?? [];
        const removal = newer.find(({ change }) => !change);
        if (!removal) {
          rows.push(newer.length ? Object.assign({}, row, ...newer.map(({ change }) => change)) : row);
          rowIds.push(id);
        } else if (removal.step > latest) removed += 1;
      }
    }
    return { rows, rowIds, removed, seen };
  };
  /**
   * The last of these pages ends the list. So does a page without a new row: the next would hardly have one. A total of 0 is ignored; only
   * then does a page that isn't full end the list, since servers may leave out rows of any page.
   */
  const isWhole = (pages: readonly RequestedPage<Read>[], asked = 1) => {
    const { ids, total } = pages.at(-1)!;
    const { rows, removed, seen } = rowsIn(pages, getEdits());
    const isEnd = total && !isGuest ? !ids.length : ids.length < (isGuest ? guestRows : size);
    if (isEnd || rows.length + removed >= (total || Infinity)) return true;
    return !isRepeated(asked) && seen.size === rowsIn(pages.slice(0, -1)).seen.size;
  };
  return {
    queryKey,
    editsKey,
    isGuest,
    isWhole,
    rowsIn,
    rowsOf,
    getPages,
    getEdits,
    query: {
      queryKey,
      meta: marksOf(call),
      queryFn: async ({ pageParam, signal, queryKey: key }: QueryFunctionContext<QueryKey, number>) => {
        const step = nextStep();
        const index = Math.abs(pageParam);
        const record = await getRecord(
          call,
          { ...conditions, ...paging(index, size) } as Sent,
          { signal, quiet: quiet || isUnasked(key) },
          options.empty ?? (noRows as Read),
        );
        // Where there is nothing to list, some servers send no list.
        const page = options.rowsOf ? record : { ...record, PageResult: rowsOf(record) ?? [] };
        const read = options.complete ? await options.complete(page, signal) : page;
        return { step, read, ids: idsIn(rowsOf(read) ?? [], index), total: totalOf(read) };
      },
      initialPageParam: 1,
      getNextPageParam: (_last: RequestedPage<Read>, pages: RequestedPage<Read>[], asked: number) => {
        if (isGuest || isWhole(pages, asked)) return undefined;
        const { rows, removed } = rowsIn(pages, getEdits());
        // See `isRepeated`.
        return removed ? -Math.min(Math.abs(asked), Math.floor(rows.length / size) + 1) : Math.abs(asked) + 1;
      },
    },
  };
}
