import { useCallback, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { AppState } from 'react-native';
import {
  useInfiniteQuery,
  useQuery,
  useQueryClient,
  type InfiniteQueryObserverResult,
  type QueryKey,
} from '@tanstack/react-query';
import { Failure, isUnanswered, type CallOptions } from './callApi';
import { noResponse } from './FetchManager';
import { nextStep } from './longLists';
import { pagedQuery, type Edits, type PagedOptions, type Pages } from './pagedQuery';
import { queryClient } from './queryClient';
import { getRecord, keyOf } from './record';
import { isReload, latestReload, marksOf, scrolledTo, useQueryMeta } from './reload';
import { briefly } from '@/core/helpers/briefly';
import { report } from '@/core/report';
import { session, useIsSignedIn, useOwner } from '@/core/login/session';
import { getLanguage, t, useLanguage } from '@/core/i18n/texts';
import { chooseRow } from '@/core/navigation/place';
import { useScreenKey } from '@/core/navigation/router';
import { isUploading, nextMoment, useSending } from '@/core/navigation/sending';
import { ToastUtil } from '@/core/ToastUtil';
import type { Call, Page } from '@/core/contract';

export interface QueryResult<Read> {
  data: Read | undefined;
  /** When the response came, on the phone's clock: countdowns start there. */
  answeredAt: number;
  /** The first response is on its way. */
  isLoading: boolean;
  /** The request failed, and there is no older data to show either: there never was, or what it describes is gone. */
  failure: Failure | undefined;
  /** Why the last request failed, even where older data still shows. */
  latestFailure: Failure | undefined;
  /** `data` is that of the previous query, until this one has a response. */
  isChanging: boolean;
  isRefreshing: boolean;
  /** Refetches: "try again", pull to refresh, or after an event. */
  refresh: () => Promise<void>;
}

export interface QueryOptions<Read = unknown> {
  /** Sends nothing until it is true. */
  when?: boolean;
  quiet?: boolean;
  /** Shows the data of the previous query while this one loads, and that of something that is gone by now. */
  keep?: boolean;
  /** For what decides about money: fetched at each opening, never taken from the cache. */
  fresh?: boolean;
  /** Runs before each request, which doesn't depend on its success. Gets the record that is there already. */
  after?: (known: Read | undefined) => Promise<unknown>;
  /** Sends the requests, where one isn't enough: a row may be on any of several pages. */
  load?: (options: CallOptions) => Promise<NonNullable<Read>>;
  /** What an empty response counts as: `[]` for a list that may be missing. Without it, an empty response is a failure. */
  empty?: Read;
}

const asFailure = (error: unknown): Failure | undefined =>
  error instanceof Failure ? error : error ? new Failure(noResponse(), false) : undefined;

/** One record from a server. */
export function useApiQuery<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  { when = true, quiet, keep, fresh, after, load, empty }: QueryOptions<Read> = {},
): QueryResult<Read> {
  const user = useOwner();
  const asker = useId();
  const isOwn = (key: QueryKey | undefined) => key?.[2] === (user ?? '');
  const query = useQuery({
    queryKey: [...keyOf(call, sent, user, useLanguage()), ...(fresh ? [asker] : [])],
    ...(fresh && { gcTime: 0 }),
    queryFn: async ({ signal, queryKey }) => {
      const options = { signal, quiet: quiet || isReload(queryKey) };
      if (after) await briefly(after(queryClient.getQueryData(queryKey)));
      return load ? load(options) : getRecord(call, sent, options, empty);
    },
    enabled: when,
    meta: useQueryMeta(call, quiet),
    // Never another user's data.
    placeholderData: keep ? (previous, before) => (isOwn(before?.queryKey) ? previous : undefined) : undefined,
  });
  const { refetch } = query;
  const latestFailure = asFailure(query.error);
  const data = latestFailure?.isGone && !keep ? undefined : query.data;
  return {
    data,
    answeredAt: query.dataUpdatedAt,
    isLoading: query.isLoading,
    failure: data === undefined ? latestFailure : undefined,
    latestFailure,
    isChanging: query.isPlaceholderData,
    isRefreshing: query.isRefetching,
    refresh: useCallback(async () => void (await refetch()), [refetch]),
  };
}

/** Refetches every query of the open screens that has failed and shows no data. */
export const retryFailedQueries = (): Promise<void> =>
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) =>
      state.status === 'error' && (state.data === undefined || !!asFailure(state.error)?.isGone),
  });

