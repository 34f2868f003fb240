import { createContext, createElement, use, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { NavigationContext } from '@react-navigation/native';
import { hashKey, type Query, type QueryKey } from '@tanstack/react-query';
import { onTabMessage, tellTabs } from '@/platform/page';
import type { Call } from '@/core/contract';
import { pause } from '@/core/helpers/pause';
import { pauseLeft } from '@/core/helpers/time';
import { Router } from '@/core/navigation/router';
import type { Failure } from './callApi';
import { connection } from './connection';
import { hasDuePages, outdatePages, reachPage, reloadOptions } from './longLists';
import { queryClient } from './queryClient';

/*
 * Keeps what the screens show up to date. When a `change` has ended, also without a response, the queries of the screen in front are
 * sent again, and those of covered screens once they are in front. What they show stays meanwhile, and also if that fails.
 */

/** An action often closes its screen or opens another when its request has ended: only what is in front by then is loaded. */
const ACTION_ENDS = 300;
/** When a payment that came back from its app is likely to have arrived, in seconds. */
const MONEY_ARRIVES = [2, 5, 10, 20, 30];

/** Whether the surrounding page shows, where there are several side by side. */
export const SidePageShows = createContext((): boolean => true);

/** A page beside others, as in `Pager`. While it doesn't show, its queries count as covered. */
export function SidePage({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const outer = use(SidePageShows);
  const latest = useRef(isShown);
  useLayoutEffect(() => {
    latest.current = isShown;
    if (isShown) reloadFront();
  }, [isShown]);
  // A function that stays the same: a swipe doesn't re-render the pages.
  const [shows] = useState(() => () => latest.current && outer());
  return createElement(SidePageShows, { value: shows }, children);
}

/** For a query's `meta`: what its call says about it. See `core/contract.ts`. */
export const marksOf = ({ reload, isChange }: Call) => ({ reload: isChange ? 'never' : reload });

interface Meta extends Record<string, unknown>, Partial<ReturnType<typeof marksOf>> {
  isInFront?: () => boolean;
  /** The least time between two loads after changes. */
  apart?: number;
  /** Its failure shows nowhere, so it has no "try again" either. */
  isQuiet?: boolean;
}
declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: Meta;
  }
}

/** For a query's `meta`: whether what shows it is in front, and what it follows. */
export function useQueryMeta(call: Call, isQuiet = false): Meta {
  const navigation = use(NavigationContext);
  const shows = use(SidePageShows);
  return { isInFront: () => (navigation?.isFocused() ?? true) && shows(), isQuiet, ...marksOf(call) };
}

/** `isAny`: also where it waits for something (`when`), such as a login that has expired. */
export const isInFront = ({ observers }: Query, isAny = false): boolean =>
  observers.some(({ options }) => (isAny || options.enabled !== false) && (options.meta?.isInFront?.() ?? true));

/** Queries that load without the user having asked for it: their failures aren't shown. */
const unasked = new Set<string>();
export const isUnasked = (key: QueryKey): boolean => unasked.has(hashKey(key));
export function loadUnasked<Result>(key: QueryKey, load: () => Promise<Result>): Promise<Result> {
  unasked.add(hashKey(key));
  return load().finally(() => unasked.delete(hashKey(key)));
}

/** Queries that were on their way when something changed: their responses may be older than the change. */
const overtaken = new WeakSet<Query>();

/** Cancels such a request, whose response would undo what the change itself has brought. It is sent again anyway. */
export function dropOvertaken(queryKey: QueryKey): void {
  const query = queryClient.getQueryCache().find({ queryKey });
  if (query && overtaken.has(query) && query.state.data !== undefined) void query.cancel({ revert: true });
}

/** When they were last sent again. */
const reloadedAt = new WeakMap<Query, number>();

let latest = Promise.resolve();
let ends: (() => void)[] = [];
/** The latest change; resolves once the screen in front shows it, or has failed to. */
export const latestReload = (): Promise<void> => latest;

let latestOfPage = Promise.resolve();
let pageEnds: (() => void)[] = [];
/** The same for a page: below an overlay, it loads once that has closed. */
export const latestPageReload = (): Promise<void> => latestOfPage;

function refetch(query: Query): Promise<unknown> {
  overtaken.delete(query);
  reloadedAt.set(query, Date.now());
  const fetch = () => query.fetch(reloadOptions(query), { cancelRefetch: true });
  // A first response can't be replaced while it is on its way: it may be older than the change.
  const isFirst = query.state.data === undefined && query.state.fetchStatus !== 'idle';
  return loadUnasked(query.queryKey, () =>
    isFirst ? query.fetch().then(() => (query.isActive() ? fetch() : undefined)) : fetch(),
  )
    .then(() => {
      // The user has scrolled a long list meanwhile.
      if (hasDuePages(query)) reloadSoon();
    })
    .catch(() => undefined);
}

/** Resolves when all responses are there, or have failed. */
function load(isDue: (query: Query) => boolean): Promise<unknown> {
  const due = queryClient.getQueryCache().findAll({ type: 'active', predicate: isDue });
  return Promise.all(due.map(refetch));
}

/** What is on its way to the screen in front, also where its page has asked for it by itself. Resolves when it has come, or failed. */
const arriving = (isAwaited: (query: Query) => boolean): Promise<unknown>[] =>
  queryClient
    .getQueryCache()
    .findAll({ type: 'active', fetchStatus: 'fetching', predicate: (query) => isInFront(query) && isAwaited(query) })
    .map((query) => query.fetch().catch(() => undefined));

