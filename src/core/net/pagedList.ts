import { useInfiniteQuery, useQuery, useQueryClient, type InfiniteQueryObserverResult } from '@tanstack/react-query';
import { showFailure } from './actions';
import { asFailure, Failure } from './callApi';
import { useIsDropped } from './gone';
import { isRepeated, nextStep } from './longLists';
import { pagedQuery, type Conditions, type Edits, type PagedOptions, type Pages } from './pagedQuery';
import { queryClient } from './queryClient';
import { untilTranslated } from './record';
import { loadUnasked, scrolledTo, useQueryMeta } from './reload';
import { sameId, type Id } from '@/core/helpers/sameId';
import { session, useIsSignedIn, useOwner } from '@/core/login/session';
import { getLanguage, useLanguage } from '@/core/i18n/texts';
import type { Call, Page } from '@/core/contract';

export interface PagedResult<Row, Read = unknown> {
  rows: readonly Row[];
  /** Names the query: the rows of another one start at the top. A guest who logs in keeps their place. */
  key: string;
  /** When the latest page came. Countdowns in rows start at the row's own `answeredAt`: see `timed`. */
  answeredAt: number;
  /** The server's latest total. */
  total: number;
  /** The first page, for what it holds besides its rows. */
  first: Read | undefined;
  /** There is no response yet, be it on its way or not asked for until `when` is true. */
  isLoading: boolean;
  /** The rows are those of the previous query, until the new ones are there. */
  isChanging: boolean;
  failure: Failure | undefined;
  /** The last row has loaded. */
  isEnd: boolean;
  /** There is more than the one page that guests see. */
  needsLogin: boolean;
  /** The next page has failed. `loadMore` requests it again. */
  moreFailed: boolean;
  loadMore: () => void;
  /** The user has scrolled, to this share of the rows: what is old there loads again. */
  scrolledTo: (share: number) => void;
  /** Loads the next page and returns all rows, for a screen that covers the list: a covered list doesn't render. */
  loadNext: () => Promise<{ rows: readonly Row[]; isEnd: boolean }>;
  /**
   * Starts again at page one. `quiet`: the user hasn't asked for it, so a failure isn't shown. `inPlace` reloads all pages that are there,
   * so that nobody loses their place. Sends nothing until `when` is true.
   */
  refresh: (options?: { quiet?: boolean; inPlace?: boolean }) => Promise<void>;
  /** Changes a row, or removes it with `null`; a page that comes late doesn't undo it. */
  edit: (id: Id, change: Partial<Row> | null) => void;
  /** Takes a removal back: the server hasn't done it. */
  restore: (id: Id) => void;
  /** The same for all rows that are loaded by now, rendered or not; `undefined` leaves a row alone. */
  editAll: (changeOf: (row: Row) => Partial<Row> | null | undefined) => void;
}

/** A list of some of the rows: the others count for its pages only. */
export const rowsWhere = <Row, Read>(
  list: PagedResult<Row, Read>,
  isShown: (row: Row) => boolean,
): PagedResult<Row, Read> => ({
  ...list,
  rows: list.rows.filter(isShown),
  loadNext: async () => {
    const next = await list.loadNext();
    return { ...next, rows: next.rows.filter(isShown) };
  },
});

/** A row that says when it came, on the phone's clock. */
export type Timed<Row> = Row & { answeredAt: number };

/** For a list's `complete`, where rows count down: further pages and edits don't start them again. */
export async function timed<Row extends object>(page: Page<Row>): Promise<Page<Timed<Row>>> {
  const answeredAt = Date.now();
  return { ...page, PageResult: page.PageResult.map((row) => ({ ...row, answeredAt })) };
}

/** What a list shows of its query's state. */
const rendered: (keyof InfiniteQueryObserverResult)[] = [
  'data',
  'dataUpdatedAt',
  'error',
  'isPending',
  'isPlaceholderData',
];

