import {
  checkLuckyFurnace,
  claimResult,
  findAnotherFurnace,
  findLuckyGoods,
  findLuckyStock,
  getLuckyFurnaces,
  getLuckyNews,
  getLuckyProducts,
  getLuckySettings,
  getLuckyStatistics,
  getMyLuckyFurnaces,
  getPriceLimit,
  getWinningResults,
  joinWithProduct,
  LuckyState,
  openWithProduct,
  supplyLucky,
  takeBack,
  type LuckyMaterial,
} from '@/screens/luckyfurnace/api';
import { getSteamProfile } from '@/core/api/tradeOffers';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { gradeOf, isMaterial, priceOf } from '@service/trade/formulas/formulas';
import {
  addToLucky,
  fitsLucky,
  givePrize,
  hasRoom,
  highGradeTip,
  leaveLucky,
  limitFor,
  luckyOf,
  luckyToFill,
  movePrize,
  mayUseHighGrades,
  needGrade,
  openLucky,
  sendToLucky,
  SLOTS,
  type LuckyFurnace,
  type LuckyPrize,
} from '@service/trade/luckyFurnaces/luckyFurnaces';
import {
  luckyRecord,
  newsRecord,
  prizeRecord,
  reelRecord,
  stateFor,
  winningRecord,
} from '@service/trade/luckyFurnaces/records';
import { steamProfile } from '@service/trade/orders/records';
import { statusOf, stockOf } from '@service/trade/stock';
import type { Asset, Listing } from '@service/world';
import { exteriors } from '@service/world/terms';
import { matchesType, page } from '../home/market';

/** Lucky furnaces: the hall, the user's own, what they have won, and how items get in. */

const all = ({ world }: SignedVisit): LuckyFurnace[] => [...luckyOf(world).furnaces.values()];
const paging = ({ PageIndex, PageSize }: { PageIndex: unknown; PageSize: unknown }) => ({
  PageIndex: Number(PageIndex),
  PageSize: Number(PageSize),
});

serveSignedIn(getLuckySettings, (_, visit) => ({
  IsCanHighLevel: mayUseHighGrades(visit),
  Tips: say(highGradeTip, visit),
}));

serveSignedIn(getLuckyFurnaces, ({ Rarity, ...query }, visit) => {
  needGrade(Number(Rarity), visit);
  const found = all(visit)
    .filter((furnace) => furnace.grade === Number(Rarity) && hasRoom(furnace))
    .sort((one, other) => other.slots.length - one.slots.length);
  return {
    TotalRecord: found.length,
    PageResult: page(found, paging(query)).map((furnace) => luckyRecord(furnace, visit)),
  };
});

const exteriorKeys = Object.values(exteriors).map(({ key }) => key);

/** The filter's codes: being filled, traded up, and won by the user. */
const isInState = (furnace: LuckyFurnace, code: number, visit: SignedVisit): boolean => {
  const state = stateFor(furnace, visit);
  if (code === 1) return state === LuckyState.pooling;
  return code === 2 ? state >= LuckyState.toOpen : state === LuckyState.won;
};

serveSignedIn(getMyLuckyFurnaces, ({ Rarity, Exterior, State, ...query }, visit) => {
  const [grade, exterior, state] = [Rarity, Exterior, State].map(Number) as [number, number, number];
  const found = all(visit)
    .filter(
      (furnace) =>
        furnace.slots.some(({ by }) => by === visit.user) &&
        (!grade || furnace.grade === grade) &&
        (!exterior || furnace.exterior.key === exteriorKeys[exterior - 1]) &&
        (!state || isInState(furnace, state, visit)),
    )
    .sort((one, other) => (other.fullAt ?? Infinity) - (one.fullAt ?? Infinity) || other.createdAt - one.createdAt);
  return {
    TotalRecord: found.length,
    PageResult: page(found, paging(query)).map((furnace) => luckyRecord(furnace, visit)),
  };
});

serveSignedIn(takeBack, ({ MatId }, visit) => {
  for (const furnace of all(visit)) {
    const slot = furnace.slots.find(({ id, by }) => id === String(MatId) && by === visit.user);
    if (!slot) continue;
    if (slot.isAdded || slot.order)
      refuse(500, ['该材料已添加，无法撤回', 'This item is in the furnace already, and can’t be taken back']);
    leaveLucky(visit.world, furnace, slot);
    return true;
  }
  return refuse(3002, ['该材料不存在', 'There is no such item']);
});

serve(getSteamProfile, ({ steamId }, { world }) => {
  const account = world.accounts.get(String(steamId));
  return account ? steamProfile(account) : refuse(3002, ['未找到该Steam账号', 'There is no such Steam account']);
});

