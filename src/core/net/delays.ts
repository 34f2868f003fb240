import { createContext, use, useEffect, useState } from 'react';
import type { Query } from '@tanstack/react-query';
import { makeShared, useShared } from '@/core/shared';
import { isInFront, queryClient } from './queryClient';

/** After this time without a response the user is told that it takes long: of an action by a toast, of a page in the place of its content. */
export const SLOW = 15_000;

/** What has no response yet, and may be asked for again: a page can also change something by being opened. */
export const findUnanswered = (): Query[] =>
  queryClient
    .getQueryCache()
    .findAll({ fetchStatus: 'fetching', predicate: (query) => isInFront(query) && !query.meta?.isChange });

/** Counts how often the user has asked again: each time, waiting begins anew. */
export const askedAgain = makeShared(0);

/** What takes long, and whether the user may ask for it again. */
export interface Delay {
  isRepeatable: boolean;
}

/** False around what stands beside a page's content, such as above its list: the content says for both that it takes long. */
export const ShowsDelay = createContext(true);

/** For a place that waits for its content: it gets a value once that takes long. */
export function useDelay(waits = true): Delay | undefined {
  const isWaiting = use(ShowsDelay) && waits;
  const round = useShared(askedAgain);
  const [delay, setDelay] = useState<Delay>();
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setDelay({ isRepeatable: findUnanswered().length > 0 }), SLOW);
    return () => {
      clearTimeout(timer);
      setDelay(undefined);
    };
  }, [isWaiting, round]);
  return delay;
}
