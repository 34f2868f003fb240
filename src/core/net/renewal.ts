import { use } from 'react';
import { NavigationContext } from '@react-navigation/native';
import type { Query, QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';
import type { Call } from '@/core/contract';
import { listen, type EventName } from '@/core/events';

/*
 * Whatever the user changes is asked again: when a `change` has ended, even without a response, the queries of the screen in front are
 * sent again, and those of covered screens once they are in front. What they show stays meanwhile, and if that fails.
 */

/** An action that is done often closes its screen or opens another: only what is in front by then is loaded. */
const ACTION_ENDS = 300;
/** How long money from a payment app may take, in seconds. */
const MONEY_ARRIVES = [2, 5, 10, 20, 30];

/** For a query's `meta`: whether the screen that shows it is in front. */
export function useQueryMeta(): { isInFront: () => boolean } {
  const navigation = use(NavigationContext);
  return { isInFront: () => navigation?.isFocused() ?? true };
}

const isShown = ({ observers }: Query) =>
  observers.some(({ options }) => (options.meta as ReturnType<typeof useQueryMeta> | undefined)?.isInFront() ?? true);

/** The keys of queries that are sent again without the user asking for it: their failures aren't shown. */
const renewed = new Set<QueryKey>();
export const isRenewed = (key: QueryKey): boolean => renewed.has(key);

/** Queries that were on their way when something changed: their responses may be older. */
const early = new WeakSet<Query>();

function renewShown(): void {
  const isDue = (query: Query) =>
    query.state.isInvalidated && isShown(query) && (query.state.fetchStatus === 'idle' || early.has(query));
  for (const query of queryClient.getQueryCache().findAll({ type: 'active', predicate: isDue })) {
    early.delete(query);
    renewed.add(query.queryKey);
    // `pages` is left over from a list that was started again.
    const options = { ...query.options, pages: undefined };
    void query
      .fetch(options, { cancelRefetch: true })
      .catch(() => undefined)
      .finally(() => renewed.delete(query.queryKey));
  }
}

let timer: ReturnType<typeof setTimeout> | undefined;

/** Loads what is out of date on the screen in front. Runs at each change of the navigation, too. */
export function renewSoon(): void {
  clearTimeout(timer);
  timer = setTimeout(renewShown, ACTION_ENDS);
}

/** Something has changed: by a request of the user's, a payment, or a job that the platform has done for them. */
export function renew(changes: Call['changes'] = 'anything'): void {
  const isMeant = ({ queryKey: [path] }: Query) =>
    changes === 'anything' || !!changes?.some((call) => call.path === path);
  for (const query of queryClient.getQueryCache().findAll({ fetchStatus: 'fetching', predicate: isMeant }))
    early.add(query);
  void queryClient.invalidateQueries({ refetchType: 'none', predicate: isMeant });
  renewSoon();
}

/** Events that tell of a change which no request of this app has made, such as a payment that has arrived. Nobody else has to hear them. */
const changes: readonly EventName[] = [
  'BoxBondSuccessNoti',
  'BoxOrderPaySuccessNoti',
  'BoxPayDepositSuccessNoti',
  'BoxRefreshIntegrityInfo',
  'BuyCaseSuccessNoti',
  'DeletingBoxGoodsNotice',
  'LastCountRefreshNoti',
  'PublishBoxGoodsSuccessNoti',
  'RefreshBoxCabinetDataNotice',
];
for (const name of changes) listen(name, () => renew());

/** The payment app is back. Whatever it says, its money may arrive only now: the screens ask again until then. */
export function awaitMoney(): void {
  for (const seconds of MONEY_ARRIVES) setTimeout(() => renew(), seconds * 1000);
}
