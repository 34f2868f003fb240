import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { isOnMarket, type Listing, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, minute } from '@service/world/time';
import {
  automaticReturns,
  draftRentOrder,
  dueOf,
  ifRentStill,
  isLet,
  moveRentOrder,
  onRentOrder,
  placeRentOrder,
  rentOrdersOf,
  whoseRentTurn,
  wholeRentOf,
  type RentOrder,
} from './leases';
import { payIn } from '../wallets';
import { acceptRentedItem, payRentOrder, sendRentedItem, takeBack } from './delivery';

/*
 * The made-up traders' side of leases: they rent, send and accept offers, and let on what they may.
 */

const second = 1000;
const random = randomFrom(`renting traders ${Date.now()}`);
const { handOver, running } = LeaseState;

/** Now and then an owner is so late that one may remind them, or cancel. */
const takes = ({ state }: RentOrder) =>
  state === handOver && random.chance(0.15) ? 5 * minute : random.between(5, 14) * second;

const isSending = ({ state, step }: RentOrder) =>
  state === handOver ? step === LeaseStep.toSend : step === LeaseStep.plain;
const goOn = (world: World, order: RentOrder) =>
  void (isSending(order) ? sendRentedItem(world, order) : acceptRentedItem(world, order));

const isPlayed = (world: World, order: RentOrder) => {
  const turn = whoseRentTurn(order);
  return !!turn && world.traders.includes(turn);
};

onRentOrder((world, order) => {
  const { step, owner } = order;
  if (isPlayed(world, order)) ifRentStill(order, Date.now() + takes(order), () => goOn(world, order));
  // The platform accepts it for owners who want that.
  else if (isLet(order) && step === LeaseStep.toAccept && automaticReturns(world).has(owner.id))
    ifRentStill(order, Date.now() + 3 * second, () => takeBack(world, order));
  letOnSoon(world, order.source ?? order);
});

/** Once a renter's item can be traded again, somebody else may want it; also after a new renter who hasn't got it. */
function letOnSoon(world: World, lease: RentOrder): void {
  const { state, step, onward, sublet, renter } = lease;
  if (state === running && step === LeaseStep.plain && onward?.sublet && !sublet && !world.traders.includes(renter))
    ifRentStill(lease, Date.now() + 30 * second, () => letOn(world, lease));
}

/** The item is offered for sublet first; after a while a trader takes it over. */
function letOn(world: World, order: RentOrder): void {
  // Somebody is about to buy it with its lease.
  if (order.asset.nextFor) return letOnSoon(world, order);
  if (order.mark) sublet(world, order);
  order.mark ||= 1;
  moveRentOrder(world, order, order.state, { step: order.step, until: order.until });
}

function sublet(world: World, order: RentOrder): void {
  const renter = random.pick(world.traders.filter((trader) => trader !== order.owner));
  const next: RentOrder = {
    ...order,
    num: random.digits(18),
    listing: undefined,
    renter,
    receiver: renter.accounts[0],
    orderedAt: Date.now(),
    startedAt: undefined,
    days: Math.max(8, Math.ceil((order.endsAt - Date.now()) / day)),
    renewals: [],
    discount: 0,
    security: '101',
    isFree: undefined,
    mark: 0,
    sender: 'owner',
    isOffered: undefined,
    source: order,
  };
  world.hold([order.asset], next, order);
  rentOrdersOf(world).set(next.num, next);
  payIn(world, next, renter, wholeRentOf(next) + next.deposit);
  order.sublet = next;
  moveRentOrder(world, next, handOver, { step: LeaseStep.toSend, until: Date.now() + 60 * minute });
}

/** Has all traders do at once what they would do later. */
export function hurryRents(world: World): void {
  for (const order of rentOrdersOf(world).values()) if (isPlayed(world, order)) goOn(world, order);
}

/** Whoever was reminded hurries. */
export function remindOfRent(world: World, order: RentOrder): void {
  order.isReminded = true;
  if (isPlayed(world, order)) ifRentStill(order, Date.now() + 6 * second, () => goOn(world, order));
}

/** A trader rents something that the user lets. */
export function rentFrom(world: World, user: User, choose = random.pick<Listing>): RentOrder | undefined {
  const listings = [...world.listings.values()].filter(
    (listing) => listing.seller === user && listing.trade === 'rent' && isOnMarket(listing),
  );
  if (!listings.length) return undefined;
  const renter = random.pick(world.traders);
  const listing = choose(listings);
  const order = draftRentOrder({
    listing,
    renter,
    days: listing.rent!.minDays,
    receiver: renter.accounts[0],
    security: '101',
  });
  placeRentOrder(world, order);
  payIn(world, order, renter, dueOf(order));
  payRentOrder(world, order);
  return order;
}

/** The first of a user's leases that is under way, in either role: what the page "/play/leases" begins with. */
export const openRents = (world: World, user: User): RentOrder[] =>
  [...rentOrdersOf(world).values()]
    .filter((order) => (order.owner === user || order.renter === user) && (order.state <= handOver || isLet(order)))
    .sort((one, other) => other.since - one.since);
