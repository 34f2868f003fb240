import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { TradeType } from '@/core/api/orders';
import { refuse } from '@service/core/dispatch';
import type { Listing, SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, hour, minute } from '@service/world/time';
import {
  afterRentTime,
  compensationFor,
  dueOf,
  incomeFrom,
  isDeliverable,
  isLet,
  leaseOf,
  moveRentOrder,
  paidFor,
  rentOrderOf,
  rentOrdersOf,
  transferListingOf,
  whoseRentTurn,
  wholeRentOf,
  type RentOrder,
} from './leases';
import { cancelOrder, movedOn } from '../orders/delivery';
import { isOpen, ordersOf } from '../orders/orders';
import { Flow, heldIn, passOn, payIn, settle, support, type Share } from '../wallets';

/*
 * What becomes of a lease: payment, contract, hand-over, renewal, return, buy-out, or its cancellation.
 */

const { unpaid, handOver, running, returning, overdue, arbitration } = LeaseState;

/** Steam protects a trade for seven days. Here they last some minutes. */
const RENT_PROTECTION = 5 * minute;
const TO_SIGN = 10 * minute;
/** How long each step of a hand-over may take. */
const STEP = hour;
/** From the end of a lease to the last moment of its return, and from there to the renter's default. */
export const RETURN_TIME = day;
const DEFAULT_AFTER = 3 * day;

/** Until the renter has sent the item: how long its owner takes to accept it is none of their delay. */
export function daysLate({ state, step, since, endsAt }: RentOrder): number {
  const sentAt = step === LeaseStep.toAccept ? since : Date.now();
  return state === overdue ? Math.max(1, Math.ceil((sentAt - endsAt - RETURN_TIME) / day)) : 0;
}

/** Each day of delay costs the renter twice the rent, and no more than the deposit in all. */
export const overtimeOf = (order: RentOrder): number => Math.min(order.deposit, 2 * order.price * daysLate(order));

const random = randomFrom(`lease numbers ${Date.now()}`);

const about = ({ num }: RentOrder, role: 'buyer' | 'seller') => ({ order: { num, tradeType: TradeType.rent, role } });
const both = (name: Name): RentOrder['reason'] => ({ renter: name, owner: name });

/** A credit lease waits for the renter's signature first, then for the end of the cool-down, then for the Steam offer. */
export function payRentOrder(world: World, order: RentOrder, way?: number): void {
  if (order.state !== unpaid || !world.isFor(order) || heldIn(world, order) < paidFor(order)) movedOn();
  if (order.security !== '301') support(world, order, wholeRentOf(order) + order.deposit - dueOf(order));
  order.way = way;
  if (order.security === '301') {
    order.signBy = Date.now() + TO_SIGN;
    moveRentOrder(world, order, handOver, { step: LeaseStep.toSend, until: order.signBy });
  } else awaitOffer(world, order);
}

export function signRentOrder(world: World, order: RentOrder): void {
  if (order.state !== handOver || !order.signBy)
    refuse(1100101, ['合同已签署或已失效', 'This contract is signed or has lapsed']);
  order.signBy = undefined;
  awaitOffer(world, order);
}

/** What was booked ahead cools down first. Its hand-over begins anew after that. */
function awaitOffer(world: World, order: RentOrder): void {
  const until = isDeliverable(order) ? Date.now() + STEP : order.asset.tradableAt;
  moveRentOrder(world, order, handOver, { step: LeaseStep.toSend, until });
}

function endHandOver(world: World, order: RentOrder): void {
  const { asset, signBy, since } = order;
  if (signBy || since >= asset.tradableAt) return cancelRentOrder(world, order, signBy ? notSigned : notHandedOver);
  // "/play/leases" ends it early.
  asset.tradableAt = Math.min(asset.tradableAt, Date.now());
  return awaitOffer(world, order);
}

/** Ends a lease that hasn't begun: the money goes back, and the item to the market. */
export function cancelRentOrder(world: World, order: RentOrder, reason: RentOrder['reason']): void {
  if (order.state === unpaid) order.isUnpaid = true;
  else if (order.state === handOver) {
    order.refund = paidFor(order);
    const share: Share = [order.renter, order.refund, { flow: Flow.refund, ...about(order, 'buyer') }];
    settle(world, order, [share], heldIn(world, order) - order.refund);
  } else movedOn();
  order.reason = reason;
  order.signBy = undefined;
  world.release(order);
  if (order.listing) world.restore(order.listing);
  // The lease that it was let from goes on.
  if (order.source) Object.assign(order.source, { sublet: undefined, pastSublet: order });
  moveRentOrder(world, order, LeaseState.cancelled);
}

