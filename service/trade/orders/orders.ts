import { getOrderState, OrderState, TradeType } from '@/core/api/orders';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import type { Demo, Listing, SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { hour, minute } from '@service/world/time';
import { accountUses } from '../accountUses';

/** The deposit and the rest of a pre-sale, in fen. */
export interface PreSale {
  deposit: number;
  /** What selling it on costs its buyer. */
  fee: number;
  rest: number;
  isRestPaid: boolean;
  /** Paid in one go. */
  isFull: boolean;
}

/** An item of a pre-sale that is for sale again. Money in fen. */
export interface Resale {
  id: number;
  /** The number of its listing. */
  num: string;
  price: number;
  note: string;
  isSold: boolean;
}

/** Somebody's order. Money in fen, moments in milliseconds. */
export interface Order {
  num: string;
  tradeType: TradeType;
  buyer: User;
  listing: Listing;
  /** What the buyer pays in all. */
  price: number;
  /** What a voucher has taken off. */
  discount?: number;
  /** Where the item goes: one of the buyer's accounts, or a friend's. */
  receiver: SteamAccount | undefined;
  /** The id of the voucher whose `discount` is off the price. It is used up when the order is paid. */
  voucher?: string;
  state: OrderState;
  orderedAt: number;
  /** Who sends the Steam trade offer. */
  sender: 'buyer' | 'seller';
  /** How it was paid: a `PayType`. */
  way?: number;
  /** The account that the item comes from. */
  from: SteamAccount;
  /** Since when it is in its state, and when that ends by itself. */
  since: number;
  until?: number;
  preSale?: PreSale;
  /** A Steam offer was sent. */
  isOffered?: boolean;
  /** The other party was reminded. */
  isReminded?: boolean;
  /** The buyer sells the item on before it is delivered. */
  resale?: Resale;
  /** Why it was cancelled, through whose fault, and what that side has paid the other for it. */
  reason?: Name;
  fault?: 'buyer' | 'seller';
  penalty?: number;
  /** Cancelled before it was paid. */
  isUnpaid?: boolean;
  /** What its seller had paid for the delivered items, if the platform knows. */
  cost?: number;
  /** The protection of the trade is over: the seller's money is on its way. */
  isPayoutDue?: boolean;
  /** The seller has taken a delivered item back. */
  isReversed?: boolean;
  /** The platform has compensated the buyer for that. */
  isClaimed?: boolean;
}

export const demo: Demo<Map<string, Order>> = {};
/** By order number. */
export const ordersOf = (world: World): Map<string, Order> => world.part('orders', () => new Map(), demo);

const allOf = (world: World) => [...ordersOf(world).values()];

/** The time for each step of a delivery, as the platform's notices and agreements promise it. */
const DELIVERY = 12 * hour;

/** How long an order stays in a state, at most. What isn't here stays for as long as it takes. */
const lasts: Partial<Record<OrderState, number>> = {
  [OrderState.unpaid]: 15 * minute,
  [OrderState.toSend]: DELIVERY,
  [OrderState.toAccept]: DELIVERY,
  [OrderState.sendUnconfirmed]: DELIVERY,
  [OrderState.acceptUnconfirmed]: DELIVERY,
};

export const isOpen = (order: Order): boolean => order.state === OrderState.unpaid;

/** Paid, and the item isn't handed over yet. */
const underWay: readonly OrderState[] = [
  OrderState.toSend,
  OrderState.toAccept,
  OrderState.sendUnconfirmed,
  OrderState.acceptUnconfirmed,
];
export const isUnderWay = (order: Order): boolean => underWay.includes(order.state);

/** The item has changed hands, or nothing has come of it. */
const ended: readonly OrderState[] = [OrderState.settling, OrderState.completed, OrderState.cancelled];
export const hasEnded = (order: Order): boolean => ended.includes(order.state);

/** What the badges count of what a user buys for a game. */
export function countBought(world: World, user: User, game: string) {
  // What was supplied to the user's requests has a badge of its own.
  const own = allOf(world).filter(
    ({ buyer, tradeType, listing }) =>
      buyer === user && tradeType !== TradeType.supply && listing.asset.type.game === game,
  );
  return { NotPayOrderNumber: own.filter(isOpen).length, ShouHuoOrderNumber: own.filter(isUnderWay).length };
}

/** What its buyer has to pay next, and nothing less. */
export function dueOf({ price, preSale, state }: Order): number {
  if (!preSale || preSale.isFull) return price;
  return state === OrderState.unpaid ? preSale.deposit + preSale.fee : preSale.rest;
}

/** The rest of a pre-sale is still due: until it is paid, there is nothing to deliver. */
export const isRestDue = ({ preSale }: Order): boolean => !!preSale && !preSale.isRestPaid;

export const sellerOf = ({ listing }: Order): User => listing.seller;

/** Who has to do something with Steam now: send the offer, accept it, or confirm what they have done. */
export function whoseTurn(order: Order): User | undefined {
  if (isRestDue(order)) return undefined;
  const seller = sellerOf(order);
  const [sender, other] = order.sender === 'buyer' ? [order.buyer, seller] : [seller, order.buyer];
  if (order.state === OrderState.toSend) return sender;
  if (order.state === OrderState.toAccept) return other;
  return isUnderWay(order) ? seller : undefined;
}

/** What a user has sold and now has to deliver, the latest first. */
export const toDeliver = (world: World, user: User, game?: string): Order[] =>
  allOf(world)
    .filter((order) => sellerOf(order) === user && whoseTurn(order) === user)
    .filter(({ listing }) => !game || listing.asset.type.game === game)
    .sort((one, other) => other.since - one.since);

export const countToDeliver = (world: World, user: User, game: string): number => toDeliver(world, user, game).length;

/** Leases count their own. */
export const offerCounters: ((world: World, user: User) => number)[] = [];
/** The Steam offers that a user still has to send, accept or confirm. */
export const countOffers = (world: World, user: User): number =>
  offerCounters.reduce(
    (sum, count) => sum + count(world, user),
    allOf(world).filter((order) => whoseTurn(order) === user).length,
  );

/** Tells the open apps of both sides that an order has changed. */
export function tellBoth(world: World, { buyer, listing }: Order): void {
  const { seller } = listing;
  const gameId = listing.asset.type.game;
  hub.push(buyer.id, {
    type: 1,
    gameId,
    content: { OfferCount: countOffers(world, buyer), ...countBought(world, buyer, gameId) },
  });
  hub.push(seller.id, {
    type: 5,
    gameId,
    content: { OfferCount: countOffers(world, seller), FaHuoOrderNumber: countToDeliver(world, seller, gameId) },
  });
}

type OrderListener = (world: World, order: Order) => void;
const listeners: OrderListener[] = [];

/** Calls a listener after each change of an order's state: what belongs to another area (a furnace's slot, say) follows from here. */
export const onOrder = (listener: OrderListener): void => void listeners.push(listener);

/** What becomes of an order whose time in a state is over. */
export const afterTime: Partial<Record<OrderState, OrderListener>> = {};

/** Calls back once a state has lasted so long, unless the order has moved on by then. */
export function ifStill(order: Order, after: number, then: () => void): void {
  const { state, since } = order;
  later(after, () => {
    if (order.state === state && order.since === since) then();
  });
}

/** Ends an order's state when its time is over. */
export function limitTime(world: World, order: Order): void {
  const { state, until } = order;
  if (until !== undefined) ifStill(order, Math.max(0, until - Date.now()), () => afterTime[state]?.(world, order));
}

/** The one way to change an order's state. The open apps of those concerned are told. `time`: when this state ends by itself. */
export function moveOrder(world: World, order: Order, state: OrderState, time = lasts[state]): void {
  order.state = state;
  // Two moves within one millisecond must not look like one.
  order.since = Math.max(Date.now(), order.since + 1);
  order.until = time === undefined ? undefined : Date.now() + time;
  limitTime(world, order);
  tellBoth(world, order);
  for (const listener of listeners) listener(world, order);
}

const random = randomFrom(`orders ${Date.now()}`);

/** Gifts go to somebody else's account, and what is cooling down can't be asked for yet: the seller sends them. */
const onlySellerSends: readonly TradeType[] = [TradeType.gift, TradeType.preSale, TradeType.resale];

/** An order that nobody knows of yet. Refuses what isn't for sale: leases are sold by `rentTransfer` alone, and rented items not at all. */
export function draftOrder(
  details: Pick<Order, 'tradeType' | 'buyer' | 'listing' | 'price' | 'receiver'> &
    Partial<Pick<Order, 'voucher' | 'discount' | 'preSale' | 'sender'>>,
): Order {
  const { tradeType, listing } = details;
  if (listing.trade === 'rent' || (listing.trade === 'transfer') !== (tradeType === TradeType.rentTransfer))
    refuse(300201, ['该饰品未在出售', 'This item isn’t for sale']);
  const isSentBySeller = listing.seller.delivery.automatic || onlySellerSends.includes(tradeType);
  const now = Date.now();
  return {
    sender: isSentBySeller ? 'seller' : 'buyer',
    from: listing.resale?.account ?? listing.asset.account,
    ...details,
    num: random.digits(18),
    state: OrderState.unpaid,
    orderedAt: now,
    since: now,
  };
}

/** Takes the listing off the market. It comes back when the order isn't paid in time. */
export function placeOrder(world: World, order: Order): void {
  world.take(order.listing, order);
  ordersOf(world).set(order.num, order);
  world.withdraw(order.listing, 'ordered');
  moveOrder(world, order, OrderState.unpaid);
}

/** An order, for its buyer or seller; nobody else learns of it. */
export function orderFor({ world, user }: SignedVisit, num: string): Order {
  const order = ordersOf(world).get(num);
  return order && (order.buyer === user || sellerOf(order) === user)
    ? order
    : refuse(3002, ['订单不存在', 'There is no such order']);
}

serveSignedIn(getOrderState, ({ orderNum }, visit) => ({ OrderState: orderFor(visit, orderNum).state }));

accountUses.push((world) =>
  allOf(world)
    .filter((order) => !hasEnded(order))
    .map(({ receiver }) => receiver),
);
