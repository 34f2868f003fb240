import { usePagedList } from '@/core/net/queries';
import { useEvent } from '@/core/events';
import { pageWithFacts } from '@/trade/listings/facts';
import { changesOf, numberOf, repriced } from '@/trade/listings/listing';
import type { Item } from '../useItem';
import { offersQuery, type Query } from './query';
import { SKUPreSellList, SKUTransferList } from './settings';

const lists = { transfer: SKUTransferList, presale: SKUPreSellList } as const;

export type OfferKind = keyof typeof lists;

/** The first offers of one kind, with their facts. */
function useKind(kind: OfferKind, { item, id, game }: Item, query: Query, isOn: boolean) {
  // The price that caps them comes with the item, mostly from the list that led here.
  const when = isOn && item.BottomPrice !== undefined;
  const list = usePagedList(lists[kind].call, offersQuery(query, kind, item.BottomPrice), {
    idOf: (row) => row.StockId || row.GoodsNum,
    pageSize: 10,
    scope: id,
    quiet: true,
    when,
    complete: pageWithFacts(game),
  });
  const refresh = async () => {
    if (when) await list.refresh();
  };
  return { ...list, refresh };
}

/** What stands above the sales: leases to take over, and the same item in its cool-down. They fit the sales' question, too. */
export function useOffers(item: Item, query: Query, isOn: boolean) {
  const transfer = useKind('transfer', item, query, isOn);
  const presale = useKind('presale', item, query, isOn);
  useEvent('RemoveSellGoods', (nums) => presale.editAll((row) => (nums.includes(numberOf(row)) ? null : undefined)));
  useEvent('RemoveTransferGoods', (nums) =>
    transfer.editAll((row) => (nums.includes(numberOf(row)) ? null : undefined)),
  );
  useEvent('AlterGoodsPricesNoti', (notice) => presale.editAll((row) => repriced(row, changesOf(notice))));
  useEvent('ResellSuccessNoti', () => void presale.refresh());
  useEvent('ChangeRentTransPrice', () => void transfer.refresh());
  return { transfer, presale, refresh: () => Promise.all([transfer.refresh(), presale.refresh()]) };
}

export type Offers = ReturnType<typeof useOffers>;
