import { takePreSalesOff, takeTransfersOff } from '@/core/api/listingJobs';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { endListing, offRefusalOf } from '@service/trade/shelf';
import { beginOlderJob } from '@service/trade/shelfJobs';
import type { Listing, Trade } from '@service/world';

/** Listings that are taken off sale by their numbers: one at once, several by a job. */
function takeOff(numbers: readonly string[], trades: readonly Trade[], visit: SignedVisit): boolean {
  const { world, user } = visit;
  const listings = numbers
    .map((num) => world.listing(num))
    .filter((listing): listing is Listing => listing?.seller === user && trades.includes(listing.trade));
  if (!listings.length) return false;
  const reason = listings.length === 1 && offRefusalOf(listings[0]!);
  if (reason) refuse(500, reason);
  const run = () =>
    listings.map((listing) => {
      const isLive = listing.state === 'live';
      if (isLive) endListing(listing, world);
      return { StockId: listing.asset.stockId, Success: isLive };
    });
  if (listings.length > 1) return beginOlderJob(visit, run, (FlowKey) => ({ FlowKey }), 'DelistingSuccessCount');
  return run()[0]!.Success;
}

serveSignedIn(takePreSalesOff, (numbers, visit) => takeOff(numbers, ['presale', 'rent'], visit));
serveSignedIn(takeTransfersOff, (numbers, visit) => takeOff(numbers, ['transfer'], visit));
