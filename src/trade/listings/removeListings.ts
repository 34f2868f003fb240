import { findItemTypes, findRentItemTypes, getNewItemTypes, getNewRentItemTypes } from '@/core/api/market';
import { emit } from '@/core/events';
import { renew } from '@/core/net/renewal';
import type { OfferKind } from './useListingChanges';

const events = { sale: 'RemoveSellGoods', rent: 'RemoveRentGoods', transfer: 'RemoveTransferGoods' } as const;
/** Their counts and lowest prices change with the listings. */
const counted = {
  sale: [findItemTypes, getNewItemTypes],
  rent: [findRentItemTypes, getNewRentItemTypes],
  transfer: [],
};

/** Listings that the user has ordered, or that turned out to be gone: every list removes them, by their numbers. */
export function removeListings(kind: OfferKind, nums: readonly string[]): void {
  emit(events[kind], nums);
  renew();
  renew(counted[kind]);
}
