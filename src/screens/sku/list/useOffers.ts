import { hasId } from '@/core/helpers/sameId';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { useEvent } from '@/core/events';
import type { GoodsListing } from '@/core/api/market';
import { knownToSteam, pageWithFacts } from '@/trade/listings/facts';
import { changesOf, numberOf, repriced } from '@/trade/listings/listing';
import type { Item } from '../useItem';
import { offersQuery, type Query } from './query';
import { SKUPreSellList, SKUTransferList } from './settings';

const lists = { transfer: SKUTransferList, presale: SKUPreSellList } as const;
const kinds = ['transfer', 'presale'] as const;

export type OfferKind = (typeof kinds)[number];

/** How long the sale rows wait for the offers above them at most, in milliseconds. */
const LONGEST = 1000;

/** The first offers of one kind, with their item details. */
function useKind(kind: OfferKind, { item, id, game, answeredAt, failure }: Item, query: Query, isOn: boolean) {
  // The lowest sale price limits the offers, so they wait for the item's record, unless the opener's record has the
  // price. Without a price, there is no limit.
  const when = isOn && !!id && (item.BottomPrice !== undefined || !!answeredAt);
  const list = knownToSteam(
    usePagedList(lists[kind].call, offersQuery(query, kind, item.BottomPrice), {
      idOf: (row) => row.StockId || row.GoodsNum,
      pageSize: 10,
      scope: id,
      quiet: true,
      when,
      enrich: pageWithFacts(game),
    }),
  );
  return { ...list, isLoading: isOn && list.isLoading && (when || !failure) };
}

/**
 * The offers above the sales: leases for sale, and the same item in its cool-down. They have the same conditions as the
 * sales.
 */
export function useOffers(item: Item, query: Query, isOn: boolean) {
  const transfer = useKind('transfer', item, query, isOn);
  const presale = useKind('presale', item, query, isOn);
  useEvent('RemoveSellGoods', (nums) => presale.editAll((row) => (hasId(nums, numberOf(row)) ? null : undefined)));
  useEvent('RemoveTransferGoods', (nums) => transfer.editAll((row) => (hasId(nums, numberOf(row)) ? null : undefined)));
  useEvent('AlterGoodsPricesNoti', (notice) => presale.editAll((row) => repriced(row, changesOf(notice))));
  useEvent('ResellSuccessNoti', () => void presale.refresh());
  useEvent('ChangeRentTransPrice', () => void transfer.refresh());
  const isLoading = [transfer, presale].some((list) => list.isLoading || list.isChanging);
  return {
    transfer,
    presale,
    isLoading,
    refresh: () => Promise.all([transfer.refresh(), presale.refresh()]),
    /** Resolves when both kinds have loaded or failed, or after a timeout. */
    loaded: useMoment(!isLoading),
  };
}

type Offers = ReturnType<typeof useOffers>;

/** Returns a function whose promise resolves once `hasCome` is true, or after a timeout. */
function useMoment(hasCome: boolean): () => Promise<void> {
  const latest = useRef(hasCome);
  const [waiting] = useState(() => new Set<() => void>());
  useLayoutEffect(() => {
    latest.current = hasCome;
    if (hasCome) waiting.forEach((resolve) => resolve());
  }, [hasCome, waiting]);
  return useCallback(
    () =>
      new Promise<void>((resolve) => {
        if (latest.current) return resolve();
        waiting.add(resolve);
        return void setTimeout(resolve, LONGEST);
      }).finally(() => waiting.clear()),
    [waiting],
  );
}

/** The offers in the carousel, without the kinds that have none. */
type ShownOffers = Partial<Record<OfferKind, Offers[OfferKind]>>;

/**
 * The state of the offers above the rows: none yet, those for the list with this `key`, or the previous ones while they
 * reload.
 */
type Band =
  | { state: 'empty'; shown: ShownOffers }
  | { state: 'decided'; key: string; shown: ShownOffers }
  | { state: 'refreshing'; shown: ShownOffers };

/**
 * The offers to show above a list. They only appear or disappear together with the list's rows, since the rows would
 * otherwise move under the user's finger. Offers that load later are shown with the next query, or after a refresh
 * (`reset`).
 */
export function useShownOffers(offers: Offers, list: PagedResult<GoodsListing>) {
  const [band, setBand] = useState<Band>({ state: 'empty', shown: {} });
  const having = (among: readonly OfferKind[]): ShownOffers =>
    Object.fromEntries(among.flatMap((kind) => (offers[kind].rows.length ? [[kind, offers[kind]]] : [])));
  const isDecided = band.state === 'decided' && band.key === list.key;
  const hasRows = !list.isChanging && !list.failure && list.first !== undefined;
  // After a failure, the offers are decided again when the list has reloaded.
  if (list.failure && band.state !== 'refreshing') setBand({ state: 'refreshing', shown: having(kinds) });
  if (hasRows && !isDecided && !(band.state === 'refreshing' && offers.isLoading))
    setBand({ state: 'decided', key: list.key, shown: having(kinds) });
  // The previous offers stay until the new rows have loaded.
  const stays = list.isChanging || band.state === 'refreshing';
  return {
    shown: stays ? band.shown : isDecided ? having(kinds.filter((kind) => band.shown[kind])) : {},
    isLoading: list.isLoading,
    reset: () => setBand(({ state, shown }) => ({ state: state === 'empty' ? 'empty' : 'refreshing', shown })),
  };
}
