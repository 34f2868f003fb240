import { useCallback, useEffect, useEffectEvent, useId } from 'react';
import { AppState } from 'react-native';
import { useIsFetching, useQuery, type Query } from '@tanstack/react-query';
import { asFailure, isQuietNow, showingFailures, type CallOptions, type Failure } from './callApi';
import { askedAgain, findUnanswered } from './delays';
import { useIsDropped } from './gone';
import { isInFront, queryClient } from './queryClient';
import { getRecord, isReload, keyOf, staleTimeOf } from './record';
import { askAnew, useQueryMeta } from './reload';
import { withTimeout } from '@/core/helpers/withTimeout';
import { session, useOwner } from '@/core/login/session';
import type { Call } from '@/core/contract';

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
  /** For what decides about money: fetched at each opening and after any change, never taken from cache or previous query. */
  fresh?: boolean;
  /** Runs before each request, which doesn't depend on its success. Gets the record that is there already. */
  after?: (known: Read | undefined) => Promise<unknown>;
  /** Sends the requests, where one isn't enough: a row may be on any of several pages. */
  load?: (options: CallOptions) => Promise<NonNullable<Read>>;
  /** What an empty response counts as: `[]` for a list that may be missing. Without it, an empty response is a failure. */
  empty?: Read;
}

/** One record from a server. */
export function useApiQuery<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  { when = true, quiet, keep, fresh, after, load, empty }: QueryOptions<Read> = {},
): QueryResult<Read> {
  const asker = useId();
  const queryKey = [...keyOf(call, sent, useOwner()), ...(fresh ? [asker] : [])];
  const query = useQuery({
    queryKey,
    // What a guest sees stays until it has loaded for who logs in, and if that fails: a form would unmount, with all that was typed.
    initialData: () => queryClient.getQueryData<NonNullable<Read>>(queryKey.map((part, at) => (at === 2 ? '' : part))),
    initialDataUpdatedAt: 0,
    staleTime: ({ state }) => (state.dataUpdateCount ? staleTimeOf(call) : 0),
    ...(fresh && { gcTime: 0 }),
    queryFn: async ({ signal }) => {
      const options = { signal, quiet: isQuietNow(quiet || isReload(queryKey)) };
      if (after) await withTimeout(after(queryClient.getQueryData(queryKey)));
      return load ? load(options) : getRecord(call, sent, options, empty);
    },
    enabled: when,
    // What a form was refused for may have changed, whatever its call says.
    meta: useQueryMeta(fresh && call.reload === 'never' ? { ...call, reload: undefined } : call, quiet),
    // Never another user's data.
    placeholderData: (previous, before) =>
      keep && !fresh && before?.queryKey[2] === queryKey[2] ? previous : undefined,
  });
  const { refetch } = query;
  const latestFailure = asFailure(query.error);
  const isDropped = useIsDropped(latestFailure, quiet || keep);
  const data = isDropped && !keep ? undefined : query.data;
  return {
    data,
    answeredAt: query.dataUpdatedAt,
    isLoading: query.isLoading,
    failure: data === undefined ? latestFailure : undefined,
    latestFailure,
    isChanging: query.isPlaceholderData,
    isRefreshing: query.isRefetching,
    refresh: useCallback(async () => void (await (quiet ? refetch() : showingFailures(refetch))), [refetch, quiet]),
  };
}

/** The screen in front has asked for something, and not quietly, that it can't show yet. */
const isLacking = (query: Query) => query.state.data === undefined && !query.meta?.isQuiet && isInFront(query);
export const useIsLacking = (): boolean => useIsFetching({ type: 'active', predicate: isLacking }, queryClient) > 0;

const hasFailed = ({ state }: Query) =>
  state.status === 'error' && (state.data === undefined || !!asFailure(state.error)?.isGone);

/** Why something in front was refused since then. It still shows what it had, and has no place to say so. */
export const refusalSince = (time: number): Failure | undefined =>
  queryClient
    .getQueryCache()
    .findAll({ type: 'active', predicate: (query) => isInFront(query) && !hasFailed(query) && !query.meta?.isQuiet })
    .map(({ state }) => (state.errorUpdatedAt >= time ? asFailure(state.error) : undefined))
    .find((failure) => failure && !failure.shown && !failure.isUnreached);

/** “Try again”: asks for all that has failed or has no response yet, and does whatever else its button is for (`own`). */
export function tryAgain(own?: () => unknown): void {
  askedAgain.set(askedAgain.get() + 1);
  const unanswered = findUnanswered();
  const failed = queryClient
    .getQueryCache()
    .findAll({ predicate: (query) => query.observers.length > 0 && hasFailed(query) });
  showingFailures(() => {
    for (const query of unanswered) void query.cancel({ silent: true });
    for (const query of [...unanswered, ...failed])
      query.fetch(undefined, { meta: query.state.fetchMeta ?? undefined }).catch(() => undefined);
    own?.();
  });
}

/** Fetches before the screen is there that will show it. The response is kept for a minute. */
export function prefetch<Sent, Read>(call: Call<Sent, Read>, sent: Sent): Promise<void> {
  return queryClient.prefetchQuery({
    queryKey: keyOf(call, sent, session.owner),
    queryFn: ({ signal }) => getRecord(call, sent, { signal }),
    gcTime: 60_000,
  });
}

/** Refetches the responses of one call that open screens show. Failures are ignored, unless `throwOnError`. */
export const refetch = (call: Call, options?: { throwOnError: boolean }): Promise<void> =>
  queryClient.refetchQueries({ type: 'active', queryKey: [call.path] }, options);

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
  const queryKey = keyOf(call, sent, session.owner);
  const updatedAt = keepsTime ? queryClient.getQueryState(queryKey)?.dataUpdatedAt : undefined;
  const edit = (now?: Read) => (now === undefined ? now : change(now));
  const changed = queryClient.setQueryData<Read>(queryKey, edit, { updatedAt });
  askAnew({ queryKey, exact: true });
  return changed !== undefined;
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
