import { createContext, useLayoutEffect, useRef, type RefObject } from 'react';
import type { ListProps } from './types';

/** When buttons have last moved to a place where others were: those of another row of the surrounding list, or below a row that slides aside. */
export const ChangedAt = createContext<Readonly<RefObject<number>>>({ current: 0 });

/** For `ChangedAt`: notes when rows of a list change their places. Further rows at its end move none. */
export function useChangedAt<Row>({ data, keyExtractor }: Pick<ListProps<Row>, 'data' | 'keyExtractor'>) {
  const changedAt = useRef(0);
  const shown = useRef<readonly string[]>([]);
  useLayoutEffect(() => {
    const keys = data.map(keyExtractor);
    if (shown.current.some((key, place) => key !== keys[place])) changedAt.current = Date.now();
    shown.current = keys;
  }, [data, keyExtractor]);
  return changedAt;
}
