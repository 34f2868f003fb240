import { useEffect } from 'react';
import { stored, useStored, type StoredValues } from '@/core/store';
import type { PagedResult } from '@/core/net/queries';

type CopyKey = Extract<keyof StoredValues, `Home${'Goods' | 'Menu' | 'Notice'}List-${'Buy' | 'Rent'}`>;
type Copy<Key extends CopyKey> = StoredValues[Key][string];

/** What home showed last stands there at once at the next start, until the answer is here. Each game has its own copy. */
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

/** A list that shows its copy while there is nothing newer. Where the answer failed, its end offers to try again. */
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
