import { createContext, useLayoutEffect, useRef, type RefObject } from 'react';

/** When the rows of the surrounding list last changed places. */
export const ChangedAt = createContext<Readonly<RefObject<number>>>({ current: 0 });

/** For `ChangedAt`. Rows that come or go at the end don't move the others. */
export function useChangedAt(keys: readonly string[]): Readonly<RefObject<number>> {
  const changedAt = useRef(0);
  const shown = useRef<readonly string[]>([]);
  useLayoutEffect(() => {
    const hasMoved = (key: string, place: number) => place < keys.length && key !== keys[place];
    if (shown.current.some(hasMoved)) changedAt.current = Date.now();
    shown.current = keys;
  }, [keys]);
  return changedAt;
}
