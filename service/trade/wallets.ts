import { getBalance } from '@/core/api/payments';
import { getBalanceLimits, getFundLimits, getPurchaseFund } from '@/screens/wallet/api';
import { serve, serveSignedIn } from '../core/dispatch';
import { say, yuan } from '../records/records';
import { demoPhone, type User, type World } from '../world';

/** What a user has on the platform, in fen. */
export interface Wallet {
  balance: number;
  /** Backs purchase requests. */
  fund: number;
  /** Of sales that aren't settled yet, by the Steam account that sold: pays for what can be taken back. */
  pending: Map<string, number>;
}

export const walletOf = (world: World, user: User): Wallet =>
  world.part(`wallet ${user.id}`, () => ({
    balance: user.phone === demoPhone ? 268_050 : 0,
    fund: 0,
    pending: new Map(user.phone === demoPhone ? [[user.accounts[1]!.steamId, 8_650]] : []),
  }));

/** What the balance can pay. `pendingOf`: the Steam account whose pending money may pay, too. */
export const spendable = ({ balance, pending }: Wallet, pendingOf = ''): number =>
  balance + (pending.get(pendingOf) ?? 0);

/** Pending money goes first. */
export function spend(wallet: Wallet, amount: number, pendingOf = ''): void {
  const held = wallet.pending.get(pendingOf) ?? 0;
  const first = Math.min(held, amount);
  if (first) wallet.pending.set(pendingOf, held - first);
  wallet.balance -= amount - first;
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
