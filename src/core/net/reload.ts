import { createElement, use, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import type { Query, QueryFilters, QueryMeta } from '@tanstack/react-query';
import { onTabMessage, tellTabs } from '@/platform/page';
import type { Call } from '@/core/contract';
import { pause } from '@/core/helpers/pause';
import { withTimeout } from '@/core/helpers/withTimeout';
import { SidePageShows, usePage } from '@/core/navigation/page';
import { stored } from '@/core/store';
import { connection } from './connection';
import { isInFront, queryClient } from './queryClient';

/*
 * After a change, whatever the screen in front shows loads again, and covered screens do so once they are in front. What they show stays
 * meanwhile, and also if that fails.
 */

/** A page beside others, as in `Pager`. While it doesn't show, it counts as covered. */
export function SidePage({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const outer = use(SidePageShows);
  const latest = useRef(isShown);
  useLayoutEffect(() => {
    latest.current = isShown;
    if (isShown) void reloadFront();
  }, [isShown]);
  // A function that stays the same: a swipe doesn't re-render the pages.
  const [shows] = useState(() => () => latest.current && outer());
  return createElement(SidePageShows, { value: shows }, children);
}

declare module '@tanstack/react-query' {
  interface Register {
    /** `isConstant`: changes don't concern it. `isQuiet`: the page does without it. */
    queryMeta: { isInFront?: () => boolean; isChange?: boolean; isConstant?: boolean; isQuiet?: boolean };
  }
}

/** For a query's `meta`. */
export function useQueryMeta({ reload, isChange }: Call, isQuiet = false): QueryMeta {
  const { isInFront } = usePage();
  return { isInFront, isChange, isConstant: isChange || reload === 'never', isQuiet };
}

/** Loads what is out of date in front. */
export const reloadFront = (): Promise<void> =>
  queryClient.refetchQueries({ type: 'active', stale: true, predicate: isInFront }, { cancelRefetch: false });

/** Responses that are on their way may be older than a change: they are asked for anew. */
export function askAnew(filters: QueryFilters): void {
  const onTheirWay = { ...filters, type: 'active', fetchStatus: 'fetching' } as const;
  void queryClient.cancelQueries(onTheirWay, { silent: true, revert: false });
  void queryClient.refetchQueries(onTheirWay);
}

let latest: Promise<unknown> = Promise.resolve();
/** Resolves once the screen in front shows the latest change, or has failed to. */
export const latestReload = (): Promise<unknown> => latest;

/**
 * Something has changed. Calls marked `change` say so by themselves; this is for what no request tells: the end of a job or a countdown,
 * a push. `only`: the calls whose responses are old now.
 */
export function reload(only?: Call['affects']): void {
  const predicate = ({ queryKey: [path], meta }: Query) =>
    only ? only.some((call) => call.path === path) : !meta?.isConstant;
  void queryClient.invalidateQueries({ predicate, refetchType: 'none' });
  askAnew({ predicate });
  // TanStack Query re-renders in a task of its own.
  const load = () => reloadFront().then(() => pause(0));
  // An action often closes its screen when its request has ended: only what is in front by then loads again.
  const own: Promise<unknown> = pause(300).then(() => (own === latest ? load() : latest));
  latest = own;
}

/** For a poll: resolves once the responses show, since another reload would drop them. One that got lost isn't waited for. */
export function reloadAndWait(only: Call['affects']): Promise<unknown> {
  reload(only);
  return withTimeout(latest, 30_000);
}

/** `reload` after a request of this app, also for its other browser tabs: the push hub tells them of trades only. */
export function reloadAllTabs(only?: Call['affects']): void {
  reload(only);
  tellTabs(only);
}
onTabMessage((only) => reload(only as Call['affects']));

// What got no response loads by itself once the connection is back.
connection.onReturn(() => void reloadFront());

// Servers write in the user's language.
stored.listen((key) => {
  if (key !== 'LanguageAutoKey') return;
  void queryClient.invalidateQueries({ refetchType: 'none' });
  reload();
});
