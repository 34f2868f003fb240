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

/** The sale rows don't wait longer for the offers above them, in milliseconds. */
const LONGEST = 1000;

/** The first offers of one kind, with their facts. */
function useKind(kind: OfferKind, { item, id, game, answeredAt, failure }: Item, query: Query, isOn: boolean) {
  // The lowest price limits the offers. It comes with the item's record, and mostly from the list that opened the page. Without one, there
  // is no limit.
  const when = isOn && !!id && (item.BottomPrice !== undefined || !!answeredAt);
  const list = knownToSteam(
    usePagedList(lists[kind].call, offersQuery(query, kind, item.BottomPrice), {
      idOf: (row) => row.StockId || row.GoodsNum,
      pageSize: 10,
      scope: id,
      quiet: true,
      when,
      complete: pageWithFacts(game),
    }),
  );
  return { ...list, isLoading: isOn && list.isLoading && (when || !failure) };
}

/** The offers above the sales: leases to take over, and the same item in its cool-down. They use the conditions of the sales. */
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
    /** Resolves when both kinds have loaded or failed, but soon in any case. */
    loaded: useMoment(!isLoading),
  };
}

type Offers = ReturnType<typeof useOffers>;

/** A function that returns a promise for the render in which `hasCome` is true. */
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

/** What the carousel shows: kinds without offers are left out. */
type ShownOffers = Partial<Record<OfferKind, Offers[OfferKind]>>;

/** What stands above the rows: nothing yet, the kinds that came with the list of this `key`, or the last ones while they load again. */
type Band =
  | { state: 'empty'; shown: ShownOffers }
  | { state: 'decided'; key: string; shown: ShownOffers }
  | { state: 'refreshing'; shown: ShownOffers };

/**
 * The offers to show above a list. They appear and disappear only together with the list's rows, which would else move under a finger:
 * offers that come later wait for the next query, or for the user to refresh (`reset`).
 */
export function useShownOffers(offers: Offers, list: PagedResult<GoodsListing>) {
  const [band, setBand] = useState<Band>({ state: 'empty', shown: {} });
  const having = (among: readonly OfferKind[]): ShownOffers =>
    Object.fromEntries(among.flatMap((kind) => (offers[kind].rows.length ? [[kind, offers[kind]]] : [])));
  const isDecided = band.state === 'decided' && band.key === list.key;
  const hasRows = !list.isChanging && !list.failure && list.first !== undefined;
  // Whatever loads the list again after a failure, the offers come with its rows.
  if (list.failure && band.state !== 'refreshing') setBand({ state: 'refreshing', shown: having(kinds) });
  if (hasRows && !isDecided && !(band.state === 'refreshing' && offers.isLoading))
    setBand({ state: 'decided', key: list.key, shown: having(kinds) });
  // Until the new rows are there, the last offers stay as well.
  const stays = list.isChanging || band.state === 'refreshing';
  return {
    shown: stays ? band.shown : isDecided ? having(kinds.filter((kind) => band.shown[kind])) : {},
    isLoading: list.isLoading,
    reset: () => setBand(({ state, shown }) => ({ state: state === 'empty' ? 'empty' : 'refreshing', shown })),
  };
}
