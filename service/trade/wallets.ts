import type { TradeType } from '@/core/api/orders';
import { refuse } from '../core/dispatch';
import { hub } from '../core/hub';
import { beginnings, demoPhone, type Asset, type Listing, type User, type World } from '../world';
import { demoAccount } from '../world/demoAccounts';
import { randomFrom } from '../world/random';

/** What money moves for. The numbers are those of the filter over the wallet's records. */
export const Flow = {
  recharge: 1,
  withdrawal: 2,
  sale: 4,
  rentOut: 5,
  rentIn: 6,
  purchase: 7,
  purchaseRequest: 8,
  refund: 9,
  transferIn: 12,
  transferOut: 13,
  locked: 14,
  adjusted: 15,
  deposit: 17,
  compensation: 18,
} as const;
export type Flow = (typeof Flow)[keyof typeof Flow];

export interface Reason {
  flow: Flow;
  /** The order behind it, which the wallet's record opens. */
  order?: { num: string; tradeType: TradeType; role: 'buyer' | 'seller' };
}

/** `balance` pays for everything, `fund` backs purchase requests. */
export type Purse = 'balance' | 'fund';

export interface Movement extends Reason {
  /** The number of the movement. */
  num: string;
  purse: Purse;
  /** Fen; negative when money has left. */
  amount: number;
  at: number;
}

/** What a user has on the platform, in fen. */
interface Wallet extends Record<Purse, number> {
  /** On its way out: withdrawals and refunds that the staff hasn't decided on. It is no part of balance and fund any more. */
  frozen: Record<Purse, number>;
  /** The Alipay account of the last withdrawal. */
  alipay: string;
  /** The platform's money that the user has had in advance. The next money that comes in pays it back. */
  advanced: number;
  /** The newest last. */
  movements: Movement[];
}

/** Whoever comes by a new number has a little to try things with. */
const newcomer = { balance: 2_500, fund: 6_000 };
const starts: Record<string, Record<Purse, number>> = {
  [demoPhone]: { balance: 268_050, fund: 50_000 },
  [demoAccount('13800138003', ['已实名认证，没有余额', 'has verified their identity, and has no money'])]: {
    balance: 0,
    fund: 0,
  },
};

export const walletOf = (world: World, user: User): Wallet =>
  world.part(`wallet ${user.id}`, () => ({
    ...(starts[user.phone] ?? newcomer),
    frozen: { balance: 0, fund: 0 },
    alipay: user.phone === demoPhone ? 'hean@example.com' : '',
    advanced: 0,
    movements: [],
  }));

const random = randomFrom(`movements ${Date.now()}`);

/** Refuses when there is less in a purse. */
export function needMoney(world: World, user: User, fen: number, purse: Purse = 'balance'): void {
  if (walletOf(world, user)[purse] >= fen) return;
  if (purse === 'fund') refuse(2006, ['求购资金不足', 'Your purchase fund is too small']);
  refuse(300102, ['账户余额不足', 'Your balance is too small']);
}

type Way = Reason & { purse?: Purse };

/** Adds money to a wallet, or takes it out when `amount` is negative; refuses what isn't there. */
function moveMoney(world: World, user: User, amount: number, { purse = 'balance', ...reason }: Way): void {
  const wallet = walletOf(world, user);
  needMoney(world, user, -amount, purse);
  wallet[purse] += amount;
  if (!amount) return;
  wallet.movements.push({ ...reason, num: random.digits(18), purse, amount, at: Date.now() });
  hub.tell(user);
}

/** Adds money that was paid by the payment app. */
export const recharge = (world: World, user: User, fen: number, purse: Purse): void =>
  moveMoney(world, user, fen, { flow: Flow.recharge, purse });

export function transfer(world: World, user: User, fen: number, from: Purse, to: Purse): void {
  moveMoney(world, user, -fen, { flow: Flow.transferOut, purse: from });
  moveMoney(world, user, fen, { flow: Flow.transferIn, purse: to });
}

