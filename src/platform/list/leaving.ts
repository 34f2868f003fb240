import { useLayoutEffect, useRef } from 'react';
import type { ListProps } from './types';

let leftAt = 0;
/** When a row has last left a list. The next one has come to its place, with the same buttons. */
export const rowsLeftAt = (): number => leftAt;

/** Notes when rows leave a list, also if others take their places. */
export function useLeaving<Row>({ data, keyExtractor }: Pick<ListProps<Row>, 'data' | 'keyExtractor'>): void {
  const shown = useRef<ReadonlySet<string>>(new Set());
  useLayoutEffect(() => {
    const keys = new Set(data.map(keyExtractor));
    if ([...shown.current].some((key) => !keys.has(key))) leftAt = Date.now();
    shown.current = keys;
  }, [data, keyExtractor]);
}
