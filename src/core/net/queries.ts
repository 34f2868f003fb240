import { useCallback, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { AppState } from 'react-native';
import {
  QueryClient,
  useInfiniteQuery,
  useQuery,
  useQueryClient,
  type InfiniteData,
  type QueryKey,
} from '@tanstack/react-query';
import { callApi, Failure } from './callApi';
import { noResponse } from './FetchManager';
import { report } from '@/core/report';
import { stored, useStored } from '@/core/store';
import { getLanguage, t, useLanguage } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { Call, Page } from '@/core/contract';

/**
 * What the servers answered, for as long as a screen shows it. A screen that is opened again asks anew.
 * Nothing is asked again by itself: who wants that says so.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      staleTime: Infinity,
      gcTime: 1000,
    },
    mutations: { retry: false, networkMode: 'always' },
  },
});

/** A question belongs to who asked it, in which language: a login, a switch or a sign-out asks again by itself. */
const keyOf = (call: Call, sent: unknown, user: string | undefined, language: string): QueryKey => [
  call.path,
  sent ?? null,
  user ?? '',
  language,
];

export interface QueryResult<Read> {
  data: Read | undefined;
  /** When it came, on the phone's clock: the start of countdowns. */
  answeredAt: number;
  /** Nothing to show yet. */
  isLoading: boolean;
  /** Asked, and refused or not reached; there is nothing older to show either. */
  failure: Failure | undefined;
  /** Why the last question failed, even where an older answer still shows. */
  latestFailure: Failure | undefined;
  /** It was kept from the last question; this one isn't answered yet. */
  isChanging: boolean;
  isRefreshing: boolean;
  /** Asks again: "try again", pull to refresh, or after an event. */
  refresh: () => Promise<void>;
}

export interface QueryOptions {
  /** Waits until it is true. */
  when?: boolean;
  quiet?: boolean;
  /** Shows the last answer while another question is asked. */
  keep?: boolean;
  /** For what decides about money: asked at each opening, and no answer to anybody else's question counts. */
  fresh?: boolean;
}

const asFailure = (error: unknown): Failure | undefined =>
  error instanceof Failure ? error : error ? new Failure(noResponse(), false) : undefined;

/** One record from a server. */
export function useApiQuery<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  { when = true, quiet, keep, fresh }: QueryOptions = {},
): QueryResult<Read> {
  const user = useStored('USERINFO')?.UserId;
  const asker = useId();
  const isOwn = (key: QueryKey | undefined) => key?.[2] === (user ?? '');
  const query = useQuery({
    queryKey: [...keyOf(call, sent, user, useLanguage()), ...(fresh ? [asker] : [])],
    ...(fresh && { gcTime: 0 }),
    // An absent answer is an answer; the cache only takes `undefined` for a mistake.
    queryFn: async ({ signal }) =>
      ((await callApi(call as Call<unknown, Read>, sent, { signal, quiet, isQuery: true })) ?? null) as Read,
    enabled: when,
    // Never what another user saw.
    placeholderData: keep ? (previous, before) => (isOwn(before?.queryKey) ? previous : undefined) : undefined,
  });
  const { refetch } = query;
  return {
    data: query.data ?? undefined,
    answeredAt: query.dataUpdatedAt,
    isLoading: query.isLoading,
    failure: query.data === undefined ? asFailure(query.error) : undefined,
    latestFailure: asFailure(query.error),
    isChanging: query.isPlaceholderData,
    isRefreshing: query.isRefetching,
    refresh: useCallback(async () => void (await refetch()), [refetch]),
  };
}

/** Asks again whatever has failed on the open screens and left a gap there. */
export const retryFailedQueries = (): Promise<void> =>
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.data === undefined,
  });

/** Asks before the screen is there that will show it. The answer waits a minute. */
export function prefetch<Sent, Read>(call: Call<Sent, Read>, sent: Sent): Promise<void> {
  return queryClient.prefetchQuery({
    queryKey: keyOf(call, sent, stored.get('USERINFO')?.UserId, getLanguage()),
    queryFn: async ({ signal }) =>
      ((await callApi(call as Call<unknown, Read>, sent, { signal, isQuery: true })) ?? null) as Read,
    gcTime: 60_000,
  });
}

