/*
 * Keeps a user's favourite listings and item types, and serves each kind in pages for one game.
 * The two sets on the user hold only keys, so names, prices and states are looked up anew for each
 * request. Their insertion order stands for age, which the lists reverse. The ids sent to the
 * client carry a prefix that the removing calls take off again.
 */
import {
  addFavourite,
  deleteCollections,
  getCollections,
  getFavourites,
  removeFavourites,
  type CollectedSKU,
  type FavoriteGoods,
} from '@/core/api/favourites';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { listingRecord } from '@service/records/listingRecords';
import { yuan } from '@service/records/records';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { page } from '../home/market';
import { demandFor } from '@service/trade/purchaseRequests';
import type { ItemType, Listing, Trade } from '@service/world';

/**
 * A trade that isn't listed here counts as 1 where this is read.
 */
const kinds: Partial<Record<Trade, number>> = { rent: 2, transfer: 3 };

/** Sales that can be bought have a state of their own for it. */
const stateOf = ({ state, trade }: Listing): number =>
  state === 'live' ? (trade === 'rent' || trade === 'transfer' ? 1 : 8) : 2;

/** Favourites have numbers of their own, so that the number of a listing or an item type removes none of them. */
const favouriteIdOf = (marked: string) => `F${marked}`;
/**
 * Undoes favouriteIdOf: F123 gives 123, while a bare 123 is refused.
 */
const markedBy = (id: unknown) =>
  /^F(.+)$/.exec(String(id))?.[1] ?? refuse(3002, ['该关注不存在', 'There is no such favourite']);

serveSignedIn(addFavourite, ({ GoodsID }, { world, user }) => {
  if (!world.listing(GoodsID)) refuse(3002, ['该饰品不存在', 'There is no such item']);
  // Adding a listing again leaves it at its old place, since a set doesn't move what it already
  // has.
  user.favourites.listings.add(GoodsID);
  return true;
});

serveSignedIn(removeFavourites, (ids, { user }) => {
  // All ids are read before the first is deleted, so one malformed id refuses the call with
  // nothing removed.
  for (const num of ids.map(markedBy)) user.favourites.listings.delete(num);
  return true;
});

/** The newest come first. */
const newestFirst = <Value>(values: Iterable<Value>): Value[] => [...values].reverse();

serveSignedIn(getFavourites, ({ gameId, PageIndex, PageSize }, visit) => {
  const { world, user } = visit;
  // A listing the world no longer has drops out of the rows here, though its number stays in the
  // user's set.
  const rows = newestFirst(user.favourites.listings)
    .map((num) => world.listing(num))
    .filter((listing) => listing?.asset.type.game === gameOf(gameId)) as Listing[];
  // The price of a rental is its rent, so it moves to RentPrice and Price becomes 0. Other trades
  // show a daily rent only if they have a lease.
  const record = (listing: Listing): FavoriteGoods => {
    const { GoodsName, GoodsImg, Property, TypeKey, TradeType } = listingRecord(listing, visit);
    return {
      FavoriteId: favouriteIdOf(listing.num),
      GoodsId: listing.num,
      GoodsType: kinds[listing.trade] ?? 1,
      Status: stateOf(listing),
      TradeType,
      GoodsName,
      GoodsImg,
      Property,
      TypeKey,
      Price: listing.trade === 'rent' ? 0 : yuan(listing.price),
      RentPrice: yuan((listing.trade === 'rent' ? listing.price : listing.lease?.dayPrice) ?? 0),
      PreGoodsId: listing.asset.type.id,
      AssertID: listing.asset.id,
      IsThird: false,
    };
  };
  return {
    PageResult: page(rows, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map(record),
    TotalRecord: rows.length,
  };
});

serveSignedIn(getCollections, ({ gameId, PageIndex, PageSize }, visit) => {
  const { world, user } = visit;
  // Relies on each saved id naming an item type, as the filter reads its game without a check.
  const types = newestFirst(user.favourites.types)
    .map((id) => world.itemType(id)!)
    .filter(({ game }) => game === gameOf(gameId));
  const record = (type: ItemType): CollectedSKU => {
    const { GoodsName, GoodsImg, Property } = itemTypeRecord(type, visit);
    return {
      CollectionId: favouriteIdOf(type.id),
      GoodsId: type.id,
      GoodsName,
      GoodsImg,
      Property,
      SellPrice: yuan(world.offers(type, 'sale').bottom),
      WantToBuyPrice: yuan(demandFor(type, world).best),
      HirePrice: yuan(world.offers(type, 'rent').bottom),
      MarketPrice: yuan(type.price),
    };
  };
  return {
    PageResult: page(types, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map(record),
    TotalRecord: types.length,
  };
});

serveSignedIn(deleteCollections, (ids, { user }) => {
  for (const type of ids.map(markedBy)) user.favourites.types.delete(type);
  return true;
});
