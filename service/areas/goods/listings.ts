import { takeOffSale, type ListingJobResult } from '@/core/api/listingJobs';
import { checkStock, getRentListing, getSaleListing, getTransferListing } from '@/core/api/market';
import { saveMemo } from '@/core/api/memos';
import { getLowestListing } from '@/core/api/sharing';
import { serve, serveSignedIn, refuse, type SignedVisit, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { listingDetail } from '@service/records/listingRecords';
import { yuan } from '@service/records/records';
import { leaseFields } from '@service/trade/leases/leases';
import { endListing, failed, offRefusalOf } from '@service/trade/shelf';
import { beginJob } from '@service/trade/shelfJobs';
import { checkBasePrice } from '@service/trade/stock';
import { isOpenTo, type Listing, type Trade } from '@service/world';

/**
 * A listing by its number. Only the owner still finds it once it is ordered, sold, off sale, or repriced under a new number; a lease for
 * sale has no count that could say so, and is gone for its owner, too. A private sale is found by its code alone, which outlives a new price.
 */
export function findListing(num: string, trades: readonly Trade[], { world, user }: Visit): Listing | undefined {
  const listing = world.listing(num);
  if (!listing || !trades.includes(listing.trade)) return undefined;
  if (listing.state === 'live') return listing;
  const now = listing.state === 'changed' ? world.successor(listing) : undefined;
  const isStillPrivate = listing.secret && now?.secret && now.state === 'live';
  if (now?.seller === listing.seller && (now.seller === user || isStillPrivate)) return now;
  return listing.seller !== user || listing.trade === 'transfer' ? undefined : listing;
}

function detailOf(num: string, trades: readonly Trade[], visit: Visit) {
  const listing =
    findListing(num, trades, visit) ??
    refuse(3002, ['商品已下架或已售出', 'This item has been sold or taken off sale']);
  return { ...listingDetail(listing, visit), ...leaseFields(listing, visit) };
}

serve(getSaleListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['sale', 'presale'], visit));
serve(getRentListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['rent'], visit));
serve(getTransferListing, ({ goodsNum }, visit) => detailOf(goodsNum, ['transfer'], visit));

/** The lowest prices of a shared item type. */
serve(getLowestListing, ({ Id }, { world }) => {
  const type = world.itemType(Id);
  const lowest = type && [...world.offered(type, 'sale')].sort((one, other) => one.price - other.price)[0];
  return {
    MinPrice: lowest ? { SellingPrice: yuan(lowest.price), Asset: { PaintWear: lowest.asset.wear ?? '' } } : null,
  };
});

serveSignedIn(checkStock, ({ GoodsNums }, { world, user }) =>
  GoodsNums.map((num) => ({ CheckResult: isOpenTo(user, world.listing(num)) })),
);

function takeOff(listings: Listing[], visit: SignedVisit): ListingJobResult {
  const StockId = listings[0]!.asset.stockId;
  // Somebody may have bought it since the job began.
  const reason = listings.map(offRefusalOf).find((each) => each);
  if (reason) return failed(StockId, reason, visit);
  for (const listing of listings) endListing(listing, visit.world);
  return { StockId, Success: true };
}

serveSignedIn(takeOffSale, ({ StockIds = [], GoodsNums = [] }, visit) => {
  const { user } = visit;
  // A stock id ends all listings of the item, a listing number that one alone. Leases have their own call.
  const isNamed = ({ num, asset, trade }: Listing) =>
    trade !== 'transfer' && (GoodsNums.includes(num) || StockIds.includes(asset.stockId));
  const items = user.accounts
    .flatMap(({ inventory }) => [...inventory])
    .map(({ sale, rent }) => [sale, rent].flatMap((listing) => (listing && isNamed(listing) ? [listing] : [])))
    .filter((listings) => listings.length);
  if (!items.length) refuse(3002, ['该饰品已售出或已下架', 'It was sold or taken off sale']);
  return beginJob(visit, () => items.map((listings) => takeOff(listings, visit)));
});

serveSignedIn(saveMemo, ({ streamGameID, assetId, memo, basePrice, IsOnlyUpdateMemo }, { world, user }) => {
  const asset = world.assets.get(assetId);
  if (asset?.account.owner !== user || asset.type.game !== gameOf(streamGameID))
    return refuse(3002, ['该饰品不属于您', 'This item isn’t yours']);
  // An empty price takes the cost away.
  if (basePrice) checkBasePrice(basePrice);
  asset.memo = memo;
  if (IsOnlyUpdateMemo !== 'true') asset.basePrice = basePrice;
  return true;
});