/** Rows from a server, page by page. `components/lists/PagedList` shows them. */
export function usePagedList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
): PagedResult<Row, Read> {
  const client = useQueryClient();
  const user = useOwner();
  const isSignedIn = useIsSignedIn();
  const {
    queryKey,
    editsKey,
    isGuest,
    isWhole,
    rowsIn,
    rowsOf,
    getPages,
    getEdits,
    query: paged,
  } = pagedQuery<Sent, Row, Read>(call, conditions, options, user, isSignedIn, useLanguage());
  const query = useInfiniteQuery({
    ...paged,
    ...untilTranslated<Pages<Read>>(queryKey),
    enabled: options.when ?? true,
    meta: useQueryMeta(call),
    // A further page on its way comes in the middle of scrolling. Only after a failure does it change anything on the screen.
    notifyOnChangeProps: () =>
      client.getQueryState(queryKey)?.status === 'error' ? [...rendered, 'isFetching'] : rendered,
    placeholderData: (previous, previousQuery) => {
      const [, , before, ...others] = previousQuery?.queryKey ?? [];
      // A guest's rows may stay through the login, but never another user's. Without rows there is nothing to keep.
      const isAllowed = (before === '' || before === queryKey[2]) && others.at(-1) === queryKey.at(-1);
      return isAllowed && previous?.pages.some(({ read }) => rowsOf(read)?.length) ? previous : undefined;
    },
  });
  const { data: edits } = useQuery<Edits<Row>>({
    queryKey: editsKey,
    queryFn: () => ({}),
    enabled: false,
    gcTime: 60_000,
    // As long as the rows of the previous query show, so do their changes.
    placeholderData: (previous) => previous,
  });

  const latestFailure = asFailure(query.error);
  // A further page that isn't there leaves the others.
  const data = useIsDropped(query.isFetchNextPageError ? undefined : latestFailure) ? undefined : query.data;
  const { rows, removed } = rowsIn(data?.pages, edits);
  const total = data?.pages.at(-1)?.total;
  const needsLogin = isGuest && !(data && isWhole(data.pages));

  const refresh = async ({ quiet = false, inPlace = false } = {}) => {
    if (options.when === false) return;
    await client.cancelQueries({ queryKey, exact: true });
    const held = getPages()?.pages.length ?? 0;
    const hasRows = held > 0;
    const pages = inPlace ? Math.max(held, 1) : 1;
    const load = () => client.fetchInfiniteQuery({ ...paged, pages, staleTime: 0 });
    // If it fails, all pages stay, so the list has no place to say why.
    await (quiet ? loadUnasked(queryKey, load) : load()).catch((error: unknown) => {
      if (hasRows && !quiet && error instanceof Failure) showFailure(error);
    });
  };

  const hasNext = ({ pages, pageParams }: Pages<Read>) =>
    !!pages.length && paged.getNextPageParam(pages.at(-1)!, pages, pageParams.at(-1)!) !== undefined;
  const fetchNext = async () => {
    const { data } = await query.fetchNextPage({ cancelRefetch: false });
    // A repeated page has hardly brought anything.
    return data && isRepeated(data.pageParams.at(-1)!) && hasNext(data)
      ? (await query.fetchNextPage({ cancelRefetch: false })).data
      : data;
  };

  const edit = (id: Id, change: Partial<Row> | null) =>
    client.setQueryData<Edits<Row>>(editsKey, (now = {}) => ({
      ...now,
      [id]: [...(now[id] ?? []), { step: nextStep(), change }],
    }));

  return {
    rows,
    key: JSON.stringify([call.path, conditions, options.scope]),
    answeredAt: query.dataUpdatedAt,
    total: total ? Math.max(total - removed, 0) : rows.length,
    first: data?.pages[0]?.read,
    isLoading: query.isPending,
    isChanging: query.isPlaceholderData,
    failure: data === undefined || query.isPlaceholderData ? latestFailure : undefined,
    isEnd: !query.hasNextPage && !needsLogin,
    needsLogin,
    moreFailed: query.isError && query.hasNextPage && !query.isFetching,
    loadMore: () => {
      if (query.hasNextPage && client.getQueryState(queryKey)?.fetchStatus === 'idle') void fetchNext();
    },
    scrolledTo: (share) => scrolledTo(queryKey, share),
    loadNext: async () => {
      // The last render may be old: only the cached pages tell whether there is another.
      const held = getPages();
      const data = held && hasNext(held) ? ((await fetchNext()) ?? held) : held;
      return {
        rows: rowsIn(data?.pages, getEdits()).rows,
        isEnd: !data || !hasNext(data),
      };
    },
    refresh,
    edit,
    restore: (id) =>
      client.setQueryData<Edits<Row>>(editsKey, (now = {}) =>
        Object.fromEntries(Object.entries(now).filter(([each]) => !sameId(each, id))),
      ),
    editAll: (changeOf) => {
      const { rows: loaded, rowIds } = rowsIn(getPages()?.pages, getEdits());
      for (const [place, row] of loaded.entries()) {
        const change = changeOf(row);
        if (change !== undefined) edit(rowIds[place]!, change);
      }
    },
  };
}

/** Fetches a list's first page before its screen is there. Resolves when the request has ended, well or not. */
export function prefetchList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
): Promise<void> {
  const { query } = pagedQuery<Sent, Row, Read>(
    call,
    conditions,
    options,
    session.owner,
    session.isSignedIn,
    getLanguage(),
  );
  return queryClient.prefetchInfiniteQuery({ ...query, gcTime: 60_000 });
}