/** Fetches before the screen is there that will show it. The response is kept for a minute. */
export function prefetch<Sent, Read>(call: Call<Sent, Read>, sent: Sent): Promise<void> {
  return queryClient.prefetchQuery({
    queryKey: keyOf(call, sent, session.owner, getLanguage()),
    queryFn: ({ signal }) => getRecord(call, sent, { signal }),
    meta: marksOf(call),
    gcTime: 60_000,
  });
}

/** Refetches the responses of one call that open screens show. */
export const refetch = (call: Call): Promise<void> =>
  queryClient.refetchQueries({ type: 'active', queryKey: [call.path] });

/**
 * Changes a response in the cache, after a push that brings the news. Returns false when there is none. `keepsTime`: its `answeredAt`
 * stays, so countdowns that began with the response go on.
 */
export function editResponse<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  change: (now: Read) => Read,
  { keepsTime = false } = {},
): boolean {
  const key = keyOf(call, sent, session.owner, getLanguage());
  const updatedAt = keepsTime ? queryClient.getQueryState(key)?.dataUpdatedAt : undefined;
  const changed = queryClient.setQueryData<Read>(key, (now) => (now === undefined ? now : change(now)), { updatedAt });
  return changed !== undefined;
}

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
   * so that nobody loses their place.
   */
  refresh: (options?: { quiet?: boolean; inPlace?: boolean }) => Promise<void>;
  /** Changes a row, or removes it with `null`; a page that comes late doesn't undo it. */
  edit: (id: string, change: Partial<Row> | null) => void;
  /** Takes a removal back: the server hasn't done it. */
  restore: (id: string) => void;
  /** The same for all rows that are loaded by now, rendered or not; `undefined` leaves a row alone. */
  editAll: (changeOf: (row: Row) => Partial<Row> | null | undefined) => void;
}

/** A row that says when it came, on the phone's clock. */
export type Timed<Row> = Row & { answeredAt: number };

/** For a list's `complete`, where rows count down: further pages and edits don't start them again. */
export async function timed<Row extends object>(page: Page<Row>): Promise<Page<Timed<Row>>> {
  const answeredAt = Date.now();
  return { ...page, PageResult: (page.PageResult ?? []).map((row) => ({ ...row, answeredAt })) };
}

/** What a list shows of its query's state. */
const rendered: (keyof InfiniteQueryObserverResult)[] = [
  'data',
  'dataUpdatedAt',
  'error',
  'isLoading',
  'isPlaceholderData',
];

