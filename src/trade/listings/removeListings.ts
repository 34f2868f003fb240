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
/** Requests whose counts and lowest prices depend on the listings. One of them lists the leases themselves. */
const counted = {
  sale: [findItemTypes, getNewItemTypes],
  rent: [findRentItemTypes, getNewRentItemTypes],
  transfer: [findItemTypes],
};

const offered = { sale: [findSaleListings], rent: [findRentListings], transfer: [findTransferListings] };

/** Removes listings that the user has ordered from all lists, by their numbers. */
export function removeListings(kind: OfferKind, nums: readonly Id[]): void {
  emit(events[kind], nums);
  reload();
  reload(counted[kind]);
}

/**
 * Removes listings that are gone. The lists also reload, since the seller may only have changed the price, which gives
 * a listing a new number.
 */
export function removeGone(kind: OfferKind, nums: readonly Id[]): void {
  removeListings(kind, nums);
  reload(offered[kind]);
}
