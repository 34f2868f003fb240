import type { TradeType } from '@/core/api/orders';
import { refuse } from '../core/dispatch';
import { demoPhone, type User, type World } from '../world';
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
  /** Its own number. */
  num: string;
  purse: Purse;
  /** Fen; negative when money has left. */
  amount: number;
  at: number;
}

/** What a user has on the platform, in fen. */
export interface Wallet extends Record<Purse, number> {
  /** On its way out: withdrawals and refunds that the staff hasn't decided on. It is no part of balance and fund any more. */
  frozen: Record<Purse, number>;
  /** The Alipay account of the last withdrawal. */
  alipay: string;
  /** Money of sales that aren't settled yet, by the Steam account that sold. It can pay for items that can be taken back. */
  pending: Map<string, number>;
  /** The newest last. */
  movements: Movement[];
}

/** Whoever comes by a new number has a little to try things with. */
const newcomer = { balance: 2_500, fund: 6_000 };
const starts: Record<string, Record<Purse, number>> = {
  [demoPhone]: { balance: 268_050, fund: 50_000 },
  [demoAccount('13800138003', ['已实名认证，没有余额', 'has proved their name, and has no money'])]: {
    balance: 0,
    fund: 0,
  },
};

export const walletOf = (world: World, user: User): Wallet =>
  world.part(`wallet ${user.id}`, () => ({
    ...(starts[user.phone] ?? newcomer),
    frozen: { balance: 0, fund: 0 },
    alipay: user.phone === demoPhone ? 'hean@example.com' : '',
    pending: new Map(user.phone === demoPhone ? [[user.accounts[1]!.steamId, 8_650]] : []),
    movements: [],
  }));

const random = randomFrom(`movements ${Date.now()}`);

/** Adds money to a wallet, or takes it out when `amount` is negative; refuses what isn't there. Every change of a balance goes through here. */
export function moveMoney(
  world: World,
  user: User,
  amount: number,
  { purse = 'balance', ...reason }: Reason & { purse?: Purse },
): void {
  const wallet = walletOf(world, user);
  if (wallet[purse] + amount < 0) {
    if (purse === 'fund') refuse(2006, ['求购资金不足', 'Your purchase fund is too small']);
    refuse(300102, ['账户余额不足', 'Your balance is too small']);
  }
  wallet[purse] += amount;
  if (amount) wallet.movements.push({ ...reason, num: random.digits(18), purse, amount, at: Date.now() });
}
