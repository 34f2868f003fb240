import {
  addCustomItem,
  deleteCustomItem,
  findCustomItemTypes,
  findMarketMaterials,
  findStockMaterials,
  getCustomItems,
  StockStateFilter,
  type MaterialConditions,
} from '@/screens/tradeup/api';
import { refuse, serve, serveSignedIn, type Visit } from '@service/core/dispatch';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { isMaterial, priceOf } from '@service/trade/formulas/formulas';
import { canPublish, isCooling, statusOf, stockOf } from '@service/trade/stock';
import type { Asset, ItemType, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { listingTest, matchesType, page } from '../home/market';

/** What a trade-up can be made of: the user's own items, listings, and items that the user has made up. */

const typeRecord = (type: ItemType, visit: Visit) => ({
  HashName: type.hashName,
  GoodsName: say(type.name, visit),
  GoodsImg: iconOf(type),
  Property: propertiesOf(type, visit),
});
const pricedRecord = (type: ItemType, visit: Visit) => ({
  ...typeRecord(type, visit),
  LowestPrice: yuan(priceOf(type, visit.world)),
});

const hasStickers = ({ stickers }: Asset, { Stickers }: MaterialConditions): boolean =>
  (Stickers ?? []).every(({ StickerId }) => stickers.some(({ type }) => type.id === String(StickerId)));

serveSignedIn(findStockMaterials, (query, visit) => {
  const from = Number(query.StartPaintWear) || 0;
  const to = Number(query.EndPaintWear) || 1;
  // Steam protects what was traded a short time ago.
  const isProtected = (asset: Asset) => asset.boughtFor !== undefined && isCooling(asset);
  const found = stockOf(visit, { SteamGameId: '730', SteamId: query.SteamId, SteamGroups: [] }).filter(
    (asset) =>
      isMaterial(asset.type, visit.world) &&
      statusOf(asset) !== 9 &&
      matchesType(asset.type, query) &&
      hasStickers(asset, query) &&
      (asset.wear ?? 0) >= from &&
      (asset.wear ?? 0) <= to &&
      (query.StockStateFilter === StockStateFilter.all ||
        isProtected(asset) === (query.StockStateFilter === StockStateFilter.protected)),
  );
  // What lies there longest comes first, and what can be used before all.
  const isFree = (asset: Asset) => Number(canPublish(asset));
  const sorted = found.reverse().sort((one, other) => isFree(other) - isFree(one));
  return {
    TotalRecord: found.length,
    PageResult: page(sorted, query).map((asset) => ({
      ...pricedRecord(asset.type, visit),
      // The price that the simulation uses, too.
      ReferencePrice: yuan(priceOf(asset.type, visit.world)),
      WearValue: asset.wear ?? null,
      SteamId: asset.account.steamId,
      StockId: asset.stockId,
      Tradable: asset.tradableAt <= Date.now(),
      Sealed: isProtected(asset),
    })),
  };
});

serve(findMarketMaterials, (query, visit) => {
  const { world } = visit;
  const test = listingTest(query);
  const found = world.types.filter(
    (type) =>
      isMaterial(type, world) &&
      matchesType(type, query) &&
      [...world.offered(type, 'sale')].some((listing) => !test || test(listing)),
  );
  if (query.Sort === 4) found.sort((one, other) => priceOf(one, world) - priceOf(other, world));
  return {
    TotalRecord: found.length,
    PageResult: page(found, query).map((type) => ({ GoodsNum: type.id, ...pricedRecord(type, visit) })),
  };
});

interface MadeUp {
  id: string;
  type: ItemType;
  wear?: number;
}

/** By user, the newest first. */
const madeUpOf = (world: World): Map<string, MadeUp[]> => world.part('customItems', () => new Map());
const random = randomFrom(`custom ${Date.now()}`);

serveSignedIn(getCustomItems, (query, visit) => {
  const mine = madeUpOf(visit.world).get(visit.user.id) ?? [];
  const paging = { PageIndex: Number(query.PageIndex), PageSize: Number(query.PageSize) };
  return {
    TotalRecord: mine.length,
    PageResult: page(mine, paging).map(({ id, type, wear }) => ({
      ID: id,
      ...pricedRecord(type, visit),
      WearValue: wear ?? null,
    })),
  };
});

serve(findCustomItemTypes, (query, visit) => {
  const found = visit.world.types.filter((type) => isMaterial(type, visit.world) && matchesType(type, query));
  return {
    TotalRecord: found.length,
    PageResult: page(found, query).map((type) => ({
      ...typeRecord(type, visit),
      WearValueStart: type.wear![0],
      WearValueEnd: type.wear![1],
    })),
  };
});

serveSignedIn(addCustomItem, ({ HashName, WearValueSearch }, { user, world }) => {
  const type = world.itemTypeNamed('730', HashName);
  if (!type || !isMaterial(type, world)) return refuse(3002, ['该饰品无法汰换', 'This item can’t be traded up']);
  const wear = WearValueSearch ? Number(WearValueSearch) : undefined;
  const [from, to] = type.wear!;
  if (wear !== undefined && !(wear >= from && wear <= to))
    return refuse(500, [`磨损值需在${from}-${to}之间`, `The wear of this item lies between ${from} and ${to}`]);
  const mine = madeUpOf(world).get(user.id) ?? [];
  madeUpOf(world).set(user.id, [{ id: random.digits(8), type, wear }, ...mine]);
  return true;
});

serveSignedIn(deleteCustomItem, ({ CustomID }, { user, world }) => {
  const mine = madeUpOf(world).get(user.id) ?? [];
  const left = mine.filter(({ id }) => id !== String(CustomID));
  madeUpOf(world).set(user.id, left);
  return left.length < mine.length;
});
