import { getRentListing, getSaleListing, getTransferListing } from '@/core/api/market';
import { getLowestListing } from '@/core/api/sharing';
import { answer, refuse, type Visit } from './dispatch';
import { listingDetail } from './listingRecords';
import { yuan } from './records';
import type { Listing, Trade } from './world';

/** A listing by its number. A repriced one has a new number, and the old one leads nobody there but its owner. */
export function findListing(num: string, trades: readonly Trade[], { world, user }: Visit): Listing | undefined {
  const listing = world.listing(num);
  if (!listing || !trades.includes(listing.trade)) return undefined;
  if (listing.state === 'live' || listing.state === 'ordered') return listing;
  return listing.seller === user ? world.successor(listing) : undefined;
}

const detailOf = (num: string, trades: readonly Trade[], visit: Visit) =>
  listingDetail(findListing(num, trades, visit) ?? refuse(3002, '商品已下架或已售出'), visit);

answer(getSaleListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['sale', 'presale'], visit));
answer(getRentListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['rent'], visit));
answer(getTransferListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['transfer'], visit));

/** What a shared item type starts at. */
answer(getLowestListing, ({ Id }, { world }) => {
  const type = world.itemType(Id);
  const lowest = type && [...world.offered(type, 'sale')].sort((one, other) => one.price - other.price)[0];
  return { MinPrice: lowest ? { SellingPrice: yuan(lowest.price), Asset: { PaintWear: lowest.asset.wear ?? '' } } : null };
});
