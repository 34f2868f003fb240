/*
 * Finds what can go into the open slots of a furnace and puts the chosen items there. Candidates
 * come from the user's stock, from the market or, for substitutes, from one seller's goods or the
 * furnace's receiving account. Furnace and cloud calls share the same functions and differ only in
 * the field that carries the id. Own items go in at once through supplyOwn, while for bought ones
 * buying picks the slots first and reserves them when the orders are placed.
 */
import {
  findGoodsForCloud,
  findGoodsForFurnace,
  findOwnersGoods,
  findStockForCloud,
  findStockForFurnace,
  judgeSlot,
  supplyCloud,
  supplyFurnace,
  type MarketMaterial,
  type Material,
} from '@/screens/furnace/fill/api';
import { MaterialUse } from '@/trade/furnace/payments';
import { SlotState } from '@/trade/furnace/records';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { previewRecord } from '@service/records/listingRecords';
import { yuan } from '@service/records/records';
import { priceOf } from '@service/trade/formulas/formulas';
import { canReplace, fits, valueIn, type Furnace, type Slot } from '@service/trade/furnaces/furnaces';
import {
  chooseSlots,
  furnaceToFill,
  isFree,
  materialPurchases,
  reserveFor,
  slotToFill,
  supply,
} from '@service/trade/furnaces/materials';
import { isCooling, stockOf, stockRecord } from '@service/trade/stock';
import { isOnMarket, type Asset, type Listing, type User } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { page } from '../home/market';

/** What fits a furnace or a cloud replace, and how it gets in. */

function materialRecord(asset: Asset, furnace: Furnace, visit: SignedVisit): Material {
  // RefPrice is what the item is worth in this furnace by valueIn, not a price somebody asks.
  // CDTime stays empty unless the item is cooling.
  const { AssetId, HashName, GoodsName, Icon, Property, CDTime, FrauDwarnings } = previewRecord(asset, visit);
  return {
    AssetId,
    HashName,
    GoodsName,
    Icon,
    Property,
    CDTime: isCooling(asset) ? CDTime : '',
    FrauDwarnings,
    RefPrice: yuan(valueIn(furnace, asset.type, visit.world)),
  };
}

const marketRecord = (
  { asset, seller, num, price }: Listing,
  furnace: Furnace,
  visit: SignedVisit,
): MarketMaterial => ({
  ...materialRecord(asset, furnace, visit),
  GoodsNum: num,
  SellPrice: yuan(price),
  UserHead: seller.avatar,
  UserName: seller.name,
  IsFirst: seller.delivery.fast,
  IsAutoShipping: seller.delivery.automatic,
});

const openSlots = ({ slots }: Furnace): Slot[] => slots.filter(({ state }) => state === SlotState.empty);

/**
 * An item is listed if at least one open slot takes it and it is free for this furnace. Without a
 * SteamId the stock is asked for with '-1'. TotalRecord counts the matches before the page is cut
 * out.
 */
function stockFor(
  id: string,
  { SteamId, ...query }: { SteamId?: string; PageIndex: number; PageSize: number },
  visit: SignedVisit,
) {
  const furnace = furnaceToFill(id, visit);
  const slots = openSlots(furnace);
  const found = stockOf(visit, { SteamGameId: '730', SteamId: SteamId ?? '-1', SteamGroups: [] }).filter(
    (asset) => slots.some((slot) => fits(slot, asset)) && isFree(asset, furnace),
  );
  return {
    TotalRecord: found.length,
    // Rows with all fields of the inventory, since some open the screen that puts them on sale.
    PageResult: page(found, query).map((asset) => {
      // These two come last in the row, so they win over fields of the same name from stockRecord.
      const { RefPrice, CDTime } = materialRecord(asset, furnace, visit);
      return { ...stockRecord([asset], visit), RefPrice, CDTime };
    }),
  };
}
serveSignedIn(findStockForFurnace, ({ FurnaceId, ...query }, visit) => stockFor(FurnaceId, query, visit));
serveSignedIn(findStockForCloud, ({ YunReplaceId, ...query }, visit) => stockFor(YunReplaceId, query, visit));

const MOST = 60;

/**
 * Offers of other sellers that fit an open slot, cheapest first. The sort has to come before the
 * cut to MOST, or else cheaper offers could be dropped in favour of dearer ones.
 */
function goodsFor(id: string, visit: SignedVisit): MarketMaterial[] {
  const { user, world } = visit;
  const furnace = furnaceToFill(id, visit);
  const slots = openSlots(furnace);
  // A set, so that several slots of one type don't list the same offers again: ten open slots of
  // two types lead to two lookups.
  const types = new Set(slots.map(({ material }) => material.type));
  return [...types]
    .flatMap((type) => [...world.offered(type, 'sale')])
    .filter(({ asset, seller }) => seller !== user && slots.some((slot) => fits(slot, asset)))
    .sort((one, other) => one.price - other.price)
    .slice(0, MOST)
    .map((listing) => marketRecord(listing, furnace, visit));
}
serveSignedIn(findGoodsForFurnace, ({ FurnaceId }, visit) => goodsFor(FurnaceId, visit));
serveSignedIn(findGoodsForCloud, ({ YunReplaceId }, visit) => goodsFor(YunReplaceId, visit));

/**
 * One generator for all calls, seeded with the time at which the module loads, so the substitutes
 * differ from one start to the next.
 */
const random = randomFrom(`substitutes ${Date.now()}`);

