import { useRef } from 'react';
import { useInfiniteQuery } from '@tanstack/react-query';
import { asFailure, showingFailures, type Failure } from './callApi';
import { useIsDropped } from './gone';
import { pagedQuery, totalIn, type Conditions, type PagedOptions, type Pages } from './pagedQuery';
import { queryClient } from './queryClient';
import { askAnew, useQueryMeta } from './reload';
import { sameId, type Id } from '@/core/helpers/sameId';
import { session, useIsSignedIn, useOwner } from '@/core/login/session';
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
  /** The user has scrolled, to this share of the rows. */
  scrolledTo: (share: number) => void;
  /** Loads the next page and returns all rows, for a screen that covers the list: a covered list doesn't render. */
  loadNext: () => Promise<{ rows: readonly Row[]; isEnd: boolean }>;
  /** Starts again at page one. Sends nothing until `when` is true. */
  refresh: () => Promise<void>;
  /** Changes a row, or removes it with `null`, until the list has loaded again. */
  edit: (id: Id, change: Partial<Row> | null) => void;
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

/** For a list's `enrich`, where rows count down: further pages and edits don't start them again. */
export async function timed<Row extends object>(page: Page<Row>): Promise<Page<Timed<Row>>> {
  const answeredAt = Date.now();
  return { ...page, PageResult: page.PageResult.map((row) => ({ ...row, answeredAt })) };
}

/** A list with more pages loads only those around the window again, and the others once the user scrolls there. */
const LONG = 5;

/** Rows from a server, page by page. `components/lists/PagedList` shows them. */
export function usePagedList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
): PagedResult<Row, Read> {
  type Loaded = Pages<Row, Read>;
  const { isGuest, isWhole, rowsIn, query: paged } = pagedQuery(call, conditions, options, useOwner(), useIsSignedIn());
  const { queryKey } = paged;
  /** The share of the rows above the window. Before any scroll, no page counts as far. */
  const above = useRef(NaN);
  const getPages = () => queryClient.getQueryData<Loaded>(queryKey)?.pages ?? [];
  /** The first page always loads again, for what it holds besides its rows. */
  const isFar = (page: number, { length }: Loaded['pages']) =>
    length > LONG && page > 0 && Math.abs(page - above.current * length) > 2;
  /** The user has scrolled to old pages: the others stay as they are, unless something changes meanwhile. */
  const isScroll = useRef(false);
  const query = useInfiniteQuery({
    ...paged,
    queryFn: async (context) => {
      const pages = getPages();
      const held = pages[context.pageParam - 1];
      const isOld = !isScroll.current || !!queryClient.getQueryState(queryKey)?.isInvalidated || !!held?.isOld;
      return held && (!isOld || isFar(context.pageParam - 1, pages)) ? { ...held, isOld } : paged.queryFn(context);
    },
    enabled: options.when ?? true,
    meta: useQueryMeta(call, options.quiet),
    placeholderData: (previous, previousQuery) => {
      const [, , before, ...others] = previousQuery?.queryKey ?? [];
      // A guest's rows may stay through the login, but never another user's. Without rows there is nothing to keep.
      const isAllowed = (before === '' || before === queryKey[2]) && others.at(-1) === queryKey.at(-1);
      return isAllowed && previous?.pages.some(({ rows }) => rows.length) ? previous : undefined;
    },
  });

  const latestFailure = asFailure(query.error);
  // A further page that isn't there leaves the others.
  const data = useIsDropped(query.isFetchNextPageError ? undefined : latestFailure) ? undefined : query.data;
  const rows = rowsIn(data?.pages);
  const needsLogin = isGuest && !(data && isWhole(data.pages));

  const change = (next: (now: Loaded) => Loaded) => {
    const updatedAt = queryClient.getQueryState(queryKey)?.dataUpdatedAt;
    queryClient.setQueryData<Loaded>(queryKey, (now) => now && next(now), { updatedAt });
  };
  const editAll: PagedResult<Row, Read>['editAll'] = (changeOf) => {
    // Any edit makes TanStack Query take the list for up to date.
    let isOld = !!queryClient.getQueryState(queryKey)?.isInvalidated;
    change(({ pages, pageParams }) => {
      const edited = pages.map((page) => ({
        ...page,
        rows: page.rows.flatMap((row) => {
          const news = changeOf(row);
          if (news !== undefined) isOld = true;
          return news === null ? [] : [news ? { ...row, ...news } : row];
        }),
      }));
      const count = (all: typeof pages) => all.reduce((sum, page) => sum + page.rows.length, 0);
      const removed = count(pages) - count(edited);
      return { pageParams, pages: edited.map((page) => ({ ...page, total: page.total && page.total - removed })) };
    });
    if (isOld) void queryClient.invalidateQueries({ queryKey, exact: true, refetchType: 'none' });
    askAnew({ queryKey, exact: true });
  };

  const fetchNext = async () => {
    // After a change: a further page would make the others count as up to date.
    if (queryClient.getQueryState(queryKey)?.isInvalidated && !query.isFetchNextPageError)
      await query.refetch({ cancelRefetch: false });
    const next = () => query.fetchNextPage({ cancelRefetch: false });
    return options.quiet ? next() : showingFailures(next);
  };

  return {
    rows,
    key: JSON.stringify([call.path, conditions, options.scope]),
    answeredAt: query.dataUpdatedAt,
    total: totalIn(data?.pages) ?? rows.length,
    first: data?.pages[0]?.read,
    isLoading: query.isPending,
    isChanging: query.isPlaceholderData,
    failure: data === undefined || query.isPlaceholderData ? latestFailure : undefined,
    isEnd: !query.hasNextPage && !needsLogin,
    needsLogin,
    moreFailed: query.isError && query.hasNextPage && !query.isFetching,
    loadMore: () => void (query.hasNextPage && fetchNext()),
    scrolledTo: (share) => {
      above.current = share;
      const isDue = getPages().some(({ isOld }, page, pages) => isOld && !isFar(page, pages));
      if (!isDue || query.isError || queryClient.getQueryState(queryKey)?.fetchStatus !== 'idle') return;
      isScroll.current = true;
      void query.refetch().finally(() => (isScroll.current = false));
    },
    loadNext: async () => {
      const { data } = await fetchNext();
      return { rows: rowsIn(data?.pages), isEnd: !data || isWhole(data.pages) };
    },
    refresh: async () => {
      if (options.when === false) return;
      await queryClient.fetchInfiniteQuery({ ...paged, pages: 1, staleTime: 0 }).catch(() => undefined);
    },
    edit: (id, news) => editAll((row) => (sameId(options.idOf(row), id) ? news : undefined)),
    editAll,
  };
}

/** Fetches a list's first page before its screen is there. Resolves when the request has ended, well or not. */
export function prefetchList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
): Promise<void> {
  const { query } = pagedQuery<Sent, Row, Read>(call, conditions, options, session.owner, session.isSignedIn);
  return queryClient.prefetchInfiniteQuery({ ...query, gcTime: 60_000 });
}
