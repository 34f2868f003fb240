import type { Call, Page } from '@/core/contract';
import type { Conditions, PagedOptions } from '@/core/net/pagedQuery';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { knownToSteam } from '@/trade/listings/facts';
import type { Item } from '../useItem';

/**
 * The rows of a tab. Without `mayAsk` a guest has sorted or filtered, and sees a login in their place (`shown`). While the item's number
 * is missing, nothing is asked for.
 */
export function useItemList<
  Sent,
  Read,
  Row extends object = Read extends Page<infer PageRow extends object> ? PageRow : never,
>(item: Item, mayAsk: boolean, call: Call<Sent, Read>, conditions: Conditions<Sent>, options: PagedOptions<Row, Read>) {
  const isAsked = !!item.id && mayAsk && (options.when ?? true);
  const list = knownToSteam(usePagedList(call, conditions, { scope: item.id, ...options, when: isAsked }));
  return { list, isAsked, shown: pageList(list, item, mayAsk, isAsked) };
}

/**
 * A tab's list as the item page shows it. While the item's record is missing, the rows wait: the header may still have the name of the last
 * variant. `isAsked`: all is known that the list is found by.
 */
export function pageList<Row, Read>(
  list: PagedResult<Row, Read>,
  { isTurning, failure, refresh }: Item,
  mayAsk: boolean,
  isAsked: boolean,
): PagedResult<Row, Read> {
  if (isAsked && !isTurning) return list;
  const waiting = { ...list, refresh, rows: [], isChanging: false };
  return mayAsk ? { ...waiting, isLoading: !failure, failure } : { ...waiting, isLoading: false, needsLogin: true };
}
