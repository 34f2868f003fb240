import { OrderState, TradeType } from '@/core/api/orders';
import { payByFund } from '@/core/api/payments';
import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { acceptOrderOffer, getOrdersToSend, sendOrderOffer, type OfferAnswer } from '@/core/api/tradeOffers';
import { refuse, serveSignedIn, type SignedVisit } from '../core/dispatch';
import { hub } from '../core/hub';
import { itemsOf, type User, type World } from '../world';
import type { Name } from '../world/terms';
import { day, hour, minute } from '../world/time';
import {
  afterTime,
  isOpen,
  isRestDue,
  isUnderWay,
  moveOrder,
  orderFor,
  ordersOf,
  sellerOf,
  whoseTurn,
  type Order,
} from './orders';
import { rentOrdersOf, whoseRentTurn } from './rentOrders';
import { Flow, moveMoney, walletOf } from './wallets';

/*
 * What becomes of a paid order: the Steam offer, the delivery, the money, or its cancellation.
 */

/** Steam protects a trade for seven days. Here they last some minutes. */
export const PROTECTION = 5 * minute;
const PAYOUT = minute;
/** The time to pay the rest of a pre-sale. */
const REST = hour;

/** What the platform keeps of a sale: 1 %, rounded up, as the app shows it before a supply. */
export const feeOf = (price: number): number => Math.ceil(price / 100);
const incomeOf = ({ price, discount = 0 }: Order) => price + discount - feeOf(price + discount);

const about = ({ num, tradeType }: Order, role: 'buyer' | 'seller') => ({ order: { num, tradeType, role } });

/** A pre-sale waits for its rest, and then for the end of the cool-down. */
function waitForCoolDown(world: World, order: Order): void {
  const { asset, resale } = order.listing;
  // Whoever sells a purchase on has waited for the cool-down already.
  const coolDown = resale && world.holds(order) ? 0 : asset.tradableAt - Date.now();
  const time = isRestDue(order) ? REST : Math.max(0, coolDown);
  moveOrder(world, order, OrderState.preSale, time);
}

export function payOrder(world: World, order: Order): void {
  world.withdraw(order.listing, 'sold');
  if (order.preSale) waitForCoolDown(world, order);
  else moveOrder(world, order, OrderState.toSend);
}

export function payRest(world: World, order: Order): void {
  order.preSale!.isRestPaid = true;
  if (order.state === OrderState.preSale) waitForCoolDown(world, order);
  else moveOrder(world, order, OrderState.toSend);
}

/** What the buyer has paid so far. */
function paidFor({ preSale, price }: Order): number {
  return preSale && !preSale.isRestPaid ? preSale.deposit + preSale.fee : price;
}

type Ending = Pick<Order, 'reason' | 'fault'>;
const both = (name: Name): Order['reason'] => ({ buyer: name, seller: name });

/** Ends an order that isn't delivered yet. What the buyer has paid goes back, without what a pre-sale's buyer forfeits. */
export function cancelOrder(
  world: World,
  order: Order,
  { reason = both(['订单超时未支付，已自动取消', 'It wasn’t paid in time']), fault }: Ending = {},
): void {
  if (isOpen(order)) {
    order.isUnpaid = true;
    world.restore(order.listing);
  } else if (isUnderWay(order) || order.state === OrderState.preSale) {
    const { deposit = 0, fee = 0 } = order.preSale ?? {};
    const forfeit = fault === 'buyer' ? deposit + fee : 0;
    const purse = order.way === payByFund ? 'fund' : 'balance';
    const refund = { flow: Flow.refund, purse, ...about(order, 'buyer') } as const;
    const compensation = { flow: Flow.compensation, ...about(order, fault === 'buyer' ? 'seller' : 'buyer') };
    moveMoney(world, order.buyer, paidFor(order) - forfeit, refund);
    // Either side has left a deposit, which the other one gets.
    if (fault) moveMoney(world, fault === 'buyer' ? sellerOf(order) : order.buyer, deposit, compensation);
  } else return;
  Object.assign(order, { reason, fault });
  // There is nothing to deliver to whoever has bought it on.
  const next = soldOnTo(world, order);
  if (next)
    cancelOrder(world, next, { reason: both(['卖家未收到该饰品，货款已退回', 'Its seller never got the item']) });
  world.release(order);
  moveOrder(world, order, OrderState.cancelled);
}

