import { createContext, useLayoutEffect, useRef, useState, type RefObject } from 'react';

/** When the surrounding row of a list last came to the place of another one. */
export const ChangedAt = createContext<Readonly<RefObject<number>>>({ current: 0 });

function createMoments() {
  const moments: Record<string, RefObject<number>> = {};
  return (key: string) => (moments[key] ??= { current: 0 });
}

/** For `ChangedAt`, by row: FlashList doesn't render a row again that has only moved. */
export function useChangedAt<Row>(
  data: readonly Row[],
  keyOf: (row: Row) => string,
): (row: Row) => Readonly<RefObject<number>> {
  const [momentOf] = useState(createMoments);
  const shown = useRef<readonly string[]>([]);
  useLayoutEffect(() => {
    const keys = data.map(keyOf);
    // Rows that come or go don't move those above them.
    keys.forEach((key, index) => {
      if (index < shown.current.length && key !== shown.current[index]) momentOf(key).current = Date.now();
    });
    shown.current = keys;
  }, [data, keyOf, momentOf]);
  return (row) => momentOf(keyOf(row));
}