// The items that can be added.

function materialRecord(asset: Asset, furnace: LuckyFurnace | undefined, visit: SignedVisit): LuckyMaterial {
  const { type, wear } = asset;
  const fits = !furnace || fitsLucky(furnace, type);
  const wanted = furnace && `${say(furnace.exterior.name, visit)} ${say(furnace.quality.name, visit)}`;
  return {
    AssetId: asset.id,
    Icon: iconOf(type),
    Propertys: propertiesOf(type, visit),
    Wear: wear ?? null,
    GoodsName: say(type.name, visit),
    IsConform: fits,
    NoConformTip: fits ? '' : say([`该炉需要：${wanted}`, `This furnace takes: ${wanted}`], visit),
    RefPrice: yuan(priceOf(type, visit.world)),
  };
}

const chosen = (id: string, { world }: SignedVisit) => (id ? luckyOf(world).furnaces.get(id) : undefined);

/** What fits comes first. */
const byFit =
  <Item>(furnace: LuckyFurnace | undefined, assetOf: (item: Item) => Asset) =>
  (one: Item, other: Item) =>
    furnace ? Number(fitsLucky(furnace, assetOf(other).type)) - Number(fitsLucky(furnace, assetOf(one).type)) : 0;

const canAdd = (asset: Asset, { world }: SignedVisit): boolean =>
  isMaterial(asset.type, world) && asset.tradableAt <= Date.now() && statusOf(asset) === 1;

serveSignedIn(findLuckyStock, ({ Rarity, SteamId, LuckyFurnaceId, Property, SearchValue, ...query }, visit) => {
  needGrade(Rarity, visit);
  const furnace = chosen(LuckyFurnaceId, visit);
  const found = stockOf(visit, { SteamGameId: '730', SteamId: SteamId ?? '-1', SteamGroups: [] })
    .filter(
      (asset) =>
        gradeOf(asset.type) === Rarity &&
        canAdd(asset, visit) &&
        matchesType(asset.type, { Property, GoodsName: SearchValue }),
    )
    .sort(byFit(furnace, (asset) => asset));
  return {
    TotalRecord: found.length,
    PageResult: page(found, query).map((asset) => ({
      ...materialRecord(asset, furnace, visit),
      StockId: asset.stockId,
    })),
  };
});

serveSignedIn(findLuckyGoods, ({ Rarity, LuckyFurnaceId, Property, SearchValue, ...query }, visit) => {
  needGrade(Rarity, visit);
  const { world, user } = visit;
  const furnace = chosen(LuckyFurnaceId, visit);
  const found = world.types
    .filter(
      (type) =>
        type.game === '730' &&
        gradeOf(type) === Rarity &&
        isMaterial(type, world) &&
        matchesType(type, { Property, GoodsName: SearchValue }),
    )
    .flatMap((type) => [...world.offered(type, 'sale')].filter(({ seller }) => seller !== user))
    .sort((one, other) => byFit(furnace, ({ asset }: Listing) => asset)(one, other) || one.price - other.price);
  return {
    TotalRecord: found.length,
    PageResult: page(found, query).map((listing) => ({
      ...materialRecord(listing.asset, furnace, visit),
      GoodsNum: listing.num,
      SellPrice: yuan(listing.price),
      UserHead: listing.seller.avatar,
      UserName: listing.seller.name,
      IsFirst: listing.seller.delivery.fast,
      IsAutoShipping: listing.seller.delivery.automatic,
    })),
  };
});

serveSignedIn(checkLuckyFurnace, ({ LuckyId }, visit) => {
  const furnace = chosen(LuckyId, visit);
  return !furnace || !hasRoom(furnace);
});

serveSignedIn(getPriceLimit, ({ RefPrice }, visit) => ({ LuckyFurnaceTipType: limitFor(fen(RefPrice), visit) }));

serveSignedIn(supplyLucky, ({ LuckyFurnaceId, StockId }, visit) => {
  const { user, world } = visit;
  const asset =
    user.accounts
      .flatMap(({ inventory }) => [...inventory])
      .find((one) => one.stockId === String(StockId) && canAdd(one, visit)) ??
    refuse(500, ['该饰品已不可用，请刷新后重试', 'This item isn’t free any more. Please look again.']);
  needGrade(gradeOf(asset.type), visit);
  const furnace = LuckyFurnaceId ? luckyToFill(LuckyFurnaceId, visit) : openLucky(world, asset.type);
  sendToLucky(world, furnace, asset, user);
  return true;
});

// Results.