/** Steam has accounts with an authenticator confirm what they give away. The made-up traders do it at once. */
const isToConfirm = (world: World, user: User) =>
  !world.traders.includes(user) && user.accounts.some(({ guarded }) => guarded);

/** Whoever gives the item away: in a sublet the first renter. */
const giverOf = ({ owner, source }: RentOrder) => source?.renter ?? owner;

/** The offer of whoever's turn it is. Returns whether Steam waits for a confirmation. */
export function sendRentedItem(world: World, order: RentOrder): boolean {
  order.isOffered = true;
  const until = Date.now() + STEP;
  if (order.state !== handOver) {
    const isWaiting = isToConfirm(world, order.renter);
    const step = isWaiting ? LeaseStep.returnUnconfirmed : LeaseStep.toAccept;
    moveRentOrder(world, order, order.state, { step, until: order.until });
    return isWaiting;
  }
  const isWaiting = order.sender === 'owner' && isToConfirm(world, giverOf(order));
  moveRentOrder(world, order, handOver, { step: isWaiting ? LeaseStep.sendUnconfirmed : LeaseStep.toAccept, until });
  return isWaiting;
}

export function acceptRentedItem(world: World, order: RentOrder): boolean {
  if (order.state !== handOver) {
    takeBack(world, order);
    return false;
  }
  if (order.sender === 'renter' && isToConfirm(world, giverOf(order))) {
    order.isAccepted = true;
    return true;
  }
  beginLease(world, order);
  return false;
}

/** What a user has to confirm on Steam, in the authenticator. */
export const rentsWaitingForSteam = (world: World, user?: User): RentOrder[] =>
  [...rentOrdersOf(world).values()].filter(
    (order) =>
      (order.isAccepted || order.step === LeaseStep.sendUnconfirmed || order.step === LeaseStep.returnUnconfirmed) &&
      (!user || whoseRentTurn(order) === user),
  );

/** The authenticator's answer: the trade goes on, or its offer is withdrawn. */
export function confirmRentOnSteam(world: World, order: RentOrder, isConfirmed = true): void {
  if (!rentsWaitingForSteam(world).includes(order)) return;
  const { state, until, isAccepted } = order;
  if (state !== handOver) {
    moveRentOrder(world, order, state, { step: isConfirmed ? LeaseStep.toAccept : LeaseStep.plain, until });
  } else if (!isConfirmed) {
    moveRentOrder(world, order, state, { step: isAccepted ? LeaseStep.toAccept : LeaseStep.toSend, until });
  } else if (isAccepted) beginLease(world, order);
  else moveRentOrder(world, order, state, { step: LeaseStep.toAccept, until });
}

/** The item is with its renter: the lease runs. It stays the owner's, but is in none of their inventories. */
export function beginLease(world: World, order: RentOrder): void {
  const now = Date.now();
  if (order.listing) world.withdraw(order.listing, 'sold');
  // A sublet item comes from the first renter.
  if (!order.source) world.lend(order);
  order.startedAt = now;
  order.endsAt = now + order.days * day;
  order.protectedUntil = now + RENT_PROTECTION;
  moveRentOrder(world, order, running, { step: LeaseStep.protected, until: order.protectedUntil });
  if (order.source) endSublet(world, order.source);
}

/** The first renter is free of the lease: the new one has the item, and pays for the days that are left. One more is waived. */
function endSublet(world: World, lease: RentOrder): void {
  const { startedAt = lease.orderedAt, days, price } = lease;
  lease.endedAt = Date.now();
  const used = Math.min(days, Math.ceil((lease.endedAt - startedAt) / day));
  endPayment(world, lease, { waived: price * Math.min(days, days - used + 1) });
  world.release(lease);
  moveRentOrder(world, lease, LeaseState.returned);
}

/**
 * The deposit goes back to the renter, or compensates for an item that they keep, and the owner gets the rent. On credit, the payment app
 * takes what is missing now.
 */
