import {
  findItemTypes,
  findRentItemTypes,
  findRentListings,
  findSaleListings,
  findTransferListings,
  getNewItemTypes,
  getNewRentItemTypes,
} from '@/core/api/market';
import { emit } from '@/core/events';
import type { Id } from '@/core/helpers/sameId';
import { reload } from '@/core/net/reload';
import type { OfferKind } from './useListingChanges';

const events = { sale: 'RemoveSellGoods', rent: 'RemoveRentGoods', transfer: 'RemoveTransferGoods' } as const;
/** Their counts and lowest prices change with the listings. One lists the leases themselves. */
const counted = {
  sale: [findItemTypes, getNewItemTypes],
  rent: [findRentItemTypes, getNewRentItemTypes],
  transfer: [findItemTypes],
};

const offered = { sale: [findSaleListings], rent: [findRentListings], transfer: [findTransferListings] };

/** Listings that the user has ordered: every list removes them, by their numbers. */
export function removeListings(kind: OfferKind, nums: readonly Id[]): void {
  emit(events[kind], nums);
  reload();
  reload(counted[kind]);
}

/** Listings that turned out to be gone. Their seller may only have changed the price, which gives them new numbers: the lists load again. */
export function removeGone(kind: OfferKind, nums: readonly Id[]): void {
  removeListings(kind, nums);
  reload(offered[kind]);
}
