import type { Call, Page } from '@/core/contract';
import type { Conditions, PagedOptions } from '@/core/net/pagedQuery';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { knownToSteam } from '@/trade/listings/facts';
import type { Item } from '../useItem';

/**
 * The rows of a tab. If a guest has sorted or filtered (`mayAsk` is false), `shown` is a login instead. There is no
 * request until the item's id has loaded.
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
 * The list as the item's page shows it. While another variant's record is loading, the rows are hidden, since the
 * header may still show the previous variant. `isAsked`: the list's query is enabled.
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