export interface PagedOptions<Row, Read> {
  /** What tells rows apart. No row stands in the list twice. */
  idOf: (row: Row) => string;
  pageSize?: number;
  /** Guests get one page of ten and a link to the login. */
  forGuests?: boolean;
  when?: boolean;
  quiet?: boolean;
  /** Rows of one scope (a game, a tab) stay while another sort or filter is asked for; those of another scope go at once. */
  scope?: string | number;
  /** How the request names its page. */
  paging?: (index: number, size: number) => object;
  /** Where the rows stand in the answer, when it isn't a plain page. */
  rowsOf?: (answer: Read) => readonly Row[] | null | undefined;
  totalOf?: (answer: Read) => number | undefined;
  /** Adds to a page what other calls know of its rows, before it is shown. */
  complete?: (answer: NonNullable<Read>, signal: AbortSignal) => Promise<NonNullable<Read>>;
}

export interface PagedResult<Row, Read = unknown> {
  rows: readonly Row[];
  /** Names the question: another one starts at the top of the list. */
  key: string;
  /** When they came, on the phone's clock: the start of countdowns. */
  answeredAt: number;
  /** How many there are in all, as the server last said. */
  total: number;
  /** The first page's answer, for what stands beside its rows. */
  first: Read | undefined;
  isLoading: boolean;
  /** The rows are those of the last question; the new ones are on their way. */
  isChanging: boolean;
  failure: Failure | undefined;
  /** The last row is there. */
  isEnd: boolean;
  /** There is more than the one page that a guest sees, or he may not ask at all. */
  needsLogin: boolean;
  /** There are more rows, and the last question failed: they come when the user says so. */
  moreFailed: boolean;
  loadMore: () => void;
  /** Loads the next page and answers all rows, for a screen that covers the list: a covered list isn't drawn. */
  loadNext: () => Promise<{ rows: readonly Row[]; isEnd: boolean }>;
  /** Starts again at page one. What the user hasn't asked for fails `quiet`ly. */
  refresh: (options?: { quiet?: boolean }) => Promise<void>;
  /** Changes a row, or takes it away with `null`; a page that comes late doesn't undo it. */
  edit: (id: string, change: Partial<Row> | null) => void;
  /** The same for all rows that the list holds by now, drawn or not; `undefined` leaves a row alone. */
  editAll: (changeOf: (row: Row) => Partial<Row> | null | undefined) => void;
}

type Edits<Row> = Record<string, Partial<Row> | null>;

const pageParameters = (index: number, size: number): object => ({ PageIndex: index, PageSize: size });
const GUEST_ROWS = 10;

