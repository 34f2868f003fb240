import { createContext, useLayoutEffect, useRef, type RefObject } from 'react';
import { distinct } from './distinct';
import type { ListProps } from './types';

/** When a row has last left the surrounding list. The next one has come to its place, with the same buttons. */
export const RowsLeftAt = createContext<Readonly<RefObject<number>>>({ current: 0 });

/** For `RowsLeftAt`: notes when rows leave a list, also if others take their places. */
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
