import { addFavourite, removeFavourites } from '@/core/api/favourites';
import { getListingJob, takeOffSale, takeTransfersOff, type ListingJob } from '@/core/api/listingJobs';
import { checkStock, getRentListing, getSaleListing, getTransferListing } from '@/core/api/market';
import { saveMemo } from '@/core/api/memos';
import { getLowestListing } from '@/core/api/sharing';
import { serve, serveSignedIn, refuse, type Visit } from '@service/core/dispatch';
import { listingDetail } from '@service/records/listingRecords';
import { yuan } from '@service/records/records';
import type { Listing, Trade, User, World } from '@service/world';

/**
 * A listing by its number. Only the owner still finds it once it is ordered, sold, off sale, or repriced under a new number.
 */
export function findListing(num: string, trades: readonly Trade[], { world, user }: Visit): Listing | undefined {
  const listing = world.listing(num);
  if (!listing || !trades.includes(listing.trade)) return undefined;
  if (listing.state === 'live') return listing;
  if (listing.seller !== user) return undefined;
  const now = listing.state === 'changed' ? world.successor(listing) : undefined;
  return now?.seller === user ? now : listing;
}

const detailOf = (num: string, trades: readonly Trade[], visit: Visit) =>
  listingDetail(
    findListing(num, trades, visit) ??
      refuse(3002, ['商品已下架或已售出', 'This item has been sold or taken off sale']),
    visit,
  );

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
  GoodsNums.map((num) => {
    const listing = world.listing(num);
    return { CheckResult: listing?.state === 'live' && listing.seller !== user };
  }),
);

serveSignedIn(addFavourite, ({ GoodsID }, { world, user }) => {
  if (!world.listing(GoodsID)) refuse(3002, ['该饰品不存在', 'There is no such item']);
  user.favourites.listings.add(GoodsID);
  return true;
});

serveSignedIn(removeFavourites, (numbers, { user }) => {
  numbers.forEach((num) => user.favourites.listings.delete(String(num)));
  return true;
});

/** A running job that takes items off sale: each item's listings, the polls so far, and the result. */
interface Job {
  owner: User;
  items: Listing[][];
  asked: number;
  results?: NonNullable<ListingJob['Results']>;
}

const jobsOf = (world: World): Map<string, Job> => world.part('off-shelf jobs', () => new Map());

function takeOff(listings: Listing[], world: World): NonNullable<ListingJob['Results']>[number] {
  const StockId = listings[0]!.asset.stockId;
  if (listings.some(({ state }) => state === 'ordered'))
    return { StockId, Success: false, Error: '该饰品已有买家下单，暂不能下架' };
  for (const listing of listings) if (listing.state === 'live') world.withdraw(listing, 'off');
  return { StockId, Success: true };
}

serveSignedIn(takeOffSale, ({ StockIds = [], GoodsNums = [] }, { world, user }) => {
  // A stock id ends all listings of the item, a listing number that one alone. Leases have their own call.
  const isNamed = ({ num, asset, trade }: Listing) =>
    trade !== 'transfer' && (GoodsNums.includes(num) || StockIds.includes(asset.stockId));
  const items = user.accounts
    .flatMap(({ inventory }) => [...inventory])
    .map(({ sale, rent }) => [sale, rent].flatMap((listing) => (listing && isNamed(listing) ? [listing] : [])))
    .filter((listings) => listings.length);
  if (!items.length) refuse(3002, ['该饰品已下架', 'It is off sale already']);
  const QueryId = `${user.id}-${jobsOf(world).size}`;
  jobsOf(world).set(QueryId, { owner: user, items, asked: 0 });
  return { Status: 'Processing', QueryId };
});

serveSignedIn(getListingJob, ({ queryId }, { world, user }) => {
  const job = jobsOf(world).get(queryId);
  if (!job || job.owner !== user) return refuse(3002, ['任务不存在', 'There is no such job']);
  job.asked += 1;
  if (job.asked === 1) return { Status: 'Processing', QueryId: queryId, CompletedCount: 0 };
  job.results ??= job.items.map((listings) => takeOff(listings, world));
  return { Status: 'Finished', CompletedCount: job.results.length, Results: job.results };
});

serveSignedIn(takeTransfersOff, (numbers, { world, user }) => {
  const listings = numbers
    .map((num) => world.listing(num))
    .filter((listing) => listing?.seller === user && listing.state === 'live');
  listings.forEach((listing) => world.withdraw(listing!, 'off'));
  return listings.length > 0;
});

serveSignedIn(saveMemo, ({ assetId, memo, basePrice, IsOnlyUpdateMemo }, { world, user }) => {
  const asset = world.assets.get(assetId);
  if (asset?.account.owner !== user) return refuse(3002, ['该饰品不属于您', 'This item isn’t yours']);
  asset.memo = memo;
  if (IsOnlyUpdateMemo !== 'true') asset.basePrice = basePrice;
  return true;
});
