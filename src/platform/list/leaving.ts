import { createContext, useLayoutEffect, useRef, type RefObject } from 'react';
import { distinct } from './distinct';
import type { ListProps } from './types';

/**
 * When buttons have last come to a place where others were: a row has left the surrounding list, and the next one has taken its place, or a
 * question has come up.
 */
export const ChangedAt = createContext<Readonly<RefObject<number>>>({ current: 0 });

/** For `ChangedAt`: notes when rows leave a list, also if others take their places. */
export function useLeaving<Row>({ data, keyExtractor }: Pick<ListProps<Row>, 'data' | 'keyExtractor'>) {
  const leftAt = useRef(0);
  const shown = useRef<ReadonlySet<string>>(new Set());
  useLayoutEffect(() => {
    const keys = new Set(distinct(data.map(keyExtractor)));
    if ([...shown.current].some((key) => !keys.has(key))) leftAt.current = Date.now();
    shown.current = keys;
  }, [data, keyExtractor]);
  return leftAt;
}