const traded = (id: unknown, visit: SignedVisit) => {
  const furnace = luckyOf(visit.world).furnaces.get(String(id));
  const result = furnace?.slots.some(({ by }) => by === visit.user) ? furnace.result : undefined;
  return result ?? refuse(3002, ['该幸运合炉暂无结果', 'This lucky furnace has no result yet']);
};

serveSignedIn(getWinningResults, ({ LuckyId }, visit) => {
  const result = traded(LuckyId, visit);
  return { UserClickWinningResults: reelRecord(result), UserClickWinningLuckyResult: winningRecord(result, visit) };
});

serveSignedIn(claimResult, ({ LuckyId }, visit) => {
  const { user, world } = visit;
  const result = traded(LuckyId, visit);
  if (!result.openedBy.has(user.id) && result.winner === user) givePrize(world, user, result, luckyOf(world));
  result.openedBy.add(user.id);
  return true;
});

serve(getLuckyNews, (query, visit) => {
  const latest = [...luckyOf(visit.world).furnaces.values()]
    // Leaves out results that somebody still has to open.
    .filter(
      ({ result }) => result && (visit.world.traders.includes(result.winner) || result.openedBy.has(result.winner.id)),
    )
    .sort((one, other) => other.result!.at - one.result!.at)
    .slice(0, 20)
    .sort((one, other) => other.result!.value - one.result!.value);
  return { TotalRecord: latest.length, PageResult: page(latest, paging(query)).map((one) => newsRecord(one, visit)) };
});

// The items that users have won.

function prizesFor(
  { State, SortType, SortValue }: Record<'State' | 'SortType' | 'SortValue', unknown>,
  visit: SignedVisit,
) {
  const { user, world } = visit;
  const way = Number(SortType) === 1 ? 1 : -1;
  const worth = ({ asset, wonAt }: LuckyPrize) => (Number(SortValue) === 1 ? priceOf(asset.type, world) : wonAt);
  return [...luckyOf(world).prizes.values()]
    .filter(({ owner, state }) => owner === user && (Number(State) === -1 || state === Number(State)))
    .sort((one, other) => (worth(one) - worth(other)) * way);
}

serveSignedIn(getLuckyProducts, (query, visit) => {
  const found = prizesFor(query, visit);
  return {
    TotalRecord: found.length,
    PageResult: page(found, paging(query)).map((prize) => prizeRecord(prize, visit)),
  };
});
serveSignedIn(getLuckyStatistics, (query, visit) => {
  const found = prizesFor(query, visit);
  return {
    ProductCount: found.length,
    TotalRrice: yuan(found.reduce((sum, { asset }) => sum + priceOf(asset.type, visit.world), 0)),
  };
});

function freePrize(id: unknown, visit: SignedVisit): LuckyPrize {
  const prize = luckyOf(visit.world).prizes.get(String(id));
  return prize?.owner === visit.user && prizeRecord(prize, visit).IsCanCreate
    ? prize
    : refuse(500, ['该产物已不能参与合炉', 'This item can’t be used any more']);
}
const placesFor = ({ asset }: LuckyPrize, visit: SignedVisit): LuckyFurnace[] =>
  all(visit)
    .filter((one) => hasRoom(one) && one.grade === gradeOf(asset.type) && fitsLucky(one, asset.type))
    .sort((one, other) => other.slots.length - one.slots.length);

serveSignedIn(findAnotherFurnace, ({ LuckyRealId }, visit) => {
  const prize = freePrize(LuckyRealId, visit);
  const { type } = prize.asset;
  const [furnace] = placesFor(prize, visit);
  const count = furnace?.slots.length ?? 0;
  return {
    IsShowCreate: !furnace,
    LuckyFurnaceInfo: {
      LuckyId: furnace?.id ?? '',
      RealId: prize.id,
      LuckyNum: furnace?.num ?? '',
      AddCount: count,
      LeftCount: SLOTS - count,
      Rarity: say(type.rarity.name, visit),
      Exterior: say(type.exterior!.name, visit),
      RarityNew: gradeOf(type) + 1,
    },
  };
});

function use(prize: LuckyPrize, furnace: LuckyFurnace, { user, world }: SignedVisit): boolean {
  addToLucky(world, furnace, { by: user, item: prize.asset });
  movePrize(world, prize, 3);
  return true;
}
serveSignedIn(joinWithProduct, ({ LuckyId, RealId }, visit) => {
  const prize = freePrize(RealId, visit);
  return use(prize, luckyToFill(LuckyId, visit), visit);
});
serveSignedIn(openWithProduct, ({ LuckyRealId }, visit) => {
  const prize = freePrize(LuckyRealId, visit);
  return use(prize, openLucky(visit.world, prize.asset.type), visit);
});
