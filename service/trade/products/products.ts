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
import { Flow, payIn, settle, walletOf } from '../wallets';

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
  /** Where a withdrawal goes. */
  receiver?: SteamAccount;
  /** The sale, or the withdrawal. */
  orderNum?: string;
  buyer?: User;
  /** What of its price has paid back the materials, which the platform had paid in advance. */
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
  const { asset, receiver, buyer } = product;
  const to = state === ProductState.withdrawn ? receiver : state === ProductState.sold ? buyer?.accounts[0] : undefined;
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

/** Somebody has paid for it. Without an `until`, it is delivered at once. */
export function sellProduct(world: World, product: Product, buyer: User, price: number, until = Date.now()): void {
  Object.assign(product, { buyer, price, orderNum: productStateOf(world).random.digits(18) });
  moveProduct(world, product, ProductState.inTrade, until);
}

function goOn(world: World, product: Product): void {
  const { state, owner, price = 0 } = product;
  if (state === ProductState.preSale) moveProduct(world, product, ProductState.onSale);
  else if (state === ProductState.withdrawing) {
    moveProduct(world, product, ProductState.withdrawn);
  } else if (state === ProductState.inTrade) {
    const { advanced } = walletOf(world, owner);
    settle(world, product, [[owner, price - feeOf(price), { flow: Flow.sale }]], feeOf(price));
    product.advanced = advanced - walletOf(world, owner).advanced;
    moveProduct(world, product, ProductState.sold);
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
      sellProduct(world, product, buyer, product.price!, Date.now() + PURCHASE);
    }
  }
}