function endPayment(world: World, order: RentOrder, { waived = 0, isKept = false } = {}): void {
  const { renter, owner, deposit, security, asset } = order;
  // There is no lease left to sell.
  if (asset.rent?.trade === 'transfer') {
    const buying = [...ordersOf(world).values()].find((each) => each.listing === asset.rent && isOpen(each));
    if (buying) cancelOrder(world, buying, { reason: ['该租约已结束', 'The lease has ended'] });
    world.withdraw(asset.rent, 'off');
  }
  // What the platform has paid of the rent doesn't go to the renter.
  const back = Math.min(waived, security === '301' ? waived : dueOf(order) - deposit);
  const rent = wholeRentOf(order) - back;
  order.waived = back;
  const held = heldIn(world, order);
  if (security === '301') payIn(world, order, renter, Math.max(0, rent + (isKept ? deposit : 0) - held));
  order.refund = isKept || security === '301' ? 0 : deposit + back;
  const shares: Share[] = [
    [renter, order.refund, { flow: Flow.refund, ...about(order, 'buyer') }],
    [owner, incomeFrom(order), { flow: Flow.rentOut, ...about(order, 'seller') }],
    [owner, isKept ? compensationFor(order) : 0, { flow: Flow.compensation, ...about(order, 'seller') }],
  ];
  settle(
    world,
    order,
    shares,
    shares.reduce((rest, [, fen]) => rest - fen, heldIn(world, order)),
  );
}

/** Nobody takes the item over from its renter any more. */
function endLettingOn(world: World, order: RentOrder): void {
  order.mark = 0;
  if (order.sublet)
    cancelRentOrder(
      world,
      order.sublet,
      both(['原租约已结束，款项已退回', 'The first lease has ended. The money went back.']),
    );
}

export function renewLease(world: World, order: RentOrder, renewal: RentOrder['renewals'][number]): void {
  if (!isLet(order)) movedOn();
  order.renewals.push(renewal);
  order.days += renewal.days;
  order.endsAt += renewal.days * day;
  const offer = transferListingOf(order);
  if (offer) offer.lease = { ...offer.lease, ...leaseOf(order) };
  const isProtected = (order.protectedUntil ?? 0) > Date.now();
  const until = isProtected ? order.protectedUntil : order.endsAt;
  moveRentOrder(world, order, running, { step: isProtected ? LeaseStep.protected : LeaseStep.plain, until });
}

/** How a return goes out: by itself, after a confirmation on Steam, or by the renter's hand when their Steam login has run out. */
export function returnItem(world: World, order: RentOrder, isByHand = false): void {
  const { renter, receiver } = order;
  endLettingOn(world, order);
  const step =
    isByHand || receiver?.expired
      ? LeaseStep.plain
      : isToConfirm(world, renter)
        ? LeaseStep.returnUnconfirmed
        : LeaseStep.toAccept;
  // Whoever has withdrawn a return gains no time by that.
  if (order.state === overdue) moveRentOrder(world, order, overdue, { step, until: order.until });
  else moveRentOrder(world, order, returning, { step, until: order.endsAt + RETURN_TIME });
}

/** The renter keeps the item for longer after all. */
export function withdrawReturn(world: World, order: RentOrder): void {
  if (order.state === overdue) return moveRentOrder(world, order, overdue, { until: order.until });
  if (order.state !== returning) movedOn();
  return moveRentOrder(world, order, running, {
    step: LeaseStep.plain,
    until: Math.max(order.endsAt, Date.now() + minute),
  });
}

/** The owner has the item again. */
export function takeBack(world: World, order: RentOrder): void {
  order.endedAt = Date.now();
  endPayment(world, order, { waived: -overtimeOf(order) });
  world.handOver(order, order.from, Date.now() + 7 * day);
  moveRentOrder(world, order, LeaseState.returned);
}

/** The renter keeps the item for good. What it costs has been paid by then. */
export function buyOut(world: World, order: RentOrder, waived = 0, state: LeaseState = LeaseState.boughtOut): void {
  order.endedAt = Date.now();
  const to = order.receiver ?? order.renter.accounts[0];
  endLettingOn(world, order);
  endPayment(world, order, { waived, isKept: true });
  if (to) world.handOver(order, to, Date.now() + 7 * day);
  else world.release(order);
  moveRentOrder(world, order, state);
}

