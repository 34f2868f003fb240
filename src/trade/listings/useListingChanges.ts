import { hasId, type Id } from '@/core/helpers/sameId';
import type { PagedResult } from '@/core/net/pagedList';
import { useEvent } from '@/core/events';
import { changesOf, numberOf, repriced, type ListingRecord } from './listing';

/** What a list offers: sales, rents, or leases to take over. */
export type OfferKind = 'sale' | 'rent' | 'transfer';

/**
 * Updates a list of listings when other screens change them: removes bought listings, and applies new prices. `reload`
 * is called if only the server knows the result. It is meant for lists that don't reload after every change.
 */
export function useListingChanges<Row extends ListingRecord>(
  { editAll }: Pick<PagedResult<Row>, 'editAll'>,
  kind: OfferKind,
  reload: () => void = () => undefined,
): void {
  const side = kind === 'rent' ? 'rent' : 'buy';
  const isTransfer = kind === 'transfer';
  const remove = (nums: readonly Id[]) => editAll((row) => (hasId(nums, numberOf(row, side)) ? null : undefined));
  useEvent('RemoveSellGoods', (nums) => void (kind === 'sale' && remove(nums)));
  useEvent('RemoveRentGoods', (nums) => void (kind !== 'sale' && remove(nums)));
  useEvent('RemoveTransferGoods', (nums) => void (isTransfer && remove(nums)));
  useEvent('AlterGoodsPricesNoti', (notice) => {
    if (!isTransfer) editAll((row) => repriced(row, changesOf(notice), side) as Partial<Row> | null | undefined);
  });
  useEvent('SoldOutSuccessNoti', reload);
  useEvent('ChangeRentTransPrice', () => void (isTransfer && reload()));
  useEvent('ShelfRentTransPrice', () => void (isTransfer && reload()));
}
