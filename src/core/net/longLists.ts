import {
  hashKey,
  type InfiniteData,
  type Query,
  type QueryFunctionContext,
  type QueryKey,
  type QueryOptions,
} from '@tanstack/react-query';
import type { RequestedPage } from './pagedQuery';
import { queryClient } from './queryClient';

/*
 * After a change a long list loads only the pages next to the window again, and the others once the user scrolls near them: each costs a
 * request, and servers answer too many with a captcha.
 */

/** The most pages that load again at once. */
const NEAR = 3;

interface Place {
  /** The share of the rows that is above the window. */
  above: number;
  /** The step of the latest change: the pages that were requested before it are old. */
  changed: number;
}
type Held = InfiniteData<RequestedPage<unknown>>;
interface Listed {
  queryFn: (context: QueryFunctionContext) => Promise<RequestedPage<unknown>>;
  getNextPageParam: (last: unknown, pages: readonly unknown[], asked: unknown, all: unknown) => unknown;
}

/** Counts requests and changes: a change applies to the pages that were requested before it, until they have loaded again. */
let steps = 0;
export const nextStep = (): number => (steps += 1);

const places = new WeakMap<Query, Place>();
const placeOf = (query: Query): Place => {
  const place = places.get(query) ?? { above: 0, changed: 0 };
  places.set(query, place);
  return place;
};

const pagesOf = ({ state }: Query) => (state.data as Partial<Held> | undefined)?.pages ?? [];

/**
 * Where rows were removed in the app, those of the next page have moved up on the server: the page where they begin now is requested again,
 * by its negative number.
 */
export const isRepeated = (page: number): boolean => page < 0;

/** Something has changed: all pages are old. */
export const outdatePages = (query: Query): void => void (placeOf(query).changed = nextStep());

/** The page in the window. */
function frontOf(query: Query): number {
  const { length } = pagesOf(query);
  return Math.min(Math.max(Math.floor(placeOf(query).above * length), 0), length - 1);
}

/** The old pages that load again now. */
function duePages(query: Query): number[] {
  const { changed } = placeOf(query);
  const front = frontOf(query);
  return pagesOf(query).flatMap(({ step }, page, { length }) =>
    step < changed && (length <= NEAR || Math.abs(page - front) < NEAR / 2) ? [page] : [],
  );
}
export const hasDuePages = (query: Query): boolean => duePages(query).length > 0;

/**
 * How a query loads again: a long list keeps the pages that aren't near the window. When rows have gone elsewhere, they may have been on any
 * page, so all that are left load again.
 */
export function reloadOptions(query: Query): QueryOptions {
  // Those of the query itself are left over from its last request, which may have been another kind of reload.
  const options = (query.observers[0]?.options ?? query.options) as unknown as Listed;
  const held = query.state.data as Held;
  // With a repeated page, they no longer follow each other.
  if (pagesOf(query).length <= NEAR || held.pageParams.some((page) => isRepeated(Number(page))))
    return { ...options, pages: undefined } as unknown as QueryOptions;
  if (!hasDuePages(query)) outdatePages(query);
  const near = duePages(query);
  const { changed } = placeOf(query);
  const latest = new Map<unknown, RequestedPage<unknown>>();
  let total: number | undefined;
  let hasShrunk = false;
  const loadNear = async (context: QueryFunctionContext) => {
    const pages = await Promise.all(
      near.map(async (index) => {
        const pageParam = held.pageParams[index];
        const page = await options.queryFn({ ...context, pageParam } as QueryFunctionContext);
        latest.set(pageParam, page);
        return page;
      }),
    );
    const [before, now] = [near.map((index) => held.pages[index]!), pages].map((all) => all.flatMap(({ ids }) => ids));
    // Rows that have moved up to the page before are still there.
    const moved = near[0] ? before!.indexOf(now![0]!) : 0;
    const goneHere = before!.slice(moved).filter((id) => !now!.includes(id)).length;
    const old = held.pages.filter(({ step }) => step < changed);
    const last = old.reduce((one, other) => (other.step > one.step ? other : one));
    total = pages[0]!.total;
    hasShrunk = (last.total ?? 0) > (total ?? Infinity) + goneHere;
  };
  let next = 0;
  return {
    ...options,
    pages: undefined,
    getNextPageParam: (...now: Parameters<Listed['getNextPageParam']>) =>
      hasShrunk ? options.getNextPageParam(...now) : held.pageParams[now[1].length],
    queryFn: async (context: QueryFunctionContext) => {
      const index = next++;
      if (!index) await loadNear(context);
      const page = latest.get(context.pageParam);
      if (page) return page;
      return hasShrunk ? options.queryFn(context) : { ...held.pages[index]!, total };
    },
  } as unknown as QueryOptions;
}

/** The user has scrolled, to this share of the rows. Returns the query if it has old pages there. */
export function reachPage(queryKey: QueryKey, share: number): Query | undefined {
  const query = queryClient.getQueryCache().get(hashKey(queryKey));
  if (!query) return undefined;
  const before = frontOf(query);
  placeOf(query).above = share;
  const { fetchStatus, status } = query.state;
  // After a failure, only another page tries again: there are many events to a scroll.
  const isDue = fetchStatus === 'idle' && (status !== 'error' || frontOf(query) !== before);
  return isDue && pagesOf(query).length > NEAR && hasDuePages(query) ? query : undefined;
}
