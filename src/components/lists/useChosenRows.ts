import { useState } from 'react';
import type { PagedResult } from '@/core/net/pagedList';

/**
 * The rows that the user has chosen in a list, in the order of the taps. Only their ids are kept, together with the query that they were
 * chosen from: after a search, for another account or once it has been sold, a row that no longer shows is no longer chosen either.
 */
export function useChosenRows<Row>({ key, rows }: PagedResult<Row>, idOf: (row: Row) => string) {
  const [taps, setTaps] = useState({ of: key, ids: [] as readonly string[] });
  const ids = taps.of === key ? taps.ids : [];
  return {
    chosen: ids.flatMap((id) => rows.find((row) => idOf(row) === id) ?? []),
    choose: (next: readonly Row[]) => setTaps({ of: key, ids: next.map(idOf) }),
  };
}
