import { CounterOfferState } from '@/core/api/counterOffers';
import { OrderState, TradeType, type OrderStateRecord } from '@/core/api/orders';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import { say } from '@service/records/records';
import type { Demo, Listing, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { hour } from '@service/world/time';
import {
  countOffers,
  draftOrder,
  isOpen,
  isUnderWay,
  moveOrder,
  onOrder,
  ordersOf,
  sellerOf,
  tellBoth as tellOfOrder,
  whoseTurn,
  type Order,
} from './orders';
import { cancelOrder, payOrder } from './delivery';
import { stateRecord } from './records';
import { Flow, payIn, settle } from '../wallets';

/*
 * Lower prices that buyers have paid, and sellers decide on. One that is agreed becomes an order; until then its `order` is known here
 * alone, except while it isn't paid: then it stands among the buyer's unpaid orders.
 */

export interface CounterOffer {
  /** Its own number. It also has that of its order. */
  id: string;
  order: Order;
  stage: 'unpaid' | 'waiting' | 'agreed' | 'refused' | 'cancelled';
  /** When the seller's time to decide is over. */
  until?: number;
  reason?: Name;
}

export const DECISION = 12 * hour;

interface CounterOffers {
  /** By order number. */
  byOrder: Map<string, CounterOffer>;
}

export const demo: Demo<CounterOffers> = {};
const stateOf = (world: World): CounterOffers =>
  world.part(
    'counter-offers',
    () => {
      // A changed listing has its successor only after this call.
      world.onWithdraw.add((listing) => queueMicrotask(() => follow(world, listing)));
      return { byOrder: new Map() };
    },
    demo,
  );

export const counterOffersOf = (world: World): CounterOffer[] => [...stateOf(world).byOrder.values()];

/** What its seller has set, unless the price has fallen below that since. */
export const reserveOf = ({ reserve, price }: Listing): number | undefined =>
  reserve !== undefined && reserve <= price ? reserve : undefined;

/** The lowest price that may be offered for a listing, in fen. */
export const lowestFor = (listing: Listing): number => reserveOf(listing) ?? Math.round(listing.price * 0.8);

const codes: Partial<Record<OrderState, CounterOfferState>> = {
  [OrderState.unpaid]: CounterOfferState.unpaid,
  [OrderState.toSend]: CounterOfferState.toSend,
  [OrderState.preSale]: CounterOfferState.toSend,
  [OrderState.sendUnconfirmed]: CounterOfferState.sendUnconfirmed,
  [OrderState.toAccept]: CounterOfferState.toAccept,
  [OrderState.acceptUnconfirmed]: CounterOfferState.acceptUnconfirmed,
  [OrderState.pending]: CounterOfferState.pending,
  [OrderState.settling]: CounterOfferState.settling,
  [OrderState.completed]: CounterOfferState.completed,
  [OrderState.cancelled]: CounterOfferState.cancelled,
};

/** Its state in the codes of counter-offers. */
export function codeOf({ stage, order }: CounterOffer): CounterOfferState {
  if (stage === 'waiting' || stage === 'refused' || stage === 'cancelled') return CounterOfferState[stage];
  return codes[order.state]!;
}

/** A counter-offer, for its buyer and, once it is paid, its seller. */
export function counterOfferFor({ world, user }: SignedVisit, isMeant: (offer: CounterOffer) => boolean): CounterOffer {
  const offer = counterOffersOf(world).find(isMeant);
  const isSeen = offer && (offer.order.buyer === user || (sellerOf(offer.order) === user && !isUnpaid(offer)));
  return isSeen ? offer : refuse(3002, ['还价不存在', 'There is no such counter-offer']);
}

/** It was never paid. */
export const isUnpaid = ({ stage }: CounterOffer): boolean => stage === 'unpaid';

export function counterOfferState(num: string, visit: SignedVisit): OrderStateRecord {
  const offer = counterOfferFor(visit, ({ order }) => order.num === num);
  const state = codeOf(offer);
  return {
    ...stateRecord(offer.order, visit),
    OrderState: state,
    DetailOrderState: state,
    ...(offer.reason && { CurrentReasons: say(offer.reason, visit) }),
  };
}

/** What the badges count. */
export function countCounterOffers(world: World, user: User, game: string) {
  const offers = counterOffersOf(world).filter(({ order }) => order.listing.asset.type.game === game);
  const agreed = offers.flatMap(({ stage, order }) => (stage === 'agreed' ? [order] : []));
  return {
    ConfirmOrderNumber: offers.filter(({ stage, order }) => stage === 'waiting' && sellerOf(order) === user).length,
    FaHuoOrderNumber: agreed.filter((order) => sellerOf(order) === user && whoseTurn(order) === user).length,
    ShouHuoOrderNumber: agreed.filter((order) => order.buyer === user && isUnderWay(order)).length,
  };
}

function tellBoth(world: World, { order }: CounterOffer): void {
  const gameId = order.listing.asset.type.game;
  [order.buyer, sellerOf(order)].forEach((user, UserType) => {
    if (world.traders.includes(user)) return;
    const content = { UserType, OfferCount: countOffers(world, user), ...countCounterOffers(world, user, gameId) };
    hub.push(user.id, { type: 3, gameId, content });
  });
}

type Listener = (world: World, offer: CounterOffer) => void;
const listeners: Listener[] = [];
/** Calls back after each change of a counter-offer that isn't an order yet. */
export const onCounterOffer = (listener: Listener): void => void listeners.push(listener);

function changed(world: World, offer: CounterOffer): void {
  tellBoth(world, offer);
  for (const listener of listeners) listener(world, offer);
}

onOrder((world, order) => {
  const offer = order.tradeType === TradeType.counterOffer && stateOf(world).byOrder.get(order.num);
  if (offer) tellBoth(world, offer);
});

export const undecided: Name = [
  '卖家未在规定时间内处理，货款已退回',
  'The seller didn’t answer in time. The buyer was refunded.',
];

/** Ends one that nobody has decided on in time. */
export function limitDecision(world: World, offer: CounterOffer): void {
  if (offer.stage !== 'waiting') return;
  later(offer.until! - Date.now(), () => endCounterOffer(world, offer, 'cancelled', undecided));
}

const random = randomFrom(`counter-offers ${Date.now()}`);

/** A counter-offer that nobody knows of yet. */
export const draftCounterOffer = (
  details: Omit<Parameters<typeof draftOrder>[0], 'tradeType' | 'sender'>,
): CounterOffer => ({
  id: random.digits(9),
  order: draftOrder({ ...details, tradeType: TradeType.counterOffer, sender: 'seller' }),
  stage: 'unpaid',
});

/** Its listing stays on the market. */
export function placeCounterOffer(world: World, offer: CounterOffer): void {
  const { order } = offer;
  stateOf(world).byOrder.set(order.num, offer);
  ordersOf(world).set(order.num, order);
  moveOrder(world, order, OrderState.unpaid);
}

/** The money is held, and the seller decides. */
export function payCounterOffer(world: World, offer: CounterOffer): void {
  const { order } = offer;
  ordersOf(world).delete(order.num);
  // The time to pay runs on otherwise, and cancels it.
  order.since = Math.max(Date.now(), order.since + 1);
  Object.assign(offer, { stage: 'waiting', until: Date.now() + DECISION });
  limitDecision(world, offer);
  // The badge of the purchases has counted it as unpaid.
  tellOfOrder(world, order);
  changed(world, offer);
}

/** A made-up trader offers a price, in fen, and has paid it. One is enough for each listing. */
export function makeCounterOffer(world: World, listing: Listing, buyer: User, price: number): void {
  const isThere = counterOffersOf(world).some(
    ({ stage, order }) => stage === 'waiting' && order.listing === listing && order.buyer === buyer,
  );
  if (isThere || listing.state !== 'live') return;
  const offer = draftCounterOffer({ buyer, listing, price, receiver: buyer.accounts[0] });
  placeCounterOffer(world, offer);
  payIn(world, offer.order, buyer, price);
  payCounterOffer(world, offer);
}

/** The buyer adds to it, in fen. */
export function raiseCounterOffer(world: World, offer: CounterOffer, amount: number): void {
  offer.order.price += amount;
  changed(world, offer);
}

/** Ends one that waits for the seller: its money goes back. */
export function endCounterOffer(
  world: World,
  offer: CounterOffer,
  stage: 'refused' | 'cancelled',
  reason?: Name,
): void {
  const { order } = offer;
  if (offer.stage !== 'waiting') return;
  Object.assign(offer, { stage, reason });
  const about = { num: order.num, tradeType: order.tradeType, role: 'buyer' } as const;
  settle(world, order, [[order.buyer, order.price, { flow: Flow.refund, order: about }]]);
  changed(world, offer);
}

/** It becomes an order, and its listing leaves the market. Refused while somebody else is buying or renting the item: they may not pay. */
export function agree(world: World, offer: CounterOffer): void {
  const { order } = offer;
  if (offer.stage !== 'waiting') return;
  world.take(order.listing, order);
  offer.stage = 'agreed';
  if (order.listing.trade === 'presale')
    order.preSale = { deposit: 0, fee: 0, rest: order.price, isRestPaid: true, isFull: true };
  ordersOf(world).set(order.num, order);
  payOrder(world, order);
}

/** What becomes of the counter-offers on a listing that isn't offered any more. One with other terms keeps them. */
function follow(world: World, listing: Listing): void {
  const next = listing.state === 'changed' ? world.successor(listing) : undefined;
  const [zh, en] =
    listing.state === 'sold'
      ? ['饰品已售出', 'The item was sold']
      : ['饰品已下架或改价', 'The item is off sale or has a new price'];
  for (const offer of counterOffersOf(world)) {
    const { order, stage } = offer;
    const isToPay = isUnpaid(offer) && isOpen(order);
    if (order.listing !== listing || !(isToPay || stage === 'waiting')) continue;
    if (next && next.price > order.price + (order.discount ?? 0)) order.listing = next;
    else if (isToPay) cancelOrder(world, order, { reason: [zh, en] });
    else endCounterOffer(world, offer, 'cancelled', [`${zh}，货款已退回`, `${en}. Your money is back.`]);
  }
}
