import { OrderState, TradeType } from '@/core/api/orders';
import { payByFund, PayType } from '@/core/api/payments';
import { ProductState } from '@/trade/furnace/products/records';
import type { SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { plan } from '@service/core/later';
import type { Asset, Demo, SteamAccount, User, World } from '@service/world';
import { needAccount } from '@service/world/people';
import { randomFrom, type Random } from '@service/world/random';
import { day } from '@service/world/time';
import { makeOutcome, priceOf, type Outcome } from '../formulas/formulas';
import { feeOf } from '../orders/delivery';
import { draftOrder, moveOrder, ordersOf, type Order } from '../orders/orders';
import { payForItem, type PurchaseRequest } from '../purchaseRequests';
import { Flow, payIn, settle, walletOf } from '../wallets';
import { accountUses } from '../accountUses';

/** Replace products: what came out of a user's cloud replaces, as long as the platform keeps it. Money in fen. */
export interface Product {
  id: string;
  owner: User;
  /** Known to the platform, and in no inventory until it is withdrawn. */
  asset: Asset;
  state: ProductState;
  madeAt: number;
  /** Since when it is in its state. */
  since: number;
  /** It came out of a cloud replace that ran as a furnace. */
  isFurnace: boolean;
  /** What the owner asks for it, and says about it. */
  price?: number;
  note?: string;
  /** The account that a withdrawal goes to. */
  receiver?: SteamAccount;
  /** The number of the sale or withdrawal. */
  orderNum?: string;
  /** The order by which it was supplied to a purchase request. */
  order?: Order;
  buyer?: User;
  /** The part of its price that has paid back the platform's advance for the materials. */
  advanced?: number;
}

interface State {
  products: Map<string, Product>;
  random: Random;
}

/** How long a withdrawal takes, and how long a purchase. */
const [TRAVEL, PURCHASE] = [30_000, 20_000];

export const demo: Demo<State> = {};
const productStateOf = (world: World): State =>
  world.part(
    'replace products',
    () => ({ products: new Map(), random: randomFrom(`${world.seed} replace products`) }),
    demo,
  );

/** All products, by id. */
export const productsOf = (world: World): Map<string, Product> => productStateOf(world).products;

/** What the platform keeps for a user, and can hand over at once. */
export const keptFor = ({ user, world }: SignedVisit): Asset[] =>
  [...productsOf(world).values()]
    .filter((product) => product.owner === user && product.state === ProductState.inStock && isTradable(product))
    .map(({ asset }) => asset);

export const isTradable = ({ asset }: Product): boolean => asset.tradableAt <= Date.now();

export function moveProduct(world: World, product: Product, state: ProductState, until = Infinity): void {
  const { asset, receiver, buyer, order } = product;
  const bought = order?.receiver ?? buyer?.accounts[0];
  const to = state === ProductState.withdrawn ? receiver : state === ProductState.sold ? bought : undefined;
  if (to) world.handOver(product, to, asset.tradableAt);
  product.state = state;
  product.since = Date.now();
  hub.tell(product.owner);
  plan(product, until, () => goOn(world, product));
}

/** Gives a user an item that the platform keeps. */
export function addProduct(
  world: World,
  owner: User,
  outcome: Pick<Outcome, 'type' | 'wear'>,
  { isFurnace = false, coolDown = 7 * day }: { isFurnace?: boolean; coolDown?: number } = {},
  { products, random } = productStateOf(world),
): Product {
  const asset = makeOutcome(world, outcome, needAccount(owner), random, coolDown && Date.now() + coolDown);
  const now = Date.now();
  const product: Product = {
    id: random.digits(9),
    owner,
    asset,
    state: ProductState.inStock,
    madeAt: now,
    since: now,
    isFurnace,
  };
  world.keep(asset, product);
  products.set(product.id, product);
  return product;
}

/** In pre-sale until it can be traded. */
export function offerProduct(world: World, product: Product, price: number, note: string): void {
  Object.assign(product, { price, note, receiver: undefined });
  if (product.state !== ProductState.preSale)
    moveProduct(world, product, ProductState.preSale, product.asset.tradableAt);
}

export function withdrawProduct(world: World, product: Product, receiver: SteamAccount): void {
  Object.assign(product, { receiver, orderNum: productStateOf(world).random.digits(18) });
  moveProduct(world, product, ProductState.withdrawing, Date.now() + TRAVEL);
}

/** It goes to somebody who has asked for it, at once: the platform has it. */
export function supplyProduct(world: World, product: Product, request: PurchaseRequest): void {
  const { buyer, price, receiver = buyer.accounts[0], isPaidLater } = request;
  const terms = { price, deposit: 0, listedAt: Date.now(), note: '', bargain: false, secret: true, by: product };
  const listing = world.offer(product.asset, 'sale', terms);
  const order = draftOrder({ tradeType: TradeType.supply, buyer, listing, price, receiver });
  order.way = isPaidLater ? PayType.alipay : payByFund;
  payForItem(world, request, product, { num: order.num, tradeType: order.tradeType, role: 'buyer' });
  Object.assign(product, { buyer, price, order, orderNum: order.num });
  moveProduct(world, product, ProductState.inTrade, Date.now());
}

function goOn(world: World, product: Product): void {
  const { state, owner, price = 0, order } = product;
  if (state === ProductState.preSale) moveProduct(world, product, ProductState.onSale);
  else if (state === ProductState.withdrawing) {
    moveProduct(world, product, ProductState.withdrawn);
  } else if (state === ProductState.inTrade) {
    const { advanced } = walletOf(world, owner);
    const about = order && ({ num: order.num, tradeType: order.tradeType, role: 'seller' } as const);
    settle(world, product, [[owner, price - feeOf(price), { flow: Flow.sale, order: about }]], feeOf(price));
    product.advanced = advanced - walletOf(world, owner).advanced;
    moveProduct(world, product, ProductState.sold);
    if (!order) return;
    ordersOf(world).set(order.num, order);
    moveOrder(world, order, OrderState.completed);
  }
}

/** A fair price finds a buyer. */
export function letTradersBuyProducts(world: World, users: Iterable<string> = hub.users()): void {
  const { random } = productStateOf(world);
  for (const id of users) {
    const fair = [...productsOf(world).values()].filter(
      ({ owner, state, price = 0, asset }) =>
        owner.id === id && state === ProductState.onSale && price <= priceOf(asset.type, world) * 1.2,
    );
    if (fair.length) {
      const product = random.pick(fair);
      const buyer = random.pick(world.traders);
      payIn(world, product, buyer, product.price!);
      Object.assign(product, { buyer, orderNum: random.digits(18) });
      moveProduct(world, product, ProductState.inTrade, Date.now() + PURCHASE);
    }
  }
}

accountUses.push((world) =>
  [...productsOf(world).values()]
    .filter(({ state }) => state === ProductState.withdrawing)
    .map(({ receiver }) => receiver),
);
