import { OrderState, TradeType } from '@/core/api/orders';
import { payByFund, PayType } from '@/core/api/payments';
import { payCalls } from '@/screens/cashdesk/api';
import {
  findSupplyTargets,
  getFeeConfig,
  getReceivableCount,
  getTradeSupplyConfig,
  type SupplyResult,
} from '@/trade/supply/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { every } from '@service/core/later';
import { fen, iconOf, propertiesOf, yuan } from '@service/records/records';
import { draftOrder, isUnderWay, onOrder, ordersOf, type Order } from '@service/trade/orders/orders';
import { payOrder } from '@service/trade/orders/delivery';
import { payable } from '@service/trade/payments';
import {
  areOpen,
  bondFor,
  canSupply,
  isWanted,
  openRequest,
  pauseRequest,
  payForItem,
  requestEnded,
  requestsBy,
  requestToSupply,
  requestWithId,
  requirementsOf,
  wantedNow,
  type PurchaseRequest,
  type Supply,
} from '@service/trade/purchaseRequests';
import { canPublish, isCooling, merge } from '@service/trade/stock';
import { payIn, walletOf } from '@service/trade/wallets';
import type { Asset, User, World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import { counted } from '../mine/counts';

/** Items for purchase requests: those that the user supplies, and those that traders supply to the user. */

const random = randomFrom(`supplies ${Date.now()}`);

/** Which request an order was supplied to. */
const suppliesOf = (world: World): Map<string, PurchaseRequest> => world.part('supplies', () => new Map());

const isTrader = (world: World, user: User) => world.traders.includes(user);

const countSupplied = (world: World, user: User, game: string) =>
  [...ordersOf(world).values()]
    .filter((order) => order.tradeType === TradeType.supply && order.buyer === user && isUnderWay(order))
    .filter(({ listing }) => listing.asset.type.game === game).length;
counted.PurchaseOrderMessage = ({ world, user }, game) => ({ ShouHuoOrderNumber: countSupplied(world, user, game) });

/** Tells a buyer's open apps of the orders, and that requests and fund have changed. */
function tellBuyer(world: World, { buyer, type }: PurchaseRequest): void {
  const gameId = type.game;
  hub.push(buyer.id, { type: 4, gameId, content: { ShouHuoOrderNumber: countSupplied(world, buyer, gameId) } });
  hub.push(buyer.id, { type: 10, gameId });
}

/** Whether the fund covers one item. The count doesn't matter. */
export const isCovered = (world: World, { buyer, price, isPaidLater }: PurchaseRequest): boolean =>
  !!isPaidLater || walletOf(world, buyer).fund >= price;

/** Pauses what a user's fund no longer covers, and opens it again when it does. */
export function followFund(world: World, user: User): void {
  for (const request of requestsBy(user, world)) {
    if (!request.paused && !isCovered(world, request)) pauseRequest(request, world, true);
    else if (request.paused?.isShort && request.left > 0 && isCovered(world, request)) openRequest(request, world);
  }
}

/** An item for a request, on the terms that its seller has seen. */
interface SuppliedItem {
  /** The number of its order, which is created once the bond is paid: until then, the item is its seller's alone. */
  num: string;
  request: PurchaseRequest;
  asset: Asset;
  price: number;
  bond: number;
}

const itemFor = (request: PurchaseRequest, asset: Asset): SuppliedItem => ({
  num: random.digits(18),
  request,
  asset,
  price: request.price,
  bond: bondFor(request, asset),
});

/** A user's own app doesn't send by itself. */
const senderOf = (world: World, { request }: SuppliedItem) =>
  request.isAutomatic && isTrader(world, request.buyer) ? 'buyer' : 'seller';

/** The request's buyer pays for the item, and the order goes on like any other. Its listing is known to nobody else. */
function supply(world: World, item: SuppliedItem): Order {
  const { num, request, asset, price, bond } = item;
  const { buyer, isPaidLater, receiver = buyer.accounts[0] } = request;
  const terms = { price, deposit: bond, listedAt: Date.now(), note: '', bargain: false, secret: true };
  const listing = world.offer(asset, bond ? 'presale' : 'sale', terms);
  const preSale = bond ? { deposit: bond, fee: 0, rest: price, isRestPaid: true, isFull: true } : undefined;
  const order: Order = {
    ...draftOrder({
      tradeType: TradeType.supply,
      buyer,
      listing,
      price,
      receiver,
      sender: senderOf(world, item),
      preSale,
    }),
    num,
    way: isPaidLater ? PayType.alipay : payByFund,
  };
  world.take(listing, order);
  suppliesOf(world).set(num, request);
  payForItem(world, request, order, { num, tradeType: TradeType.supply, role: 'buyer' }, !!preSale);
  ordersOf(world).set(num, order);
  payOrder(world, order);
  if (!isTrader(world, buyer)) {
    followFund(world, buyer);
    tellBuyer(world, request);
  }
  return order;
}

onOrder((world, order) => {
  const request = suppliesOf(world).get(order.num);
  if (!request || isTrader(world, request.buyer)) return;
  if (order.state === OrderState.cancelled) {
    // One that was paused for having got all its items buys again.
    const isComplete = !request.left && requestsBy(request.buyer, world).includes(request);
    request.left += 1;
    if (isComplete) openRequest(request, world);
    followFund(world, request.buyer);
  }
  tellBuyer(world, request);
});

serve(getTradeSupplyConfig, () => ({
  SendConfirmSupplyOfferTime: 60,
  TradeNoSupplyConfigModel: [{ TotalCount: 3 }],
}));
serve(getFeeConfig, () => ({ NeedSellerFeeRate: 0.01 }));
serveSignedIn(getReceivableCount, ({ Id }, { world }) => ({ Count: requestWithId(Id, world)?.left ?? 0 }));

interface Part extends Supply {
  /** How many of the items can't be supplied. */
  failed: number;
}

/** The items that can be supplied to a request, each once. */
const suited = (request: PurchaseRequest, assets: readonly Asset[]): Asset[] =>
  [...new Set(assets)].filter((asset) => canSupply(request, asset));

/** What a supply costs its seller, and what follows once that is paid. */
function billFor(parts: Part[], sumBond: unknown, { world }: SignedVisit, isForMany = false) {
  const items = parts.flatMap(({ request, assets }) => assets.map((asset) => itemFor(request, asset)));
  if (fen(sumBond) !== items.reduce((sum, { bond }) => sum + bond, 0))
    refuse(3002, ['保证金有误，请刷新后重试', 'The bond has changed. Please reload.']);
  const now = items.filter(({ bond }) => !bond);
  const numbersOf = (some: SuppliedItem[]) => some.map(({ num }) => num);
  const response: Omit<SupplyResult, 'ActionParam'> = {
    OrderIds: numbersOf(now),
    PreSaleOrderIds: numbersOf(items.filter(({ bond }) => bond)),
    SuccessCount: items.length,
    FailCount: parts.reduce((sum, { failed }) => sum + failed, 0),
    SendOfferRole: now[0] && senderOf(world, now[0]) === 'buyer' ? 1 : 2,
    IsFreePay: parts.some(({ request }) => request.isPaidLater),
    ...(isForMany && {
      NeedSendOfferOrder: numbersOf(now.filter((item) => senderOf(world, item) === 'seller')),
    }),
  };
  return {
    amount: items.map(({ asset, bond }) => [asset, bond] as const),
    id: '',
    response,
    paid: () => {
      // While the bond was being paid, the buyer may have changed or stopped the request, and the seller used the item for something else.
      const isAsAgreed = ({ request, asset, price }: SuppliedItem) =>
        request.price === price && canSupply(request, asset);
      if (!items.every(isAsAgreed) || !areOpen(world, parts)) requestEnded();
      for (const item of items) supply(world, item);
    },
  };
}

payable(payCalls.paySupplyDeposit, (sent, visit) => {
  const { GoodsIds = [], SumBond, ...terms } = sent;
  const request = requestToSupply(terms, GoodsIds.length, visit);
  const own = visit.user.accounts.flatMap(({ inventory }) => [...inventory]);
  const assets = suited(
    request,
    GoodsIds.flatMap((id) => own.find(({ stockId }) => stockId === String(id)) ?? []),
  );
  return billFor([{ request, assets, failed: GoodsIds.length - assets.length }], SumBond, visit);
});

/** The identical items that a list of buyers was asked for, by `FlowId`. */
const flowsOf = (world: World): Map<string, { user: User; assets: Asset[] }> =>
  world.part('supply flows', () => new Map());

serveSignedIn(findSupplyTargets, ({ StockId }, visit) => {
  const { world, user } = visit;
  const free = user.accounts.flatMap(({ inventory }) => [...inventory]).filter((asset) => canPublish(asset));
  const assets = merge(free).find((group) => group.some(({ stockId }) => stockId === String(StockId)));
  const [asset] = assets ?? [];
  if (!assets || !asset) return { FlowId: '', PurchaseInfos: [] };
  const ready = assets.filter((each) => !isCooling(each));
  const FlowId = random.digits(12);
  flowsOf(world).set(FlowId, { user, assets: ready.length ? ready : assets });
  const sample = ready[0] ?? asset;
  const targets = wantedNow(asset.type, world).filter(
    (request) => request.buyer !== user && canSupply(request, sample),
  );
  return {
    FlowId,
    PurchaseInfos: targets.map((request) => ({
      Id: request.id,
      UnitPrice: yuan(request.price),
      CurCount: request.left,
      Bond: yuan(bondFor(request, sample)),
      IsSupportPreSale: request.takesCooling,
      Icon: iconOf(request.type),
      Propertys: propertiesOf(request.type, visit),
      ...requirementsOf(request),
      HeadImg: request.buyer.avatar,
      NickName: request.buyer.name,
    })),
  };
});

payable(payCalls.payBatchSupply, ({ FlowId, PurchaseInfos, SumBond }, visit) => {
  const flow = flowsOf(visit.world).get(FlowId);
  if (flow?.user !== visit.user || !PurchaseInfos?.length)
    return refuse(3002, ['请刷新后重试', 'Please reload and try again']);
  if (new Set(PurchaseInfos.map(({ PurchaseId }) => PurchaseId)).size < PurchaseInfos.length) requestEnded();
  const left = new Set(flow.assets.filter((asset) => asset.account.owner === visit.user));
  const parts = PurchaseInfos.map(({ SupplyCount, ...terms }): Part => {
    const request = requestToSupply(terms, SupplyCount, visit);
    const assets = suited(request, [...left]).slice(0, SupplyCount);
    for (const asset of assets) left.delete(asset);
    return { request, assets, failed: SupplyCount - assets.length };
  });
  return billFor(parts, SumBond, visit, true);
});

/** A trader's item that fits a request. Some ask for what doesn't exist. */
function findItem(world: World, request: PurchaseRequest): Asset | undefined {
  const { type, wear, phase, fade } = request;
  const account = random.pick(world.traders).accounts[0]!;
  const asset = rollAsset(type, account, random, world.extras);
  if (wear && asset.wear !== undefined) asset.wear = random.between(...wear);
  if (phase) asset.phase = phase;
  if (fade) asset.seed = random.pick(seeds.filter((seed) => isWanted(request, { ...asset, seed })));
  return isWanted(request, asset) ? world.add(asset) : undefined;
}
const seeds = Array.from({ length: 1001 }, (_, seed) => seed);

/** Traders supply what the user pays most for. */
export function supplyTo(world: World, user: User): Order | undefined {
  followFund(world, user);
  for (const request of requestsBy(user, world)) {
    const asset = wantedNow(request.type, world)[0] === request && findItem(world, request);
    if (!asset) continue;
    const item = itemFor(request, asset);
    payIn(world, asset, asset.account.owner, item.bond);
    return supply(world, item);
  }
  return undefined;
}

/** One item after another, as the open apps of their buyers learn of it. */
export function letTradersSupply(world: World): void {
  every(10_000, () => {
    for (const id of hub.users()) {
      const user = world.signedIn(id);
      if (user) supplyTo(world, user);
    }
  });
}
