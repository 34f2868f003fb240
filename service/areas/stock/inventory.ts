import {
  getStockStatistics,
  hasWaitingOffer,
  queryStock,
  refreshSteamStock,
  type StockFilter,
  type StockItem,
} from '@/core/api/stock';
import { refreshInventories } from '@/core/api/steam';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import { gameOf } from '@service/records/games';
import { yuan } from '@service/records/records';
import { countOffers } from '@service/trade/orders/orders';
import { canPublish, isCooling, merge, statusOf, stockOf, stockRecord } from '@service/trade/stock';
import type { Asset, SteamAccount, SteamGame, World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import { minute, never, serverTime } from '@service/world/time';
import { matchesType, page } from '../home/market';

const states: Record<number, (asset: Asset) => boolean> = {
  1: (asset) => canPublish(asset) && !isCooling(asset),
  2: isCooling,
  3: (asset) => [2, 4, 6, 8, 10].includes(statusOf(asset)),
  4: ({ tradableAt }) => tradableAt === never,
  5: (asset) => [3, 5, 7, 9, 11].includes(statusOf(asset)),
};

type Filter = Partial<Omit<StockFilter, 'SteamGameId' | 'SteamId' | 'SteamGroups'>>;

export function fits(
  asset: Asset,
  {
    AssetStatus = -1,
    StartPice,
    EndPice,
    StartPaintWear,
    EndPaintWear,
    GoodsName,
    GoodsType,
    Property,
    Color,
    SkinId,
  }: Filter,
): boolean {
  const price = yuan(asset.type.price);
  const wear = asset.wear ?? -1;
  return (
    (states[AssetStatus]?.(asset) ?? true) &&
    matchesType(asset.type, { GoodsName, GoodsType, Property, Color, SkinId } as Parameters<typeof matchesType>[1]) &&
    price >= Number(StartPice || 0) &&
    price <= (Number(EndPice) || Infinity) &&
    (!Number(StartPaintWear) || wear >= Number(StartPaintWear)) &&
    (!Number(EndPaintWear) || (wear >= 0 && wear <= Number(EndPaintWear)))
  );
}

const keys: Record<number, (asset: Asset) => number> = {
  1: ({ type }) => type.price,
  3: ({ tradableAt }) => tradableAt,
  4: ({ wear }) => wear ?? 2,
};

function findStock(filter: StockFilter, visit: SignedVisit): Asset[] {
  const found = stockOf(visit, filter).filter((asset) => fits(asset, filter));
  const key = keys[filter.SortKey];
  if (!key || filter.SortType < 0) return found;
  return found.sort((one, other) => (key(one) - key(other)) * (filter.SortType === 0 ? 1 : -1));
}

serveSignedIn(queryStock, (query, visit) => {
  const found = findStock(query, visit);
  const groups = query.ShowType === '1' ? merge(found) : found.map((asset) => [asset]);
  return { PageResult: page(groups, query).map((group): StockItem => stockRecord(group, visit)) };
});

const nextRefresh = () => serverTime(Date.now() + minute);

serveSignedIn(getStockStatistics, (filter, visit) => {
  const found = findStock(filter, visit);
  return {
    Price: yuan(found.reduce((sum, { type }) => sum + type.price, 0)),
    Count: found.length,
    NextRefreshStockTime: nextRefresh(),
  };
});

const random = randomFrom(`new items ${Date.now()}`);

/** While the platform reads an inventory, it finds what the account's owner has got in the game since. */
function findNewItem(world: World, account: SteamAccount, game: SteamGame): void {
  const type = random.pick(world.types.filter((each) => each.game === game && each.price < 20_000));
  world.add(rollAsset(type, account, random, world.extras));
}

/** An inventory is read in three parts. */
const PARTS = 3;

serveSignedIn(refreshSteamStock, async ({ SteamGameId, SteamId, LastAssetId }, { world, user }) => {
  const account =
    user.accounts.find(({ steamId }) => steamId === SteamId) ??
    refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);
  await new Promise((resolve) => setTimeout(resolve, 300));
  const part = Number(LastAssetId || 0) + 1;
  if (part < PARTS) return { LastAssetId: String(part) };
  findNewItem(world, account, gameOf(SteamGameId));
  return { LastAssetId: '' };
});

/** All accounts are read in the background. Then a push tells open apps to reload the inventory. */
serveSignedIn(refreshInventories, ({ SteamGameId, SteamGroups = [] }, { world, user }) => {
  const accounts = user.accounts.filter(({ steamId }) => !SteamGroups.length || SteamGroups.includes(steamId));
  later(1500, () => {
    if (accounts[0]) findNewItem(world, accounts[0], gameOf(SteamGameId));
    hub.tell(user);
  });
  return { NextRefreshStockTime: nextRefresh() };
});

serveSignedIn(hasWaitingOffer, (_sent, { world, user }) => countOffers(world, user) > 0);
