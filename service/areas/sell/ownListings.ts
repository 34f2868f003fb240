import {
  getRentTotals,
  getSaleTotals,
  getSelfRentGoods,
  getSelfSellGoods,
  getSelfTransfers,
  getTransferTotals,
  type OwnGoodsQuery,
  type OwnItem,
  type OwnListing,
  type OwnListingsQuery,
} from '@/screens/sell/api';
import { TradeType } from '@/core/api/orders';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { listingRecord } from '@service/records/listingRecords';
import { isEnglish, yuan } from '@service/records/records';
import { ordersOf } from '@service/trade/orders/orders';
import { isLet, leaseFields, rentOrderOf, rentOrdersOf } from '@service/trade/leases/leases';
import { basePriceOf, isCooling, merge } from '@service/trade/stock';
import type { Asset, Listing } from '@service/world';
import { day, serverTime, timeLeft } from '@service/world/time';
import { matchesType, page, within } from '../home/market';

/** What a user offers: for sale, for rent, and leases to take over. */

type Conditions = Partial<OwnGoodsQuery>;

/** The conditions that the lists of the Sell tab share. */
export const fitsOwn = ({ type, wear }: Asset, price: number, query: Conditions): boolean =>
  type.game === gameOf(query.SteamGameId) &&
  matchesType(type, query as Parameters<typeof matchesType>[1]) &&
  within(yuan(price), query.StartPice, query.EndPice) &&
  within(wear, query.StartPaintWear, query.EndPaintWear);

/** By price, or the latest first. */
export function sortOwn<Row>(
  rows: Row[],
  { SortType }: Conditions,
  priceOf: (row: Row) => number,
  since: (row: Row) => number,
) {
  return rows.sort((one, other) =>
    SortType === 1
      ? priceOf(one) - priceOf(other)
      : SortType === 2
        ? priceOf(other) - priceOf(one)
        : since(other) - since(one),
  );
}

/** All live listings of a user, also those that wait for a buyer's payment: on the market, or the private ones. */
function offeredBy({ user, world }: SignedVisit, isSecret: boolean): Listing[] {
  // What is supplied to a purchase request isn't on sale, though a private listing stands for it.
  const supplied = new Set(
    isSecret
      ? [...ordersOf(world).values()].flatMap((order) => (order.tradeType === TradeType.supply ? [order.listing] : []))
      : [],
  );
  // What a renter has is in no inventory, and stays in the list.
  const rentedOut = [...rentOrdersOf(world).values()].filter((order) => order.owner === user && isLet(order));
  const assets = [...user.accounts.flatMap(({ inventory }) => [...inventory]), ...rentedOut.map(({ asset }) => asset)];
  return (
    [...[...new Set(assets)].flatMap(({ sale, rent }) => [sale, rent]), ...rentedOut.map(({ listing }) => listing)]
      .filter((listing) => listing !== undefined)
      // Whoever buys a pre-sale can sell it on while its seller still has it.
      .filter((listing) => listing.seller === user)
      .filter((listing) => listing.secret === isSecret && !supplied.has(listing))
  );
}

const find = (query: Conditions, visit: SignedVisit, isMeant: (listing: Listing) => boolean): Listing[] =>
  sortOwn(
    offeredBy(visit, query.IsSecret === true).filter(
      (listing) => isMeant(listing) && fitsOwn(listing.asset, listing.price, query),
    ),
    query,
    ({ price }) => price,
    ({ listedAt }) => listedAt,
  );

const isOpen = ({ seller }: Listing) => seller.shop.online;

const ownSales = (query: Partial<OwnListingsQuery>, visit: SignedVisit) =>
  find(
    query,
    visit,
    (listing) =>
      listing.trade === (query.IsPreSell ? 'presale' : 'sale') &&
      // 2 on the market, 3 hidden
      (!query.IsPreSell || !(Number(query.PreState) > 1) || isOpen(listing) === (Number(query.PreState) === 2)),
  );

const ownRents = (query: Partial<OwnListingsQuery>, visit: SignedVisit) =>
  find(query, visit, ({ trade, asset }) => trade === 'rent' && isCooling(asset) === (query.Tab === 2));

/** Whole days: 0 on the first. */
const daysSince = ({ listedAt }: Listing) => Math.floor((Date.now() - listedAt) / day);

/** Its listing ends with the hand-over. */
const isRentedOut = ({ trade, state }: Listing) => trade === 'rent' && state === 'sold';

