import {
  findRentListings,
  findSaleListings,
  findTransferListings,
  getAssetPreviews,
  type GoodsListing,
  type ListingQuery,
  type SKUListQuery,
  type SKURentQuery,
  type TransferListQuery,
} from '@/core/api/market';
import type { Page } from '@/core/contract';
import { serve, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { listingRecord, previewRecord } from '@service/records/listingRecords';
import { listingTest, page } from '../home/market';
import { yuan } from '@service/records/records';
import type { Listing, Trade } from '@service/world';
import { fadeOf, tierOf } from '@service/world/patterns';
import { day } from '@service/world/time';

/** The listings of one item type: filtered, sorted and cut into pages. */

type Query = ListingQuery & Partial<SKUListQuery & SKURentQuery & TransferListQuery>;
type Bound = number | string | undefined;

/** An empty bound is no limit; a missing value is within no limit. */
function within(value: number | undefined, from: Bound, to: Bound): boolean {
  const [isOpen, isEndless] = [from, to].map((bound) => bound === undefined || bound === null || bound === '');
  if (isOpen && isEndless) return true;
  return value !== undefined && (isOpen || value >= Number(from)) && (isEndless || value <= Number(to));
}

const seedOf = ({ asset }: Listing) => asset.seed ?? -1;
const fadeOfListing = (listing: Listing) =>
  listing.asset.type.special === 'fade' ? fadeOf(seedOf(listing)) : undefined;
/** Whole days until Steam lets it be traded, begun ones included. */
const daysLeft = ({ asset }: Listing) => Math.ceil(Math.max(0, asset.tradableAt - Date.now()) / day);

function fits(query: Query): (listing: Listing) => boolean {
  const test = listingTest({ ...query, GameId: undefined });
  // -1: any.
  const longest = Number(query.MaxDeliveryDay ?? -1) < 0 ? undefined : query.MaxDeliveryDay;
  const { PaintSeed, PaintSeedLabel, PaintIndexLabel, HaveKeychains, Alias, ClaimType } = query;
  return (listing) => {
    const { asset, lease, seller, price, deposit } = listing;
    const hasCharm = !!asset.charm && asset.charm.type !== asset.type;
    return (
      (!test || test(listing)) &&
      within(yuan(price), query.StartPice, query.EndPice) &&
      within(asset.wear, query.StartPaintWear, query.EndPaintWear) &&
      within(fadeOfListing(listing), query.StartFade, query.EndFade) &&
      within(asset.charm?.pattern, query.StartPattern, query.EndPattern) &&
      within(daysLeft(listing), query.StartCDTime, query.EndCDTime) &&
      within(daysLeft(listing), undefined, longest) &&
      within(lease && yuan(lease.dayPrice), query.StartRentPice, query.EndRentPice) &&
      within(yuan(deposit), query.StartDeposits, query.EndDeposits) &&
      (!PaintIndexLabel || asset.phase?.label[0] === PaintIndexLabel) &&
      (!PaintSeed || PaintSeed === '-1' || seedOf(listing) === Number(PaintSeed)) &&
      (!PaintSeedLabel || `Tier${tierOf(seedOf(listing))}` === PaintSeedLabel) &&
      (HaveKeychains === undefined || hasCharm === HaveKeychains) &&
      (Alias === undefined || !!asset.nameTag === Alias) &&
      (!ClaimType || lease?.claim === ClaimType) &&
      (!(query.IsFirst || query.IsAutoShipping) || seller.delivery.fast)
    );
  };
}

/** The lists' sort orders. The default puts reliable sellers first. */
const values: Record<number, (listing: Listing) => number> = {
  0: ({ seller, price, asset }) => price / asset.type.price - seller.delivery.rate,
  1: ({ listedAt }) => listedAt,
  4: ({ price }) => price,
  5: ({ asset }) => asset.wear ?? 0,
  6: ({ deposit }) => deposit,
  7: ({ price }) => price,
  9: (listing) => fadeOfListing(listing) ?? 0,
  10: ({ seller }) => seller.record.sold,
  11: (listing) => daysLeft(listing) * 1440 + listing.seller.delivery.minutes,
  14: ({ asset }) => asset.tradableAt,
};

function find(trades: readonly Trade[], query: Query, visit: Visit): Page<GoodsListing> {
  const type = visit.world.itemType(query.GoodsId);
  if (!type) return { PageResult: [], TotalRecord: 0 };
  const value = values[query.Sort] ?? values[0]!;
  const down = query.SortType === 2 ? -1 : 1;
  const offered = trades
    .flatMap((trade) => [...visit.world.offered(type, trade)])
    .filter(({ seller }) => !query.IsExcludeOwn || seller !== visit.user);
  const found = offered
    .filter(fits(query))
    .sort((one, other) => (value(one) - value(other)) * down || one.num.localeCompare(other.num));
  return { PageResult: page(found, query).map((listing) => listingRecord(listing, visit)), TotalRecord: found.length };
}

const sales: Record<number, Trade[]> = { 2: ['presale'], 3: ['sale', 'presale'] };
serve(findSaleListings, (query, visit) => find(sales[query.TradeType ?? 1] ?? ['sale'], query, visit));
serve(findRentListings, (query, visit) => find(['rent'], query, visit));
serve(findTransferListings, (query, visit) => find(['transfer'], query, visit));

serve(getAssetPreviews, ({ SteamGameId, AssetIds }, visit) =>
  AssetIds.flatMap((id) => {
    const asset = visit.world.assets.get(String(id));
    // Steam numbers the items of each game by themselves.
    return asset?.type.game === gameOf(SteamGameId) ? [previewRecord(asset, visit)] : [];
  }),
);
