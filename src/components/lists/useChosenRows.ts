import { useState } from 'react';
import { sameId, type Id } from '@/core/helpers/sameId';
import { useSelecting } from '@/core/navigation/leaving';
import type { PagedResult } from '@/core/net/pagedList';

/**
 * The rows that the user has chosen in a list, in the order of the taps. Only their ids are kept, together with the query that they were
 * chosen from: after a search, for another account or once it has been sold, a row that no longer shows is no longer chosen either. Where
 * some rows show that can't be chosen, or not any more, give it `rowsWhere(list, canBeChosen)`. The rows of a record have its id as their
 * `key`.
 */
export function useChosenRows<Row>({ key, rows }: Pick<PagedResult<Row>, 'key' | 'rows'>, idOf: (row: Row) => Id) {
  const [taps, setTaps] = useState({ of: key, ids: [] as readonly Id[] });
  const ids = taps.of === key ? taps.ids : [];
  const chosen = ids.flatMap((id) => rows.find((row) => sameId(idOf(row), id)) ?? []);
  useSelecting(() => chosen.length > 0);
  return {
    chosen,
    choose: (next: readonly Row[]) => setTaps({ of: key, ids: next.map(idOf) }),
  };
}