/** Rows from a server, page by page. `components/lists/PagedList` shows them. */
export function usePagedList<Sent, Read, Row = Read extends Page<infer PageRow> ? PageRow : never>(
  call: Call<Sent, Read>,
  conditions: Partial<Sent>,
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
  const data = latestFailure?.isGone && !query.isFetchNextPageError ? undefined : query.data;
  const { rows, removed } = rowsIn(data?.pages, edits);
  const total = data?.pages.at(-1)?.total;
  const needsLogin = isGuest && !(data && isWhole(data.pages));

  const refresh = async ({ quiet = false, inPlace = false } = {}) => {
    await client.cancelQueries({ queryKey, exact: true });
    const held = getPages()?.pages.length ?? 0;
    const hasRows = held > 0;
    const pages = inPlace ? Math.max(held, 1) : 1;
    // If it fails, all pages stay, so the list has no place to say why.
    await client.fetchInfiniteQuery({ ...paged, pages, staleTime: 0 }).catch((error: unknown) => {
      if (hasRows && !quiet && error instanceof Failure) showFailure(error);
    });
  };

  const hasNext = ({ pages, pageParams }: Pages<Read>) =>
    !!pages.length && paged.getNextPageParam(pages.at(-1)!, pages, pageParams.at(-1)!) !== undefined;
  const fetchNext = async () => {
    const { data } = await query.fetchNextPage({ cancelRefetch: false });
    // A page that was asked for again has hardly brought anything.
    return data && data.pageParams.at(-1)! < 0 && hasNext(data)
      ? (await query.fetchNextPage({ cancelRefetch: false })).data
      : data;
  };

  const edit = (id: string, change: Partial<Row> | null) =>
    client.setQueryData<Edits<Row>>(editsKey, (now = {}) => ({
      ...now,
      [id]: [...(now[id] ?? []), { step: nextStep(), change }],
    }));

  return {
    rows,
    key: JSON.stringify([call.path, conditions, queryKey[3], options.scope]),
    answeredAt: query.dataUpdatedAt,
    total: total ? Math.max(total - removed, 0) : rows.length,
    first: data?.pages[0]?.read,
    isLoading: query.isLoading,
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
        Object.fromEntries(Object.entries(now).filter(([each]) => each !== id)),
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
  conditions: Partial<Sent>,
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

/** Shows a failure once. What isn't a server's refusal is a bug of ours, and reported besides. */
export function showFailure(error: unknown): void {
  const failure = error instanceof Failure ? error : undefined;
  if (!failure) report('action', error);
  if (!failure?.shown) ToastUtil.showText(failure?.message || t('refused'));
}

async function attempt(action: () => Promise<unknown>): Promise<'done' | 'unsure' | 'refused'> {
  try {
    await action();
    return 'done';
  } catch (error) {
    showFailure(error);
    return isUnanswered(error) ? 'unsure' : 'refused';
  }
}

interface Run<Sent> {
  sent: Sent;
  began: number;
  isAnswered: boolean;
}

/** What is dropped so soon is an impatient tap. */
const IMPATIENCE = 1000;

/** `excludes`: whether a run that isn't over keeps another one from beginning. */
function useRuns<Sent extends unknown[]>(
  action: (...sent: Sent) => Promise<unknown>,
  excludes: (one: Run<Sent>, next: Sent) => boolean,
  isQuick = false,
) {
  const [runs, setRuns] = useState<readonly Run<Sent>[]>([]);
  const latest = useRef(runs);
  const change = (next: readonly Run<Sent>[]) => {
    latest.current = next;
    setRuns(next);
  };
  const run = async (...sent: Sent): Promise<boolean> => {
    const before = latest.current.find((one) => excludes(one, sent));
    if (before) {
      if (!before.isAnswered && Date.now() - before.began > IMPATIENCE) ToastUtil.showText(t('still_waiting'));
      return false;
    }
    const own = { sent, began: nextMoment(), isAnswered: false };
    change([...latest.current, own]);
    const earlier = latestReload();
    const result = await attempt(() => action(...sent));
    own.isAnswered = true;
    const end = () => change(latest.current.filter((one) => one !== own));
    // What the server has refused can be corrected and sent again at once.
    if (isQuick || result === 'refused' || latestReload() === earlier) end();
    else void briefly(latestReload()).then(end);
    return result === 'done';
  };
  return { run, runs };
}

/**
 * Something that the user does: one run at a time, its failure shown once. `run` resolves to whether it succeeded. When it has changed
 * something, `isBusy` lasts until the screen shows that; meanwhile only something else can be done (`run` with other arguments).
 * As long as it is busy, the inputs of its screen stay as they are: what they show is what is sent.
 */
export function useAction<Sent extends unknown[]>(action: (...sent: Sent) => Promise<unknown>) {
  const { run, runs } = useRuns(
    action,
    ({ sent, isAnswered }, next) => !isAnswered || next.every((each, at) => Object.is(each, sent[at])),
  );
  useSending(runs.at(-1)?.began);
  const screen = useScreenKey();
  const send = async (...sent: Sent): Promise<boolean> => {
    if (!isUploading(screen)) return run(...sent);
    ToastUtil.showText(t('upload_first'));
    return false;
  };
  return { run: send, isBusy: runs.length > 0 };
}

/**
 * The same for what people turn round or repeat at once, such as switches, hearts and messages, and for what sends nothing of a form, such as
 * an explanation: `isBusy` ends with the response, and the inputs stay free.
 */
export function useQuickAction<Sent extends unknown[]>(action: (...sent: Sent) => Promise<unknown>) {
  const { run, runs } = useRuns(action, () => true, true);
  return { run, isBusy: runs.length > 0 };
}

const share = (some: string | readonly string[], others: string | readonly string[]): boolean =>
  [some].flat().some((id) => [others].flat().includes(id));

/**
 * The same for the rows of a list: one run at a time for each, by its id or those of all that are selected. None waits for another, but no
 * row is in two runs, and what an earlier one was to open (`unlessLeft`) doesn't open any more.
 */
export function useRowAction<Sent extends unknown[], Rows extends string | readonly string[] = string>(
  action: (rows: Rows, ...sent: Sent) => Promise<unknown>,
) {
  const { run, runs } = useRuns(
    (...sent: [Rows, ...Sent]) => {
      chooseRow();
      return action(...sent);
    },
    ({ sent: [rows] }, [next]) => share(rows, next),
  );
  return { run, isBusy: (rows: Rows) => runs.some(({ sent }) => share(sent[0], rows)) };
}

/**
 * Repeats something while `isOn`: one run at a time, the next `every` milliseconds after the last has ended.
 * Failures are ignored. It stops when the component unmounts, and pauses in the background.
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
