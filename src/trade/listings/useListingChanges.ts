import { hasId, type Id } from '@/core/helpers/sameId';
import type { PagedResult } from '@/core/net/pagedList';
import { useEvent } from '@/core/events';
import { changesOf, numberOf, repriced, type ListingRecord } from './listing';

/** What a list offers: sales, rents, or leases to take over. */
export type OfferKind = 'sale' | 'rent' | 'transfer';

/**
 * Keeps a list of listings up to date while other screens change them: what was bought is removed, and new prices are applied.
 * `reload`: for a list that doesn't load again after every change. It is called where only the server knows the result.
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