/** The question of a list's page, one way for the list and for whoever asks ahead. */
function pagedQuestion<Sent, Row, Read>(
  call: Call<Sent, Read>,
  conditions: Partial<Sent>,
  options: PagedOptions<Row, Read>,
  user: string | undefined,
  language: string,
) {
  const { pageSize = 20, forGuests = false, paging = pageParameters, quiet, scope } = options;
  const isGuest = forGuests && !user;
  const size = isGuest ? GUEST_ROWS : pageSize;
  const rowsOf = options.rowsOf ?? ((answer: Read) => (answer as Page<Row> | null)?.PageResult);
  const totalOf = options.totalOf ?? ((answer: Read) => (answer as Page<Row> | null)?.TotalRecord);
  const queryKey = [...keyOf(call, conditions, user, language), size, scope ?? ''];
  /** What was changed here is kept apart from the pages and laid over them. */
  const editsKey = ['edits', ...queryKey];
  /** The last of these pages ends the list. */
  const isWhole = (pages: readonly Read[]) => {
    const last = pages.at(-1) as Read;
    const held = pages.reduce((count, page) => count + (rowsOf(page)?.length ?? 0), 0);
    return (rowsOf(last)?.length ?? 0) < size || held >= (totalOf(last) ?? Infinity);
  };
  return {
    queryKey,
    editsKey,
    isGuest,
    isWhole,
    rowsOf,
    totalOf,
    question: {
      queryKey,
      queryFn: async ({ pageParam, signal }: { pageParam: number; signal: AbortSignal }) => {
        const before = pageParam === 1 ? queryClient.getQueryData<Edits<Row>>(editsKey) : undefined;
        const page =
          (await callApi(
            call as Call<unknown, Read>,
            { ...conditions, ...paging(pageParam, size) },
            { signal, quiet, isQuery: true },
          )) ?? (null as Read);
        const whole = page && options.complete ? await options.complete(page, signal) : page;
        // The list begins anew: the server knows by now what was changed before it was asked, and what has happened since.
        if (before && !signal.aborted)
          queryClient.setQueryData<Edits<Row>>(editsKey, (now = {}) =>
            Object.fromEntries(Object.entries(now).filter(([id, edit]) => before[id] !== edit)),
          );
        return whole;
      },
      initialPageParam: 1,
      getNextPageParam: (_last: Read, pages: Read[]) => (isGuest || isWhole(pages) ? undefined : pages.length + 1),
    },
  };
}

/** Rows from a server, page by page. `components/PagedList` draws them. */
export function usePagedList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Partial<Sent>,
  options: PagedOptions<Row, Read>,
): PagedResult<Row, Read> {
  const client = useQueryClient();
  const user = useStored('USERINFO')?.UserId;
  const { queryKey, editsKey, isGuest, isWhole, rowsOf, totalOf, question } = pagedQuestion<Sent, Row, Read>(
    call,
    conditions,
    options,
    user,
    useLanguage(),
  );
  const query = useInfiniteQuery({
    ...question,
    enabled: options.when ?? true,
    // That a further page is on its way changes nothing on the screen, and comes in the middle of scrolling.
    notifyOnChangeProps: ['data', 'dataUpdatedAt', 'error', 'isLoading', 'isPlaceholderData'],
    placeholderData: (previous, previousQuery) => {
      const before = previousQuery?.queryKey;
      return before && before[2] === queryKey[2] && before.at(-1) === queryKey.at(-1) ? previous : undefined;
    },
  });
  const { data: edits } = useQuery<Edits<Row>>({
    queryKey: editsKey,
    queryFn: () => ({}),
    enabled: false,
    gcTime: 60_000,
  });

  const rowsIn = (pages: readonly Read[] = [], changes: Edits<Row> = {}) => {
    const seen = new Set<string>();
    const rows: Row[] = [];
    for (const page of pages) {
      for (const row of rowsOf(page) ?? []) {
        const id = options.idOf(row);
        if (seen.has(id)) continue;
        seen.add(id);
        const edit = changes[id];
        if (edit !== null) rows.push(edit ? { ...row, ...edit } : row);
      }
    }
    return { seen, rows };
  };
  const { seen, rows } = rowsIn(query.data?.pages, edits);
  const last = query.data?.pages.at(-1);
  const needsLogin = isGuest && !(query.data && isWhole(query.data.pages));
  const removed = Object.keys(edits ?? {}).filter((id) => edits![id] === null && seen.has(id)).length;

  const refresh = async ({ quiet = false } = {}) => {
    await client.cancelQueries({ queryKey, exact: true });
    const hasRows = client.getQueryData(queryKey) !== undefined;
    // Only the first page is asked for again. If it doesn't come, all pages stay, so the list has no place to say why.
    await client.fetchInfiniteQuery({ ...question, pages: 1, staleTime: 0 }).catch((error: unknown) => {
      if (hasRows && !quiet && error instanceof Failure) showFailure(error);
    });
  };

  const edit = (id: string, change: Partial<Row> | null) =>
    client.setQueryData<Edits<Row>>(editsKey, (now = {}) => ({
      ...now,
      [id]: change === null || now[id] === null ? null : { ...now[id], ...change },
    }));

  return {
    rows,
    key: JSON.stringify(queryKey),
    answeredAt: query.dataUpdatedAt,
    total: Math.max((last && totalOf(last)) ?? rows.length, 0) - (last ? removed : 0),
    first: query.data?.pages[0],
    isLoading: query.isLoading,
    isChanging: query.isPlaceholderData,
    failure: query.data === undefined || query.isPlaceholderData ? asFailure(query.error) : undefined,
    isEnd: !query.hasNextPage && !needsLogin,
    needsLogin,
    moreFailed: query.isError && query.hasNextPage,
    loadMore: () => {
      if (query.hasNextPage && client.getQueryState(queryKey)?.fetchStatus === 'idle')
        void query.fetchNextPage({ cancelRefetch: false });
    },
    loadNext: async () => {
      // What was drawn last may be old: only the pages themselves tell whether there is another.
      const held = client.getQueryData<InfiniteData<Read>>(queryKey)?.pages ?? [];
      const hasMore = !!held.length && question.getNextPageParam(held.at(-1)!, held) !== undefined;
      const pages = hasMore ? ((await query.fetchNextPage({ cancelRefetch: false })).data?.pages ?? held) : held;
      const isEnd = !pages.length || question.getNextPageParam(pages.at(-1)!, [...pages]) === undefined;
      return { rows: rowsIn(pages, client.getQueryData<Edits<Row>>(editsKey)).rows, isEnd };
    },
    refresh,
    edit,
    editAll: (changeOf) => {
      for (const row of rowsIn(
        client.getQueryData<InfiniteData<Read>>(queryKey)?.pages,
        client.getQueryData<Edits<Row>>(editsKey),
      ).rows) {
        const change = changeOf(row);
        if (change !== undefined) edit(options.idOf(row), change);
      }
    },
  };
}

