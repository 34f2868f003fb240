import {
  queryMissingBasePrices,
  queryRiseAndFall,
  saveBasePriceOfAll,
  saveBasePrices,
  type GainItem,
  type RiseAndFallQuery,
} from '@/screens/stock/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import { basePriceOf, checkBasePrice, merge, stockOf, stockRecord } from '@service/trade/stock';
import type { Asset } from '@service/world';
import { fits } from './inventory';

/** What an item would sell for now, in fen: the lowest price on the market, or its reference price. */
function worthNow({ type }: Asset, { world }: SignedVisit): number {
  return world.offers(type, 'sale').bottom || type.price;
}

interface Group {
  items: Asset[];
  now: number;
  /** `undefined` when unknown. */
  paid?: number;
}

const groupsOf = (assets: Asset[], merged: boolean, visit: SignedVisit): Group[] =>
  (merged ? merge(assets) : assets.map((asset) => [asset])).map((items) => ({
    items,
    now: worthNow(items[0]!, visit),
    paid: basePriceOf(items[0]!),
  }));

function record({ items, now, paid }: Group, visit: SignedVisit): GainItem {
  const SellMinPrice = yuan(visit.world.offers(items[0]!.type, 'sale').bottom);
  const { Items, ...row } = stockRecord(items, visit);
  return {
    ...row,
    SellMinPrice,
    BasePrice: paid === undefined ? null : yuan(paid),
    DiffPrice: paid === undefined ? null : yuan(now - paid),
    Items: Items.map((item) => ({ ...item, SellMinPrice })),
  };
}

const keys: Record<number, (group: Group) => number> = {
  1: ({ now }) => now,
  2: ({ paid = 0 }) => paid,
  3: ({ now, paid }) => (paid === undefined ? 0 : now - paid),
};

function sorted(groups: Group[], { SortKey, SortType }: RiseAndFallQuery): Group[] {
  const key = keys[SortKey];
  if (!key || SortType < 0) return groups;
  return groups.sort((one, other) => (key(one) - key(other)) * (SortType === 0 ? 1 : -1));
}

serveSignedIn(queryRiseAndFall, (query, visit) => {
  const { SteamGameId, SteamId, SteamGroups, StartPice, GoodsType, Property, Color } = query;
  const found = stockOf(visit, { SteamGameId, SteamId, SteamGroups }).filter(
    (asset) => fits(asset, { GoodsType, Property, Color }) && yuan(worthNow(asset, visit)) >= StartPice,
  );
  const known = groupsOf(found, false, visit).filter(({ paid }) => paid !== undefined);
  const total = (of: (group: Group) => number) => yuan(known.reduce((sum, group) => sum + of(group), 0));
  return {
    SumCount: found.length,
    SumSellPrice: yuan(found.reduce((sum, asset) => sum + worthNow(asset, visit), 0)),
    SumBasePrice: total(({ paid }) => paid!),
    SumRiseAndFallPrice: total(({ now, paid }) => now - paid!),
    ResultList: sorted(groupsOf(found, query.ShowType === 1, visit), query).map((group) => record(group, visit)),
  };
});

serveSignedIn(queryMissingBasePrices, ({ ShowType, ...owner }, visit) => {
  const missing = stockOf(visit, owner).filter((asset) => basePriceOf(asset) === undefined);
  return {
    TotalCount: missing.length,
    ResultList: groupsOf(missing, ShowType === 1, visit).map((group) => record(group, visit)),
  };
});

/** All of them are saved, or none. */
function save(prices: readonly { AssetId: string; BasePrice: string }[], { world, user }: SignedVisit): true {
  const assets = prices.map(({ AssetId, BasePrice }) => {
    const asset = world.assets.get(AssetId);
    if (asset?.account.owner !== user) return refuse(3002, ['该饰品不属于您', 'This item isn’t yours']);
    checkBasePrice(BasePrice);
    return asset;
  });
  assets.forEach((asset, at) => (asset.basePrice = prices[at]!.BasePrice));
  return true;
}

serveSignedIn(saveBasePrices, save);
serveSignedIn(saveBasePriceOfAll, ({ AssetIds, BasePrice }, visit) =>
  save(
    AssetIds.map((AssetId) => ({ AssetId, BasePrice })),
    visit,
  ),
);
