import { LeaseState, LeaseStep, type LeaseSecurity } from '@/core/api/rentOrders';
import { accMul } from '@/core/helpers/money';
import { refuse, type SignedVisit, type Visit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import type { Asset, Demo, Lease, Listing, SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { CLAIM_FEE, LONG_RENT, RENT_FEE, type RentTerms } from '@service/world/shelves';
import { day, minute } from '@service/world/time';
import { countOffers, offerCounters } from '../orders/orders';
import { accountUses } from '../accountUses';

interface Renewal {
  /** Fen. */
  amount: number;
  days: number;
  /** 3: these days cost three times the rent. */
  multiple: 1 | 3;
}

/** A lease: an item that its owner lets to a renter. Money in fen, moments in milliseconds. */
export interface RentOrder {
  num: string;
  /** The listing that it was rented from. Leases that are older than the service have none. */
  listing?: Listing;
  asset: Asset;
  owner: User;
  renter: User;
  /** The owner's account that the item comes from, and the renter's that gets it. */
  from: SteamAccount;
  receiver: SteamAccount | undefined;
  state: LeaseState;
  step: LeaseStep;
  /** Since when it is in its state, and when that ends by itself. */
  since: number;
  until?: number;
  orderedAt: number;

  /** A day's rent. */
  price: number;
  /** Renewals included. */
  days: number;
  /** The longest lease at the plain price. */
  maxDays: number;
  renewals: Renewal[];
  deposit: number;
  security: LeaseSecurity;
  /** What a voucher has taken off. */
  discount: number;
  voucher?: string;
  /** Rented with a rent-free chance. */
  isFree?: boolean;
  /** How it was paid: a `PayType`. */
  way?: number;
  /** In how many parts a deposit in instalments is paid. */
  instalments?: number;
  /** What pays for an item that doesn't come back: 1 the deposit, 2 the market price. */
  claim: 1 | 2;

  /** Who sends the Steam offer of the hand-over. */
  sender: 'renter' | 'owner';
  isOffered?: boolean;
  /** The owner has accepted the renter's offer, and Steam waits for the confirmation. */
  isAccepted?: boolean;
  isReminded?: boolean;
  /** The renter's signature of the contract is awaited until then. */
  signBy?: number;
  /** When the lease began, and when it ends. */
  startedAt?: number;
  endsAt: number;
  /** Steam protects the trade that brought it to its renter until then. */
  protectedUntil?: number;
  endedAt?: number;
  /** What the renter got back. */
  refund?: number;
  /** Rent that the renter didn't have to pay in the end; negative when a late return has cost more. */
  waived?: number;
  /** Why it was cancelled, or what customer service has decided, as each side is told. */
  reason?: Record<'renter' | 'owner', Name>;
  isUnpaid?: boolean;

  /** On which terms the renter may let it again. From mark 1 on they do, from mark 2 on without rent; `sublet` is the new renter's order, once there is one. */
  onward?: Pick<RentTerms, 'sublet' | 'longPrice' | 'subletPrices' | 'hasFreeDay'>;
  mark: 0 | 1 | 2;
  sublet?: RentOrder;
  /** The new renter's order that was cancelled last. */
  pastSublet?: RentOrder;
  /** The order by which somebody has bought the item with its lease, as this lease's owner sees it. */
  transfer?: { num: string; role: 'buyer' | 'seller' };
  /** The buyer's lease, which goes on in its place. */
  soldAs?: RentOrder;
  /** Of a sublet order: the lease that it was made from. */
  source?: RentOrder;
  /** What a renter who didn't return it owes, and what has been recovered. */
  penalty?: { amount: number; recovered: number; at: number };
}

export const demo: Demo<Map<string, RentOrder>> = {};
/** By order number. */
export const rentOrdersOf = (world: World): Map<string, RentOrder> => world.part('rent orders', () => new Map(), demo);

/** The ids of the owners whose returns are accepted for them. */
export const automaticReturns = (world: World): Set<string> => world.part('automatic returns', () => new Set());

const allOf = (world: World) => [...rentOrdersOf(world).values()];

const { unpaid, handOver, running, returning, overdue } = LeaseState;

/** The item is with its renter, or on its way back. */
const withRenter: readonly LeaseState[] = [running, returning, overdue];
export const isLet = ({ state }: RentOrder): boolean => withRenter.includes(state);

/** From its payment until the item is back. */
const isUnderWay = ({ state }: RentOrder): boolean => state >= handOver && state <= LeaseState.arbitration;

/** The running lease of an item. */
export const rentOrderOf = (asset: Asset, world: World): RentOrder | undefined =>
  allOf(world).find((order) => order.asset === asset && isLet(order));

/** A lease whose item is the user's, and with its renter now. */
export function ownLeaseOf(num: string, { world, user }: SignedVisit): RentOrder | undefined {
  const order = rentOrdersOf(world).get(num);
  return order?.owner === user && isLet(order) ? order : undefined;
}

/** For the item's owner: the state of the lease that it is in. */
export const leaseFields = ({ asset, seller }: Listing, { world, user }: Visit): { OrderStatus?: LeaseState } => {
  const order = seller === user && allOf(world).find((each) => each.asset === asset && isUnderWay(each));
  return order ? { OrderStatus: order.state } : {};
};

/** The renter has kept the item, and not paid for that yet. */
export const owesPenalty = ({ penalty }: RentOrder): boolean => !!penalty && penalty.amount > penalty.recovered;

/** What a renter's credit stands in for now, in fen. A lease needs it from its order on. */
export const creditInUse = (world: World, user: User): number =>
  allOf(world)
    .filter(({ renter, security, state }) => renter === user && security === '301' && state < LeaseState.returned)
    .reduce((sum, { deposit }) => sum + deposit, 0);

/** The rent of all days, renewals included. Whoever uses a rent-free chance pays for the renewals alone. */
export function rentOf({ price, days, renewals, isFree }: RentOrder): number {
  const renewed = renewals.reduce((total, each) => total + each.days, 0);
  const extra = renewals.reduce((total, each) => total + each.amount, 0);
  return extra + (isFree ? 0 : price * (days - renewed));
}

/** What the owner gets of the rent: nothing once the lease is sold or cancelled. The platform pays for the days of a rent-free chance. */
export const incomeFrom = (order: RentOrder): number =>
  order.state === LeaseState.transferred || order.state === LeaseState.cancelled
    ? 0
    : withoutFee(wholeRentOf(order) - (order.waived ?? 0));
export const withoutFee = (rent: number): number => rent - Math.ceil(accMul(rent, RENT_FEE));

/** The rent of all days, whoever pays it: the platform does for rent-free ones, and for a voucher's part. */
export const wholeRentOf = (order: RentOrder): number => rentOf({ ...order, isFree: false });

/** What the owner gets for an item that doesn't come back. */
export const compensationFor = ({ claim, deposit, asset }: RentOrder): number =>
  claim === 1 ? deposit - Math.ceil(accMul(deposit, CLAIM_FEE)) : Math.min(deposit, asset.type.price);

/** What the renter pays at first, with the deposit. On credit nothing is paid: the payment app only vouches for as much. */
export const dueOf = (order: RentOrder): number => Math.max(0, rentOf(order) - order.discount) + order.deposit;

/** What the renter has paid so far. A lease on credit is paid at its end. */
export const paidFor = (order: RentOrder): number => (order.security === '301' ? 0 : dueOf(order));

/** Who has to do something about the Steam offer of the hand-over or of the return. */
export function whoseRentTurn(order: RentOrder): User | undefined {
  const { state, step, source, renter, signBy } = order;
  // A sublet item goes from the first renter to the new one.
  const owner = source?.renter ?? order.owner;
  if (state === handOver && !signBy && isDeliverable(order)) {
    const [sender, other] = order.sender === 'renter' ? [renter, owner] : [owner, renter];
    if (step === LeaseStep.toSend || step === LeaseStep.sendUnconfirmed) return sender;
    if (step === LeaseStep.toAccept) return other;
  }
  if (state === returning || state === overdue) {
    if (step === LeaseStep.toAccept) return order.owner;
    if (step === LeaseStep.plain || step === LeaseStep.returnUnconfirmed) return renter;
  }
  return undefined;
}

/** Its trade cool-down is over. */
export const isDeliverable = ({ asset }: RentOrder): boolean => asset.tradableAt <= Date.now();

/** What the badges count. */
export function countRented(world: World, user: User, game: string) {
  const own = allOf(world).filter(({ renter, asset }) => renter === user && asset.type.game === game);
  return {
    NotPayOrderNumber: own.filter(({ state }) => state === unpaid).length,
    ShouHuoOrderNumber: own.filter(({ state }) => state === handOver).length,
  };
}

/** The leases whose hand-over waits for the user, as their owner or renter. */
export const rentsToHandOver = (world: World, user: User): RentOrder[] =>
  allOf(world).filter(
    (order) => order.state === handOver && [order.owner, order.renter].includes(user) && whoseRentTurn(order) === user,
  );

export const rentsToDeliver = (world: World, user: User, game?: string): RentOrder[] =>
  rentsToHandOver(world, user).filter(({ owner, asset }) => owner === user && (!game || asset.type.game === game));

offerCounters.push((world, user) => allOf(world).filter((order) => whoseRentTurn(order) === user).length);

/** Tells the open apps of both sides that a lease has changed. */
function tellBoth(world: World, { renter, owner, asset, source }: RentOrder): void {
  const gameId = asset.type.game;
  for (const each of source ? [renter, source.renter] : [renter])
    hub.push(each.id, {
      type: 2,
      gameId,
      content: { OfferCount: countOffers(world, each), ...countRented(world, each, gameId) },
    });
  hub.push(owner.id, {
    type: 6,
    gameId,
    content: { OfferCount: countOffers(world, owner), FaHuoOrderNumber: rentsToDeliver(world, owner, gameId).length },
  });
}

/** The listing by which the owner sells the item with its lease. */
export const transferListingOf = ({ asset }: RentOrder): Listing | undefined =>
  asset.rent?.trade === 'transfer' ? asset.rent : undefined;

/** Whether it can be offered so: while Steam protects the trade, only a sublet can. */
export const isTransferable = (order: RentOrder): boolean =>
  !transferListingOf(order) && (order.step !== LeaseStep.protected || !!order.source);

/** The lease as that listing shows it. Only the listing knows who has booked the item. */
export const leaseOf = ({ renter, days, renewals, price, endsAt, claim }: RentOrder): Lease => ({
  renter,
  days,
  renewed: renewals.reduce((sum, each) => sum + (each.multiple === 3 ? each.days : 0), 0),
  dayPrice: price,
  endsAt,
  claim,
});

type Listener = (world: World, order: RentOrder) => void;
const listeners: Listener[] = [];

/** Calls a listener after each change of a lease's state: what belongs to another area follows from here. */
export const onRentOrder = (listener: Listener): void => void listeners.push(listener);

/** What becomes of a lease whose time in a state is over. */
export const afterRentTime: Partial<Record<LeaseState, Listener>> = {};

/** Calls back at that time, unless the lease has moved on by then. */
export function ifRentStill(order: RentOrder, at: number, then: () => void): void {
  const { state, step, since } = order;
  later(at - Date.now(), () => {
    if (order.state === state && order.step === step && order.since === since) then();
  });
}

export function limitTime(world: World, order: RentOrder): void {
  const { until } = order;
  if (until !== undefined) ifRentStill(order, until, () => endRentTime(world, order));
}

/** Lets the time of a lease's state run out, at once. */
export const endRentTime: Listener = (world, order) => afterRentTime[order.state]?.(world, order);

/** The one way to change a lease's state. The open apps of both sides are told. `until`: when the state ends by itself. */
export function moveRentOrder(
  world: World,
  order: RentOrder,
  state: LeaseState,
  { step = LeaseStep.none, until }: { step?: LeaseStep; until?: number } = {},
): void {
  order.state = state;
  order.step = step;
  order.isAccepted = false;
  // Two moves within one millisecond must not look like one.
  order.since = Math.max(Date.now(), order.since + 1);
  order.until = until;
  limitTime(world, order);
  tellBoth(world, order);
  for (const listener of listeners) listener(world, order);
}

const random = randomFrom(`leases ${Date.now()}`);

export interface RentDraft {
  listing: Listing;
  renter: User;
  days: number;
  receiver: SteamAccount | undefined;
  security: LeaseSecurity;
  discount?: number;
  voucher?: string;
  isFree?: boolean;
}

/** A lease that nobody knows of yet: `dueOf` says what it costs. Refuses what the listing doesn't allow. */
export function draftRentOrder({ listing, renter, days, ...terms }: RentDraft): RentOrder {
  const { asset, seller: owner, rent, deposit } = listing;
  if (listing.trade !== 'rent' || listing.state !== 'live' || !owner.shop.online || !rent)
    refuse(300201, ['该饰品已被租走或下架', 'This item can’t be rented any more']);
  if (owner === renter) refuse(300104, ['不能租赁自己的饰品', 'You can’t rent your own item']);
  const { minDays, maxDays, longPrice, claim = 1 } = rent!;
  if (!Number.isInteger(days) || days < minDays || days > maxDays)
    refuse(300104, ['租赁天数有误', 'It can’t be rented for so many days']);
  const now = Date.now();
  return {
    discount: 0,
    ...terms,
    num: random.digits(18),
    listing,
    asset,
    owner,
    renter,
    from: asset.account,
    state: unpaid,
    step: LeaseStep.none,
    since: now,
    orderedAt: now,
    price: longPrice > 0 && days > LONG_RENT ? longPrice : listing.price,
    days,
    maxDays,
    renewals: [],
    deposit,
    claim,
    // What is still cooling down can't be asked for yet, and some owners deliver by themselves.
    sender: owner.delivery.automatic || asset.tradableAt > now || random.chance(0.5) ? 'owner' : 'renter',
    endsAt: now + days * day,
    onward: { ...rent! },
    mark: 0,
  };
}

/** Takes the listing off the market, until the lease is paid. */
export function placeRentOrder(world: World, order: RentOrder): void {
  if (order.listing) {
    world.take(order.listing, order);
    world.withdraw(order.listing, 'ordered');
  }
  rentOrdersOf(world).set(order.num, order);
  moveRentOrder(world, order, unpaid, { until: Date.now() + 15 * minute });
}

/** A lease, for its renter or owner, or for the one who lets the item on; nobody else learns of it. */
export function rentOrderFor({ world, user }: SignedVisit, num: string): RentOrder {
  let order = rentOrdersOf(world).get(String(num));
  // Renters go on with their lease, whoever owns the item.
  while (order?.soldAs && order.renter === user) order = order.soldAs;
  return order && [order.renter, order.owner, order.source?.renter].includes(user)
    ? order
    : refuse(3002, ['订单不存在', 'There is no such order']);
}

accountUses.push((world) =>
  allOf(world)
    .filter((order) => order.state <= handOver || isLet(order))
    .map(({ receiver }) => receiver),
);