/** The order by which the buyer of a pre-sale has sold it on. */
export const soldOnTo = (world: World, { listing }: Order): Order | undefined =>
  [...ordersOf(world).values()].find((order) => order === listing.asset.nextFor);

const restUnpaid: Order['reason'] = {
  buyer: ['尾款逾期未支付，扣除###$$$，其余款项已退回', 'The rest wasn’t paid in time. You lose ###$$$.'],
  seller: ['买家逾期未支付尾款，您获得赔付###$$$', 'The buyer didn’t pay the rest. You get ###$$$.'],
};

const undelivered = (order: Order): Ending =>
  whoseTurn(order) === sellerOf(order)
    ? {
        reason: both(['卖家未在规定时间内发货，货款已退回买家', 'The seller didn’t deliver in time']),
        fault: 'seller',
      }
    : {
        reason: both(['买家未在规定时间内处理报价，货款已退回买家', 'The buyer didn’t see to the offer in time']),
        fault: 'buyer',
      };

/** The item changes hands. The money follows once the trade can't be reversed any more. */
export function deliver(world: World, order: Order): void {
  const items = itemsOf(order.listing);
  const to = order.receiver ?? order.buyer.accounts[0];
  const next = soldOnTo(world, order);
  if (to) world.handOver(order, to, Date.now() + 7 * day);
  for (const asset of items) asset.boughtFor = Math.round(order.price / items.length);
  for (const user of new Set([sellerOf(order), to?.owner]))
    if (user) hub.push(user.id, { type: 9, gameId: order.listing.asset.type.game });
  const { pending } = walletOf(world, sellerOf(order));
  pending.set(order.from.steamId, (pending.get(order.from.steamId) ?? 0) + incomeOf(order));
  order.isHeld = true;
  moveOrder(world, order, OrderState.settling, PROTECTION);
  if (next?.state === OrderState.preSale) waitForCoolDown(world, next);
}

/** What comes to a seller's wallet, and when. */
export function payoutsTo(world: World, seller: User): { at: number; amount: number }[] {
  const held = new Map(walletOf(world, seller).pending);
  const payouts = [...ordersOf(world).values()].flatMap((order) => {
    const { state, until, isPayoutDue, isHeld, from } = order;
    if (!isHeld || state !== OrderState.settling || until === undefined || sellerOf(order) !== seller) return [];
    const left = held.get(from.steamId) ?? 0;
    const amount = Math.min(incomeOf(order), left);
    held.set(from.steamId, left - amount);
    return [{ at: until + (isPayoutDue ? 0 : PAYOUT), amount }];
  });
  const others = [...held.values()].map((amount) => ({ at: Date.now() + 7 * day, amount }));
  return [...payouts, ...others].filter(({ amount }) => amount > 0);
}

/** Unsettled money may have been spent on other items already. */
function payOut(world: World, order: Order): void {
  const seller = sellerOf(order);
  const { pending } = walletOf(world, seller);
  const held = pending.get(order.from.steamId) ?? 0;
  const income = order.isHeld ? Math.min(incomeOf(order), held) : incomeOf(order);
  if (order.isHeld) pending.set(order.from.steamId, held - income);
  moveMoney(world, seller, income, { flow: Flow.sale, ...about(order, 'seller') });
}

const runOut = (world: World, order: Order) => cancelOrder(world, order, undelivered(order));
Object.assign(afterTime, {
  [OrderState.unpaid]: (world, order) => cancelOrder(world, order),
  [OrderState.toSend]: (world, order) =>
    isRestDue(order) ? cancelOrder(world, order, { reason: restUnpaid, fault: 'buyer' }) : runOut(world, order),
  [OrderState.toAccept]: runOut,
  [OrderState.sendUnconfirmed]: runOut,
  [OrderState.acceptUnconfirmed]: runOut,
  [OrderState.preSale]: (world, order) =>
    isRestDue(order)
      ? cancelOrder(world, order, { reason: restUnpaid, fault: 'buyer' })
      : // What was sold on is delivered to its seller first.
        world.holds(order) && moveOrder(world, order, OrderState.toSend),
  [OrderState.settling]: (world, order) => {
    if (order.isReversed) return;
    if (order.isPayoutDue) {
      payOut(world, order);
      moveOrder(world, order, OrderState.completed);
    } else {
      order.isPayoutDue = true;
      moveOrder(world, order, OrderState.settling, PAYOUT);
    }
  },
} satisfies typeof afterTime);

