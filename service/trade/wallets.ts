import { getBalance } from '@/core/api/payments';
import type { TradeType } from '@/core/api/orders';
import { getBalanceLimits, getFundLimits, getPurchaseFund } from '@/screens/wallet/api';
import { refuse, serve, serveSignedIn } from '../core/dispatch';
import { say, yuan } from '../records/records';
import { demoPhone, type User, type World } from '../world';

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
  purse: Purse;
  /** Fen; negative when money has left. */
  amount: number;
  at: number;
}

/** What a user has on the platform, in fen. */
export interface Wallet extends Record<Purse, number> {
  /** Money of sales that aren't settled yet, by the Steam account that sold. It can pay for items that can be taken back. */
  pending: Map<string, number>;
  /** The newest last. */
  movements: Movement[];
}

export const walletOf = (world: World, user: User): Wallet =>
  world.part(`wallet ${user.id}`, () => ({
    balance: user.phone === demoPhone ? 268_050 : 0,
    fund: 0,
    pending: new Map(user.phone === demoPhone ? [[user.accounts[1]!.steamId, 8_650]] : []),
    movements: [],
  }));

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
  if (amount) wallet.movements.push({ ...reason, purse, amount, at: Date.now() });
}

serveSignedIn(getBalance, ({ steamId }, { world, user }) => {
  const { balance, pending } = walletOf(world, user);
  return { Remaining: yuan(balance), AvailableWaitSettlementMoney: yuan(pending.get(steamId ?? '') ?? 0) };
});

serveSignedIn(getPurchaseFund, (_sent, { world, user }) => {
  const fund = yuan(walletOf(world, user).fund);
  return { Remaining: fund, CashOut: fund, TransferOut: fund };
});

const limits = { MinMoney: 10, MaxMoney: 50_000 };

serve(getBalanceLimits, (_sent, visit) => ({
  ...limits,
  MoneyInchargeTips: say(
    [
      '<p>1. 充值金额可用于购买、租赁饰品，到账后立即可用。</p><p>2. 未消费的充值金额可在充值记录中原路退回。</p>',
      '<p>1. You can buy and rent with it at once.</p><p>2. What you don’t spend can be returned the way it came, from the records.</p>',
    ],
    visit,
  ),
}));
serve(getFundLimits, (_sent, visit) => ({
  ...limits,
  QGInchargeTips: say(
    [
      '<p>求购资金仅用于求购饰品，成交时自动扣款。</p>',
      '<p>The fund only pays for what you ask for in purchase requests.</p>',
    ],
    visit,
  ),
}));