/** 8 on sale, 9 somebody is buying it, 10 hidden with its shop. */
const stateOf = (listing: Listing) => (listing.state === 'ordered' ? 9 : isOpen(listing) ? 8 : 10);

const itemRecord = (listing: Listing, visit: SignedVisit): OwnItem => ({
  AssetId: listing.asset.id,
  GoodsNum: listing.num,
  StockId: listing.asset.stockId,
  Status: isRentedOut(listing) ? 2 : listing.state === 'ordered' ? 9 : 1,
  CDTime: isCooling(listing.asset) ? timeLeft(listing.asset.tradableAt - Date.now(), isEnglish(visit)) : '',
  Visible: isOpen(listing),
});

/** Identical listings are one row only at the same price. */
function group(listings: Listing[], merges: boolean): Listing[][] {
  if (!merges) return listings.map((listing) => [listing]);
  const byAsset = new Map(listings.map((listing) => [listing.asset, listing]));
  return merge([...byAsset.keys()]).flatMap((assets) => {
    const byPrice = new Map<number, Listing[]>();
    for (const asset of assets) {
      const listing = byAsset.get(asset)!;
      byPrice.set(listing.price, [...(byPrice.get(listing.price) ?? []), listing]);
    }
    return [...byPrice.values()];
  });
}

function record(listings: Listing[], visit: SignedVisit): OwnListing {
  const [first] = listings as [Listing];
  const { asset } = first;
  const paid = basePriceOf(asset);
  const lease = isRentedOut(first) ? rentOrderOf(asset, visit.world) : undefined;
  return {
    ...listingRecord(first, visit),
    ...leaseFields(first, visit),
    RentExpire: lease ? serverTime(lease.endsAt) : '',
    Price: yuan(first.price),
    State: stateOf(first),
    Items: listings.map((listing) => itemRecord(listing, visit)),
    sellDate: daysSince(first),
    Visible: isOpen(first),
    IsShopOnline: isOpen(first),
    IsFreeWithdrawal: false,
    IsShowSubSidy: asset.type.heat > 0.8 && first.trade === 'sale',
    Memo: asset.memo ?? '',
    BasePrice: paid === undefined ? null : yuan(paid),
    IsZelBuy: asset.boughtFor !== undefined,
    IsShowLabel: listings.length > 1,
  };
}

const answer = (listings: Listing[], query: OwnListingsQuery, visit: SignedVisit) => {
  const groups = group(listings, Number(query.ShowType) === 1);
  return { PageResult: page(groups, query).map((each) => record(each, visit)), TotalRecord: groups.length };
};

const sum = (listings: readonly Listing[], of: (listing: Listing) => number) =>
  yuan(listings.reduce((total, listing) => total + of(listing), 0));

serveSignedIn(getSelfSellGoods, (query, visit) => answer(ownSales(query, visit), query, visit));
serveSignedIn(getSaleTotals, (query, visit) => {
  const listings = ownSales(query, visit);
  return { Count: listings.length, Price: sum(listings, ({ price }) => price) };
});

serveSignedIn(getSelfRentGoods, (query, visit) => answer(ownRents(query, visit), query, visit));
/** For a day, in the longer or the shorter lease: the list shows the lower one. */
const lowestRent = ({ price, rent }: Listing) => Math.min(price, rent?.longPrice || price);

serveSignedIn(getRentTotals, (query, visit) => {
  const listings = ownRents(query, visit);
  return {
    TotalCount: listings.length,
    TotalDeposits: sum(listings, ({ deposit }) => deposit),
    TotalPrice: sum(listings, lowestRent),
  };
});

const ownTransfers = (query: Conditions, visit: SignedVisit) => find(query, visit, ({ trade }) => trade === 'transfer');

serveSignedIn(getSelfTransfers, (query, visit) => {
  const listings = ownTransfers(query, visit);
  return {
    PageResult: page(listings, query).map((listing) => ({
      ...listingRecord(listing, visit),
      RentOrderNum: rentOrderOf(listing.asset, visit.world)?.num ?? '',
      Visible: isOpen(listing),
      sellDate: daysSince(listing),
      IsFreeWithdrawal: false,
      IsShowSubSidy: false,
    })),
    TotalRecord: listings.length,
  };
});
serveSignedIn(getTransferTotals, (query, visit) => ({
  TotalSellPrice: sum(ownTransfers(query, visit), ({ price }) => price),
}));