/** Steam has accounts with an authenticator confirm what they give away. The made-up traders do it at once. */
const isToConfirm = (world: World, { from }: Order): boolean => from.guarded && !world.traders.includes(from.owner);

/** The offer of whoever's turn it is. Returns whether Steam waits for a confirmation. */
export function sendOffer(world: World, order: Order): boolean {
  const isWaiting = order.sender === 'seller' && isToConfirm(world, order);
  order.isOffered = true;
  moveOrder(world, order, isWaiting ? OrderState.sendUnconfirmed : OrderState.toAccept);
  return isWaiting;
}

export function acceptOffer(world: World, order: Order): boolean {
  const isWaiting = order.sender === 'buyer' && isToConfirm(world, order);
  if (isWaiting) moveOrder(world, order, OrderState.acceptUnconfirmed);
  else deliver(world, order);
  return isWaiting;
}

/** What a user has to confirm on Steam, in the authenticator. */
export const waitingForSteam = (world: World, user?: User): Order[] =>
  [...ordersOf(world).values()].filter(
    (order) =>
      (order.state === OrderState.sendUnconfirmed || order.state === OrderState.acceptUnconfirmed) &&
      (!user || sellerOf(order) === user),
  );

/** The authenticator's answer: the trade goes on, or its offer is withdrawn. */
export function confirmOnSteam(world: World, order: Order, isConfirmed = true): void {
  if (!waitingForSteam(world).includes(order)) return;
  if (!isConfirmed)
    moveOrder(world, order, order.state === OrderState.sendUnconfirmed ? OrderState.toSend : OrderState.toAccept);
  else if (order.state === OrderState.sendUnconfirmed) moveOrder(world, order, OrderState.toAccept);
  else deliver(world, order);
}

const movedOn = (): never => refuse(1100101, ['该订单状态已更新', 'This order has moved on']);

/** Steam takes a moment for an offer. */
async function trade(orderId: string, state: OrderState, visit: SignedVisit, go: typeof sendOffer): Promise<boolean> {
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const order = orderFor(visit, orderId);
  // The friend accepts a gift, and not the one who pays for it.
  const isGift = order.tradeType === TradeType.gift && state === OrderState.toAccept;
  return order.state === state && whoseTurn(order) === visit.user && !isGift ? go(visit.world, order) : movedOn();
}

const sent = async (orderId: string, visit: SignedVisit): Promise<OfferAnswer> => ({
  NeedsMobileConfirmation: await trade(orderId, OrderState.toSend, visit, sendOffer),
  NeedsEmailConfirmation: false,
});
const accepted = async (orderId: string, visit: SignedVisit): Promise<OfferAnswer> => ({
  NeedMobileConfirmation: await trade(orderId, OrderState.toAccept, visit, acceptOffer),
  NeedEmailConfirmation: false,
});
serveSignedIn(sendOrderOffer, ({ OrderId }, visit) => sent(OrderId, visit));
serveSignedIn(acceptOrderOffer, ({ orderId }, visit) => accepted(orderId, visit));

serveSignedIn(getOrdersToSend, (_sent, { world, user }) => [
  ...[...ordersOf(world).values()]
    .filter((order) => order.buyer === user && order.state === OrderState.toSend && whoseTurn(order) === user)
    .map(({ num, tradeType }) => ({ OrderId: num, TradeType: tradeType })),
  ...[...rentOrdersOf(world).values()]
    .filter(
      (order) =>
        order.renter === user &&
        order.state === LeaseState.handOver &&
        order.step === LeaseStep.toSend &&
        whoseRentTurn(order) === user,
    )
    .map(({ num }) => ({ OrderId: num, TradeType: TradeType.rent })),
]);
