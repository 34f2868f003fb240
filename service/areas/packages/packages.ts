/*
 * Serves the search for packages, the page of one package and taking packages off the market. A
 * search first collects candidates from the world, then filters, sorts and cuts them into a page.
 * The user's own packages go through the same filter and order, but come back uncut. Calls that
 * name a package by number share one lookup and one refusal.
 */
import {
  findPackages,
  getPackage,
  takePackagesOff,
  type OwnPackagesQuery,
  type PackageQuery,
} from '@/trade/packages/api';
import { refuse, serve, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { averageWear, discountOf, packageDetail, packageRecord } from '@service/records/packageRecords';
import { yuan } from '@service/records/records';
import { isOnMarket, itemsOf, type Listing } from '@service/world';
import { matchesType, page, within } from '../home/market';

/** Packages: several items of one seller at one price. */

const onSale = ({ world }: Visit, query: PackageQuery): Listing[] => {
  const game = gameOf(query.GameId);
  // A query with a `HashName` asks for one item type. If the game has no type of that name,
  // nothing is found.
  if (!('HashName' in query))
    return [...world.listings.values()].filter(
      (listing) => listing.trade === 'package' && isOnMarket(listing) && listing.asset.type.game === game,
    );
  const type = world.itemTypeNamed(game, query.HashName);
  return type ? [...world.offered(type, 'package')] : [];
};

/**
 * Fits both the market's query and that for own packages. Sort values may arrive as strings, so
 * they go through `Number` before use.
 */
type Conditions = Omit<OwnPackagesQuery, 'PageIndex' | 'PageSize' | 'Sort' | 'SortType'> &
  Partial<Pick<PackageQuery, 'AssetGroupCount'>> & { Sort: number | string; SortType: number | string };

/**
 * One matching item is enough for the name and kind. Count, average wear and price concern the
 * whole package, and `'1'` as group count demands that all its items share one type.
 */
function fits(listing: Listing, query: Conditions): boolean {
  const types = itemsOf(listing).map(({ type }) => type);
  return (
    (query.AssetGroupCount !== '1' || new Set(types).size === 1) &&
    types.some((type) => matchesType(type, { GoodsType: query.GoodsType, GoodsName: query.GoodsName })) &&
    within(types.length, query.MinAssetCount, query.MaxAssetCount) &&
    within(averageWear(listing), query.MinAvgPaintWear, query.MaxAvgPaintWear) &&
    within(yuan(listing.price), query.MinPrice, query.MaxPrice)
  );
}

const values: Record<number, (listing: Listing) => number> = {
  0: ({ seller }) => seller.delivery.rate,
  1: ({ listedAt }) => listedAt,
  4: ({ price }) => price,
  5: (listing) => averageWear(listing) ?? 0,
  15: discountOf,
  16: (listing) => itemsOf(listing).length,
};

function choose(listings: Listing[], query: Conditions): Listing[] {
  // An unknown sort number falls back to entry 0.
  const value = values[Number(query.Sort)] ?? values[0]!;
  // Only 1 sorts upwards. With prices 300 and 500, 1 gives -200 and puts 300 first; 2 gives 200
  // and puts 500 first. Equal values go by number, which keeps pages stable.
  const down = Number(query.SortType) === 1 ? 1 : -1;
  return listings
    .filter((listing) => fits(listing, query))
    .sort((one, other) => (value(one) - value(other)) * down || one.num.localeCompare(other.num));
}

/** The packages that a user sells, on the market or not. */
export function findOwnPackages(query: Conditions, { user, world }: SignedVisit): Listing[] {
  const game = gameOf(query.GameId);
  const own = [...world.listings.values()].filter(
    ({ trade, state, seller, asset }) =>
      trade === 'package' && seller === user && ['live', 'ordered'].includes(state) && asset.type.game === game,
  );
  return choose(own, query);
}

serve(findPackages, (query, visit) => {
  const found = choose(onSale(visit, query), query);
  return { PageResult: page(found, query).map((listing) => packageRecord(listing, visit)), TotalRecord: found.length };
});

/** A package by its number. After a change of its price, the old number leads to the present one. */
export function findPackage(num: string, { world }: Visit): Listing | undefined {
  const listing = world.listing(num);
  if (listing?.trade !== 'package') return undefined;
  return listing.state === 'changed' ? (world.successor(listing) ?? listing) : listing;
}

const missing = () => refuse(3002, ['该打包商品不存在', 'There is no such package']);

serve(getPackage, ({ goodsNum }, visit) => packageDetail(findPackage(goodsNum, visit) ?? missing(), visit));

serveSignedIn(takePackagesOff, ({ GoodsNums }, visit) => {
  // Everything is looked up and checked before the first withdrawal, so one bad number leaves all
  // packages untouched. Someone else's package gets the same answer as an unknown number.
  const listings = GoodsNums.map((num) => findPackage(num, visit) ?? missing());
  if (listings.some(({ seller }) => seller !== visit.user)) missing();
  if (listings.some(({ state }) => state !== 'live')) return false;
  for (const listing of listings) visit.world.withdraw(listing, 'off');
  return true;
});
