import { retryFailedQueries, type PagedResult } from '@/core/net/queries';
import type { Item } from '../useItem';

/**
 * A tab's list as the item page shows it. Without `mayAsk` a guest has sorted or filtered, and sees a login in place of the rows. While the
 * item's record is missing, the rows wait: the header may still have the name of the last variant.
 * "Try again" and a pull also retry what has failed elsewhere on the page.
 */
export function pageList<Row, Read>(
  list: PagedResult<Row, Read>,
  { id, isTurning, failure }: Item,
  mayAsk: boolean,
): PagedResult<Row, Read> {
  const isAsked = !!id && mayAsk;
  return {
    ...list,
    refresh: async () =>
      void (await Promise.all([retryFailedQueries(), isAsked && !list.failure ? list.refresh() : undefined])),
    ...((!isAsked || isTurning) && {
      rows: [],
      isChanging: false,
      ...(mayAsk ? { isLoading: !failure, failure } : { needsLogin: true }),
    }),
  };
}
