import {
  getProductPrices,
  getProductRecord,
  getProductRecords,
  getReplaceStatistics,
  RecordType,
  withdrawProducts,
} from '@/screens/replace/products/api';
import {
  getReplaceProducts,
  getYunReplaceConfig,
  publishPreProducts,
  publishProducts,
  type ReplaceProductRecord,
} from '@/trade/furnace/products/api';
import { ProductState } from '@/trade/furnace/products/records';
import { supplyCloudItems } from '@/trade/supply/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { gradeOf, priceOf } from '@service/trade/formulas/formulas';
import { feeOf } from '@service/trade/orders/delivery';
import {
  isTradable,
  keptFor,
  offerProduct,
  productsOf,
  supplyProduct,
  withdrawProduct,
  type Product,
} from '@service/trade/products/products';
import {
  areOpen,
  isWanted,
  requestEnded,
  requestFor,
  requestToSupply,
  requirementsOf,
} from '@service/trade/purchaseRequests';
import { chosenAccount } from '@service/world/people';
import type { Name } from '@service/world/terms';
import { serverTime, timeLeft } from '@service/world/time';
import { matchesWords, page } from '../home/market';
import { followFund } from '../purchase/supplies';

/** What the platform keeps for a user after cloud replaces. */

const ownProducts = ({ user, world }: SignedVisit): Product[] =>
  [...productsOf(world).values()].filter(({ owner }) => owner === user);

const pages: Record<string, readonly ProductState[]> = {
  1: [ProductState.inStock, ProductState.withdrawing],
  2: [ProductState.preSale, ProductState.onSale, ProductState.inTrade],
};

interface Query {
  PageState: unknown;
  State: unknown;
  SPName: string;
  SortType?: unknown;
  SortValue?: unknown;
}

function find({ PageState, State, SPName, SortType = 0, SortValue = 0 }: Query, visit: SignedVisit): Product[] {
  const way = Number(SortType) === 1 ? 1 : -1;
  const worth = ({ asset, madeAt }: Product) => (Number(SortValue) === 1 ? priceOf(asset.type, visit.world) : madeAt);
  return ownProducts(visit)
    .filter(
      ({ state, asset }) =>
        pages[String(PageState)]?.includes(state) &&
        (Number(State) === -1 || state === Number(State)) &&
        (!SPName || matchesWords(asset.type, SPName)),
    )
    .sort((one, other) => (worth(one) - worth(other)) * way);
}

function productRecord(product: Product, visit: SignedVisit): ReplaceProductRecord {
  const { id, asset, state, price, note = '', isFurnace } = product;
  const { type, wear, tradableAt } = asset;
  const left = tradableAt - Date.now();
  // What can be traded is handed over at once.
  const request = state === ProductState.inStock && left <= 0 ? requestFor(asset, visit.world) : undefined;
  return {
    Id: id,
    AssetId: asset.id,
    GoodsId: type.id,
    SPName: say(type.name, visit),
    GoodsImg: iconOf(type),
    Property: propertiesOf(type, visit),
    Rarity: gradeOf(type),
    WearValue: wear ?? null,
    CoolTime: left > 0 ? timeLeft(left, visit.language === '1') : '',
    IsFurnace: isFurnace,
    State: state,
    RefPrice: yuan(priceOf(type, visit.world)),
    SellPrice: price === undefined ? null : yuan(price),
    Remark: note,
    Tradable: left <= 0,
    PurchaseModel:
      request && request.buyer !== visit.user
        ? {
            Id: request.id,
            UnitPrice: yuan(request.price),
            ...requirementsOf(request),
            IsBuyerSendOffer: request.isAutomatic,
          }
        : null,
  };
}

