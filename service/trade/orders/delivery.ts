import { OrderState, TradeType } from '@/core/api/orders';
import { payByFund } from '@/core/api/payments';
import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { acceptOrderOffer, getOrdersToSend, sendOrderOffer, type OfferAnswer } from '@/core/api/tradeOffers';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { itemsOf, type User, type World } from '@service/world';
import { day, hour, minute } from '@service/world/time';
import {
  afterTime,
  dueOf,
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
import { notSent, restUnpaid, type Ending } from './endings';
import { rentOrdersOf, whoseRentTurn } from '../leases/leases';
import { needSignedIn } from '../steamTroubles';
import { basePriceOf } from '../stock';
import { advance, Flow, heldIn, payBack, settle, support, walletOf, type Share } from '../wallets';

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

export const gone = (): never =>
  refuse(300201, ['订单已失效或已支付，请刷新', 'This order has expired or is paid already']);

/** Its buyer has paid `dueOf`. Whatever call that came with, it has to be unpaid, and have its item. */
export function payOrder(world: World, order: Order): void {
  if (!isOpen(order) || !world.isFor(order) || heldIn(world, order) < dueOf(order)) gone();
  support(world, order, order.discount ?? 0);
  world.withdraw(order.listing, 'sold');
  if (order.preSale) waitForCoolDown(world, order);
  else moveOrder(world, order, OrderState.toSend);
}

export function payRest(world: World, order: Order): void {
  if (!isRestDue(order) || !world.isFor(order)) gone();
  order.preSale!.isRestPaid = true;
  if (order.state === OrderState.preSale) waitForCoolDown(world, order);
  else moveOrder(world, order, OrderState.toSend);
}

/** What the seller has left for an item in its cool-down goes back. Whoever sells a purchase on has left nothing. */
function giveBondBack(world: World, order: Order): void {
  const { asset, seller, resale } = order.listing;
  const bond = resale ? 0 : heldIn(world, asset);
  const purse = order.tradeType === TradeType.supply ? 'balance' : 'fund';
  if (bond) settle(world, asset, [[seller, bond, { flow: Flow.refund, purse, ...about(order, 'seller') }]]);
}

/** The buyer who never gets the item gets its bond. */
function loseBond(world: World, order: Order): number {
  const { asset, seller, resale, deposit } = order.listing;
  const thing = resale ? order : asset;
  if (resale) advance(world, seller, deposit, { thing });
  const bond = heldIn(world, thing);
  if (bond) settle(world, thing, [[order.buyer, bond, { flow: Flow.compensation, ...about(order, 'buyer') }]]);
  if (resale) payBack(world, seller, deposit);
  return bond;
}

/** Ends an order that isn't delivered yet. What the buyer has paid goes back, without what a pre-sale's buyer forfeits. */
export function cancelOrder(
  world: World,
  order: Order,
  { reason = ['订单超时未支付，已自动取消', 'It wasn’t paid in time'], fault }: Ending = {},
): void {
  const { state, isReversed } = order;
  if (isOpen(order)) {
    order.isUnpaid = true;
    // An unpaid counter-offer never took it off the market.
    if (world.isFor(order)) world.restore(order.listing);
  } else if (isUnderWay(order) || order.state === OrderState.preSale || (isReversed && state === OrderState.settling)) {
    const { discount = 0 } = order;
    const { deposit = 0, fee = 0 } = (fault === 'buyer' && order.preSale) || {};
    const purse = order.way === payByFund ? 'fund' : 'balance';
    const rest = heldIn(world, order) - deposit - fee - discount;
    // Either side has left a deposit, which the other one gets.
    const shares: Share[] = [
      [order.buyer, rest, { flow: Flow.refund, purse, ...about(order, 'buyer') }],
      [sellerOf(order), deposit, { flow: Flow.compensation, ...about(order, 'seller') }],
    ];
    settle(world, order, shares, fee + discount);
    order.penalty = deposit;
    // Once it was delivered, no bond is left.
    if (state !== OrderState.settling) {
      if (fault === 'seller') order.penalty = loseBond(world, order);
      else giveBondBack(world, order);
    }
  } else return;
  Object.assign(order, { reason, fault });
  // There is nothing to deliver to whoever has bought it on.
  const next = soldOnTo(world, order);
  if (next)
    cancelOrder(world, next, {
      reason: ['卖家未收到该饰品，货款已退回', 'The seller never received the item. The buyer was refunded'],
    });
  world.release(order);
  moveOrder(world, order, OrderState.cancelled);
}

/** The order by which the buyer of a pre-sale has sold it on. */
export const soldOnTo = (world: World, order: Order): Order | undefined => {
  const { heldBy, nextFor } = order.listing.asset;
  return heldBy === order ? [...ordersOf(world).values()].find((each) => each === nextFor) : undefined;
};

const undelivered = (order: Order): Ending =>
  whoseTurn(order) === sellerOf(order)
    ? notSent
    : {
        reason:
          order.tradeType === TradeType.gift
            ? [
                '好友未在规定时间内接收报价，货款已退回买家',
                'The friend didn’t accept the offer in time. The buyer was refunded',
              ]
            : [
                '买家未在规定时间内处理报价，货款已退回买家',
                'The buyer didn’t accept the offer in time, and was refunded',
              ],
        fault: 'buyer',
      };

/** The item changes hands. The money follows once the trade can't be reversed any more. */
export function deliver(world: World, order: Order): void {
  const items = itemsOf(order.listing);
  const to = order.receiver ?? order.buyer.accounts[0];
  const next = soldOnTo(world, order);
  giveBondBack(world, order);
  const costs = items.flatMap((asset) => basePriceOf(asset) ?? []);
  if (costs.length === items.length) order.cost = costs.reduce((sum, cost) => sum + cost, 0);
  if (to) world.handOver(order, to, Date.now() + 7 * day);
  // Whoever gets a gift isn't told what it has cost.
  if (to?.owner === order.buyer) for (const asset of items) asset.boughtFor = Math.round(order.price / items.length);
  moveOrder(world, order, OrderState.settling, PROTECTION);
  if (next?.state === OrderState.preSale) waitForCoolDown(world, next);
}

/** Sales whose money waits until the trade can't be reversed any more, the next to be paid first. */
const unsettledSales = (world: World, seller: User): Order[] =>
  [...ordersOf(world).values()]
    .filter((order) => sellerOf(order) === seller && order.state === OrderState.settling && !order.isReversed)
    .sort((one, other) => payoutAt(one) - payoutAt(other));
const payoutAt = ({ until = Infinity, isPayoutDue }: Order) => until + (isPayoutDue ? 0 : PAYOUT);

/** What comes to a seller's wallet, and when: without what they have had in advance. */
export function payoutsTo(world: World, seller: User): { at: number; amount: number }[] {
  let { advanced } = walletOf(world, seller);
  return unsettledSales(world, seller).flatMap((order) => {
    const amount = Math.max(0, incomeOf(order) - advanced);
    advanced -= incomeOf(order) - amount;
    return amount ? [{ at: payoutAt(order), amount }] : [];
  });
}

/** All that is on its way, also what they have had in advance. */
export const waitingFor = (world: World, seller: User): number =>
  unsettledSales(world, seller).reduce((sum, order) => sum + incomeOf(order), 0);

/** What the sales of one Steam account can pay for now. */
export function unsettledOf(world: World, seller: User, steamId: string): number {
  const own = unsettledSales(world, seller).filter(({ from }) => from.steamId === steamId);
  const all = own.reduce((sum, order) => sum + incomeOf(order), 0);
  return Math.max(0, Math.min(all, waitingFor(world, seller) - walletOf(world, seller).advanced));
}

function payOut(world: World, order: Order): void {
  const income = incomeOf(order);
  const share: Share = [sellerOf(order), income, { flow: Flow.sale, ...about(order, 'seller') }];
  settle(world, order, [share], heldIn(world, order) - income);
}

const runOut = (world: World, order: Order) => cancelOrder(world, order, undelivered(order));
Object.assign(afterTime, {
  [OrderState.unpaid]: (world, order) => cancelOrder(world, order),
  [OrderState.toSend]: (world, order) =>
    isRestDue(order) ? cancelOrder(world, order, restUnpaid) : runOut(world, order),
  [OrderState.toAccept]: runOut,
  [OrderState.sendUnconfirmed]: runOut,
  [OrderState.acceptUnconfirmed]: runOut,
  [OrderState.preSale]: (world, order) =>
    isRestDue(order)
      ? cancelOrder(world, order, restUnpaid)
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

export const movedOn = (): never => refuse(1100101, ['该订单状态已更新', 'This order has moved on']);

/** Steam takes a moment for an offer. */
async function trade(orderId: string, state: OrderState, visit: SignedVisit, go: typeof sendOffer): Promise<boolean> {
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const order = orderFor(visit, orderId);
  // The friend accepts a gift, and not the one who pays for it.
  const isGift = order.tradeType === TradeType.gift && state === OrderState.toAccept;
  if (order.state !== state || whoseTurn(order) !== visit.user || isGift) return movedOn();
  needSignedIn(order.buyer === visit.user ? order.receiver : order.from);
  return go(visit.world, order);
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
