import { ComplaintState, RentalState } from '@/core/api/accountRentals';
import { freeHoursFor } from '@/screens/accountrental/sums';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { plan } from '@service/core/later';
import type { Asset, Demo, ItemType, User, World } from '@service/world';
import { hash, randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { hour, minute } from '@service/world/time';
import { makeAccounts } from './stock';
import { askStaff } from '@service/outside/staff';
import { inform, quoted } from '../news';
import type { Voucher } from '../vouchers';
import { Flow, heldIn, settle } from '../wallets';

/** A game account that can be rented by the hour. Money in fen. */
export interface GameAccount {
  id: string;
  name: Name;
  /** The most valuable first. */
  items: readonly Asset[];
  /** Cheaper items, of which there are only pictures. */
  others: readonly ItemType[];
  hourPrice: number;
  /** The price of a fixed package, by its hours. */
  packages: Readonly<Record<number, number>>;
  minHours: number;
  maxHours: number;
  deposit: number;
  /** "3,1": three hours and one more. */
  offers: readonly string[];
  platforms: readonly Name[];
  isRanked: boolean;
  hot: number;
}

/** The rental of an account. Money in fen, moments in milliseconds. */
export interface AccountRental {
  num: string;
  account: GameAccount;
  renter: User;
  state: RentalState;
  /** The paid hours, without free ones. */
  hours: number;
  rent: number;
  deposit: number;
  paid: number;
  /** One voucher for the rental, and one for each renewal. */
  vouchers: readonly Voucher[];
  orderedAt: number;
  startedAt?: number;
  endsAt?: number;
  code: string;
  complaint?: { state: ComplaintState; answer?: Name | string };
  refund: number;
  /** Why it never began. */
  why?: Name;
}

export const accountsOf = (world: World): Map<string, GameAccount> =>
  world.part('game accounts', () => new Map(makeAccounts(world).map((account) => [account.id, account])));

export const demo: Demo<Map<string, AccountRental>> = {};
/** By order number. */
export const accountRentalsOf = (world: World): Map<string, AccountRental> =>
  world.part('account rentals', () => new Map(), demo);

export const accountWith = (world: World, id: string): GameAccount =>
  accountsOf(world).get(String(id)) ?? refuse(3002, ['账号不存在', 'There is no such account']);

export const rentalFor = ({ world, user }: SignedVisit, num: string): AccountRental => {
  const rental = accountRentalsOf(world).get(String(num));
  return rental?.renter === user ? rental : refuse(3002, ['订单不存在', 'There is no such order']);
};

/** Lists name an order by a number of their own. */
export const rowNumOf = ({ num }: AccountRental): string => num.slice(6);

/** Finds a rental by either of its numbers. */
export const findRental = (world: World, num: string): AccountRental | undefined =>
  [...accountRentalsOf(world).values()].find((each) => each.num === num || rowNumOf(each) === num);

/** Who has the account now. */
const rentalOf = (world: World, account: GameAccount): AccountRental | undefined =>
  [...accountRentalsOf(world).values()].find((each) => each.account === account && each.state === RentalState.running);

const TURN = 5 * minute;

/** Traders rent too: each account is gone for some minutes now and then. */
function isWithTrader(world: World, { id }: GameAccount): boolean {
  const turn = Math.floor((Date.now() - world.start) / TURN);
  return turn > 0 && hash(`${id} ${turn}`) % 12 === 0;
}

export const isFree = (world: World, account: GameAccount): boolean =>
  !rentalOf(world, account) && !isWithTrader(world, account);

/** Whoever rents the account already has left the deposit. */
export const depositFor = (world: World, account: GameAccount, user: User | undefined): number =>
  rentalOf(world, account)?.renter === user ? 0 : account.deposit;

const random = randomFrom(`account rentals ${Date.now()}`);

export const draftRental = (
  account: GameAccount,
  renter: User,
  terms: Pick<AccountRental, 'hours' | 'rent' | 'deposit' | 'vouchers'>,
): AccountRental => ({
  ...terms,
  hours: withFree(account, terms.hours),
  num: random.digits(18),
  account,
  renter,
  state: RentalState.unpaid,
  orderedAt: Date.now(),
  code: `KLV${random.digits(9)}`,
  paid: 0,
  refund: 0,
});

/** How long an order waits for its payment. */
const PATIENCE = 10 * minute;

/** An unpaid order reserves no account, and is removed when its time to pay is over. */
export function placeRental(world: World, rental: AccountRental): void {
  accountRentalsOf(world).set(rental.num, rental);
  change(world, rental, {});
}

/** Changes a rental: its renter's open apps load it again. */
function change(world: World, rental: AccountRental, changes: Partial<AccountRental>): void {
  Object.assign(rental, changes);
  follow(world, rental);
  hub.tell(rental.renter);
}

/** The hours that somebody gets for those that they pay. */
const withFree = ({ offers }: GameAccount, hours: number) => hours + freeHoursFor(offers, hours).free;

/** Money that comes too late goes back, and the order says why. */
export function startRental(world: World, rental: AccountRental): void {
  const isInTime = accountRentalsOf(world).has(rental.num);
  if (!isInTime || !isFree(world, rental.account)) {
    const why: Name = isInTime
      ? ['该账号已被租走，款项已退回余额', 'Somebody else has rented this account. Your money is back in your balance.']
      : ['订单超时未支付，款项已退回余额', 'It wasn’t paid in time. Your money is back in your balance.'];
    accountRentalsOf(world).set(rental.num, rental);
    const paid = heldIn(world, rental);
    change(world, rental, { state: RentalState.withdrawn, paid, refund: paid, why });
    refuse(300201, why);
  }
  const now = Date.now();
  const endsAt = now + rental.hours * hour;
  change(world, rental, { state: RentalState.running, startedAt: now, endsAt, paid: heldIn(world, rental) });
}

export function renewRental(
  world: World,
  rental: AccountRental,
  { hours, rent, paid, vouchers }: Pick<AccountRental, 'hours' | 'rent' | 'paid' | 'vouchers'>,
): void {
  if (rental.state !== RentalState.running) refuse(300201, ['租赁已结束，无法续租', 'This rental has ended']);
  const more = withFree(rental.account, hours);
  change(world, rental, {
    endsAt: rental.endsAt! + more * hour,
    hours: rental.hours + more,
    rent: rental.rent + rent,
    paid: rental.paid + paid,
    vouchers: [...rental.vouchers, ...vouchers],
  });
}

/** The rest of what was paid stays with the platform. */
const giveBack = (world: World, rental: AccountRental, amount: number) =>
  settle(world, rental, [[rental.renter, amount, { flow: Flow.refund }]], heldIn(world, rental) - amount);

/** The time is over: the deposit comes back. A complaint is decided first. */
function endRental(world: World, rental: AccountRental): void {
  if (rental.state !== RentalState.running || rental.complaint?.state === ComplaintState.open) return;
  change(world, rental, { state: RentalState.completed });
  giveBack(world, rental, Math.min(rental.deposit, heldIn(world, rental)));
}

/** Asks the staff to withdraw the order. `waits`: nobody accepts it by itself. */
export function complain(world: World, rental: AccountRental, detail: string, waits?: boolean): void {
  change(world, rental, { complaint: { state: ComplaintState.open } });
  askStaff(world, {
    user: rental.renter,
    about: ['租号撤单投诉', 'Complaint about a rented account'],
    detail,
    waits,
    accept: () => decideComplaint(world, rental),
    refuse: (reason) => decideComplaint(world, rental, reason),
  });
}

/** The staff has decided on a complaint. Without a refusal, all that was paid comes back. */
export function decideComplaint(world: World, rental: AccountRental, refusal?: string): void {
  if (rental.complaint?.state !== ComplaintState.open) return;
  if (refusal === undefined) {
    const complaint = { state: ComplaintState.accepted, answer: withdrawn };
    change(world, rental, { state: RentalState.withdrawn, refund: rental.paid, complaint });
    giveBack(world, rental, heldIn(world, rental));
  } else change(world, rental, { complaint: { state: ComplaintState.closed, answer: refusal } });
  const [zh, en] = quoted(rental.account.name);
  inform(
    world,
    rental.renter,
    ['租号投诉已处理', 'Your complaint was decided'],
    [`${zh}的撤单投诉已处理，请在订单中查看结果`, `See the order of ${en} for the result.`],
  );
}

const withdrawn: Name = [
  '经核实，账号无法正常使用，订单已撤销，费用已全额退回余额。',
  'The account didn’t work. The order is withdrawn, and all your money is back in your balance.',
];

/** Sees to it that the order's time ends. */
export function follow(world: World, rental: AccountRental): void {
  if (rental.state === RentalState.unpaid)
    plan(rental, rental.orderedAt + PATIENCE, () => {
      accountRentalsOf(world).delete(rental.num);
      hub.tell(rental.renter);
    });
  else plan(rental, rental.state === RentalState.running ? rental.endsAt! : Infinity, () => endRental(world, rental));
}