serveSignedIn(getReplaceProducts, ({ PageIndex, PageSize, ...query }, visit) => {
  const found = find(query, visit);
  return {
    TotalRecord: found.length,
    PageResult: page(found, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map((product) =>
      productRecord(product, visit),
    ),
  };
});

serveSignedIn(getReplaceStatistics, (query, visit) => {
  const found = find(query, visit);
  return {
    ProductCount: found.length,
    TotalRrice: yuan(found.reduce((sum, { asset }) => sum + priceOf(asset.type, visit.world), 0)),
  };
});

serveSignedIn(getProductPrices, ({ goodsInfos }, { world }) => ({
  goodsPriceInfos: goodsInfos.map(({ AssertID, GoodsID }) => {
    const type = world.assets.get(String(AssertID))?.type ?? world.itemType(GoodsID);
    return { Price: type ? yuan(Math.round(priceOf(type, world) * 0.98)) : 0 };
  }),
}));

/** The user's products with these ids, in one of the given states. */
function chosen(ids: readonly string[], states: readonly ProductState[], visit: SignedVisit): Product[] {
  const products = productsOf(visit.world);
  const gone: Name = ['部分产物状态已变更，请刷新后重试', 'Some of these items have moved on. Please look again.'];
  if (!ids?.length) refuse(3002, ['请选择产物', 'Please choose an item']);
  return ids.map((id) => {
    const product = products.get(String(id));
    return product?.owner === visit.user && states.includes(product.state) ? product : refuse(300201, gone);
  });
}

serveSignedIn(withdrawProducts, ({ ResultIds, ReceiveSteamId }, visit) => {
  const receiver = chosenAccount(visit.user, ReceiveSteamId);
  for (const product of chosen(ResultIds, [ProductState.inStock], visit))
    withdrawProduct(visit.world, product, receiver);
  return true;
});

// Selling.

/** The lowest price, in per cent of the reference price. */
const LEAST = 80;
serve(getYunReplaceConfig, () => ({ YunPreMinPrice: LEAST }));

/** Checks all prices before one of them counts. */
function priceAll(
  results: readonly { ResultId: string; SellPrice: number | string; Description: string }[],
  states: readonly ProductState[],
  visit: SignedVisit,
): { product: Product; price: number; note: string }[] {
  const ids = results.map(({ ResultId }) => ResultId);
  return chosen(ids, states, visit).map((product, at) => {
    const { SellPrice, Description } = results[at]!;
    const price = fen(SellPrice);
    const least = Math.floor((priceOf(product.asset.type, visit.world) * LEAST) / 100);
    if (!(price >= Math.max(2, least)))
      refuse(500, [`售价不能低于参考价的${LEAST}%`, `The price has to be ${LEAST}% of the reference price at least`]);
    return { product, price, note: Description };
  });
}

serveSignedIn(publishPreProducts, ({ Results, PublishType }, visit) => {
  const isNew = Number(PublishType) === 1;
  const states = isNew ? [ProductState.inStock, ProductState.withdrawing] : [ProductState.preSale];
  const priced = priceAll(Results, states, visit);
  if (priced.some(({ product }) => isTradable(product)))
    refuse(500, ['冷却期已结束的产物不可预售', 'Items that can be traded already can’t go on pre-sale']);
  for (const { product, price, note } of priced) offerProduct(visit.world, product, price, note);
  return true;
});

serveSignedIn(publishProducts, ({ Results }, visit) => {
  for (const { product, price, note } of priceAll(Results, [ProductState.onSale], visit))
    Object.assign(product, { price, note });
  return true;
});

/** Supplies products to a purchase request. The platform delivers them. */
serveSignedIn(supplyCloudItems, ({ GoodsIds, ...terms }, visit) => {
  const { world } = visit;
  const request = requestToSupply(terms, GoodsIds.length, visit);
  const kept = keptFor(visit);
  const products = ownProducts(visit).filter(
    ({ asset }) => kept.includes(asset) && GoodsIds.map(String).includes(asset.stockId) && isWanted(request, asset),
  );
  if (!areOpen(world, [{ request, assets: products.map(({ asset }) => asset) }])) requestEnded();
  for (const product of products) supplyProduct(world, product, request);
  if (!world.traders.includes(request.buyer)) followFund(world, request.buyer);
  return {
    OrderIds: [],
    PreSaleOrderIds: [],
    SuccessCount: products.length,
    FailCount: GoodsIds.length - products.length,
    ActionParam: '',
    SendOfferRole: 1,
    IsFreePay: !!request.isPaidLater,
  };
});

// What has become of the products.

const endStates: Record<RecordType, readonly ProductState[]> = {
  [RecordType.sold]: [ProductState.sold],
  [RecordType.withdrawn]: [ProductState.withdrawn],
};

serveSignedIn(getProductRecords, ({ RecordType: kind, SearchKey, pageIndex, pageSize }, visit) => {
  const found = ownProducts(visit)
    .filter(
      ({ state, asset }) => endStates[kind]?.includes(state) && (!SearchKey || matchesWords(asset.type, SearchKey)),
    )
    .sort((one, other) => other.since - one.since);
  return {
    TotalRecord: found.length,
    PageResult: page(found, { PageIndex: pageIndex, PageSize: pageSize }).map(({ id, asset, since, price = 0 }) => ({
      ResultId: id,
      RecordTime: serverTime(since),
      ResultState: say(kind === RecordType.sold ? ['交易成功', 'Sold'] : ['收回成功', 'Withdrawn'], visit),
      Property: propertiesOf(asset.type, visit),
      Img: iconOf(asset.type),
      Name: say(asset.type.name, visit),
      ResultPrice: yuan(price || priceOf(asset.type, visit.world)),
      WearValue: asset.wear ?? null,
    })),
  };
});

serveSignedIn(getProductRecord, ({ resultId }, visit) => {
  const {
    asset,
    state,
    price,
    receiver,
    orderNum,
    since,
    advanced = 0,
  } = ownProducts(visit).find(({ id }) => id === String(resultId)) ??
  refuse(3002, ['该记录不存在', 'There is no such record']);
  const isSale = state === ProductState.sold;
  const worth = price ?? priceOf(asset.type, visit.world);
  return {
    TradeType: isSale ? 1 : 3,
    SellerImg: visit.user.avatar,
    SellerName: isSale ? visit.user.name : say(['TAVRolin云汰换', 'TAVRolin cloud trade-ups'], visit),
    BuyerSteamImg: receiver?.avatar ?? '',
    BuyerSteam: receiver?.name ?? '',
    OrderNum: orderNum ?? '',
    OrderTime: serverTime(since),
    ResultPrice: yuan(isSale ? worth - feeOf(worth) : worth),
    AdvancedMoney: yuan(advanced),
    Property: propertiesOf(asset.type, visit),
    Img: iconOf(asset.type),
    Name: say(asset.type.name, visit),
    WearValue: asset.wear ?? null,
  };
});