/** The platform's own money, for a user: a subsidy, or the income of a programme. */
export const grant = (world: World, user: User, fen: number, way: Way): void => moveMoney(world, user, fen, way);

/** The same, until the next money that comes to the user pays it back, also that of a cancelled purchase. It goes into a purse, or into what it pays for. */
export function advance(world: World, user: User, fen: number, into: Way | { thing: object }): void {
  walletOf(world, user).advanced += fen;
  if ('thing' in into) support(world, into.thing, fen);
  else grant(world, user, fen, into);
}

/** Pays back what a user has had in advance, as far as the money goes. Returns how much that was. */
export function payBack(world: World, user: User, most: number, purse: Purse = 'balance'): number {
  const wallet = walletOf(world, user);
  const fen = Math.max(0, Math.min(most, wallet.advanced, wallet[purse]));
  wallet.advanced -= fen;
  moveMoney(world, user, -fen, { flow: Flow.adjusted, purse });
  return fen;
}

/** What has been paid for a thing, in fen, and hasn't come out of it yet. The bond of a pre-sale is paid for its item. */
const potsOf = (world: World): Map<object, number> => world.part('pots', () => new Map());

beginnings.push((world) => {
  for (const { trade, asset, deposit } of world.listings.values()) if (trade === 'presale') put(world, asset, deposit);
  world.onWithdraw.add((listing) => returnBond(world, listing));
});

export const heldIn = (world: World, thing: object): number => potsOf(world).get(thing) ?? 0;

/** The bonds that sellers have left for their items. */
export const bondsIn = (world: World): [Asset, number][] =>
  [...potsOf(world)].filter((pot): pot is [Asset, number] => 'stockId' in pot[0]);

function put(world: World, thing: object, fen: number): void {
  const held = heldIn(world, thing) + fen;
  if (!Number.isInteger(fen) || held < 0) throw new Error(`a thing can’t hold ${held} fen`);
  if (held) potsOf(world).set(thing, held);
  else potsOf(world).delete(thing);
}

/** Pays for a thing: out of a purse, or by the payment app when `how` is left out. Traders do that, too. */
export function payIn(world: World, thing: object, user: User, fen: number, how?: Way): void {
  if (how) moveMoney(world, user, -fen, how);
  put(world, thing, fen);
}

/** What the platform pays of a thing: a voucher's part, or rent-free days. */
export const support = (world: World, thing: object, fen: number): void => put(world, thing, fen);

/** What a thing has been paid goes on in another one: a lease whose item was sold, say. */
export function passOn(world: World, from: object, to: object, fen = heldIn(world, from)): void {
  put(world, from, -fen);
  put(world, to, fen);
}

export type Share = readonly [user: User, fen: number, way: Way];

/** Whatever ends a pre-sale: its seller gets the bond back, unless somebody has bought the item. */
export function returnBond(world: World, listing: Listing): void {
  const { asset, seller, trade, resale, state } = listing;
  const isBought = [asset.heldBy, asset.nextFor].some((by) => by && 'listing' in by && by.listing === listing);
  if (trade !== 'presale' || resale || state === 'changed' || isBought) return;
  settle(world, asset, [[seller, heldIn(world, asset), { flow: Flow.refund, purse: 'fund' }]]);
}

/** Ends a thing: all that it was paid comes out of it, once. `fee` stays with the platform. */
export function settle(world: World, thing: object, shares: readonly Share[], fee = 0): void {
  const amounts = [...shares.map(([, fen]) => fen), fee];
  const held = heldIn(world, thing);
  if (!amounts.every((fen) => fen >= 0) || amounts.reduce((sum, fen) => sum + fen, 0) !== held)
    throw new Error(`${held} fen can’t be settled as ${amounts.join(' + ')}`);
  put(world, thing, -held);
  for (const [user, fen, way] of shares) {
    moveMoney(world, user, fen, way);
    payBack(world, user, fen, way.purse);
  }
}