/** The renter hasn't returned it: the owner is compensated, and the renter owes what the deposit doesn't cover. */
function defaultOn(world: World, order: RentOrder): void {
  const amount = Math.round(order.asset.type.price * 0.1) + order.price * 3;
  order.penalty = { amount, recovered: 0, at: Date.now() };
  buyOut(world, order, 0, LeaseState.defaulted);
}

/** What customer service decides, as long as nobody has to pay for it. */
export const arbitrated: Name = [
  '客服已核实：饰品已归还出租方，押金已按约定退回',
  'Customer service has checked it: the owner has the item again, and the deposit went back as agreed.',
];

const notPaid = both(['订单超时未支付，已自动取消', 'It wasn’t paid in time']);
const notSigned = both(['租赁合同逾期未签署，订单已取消', 'The contract wasn’t signed in time']);
const notHandedOver = both([
  '未在规定时间内完成报价，订单已取消，款项已退回',
  'The trade wasn’t made in time. The money went back.',
]);

Object.assign(afterRentTime, {
  [unpaid]: (world, order) => cancelRentOrder(world, order, notPaid),
  [handOver]: endHandOver,
  [running]: (world, order) => {
    if (order.step === LeaseStep.protected) {
      order.protectedUntil = undefined;
      moveRentOrder(world, order, running, { step: LeaseStep.plain, until: order.endsAt });
    } else {
      order.endsAt = Math.min(order.endsAt, Date.now());
      returnItem(world, order);
    }
  },
  // An owner who doesn't accept the return in time has it accepted for them.
  [returning]: (world, order) =>
    order.step === LeaseStep.toAccept
      ? takeBack(world, order)
      : moveRentOrder(world, order, overdue, { step: order.step, until: Date.now() + DEFAULT_AFTER }),
  [overdue]: (world, order) => (order.step === LeaseStep.toAccept ? takeBack(world, order) : defaultOn(world, order)),
  [arbitration]: (world, order) => {
    order.reason = both(arbitrated);
    takeBack(world, order);
  },
} satisfies typeof afterRentTime);

/**
 * The lease that a transfer listing sells. The leases of the made-up traders come into being when somebody asks for them.
 */
export function leaseBehind(world: World, listing: Listing): RentOrder {
  const known = rentOrderOf(listing.asset, world);
  if (known) return known;
  const { asset, seller, deposit, lease } = listing;
  if (!lease || !world.traders.includes(seller)) return refuse(300201, ['该租约已结束', 'This lease has ended']);
  const { renter, days, endsAt, dayPrice, renewed, claim } = lease;
  const since = endsAt - days * day;
  const order: RentOrder = {
    num: random.digits(18),
    asset,
    owner: seller,
    renter,
    from: asset.account,
    receiver: renter.accounts[0],
    state: running,
    step: LeaseStep.plain,
    since,
    until: endsAt,
    orderedAt: since,
    startedAt: since,
    endsAt,
    price: dayPrice,
    days,
    maxDays: days - renewed,
    renewals: renewed ? [{ amount: 3 * dayPrice * renewed, days: renewed, multiple: 3 }] : [],
    deposit,
    security: '101',
    discount: 0,
    claim,
    sender: 'owner',
    mark: 0,
  };
  rentOrdersOf(world).set(order.num, order);
  payIn(world, order, renter, wholeRentOf(order) + deposit);
  listing.by = order;
  world.hold([asset], order);
  world.lend(order);
  return order;
}

/** Somebody has bought the item with its lease, by the order `num`: the seller's lease ends, and the buyer's goes on in its place. */
export function transferLease(
  world: World,
  order: RentOrder,
  { buyer, to = buyer.accounts[0], num }: { buyer: User; to?: SteamAccount; num: string },
): RentOrder {
  if (!isLet(order)) refuse(300201, ['该租约已结束', 'This lease has ended']);
  const next: RentOrder = {
    ...order,
    num: random.digits(18),
    owner: buyer,
    from: to ?? order.from,
    transfer: { num, role: 'buyer' },
  };
  order.transfer = { num, role: 'seller' };
  order.soldAs = next;
  passOn(world, order, next);
  world.sell(order, next.from);
  world.hold([order.asset], next, order);
  world.release(order);
  moveRentOrder(world, order, LeaseState.transferred);
  order.endedAt = Date.now();
  rentOrdersOf(world).set(next.num, next);
  moveRentOrder(world, next, next.state, { step: next.step, until: next.until });
  return next;
}