/** `undefined` while nothing loads in front; otherwise resolves when the screen shows what has come. */
export function loadingInFront(): Promise<unknown> | undefined {
  const loads = arriving(() => true);
  // TanStack Query re-renders in a task of its own.
  return loads.length ? Promise.all(loads).then(() => pause(0)) : undefined;
}

/** The user has scrolled a list, to this share of its rows. */
export function scrolledTo(queryKey: QueryKey, share: number): void {
  const query = reachPage(queryKey, share);
  if (query) void refetch(query);
}

/** Where one server can't be reached, each response of another looks like the return of the connection: pauses between retries grow. */
const PAUSES = { first: 5000, last: 60_000 };
let retryPause = PAUSES.first;
let retriedAt = 0;
let retry: ReturnType<typeof setTimeout> | undefined;

// What got no response loads by itself once the connection is back.
connection.onReturn(() => {
  if (retry) return;
  retryPause = pauseLeft(2 * retryPause, retriedAt) ? Math.min(2 * retryPause, PAUSES.last) : PAUSES.first;
  retry = setTimeout(
    () => {
      retry = undefined;
      retriedAt = Date.now();
      void load(({ state }) => !!(state.error as Failure | null)?.isUnreached);
    },
    pauseLeft(retryPause, retriedAt),
  );
});

let timer: ReturnType<typeof setTimeout> | undefined;
/** Another screen or tab has come to the front since the last time. */
let isBack = false;
/** A question has been opened about what shows there, such as a sum that falls from day to day. */
let isAsking = false;
/** What has only just come isn't loaded again. */
const FRESH = 1000;

/** Loads what is out of date in front. */
function reloadShown(): void {
  timer = undefined;
  // A query without data has failed, and TanStack Query calls it invalidated. It waits for the user's "try again", unless it is quiet, or the
  // page offers none: what didn't exist may do so by now, such as what a payment creates.
  // A further page makes a list valid again, but not its other pages.
  const isOld = (query: Query) =>
    (query.state.isInvalidated || hasDuePages(query)) &&
    query.state.fetchStatus === 'idle' &&
    (query.state.data !== undefined || !!query.meta?.isQuiet || !!(query.state.error as Failure | null)?.isGone);
  const mayBeOld = ({ state, meta }: Query) =>
    ((isBack && meta?.reload === 'onFocus') || (isAsking && meta?.reload !== 'never')) &&
    state.fetchStatus === 'idle' &&
    !pauseLeft(FRESH, state.dataUpdatedAt);
  const isDue = (query: Query) => {
    if (!isInFront(query) || !(overtaken.has(query) || isOld(query) || mayBeOld(query))) return false;
    const wait = pauseLeft(query.meta?.apart ?? 0, reloadedAt.get(query) ?? 0);
    if (wait) setTimeout(reloadSoon, wait);
    return !wait;
  };
  const isPage = !Router.isOverlay(Router.getCurrentRouteName() ?? '');
  const shown = [...ends, ...(isPage ? pageEnds : [])];
  ends = [];
  if (isPage) pageEnds = [];
  void Promise.all([load(isDue), ...arriving(({ state }) => state.isInvalidated)]).then(() =>
    shown.forEach((end) => end()),
  );
  isBack = isAsking = false;
}

/** The same at once, unless an action has only just ended. */
function reloadSoon(): void {
  timer ??= setTimeout(reloadShown);
}

/** Something else has come to the front. */
export function reloadFront(): void {
  isBack = true;
  reloadSoon();
}

/** A question names what shows in front: it loads anew, whether anybody says that it has changed or not. */
export function reloadForQuestion(): void {
  isAsking = true;
  reloadSoon();
}

/**
 * Something has changed. Calls marked `change` say so by themselves; this is for what no request tells: the end of a job or a countdown,
 * a push. `only`: the calls whose responses are old now.
 */
export function reload(only?: Call['affects']): void {
  const isMeant = ({ queryKey: [path], meta }: Query) =>
    only ? only.some((call) => call.path === path) : meta?.reload !== 'never';
  for (const query of queryClient.getQueryCache().findAll({ predicate: isMeant })) {
    if (query.state.fetchStatus === 'fetching') overtaken.add(query);
    outdatePages(query);
  }
  void queryClient.invalidateQueries({ refetchType: 'none', predicate: isMeant });
  latest = new Promise((resolve) => ends.push(resolve));
  latestOfPage = new Promise((resolve) => pageEnds.push(resolve));
  clearTimeout(timer);
  timer = setTimeout(reloadShown, ACTION_ENDS);
}

/** What a page is about doesn’t exist any more: the list that has led there may still have it, and loads again once it is in front. */
export function outdateCovered(): void {
  const predicate = (query: Query) => !isInFront(query) && query.meta?.reload !== 'never';
  queryClient.getQueryCache().findAll({ predicate }).forEach(outdatePages);
  void queryClient.invalidateQueries({ refetchType: 'none', predicate });
}

/** `reload` after a request of this app, also for its other browser tabs: the push hub tells them of trades only. */
export function reloadAllTabs(only?: Call['affects']): void {
  reload(only);
  tellTabs(only);
}
onTabMessage((only) => reload(only as Call['affects']));

/** Money is on its way, and nobody says when it is there: the screens load again until then. Resolves when the page has done so for the last time. */
export async function reloadUntilPaid(): Promise<void> {
  let after = 0;
  for (const seconds of MONEY_ARRIVES) {
    await pause((seconds - after) * 1000);
    after = seconds;
    reload();
  }
  return latestPageReload();
}
