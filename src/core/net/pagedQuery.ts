import type { QueryFunctionContext, QueryKey } from '@tanstack/react-query';
import type { Call, Page } from '@/core/contract';
import { queryClient } from './queryClient';
import { getRecord, keyOf } from './record';
import { isRenewed } from './renewal';

export interface PagedOptions<Row, Read> {
  /** What tells rows apart: a row that comes twice is shown once. */
  idOf: (row: Row) => string;
  pageSize?: number;
  /** Guests get one page and a link to the login: ten rows, or as many as this says. */
  forGuests?: boolean | number;
  when?: boolean;
  quiet?: boolean;
  /** Rows of the same scope (a game, a tab) stay while another sort or filter loads; those of another scope go at once. */
  scope?: string | number;
  /** As in `QueryOptions` of `queries.ts`. A page without its rows is an empty list anyway. */
  empty?: Read;
  /** The request's fields for the page. */
  paging?: (index: number, size: number) => object;
  /** Where the rows are in the response, when it isn't a plain page. */
  rowsOf?: (page: Read) => readonly Row[] | null | undefined;
  totalOf?: (page: Read) => number | undefined;
  /** Adds data from other calls to a page before it shows. */
  complete?: (page: NonNullable<Read>, signal: AbortSignal, index: number) => Promise<NonNullable<Read>>;
}

/**
 * Changes by row. `null`: removed since the last page came, so that the server's pages have moved up; `false`: removed before, and no
 * longer in its total.
 */
export type Edits<Row> = Record<string, Partial<Row> | null | false>;

const pageParameters = (index: number, size: number): object => ({ PageIndex: index, PageSize: size });
const GUEST_ROWS = 10;

/** The query of a paged list, shared by `usePagedList` and `prefetchList`. */
export function pagedQuery<Sent, Row, Read>(
  call: Call<Sent, Read>,
  conditions: Partial<Sent>,
  options: PagedOptions<Row, Read>,
  user: string | undefined,
  language: string,
) {
  const { pageSize = 20, forGuests = false, paging = pageParameters, quiet, scope } = options;
  const isGuest = !!forGuests && !user;
  const size = !isGuest ? pageSize : forGuests === true ? GUEST_ROWS : Number(forGuests);
  const rowsOf = options.rowsOf ?? ((page: Read) => (page as Page<Row>).PageResult);
  const totalOf = options.totalOf ?? ((page: Read) => (page as Page<Row>).TotalRecord);
  const queryKey = [...keyOf(call, conditions, user, language), size, scope ?? ''];
  /** Rows that were changed or removed in the app. They are stored apart from the pages and applied on top of them. */
  const editsKey = ['edits', ...queryKey];
  const idsOf = (pages: readonly Read[]) => new Set(pages.flatMap((page) => rowsOf(page) ?? []).map(options.idOf));
  const editsOf = (ids: ReadonlySet<string>) => {
    const edits = queryClient.getQueryData<Edits<Row>>(editsKey) ?? {};
    return Object.entries(edits).flatMap(([id, edit]) => (ids.has(id) ? [edit] : []));
  };
  /** Rows have moved up from the page after these, so that the last one has to be asked for again. */
  const hasGap = (pages: readonly Read[]) => editsOf(idsOf(pages)).includes(null);
  /** The last of these pages ends the list. So does a page without a new row: the next would hardly have one. A total of 0 is ignored. */
  const isWhole = (pages: readonly Read[], isRepeated = false) => {
    const last = pages.at(-1) as Read;
    const ids = idsOf(pages);
    const uncounted = editsOf(ids).filter((edit) => edit === false).length;
    if ((rowsOf(last) ?? []).length < size || ids.size - uncounted >= (totalOf(last) || Infinity)) return true;
    return !isRepeated && ids.size === idsOf(pages.slice(0, -1)).size;
  };
  return {
    queryKey,
    editsKey,
    isGuest,
    isWhole,
    rowsOf,
    totalOf,
    query: {
      queryKey,
      queryFn: async ({ pageParam, signal, queryKey: key }: QueryFunctionContext<QueryKey, number>) => {
        const before = queryClient.getQueryData<Edits<Row>>(editsKey);
        const page = await getRecord(
          call,
          { ...conditions, ...paging(Math.abs(pageParam), size) } as Sent,
          { signal, quiet: quiet || isRenewed(key) },
          options.empty,
        );
        const whole = options.complete ? await options.complete(page, signal, Math.abs(pageParam)) : page;
        // A list that starts again has the changes from before the request already, and newer ones besides. Any page has the new total.
        if (before && !signal.aborted)
          queryClient.setQueryData<Edits<Row>>(editsKey, (now = {}) =>
            Object.fromEntries(
              Object.entries(now).flatMap(([id, edit]) =>
                before[id] !== edit ? [[id, edit]] : pageParam === 1 ? [] : [[id, edit === null ? false : edit]],
              ),
            ),
          );
        return whole;
      },
      initialPageParam: 1,
      // A page that is asked for again has a negative number: -1 doesn't start the list again.
      getNextPageParam: (_last: Read, pages: Read[], asked: number) => {
        if (isGuest || isWhole(pages, asked < 0)) return undefined;
        return hasGap(pages) ? -Math.abs(asked) : Math.abs(asked) + 1;
      },
    },
  };
}