/** A trader who takes substitutes has some to sell. */
function ownersListings(owner: User, slot: Slot, { world }: SignedVisit): Listing[] {
  const items = owner.accounts.flatMap(({ inventory }) => [...inventory]);
  // Only what is on the market and can replace the slot's material counts. Other owners may end up
  // with an empty list, but for a trader without a match the code below adds four items to the
  // world, so this read can also write.
  const found = items.flatMap(({ sale }) => (sale && isOnMarket(sale) && canReplace(slot, sale.asset) ? [sale] : []));
  if (found.length || !world.traders.includes(owner)) return found;
  const { type } = slot.material;
  const [, to] = slot.substituteWear;
  return Array.from({ length: 4 }, (_, at) => {
    // The rolled wear is replaced by one spread between the type's lowest wear and the lower of
    // the two upper limits. With a type from 0 to 0.5 and a slot up to 0.3, the four get 0.06,
    // 0.12, 0.18 and 0.24, clear of both ends.
    const asset = world.add({
      ...rollAsset(type, owner.accounts[0]!, random, world.extras),
      wear: Number((type.wear![0] + (Math.min(to, type.wear![1]) - type.wear![0]) * (0.2 + at * 0.2)).toFixed(14)),
    });
    // Each one costs a little more than the last: at a type price of 1000 they ask 1011, 1021,
    // 1031 and 1041. The added 1 keeps cheap types above their price too, where rounding would
    // swallow the percent: 10 becomes 11.
    return world.offer(asset, 'sale', {
      price: Math.round(priceOf(type, world) * (1.01 + at / 100)) + 1,
      deposit: 0,
      listedAt: Date.now() - minute,
      note: '',
      bargain: false,
      secret: false,
    });
  });
}

// Who asks decides whose goods are shown. Others see what the furnace's owner sells, the owner
// sees their own free items, and with ReplaceType 1 the owner sees the goods of the first trader
// instead.
serveSignedIn(findOwnersGoods, ({ FurnaceMatId, ReplaceType }, visit) => {
  const { furnace, slot } = slotToFill(FurnaceMatId, visit);
  const isOwn = furnace.owner === visit.user;
  // Substitutes for a cloud replace are always bought, also by its owner.
  if (!isOwn || ReplaceType === 1)
    return ownersListings(isOwn ? visit.world.traders[0]! : furnace.owner, slot, visit).map(
      ({ asset, num, price }) => ({
        ...materialRecord(asset, furnace, visit),
        StockId: asset.stockId,
        GoodsNum: num,
        SellPrice: yuan(price),
      }),
    );
  return [...furnace.receiver.inventory]
    .filter((asset) => canReplace(slot, asset) && isFree(asset, furnace))
    .map((asset) => {
      const row = materialRecord(asset, furnace, visit);
      // The owner's own items have no listing, so there is no GoodsNum, and the reference price
      // stands in for the selling price.
      return { ...row, StockId: asset.stockId, GoodsNum: '', SellPrice: row.RefPrice };
    });
});

serveSignedIn(judgeSlot, ({ FurnaceMatId }, visit) => ({
  ListType: slotToFill(FurnaceMatId, visit).furnace.takesSubstitutes ? 2 : 1,
}));

/**
 * Puts the user's own items in, all or none: each check runs before supply changes anything. With
 * IsReplace the slot named by MatId decides which furnace is meant, and the id is not used.
 */
function supplyOwn(
  id: string | undefined,
  { StockIds, IsReplace, MatId }: { StockIds: string[]; IsReplace: boolean; MatId: string },
  visit: SignedVisit,
): boolean {
  const { user, world } = visit;
  const only = IsReplace ? slotToFill(MatId, visit) : undefined;
  const furnace = only?.furnace ?? furnaceToFill(id, visit);
  const own = user.accounts.flatMap(({ inventory }) => [...inventory]);
  // One item that is gone or not free refuses the whole request. Ids are compared as strings, so
  // numbers are accepted as well.
  const items = StockIds.map(
    (id) =>
      own.find((asset) => asset.stockId === String(id) && isFree(asset, furnace)) ??
      refuse(500, ['部分饰品已不可用，请刷新后重试', 'Some of these items aren’t free any more. Please look again.']),
  );
  // The same id sent twice finds the same asset twice, which the set counts once: three ids with
  // one repeated give 2 against 3.
  if (new Set(items).size !== items.length) refuse(500, ['请勿重复添加', 'An item can be added once']);
  supply(world, furnace, chooseSlots(furnace, items, only?.slot), items, user);
  return true;
}
serveSignedIn(supplyFurnace, ({ FurnaceId, ...sent }, visit) => supplyOwn(FurnaceId, sent, visit));
serveSignedIn(supplyCloud, ({ YunReplaceId, ...sent }, visit) => supplyOwn(YunReplaceId, sent, visit));

/**
 * Slots are chosen when the purchase is prepared, so items that don't fit are dealt with before
 * there are orders. The goods go to the furnace's receiving account, not to one of the buyer's
 * choice.
 */
const buying = (furnace: Furnace, listings: readonly Listing[], { world }: SignedVisit, only?: Slot) => {
  const slots = chooseSlots(
    furnace,
    listings.map(({ asset }) => asset),
    only,
  );
  return {
    receiver: furnace.receiver,
    placed: (orders: Parameters<typeof reserveFor>[3]) => reserveFor(world, furnace, slots, orders),
  };
};
for (const use of [MaterialUse.furnace, MaterialUse.cloudReplace])
  materialPurchases[use] = ({ FurnaceId }, listings, visit) => buying(furnaceToFill(FurnaceId, visit), listings, visit);
// For substitutes the field FurnaceId carries the id of a slot, not of a furnace. The slot leads
// to its furnace and is the only one that may be filled.
for (const use of [MaterialUse.furnaceSubstitute, MaterialUse.cloudSubstitute])
  materialPurchases[use] = ({ FurnaceId }, listings, visit) => {
    const { furnace, slot } = slotToFill(FurnaceId, visit);
    return buying(furnace, listings, visit, slot);
  };
