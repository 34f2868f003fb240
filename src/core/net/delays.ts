import { createContext, use, useEffect, useState } from 'react';
import { makeShared, useShared } from '@/core/shared';

/** After this time without a response the user is told that it takes long: of an action by a toast, of a page in the place of its content. */
export const SLOW = 15_000;

/** A request that has no response after that time. */
export interface Delayed {
  /** Sends it again: only its next response counts. Missing where that could change something twice. */
  repeat?: () => void;
}

const delayed = makeShared<readonly Delayed[]>([]);

export const delays = {
  begin: (request: Delayed): void => delayed.set([...delayed.get(), request]),
  end: (request: Delayed): void => {
    if (delayed.get().includes(request)) delayed.set(delayed.get().filter((each) => each !== request));
  },
  /** Sends them again, except what could change something twice. */
  repeat: (): void => delayed.get().forEach(({ repeat }) => repeat?.()),
};

/** False around what stands beside a page's content, such as above its list: the content says for both that it takes long. */
export const ShowsDelay = createContext(true);

/** For a place that waits for its content: it gets a value once that takes long, because a request has no response. */
export function useDelay(waits = true): Delayed | undefined {
  const isWaiting = use(ShowsDelay) && waits;
  const requests = useShared(delayed);
  // Another request may have been on its way for long when this place has only just begun to wait.
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setLong(true), SLOW);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isWaiting]);
  return isLong ? (requests.find(({ repeat }) => repeat) ?? requests[0]) : undefined;
}
