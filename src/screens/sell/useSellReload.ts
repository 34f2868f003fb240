import { useEffect, useEffectEvent, type RefObject } from 'react';
import type { PagedListHandle } from '@/components/lists/PagedList';
import { listen, useEvent, type EventName } from '@/core/events';
import { retryFailedQueries, type PagedResult, type QueryResult } from '@/core/net/queries';
import { useShopChange } from './useShop';

interface Reloaded {
  list: Pick<PagedResult<unknown>, 'failure' | 'refresh'>;
  totals: Pick<QueryResult<unknown>, 'failure' | 'refresh'>;
  top?: RefObject<PagedListHandle | null>;
  /** Clears the selection. */
  clear?: () => void;
}

/** New prices, new listings, and listings that were taken off sale. */
const changes: readonly EventName[] = ['AlterGoodsPricesNoti', 'ShelfSuccessNoti', 'SoldOutSuccessNoti'];
const none: readonly EventName[] = [];

/**
 * Reloads a list of the Sell tab and its totals whenever own listings have changed, and after the events in `more` (a constant).
 * Returns how to do the same for a pull or "try again".
 */
export function useSellReload({ list, totals, top, clear }: Reloaded, more = none): () => Promise<void> {
  const reload = async () => {
    clear?.();
    await Promise.all([retryFailedQueries(), !list.failure && list.refresh(), !totals.failure && totals.refresh()]);
  };
  const restart = () => {
    top?.current?.scrollToTop(false);
    void reload();
  };
  const changed = useEffectEvent(restart);
  useEffect(() => {
    const ends = [...changes, ...more].map((name) => listen(name, () => changed()));
    return () => ends.forEach((end) => end());
  }, [more]);
  useShopChange(restart);
  // What somebody has bought or rented leaves its list, and nobody loses their place.
  const renew = () => {
    if (list.failure) return;
    void list.refresh({ quiet: true, inPlace: true });
    void totals.refresh();
  };
  useEvent('SellOfferChangeNoti', renew);
  useEvent('RentOfferChangeNoti', renew);
  return reload;
}
