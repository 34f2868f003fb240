import { useEffect } from 'react';
import { stored, useStored, type StoredValues } from '@/core/store';
import type { PagedResult } from '@/core/net/pagedList';

type CopyKey = Extract<keyof StoredValues, `Home${'Goods' | 'Menu' | 'Notice'}List-${'Buy' | 'Rent'}`>;
type Copy<Key extends CopyKey> = StoredValues[Key][string];

/** Stores the data that home has shown, and returns it after the next start until the response arrives. Stored separately for each game. */
export function useCopy<Key extends CopyKey>(
  key: Key,
  gameId: string,
  answer: Copy<Key> | undefined,
): Copy<Key> | undefined {
  const copies = useStored(key) as Record<string, Copy<Key>> | undefined;
  useEffect(() => {
    if (answer) stored.set(key, { ...stored.get(key), [gameId]: answer } as StoredValues[Key]);
  }, [key, gameId, answer]);
  return answer ?? copies?.[gameId];
}

/** Shows the stored rows while the list has none. After a failure, the footer offers to try again. */
export function withCopy<Row, Read>(
  list: PagedResult<Row, Read>,
  copy: readonly Row[] | undefined,
): PagedResult<Row, Read> {
  if (!copy?.length || list.rows.length || !(list.isLoading || list.failure)) return list;
  return {
    ...list,
    rows: copy,
    isLoading: false,
    failure: undefined,
    moreFailed: !!list.failure,
    loadMore: () => void (list.failure && list.refresh()),
  };
}