/** Asks for a list's first page before its screen is there. Ends with the answer, whatever it is. */
export function prefetchList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Partial<Sent>,
  options: PagedOptions<Row, Read>,
): Promise<void> {
  const { question } = pagedQuestion<Sent, Row, Read>(
    call,
    conditions,
    options,
    stored.get('USERINFO')?.UserId,
    getLanguage(),
  );
  return queryClient.prefetchInfiniteQuery({ ...question, gcTime: 60_000 });
}

/** Shows a failure once. What isn't a server's refusal is a fault of ours, and reported. */
export function showFailure(error: unknown): void {
  if (!(error instanceof Failure)) report('action', error);
  else if (!error.shown) ToastUtil.showText(error.message || t('refused'));
}

async function attempt(action: () => Promise<unknown>): Promise<boolean> {
  try {
    await action();
    return true;
  } catch (error) {
    showFailure(error);
    return false;
  }
}

/**
 * Something that the user does: one run at a time, busy while it runs, its failure shown once, always an end.
 * `run` answers whether it went through.
 */
export function useAction<Arguments extends unknown[]>(
  action: (...sent: Arguments) => Promise<unknown>,
): { run: (...sent: Arguments) => Promise<boolean>; isBusy: boolean } {
  const [isBusy, setBusy] = useState(false);
  const runs = useRef(false);
  const run = async (...sent: Arguments) => {
    if (runs.current) return false;
    runs.current = true;
    setBusy(true);
    return attempt(() => action(...sent)).finally(() => {
      runs.current = false;
      setBusy(false);
    });
  };
  return { run, isBusy };
}

/**
 * Does something again and again while `isOn`: one run at a time, the next after the last has ended.
 * Single failures are passed over. It stops with its owner, and rests in the background.
 */
export function usePoll(poll: () => Promise<unknown>, every: number, isOn = true): void {
  const latest = useEffectEvent(poll);
  useEffect(() => {
    if (!isOn) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const next = () => {
      timer = setTimeout(async () => {
        if (AppState.currentState !== 'background') await latest().catch(() => undefined);
        if (!isOver) next();
      }, every);
    };
    next();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [every, isOn]);
}
