import { getBalance, getFundLimits, getPurchaseFund } from '@/core/api/payments';
import { getBalanceLimits, getTransferInConfig, getTransferOutConfig, transferMoney } from '@/screens/wallet/api';
import { refuse, serve, serveSignedIn } from '@service/core/dispatch';
import { fen, say, yuan } from '@service/records/records';
import { unsettledOf } from '@service/trade/orders/delivery';
import { settlementOf } from '@service/trade/trust';
import { Flow, transfer, walletOf, type Purse } from '@service/trade/wallets';
import type { User, World } from '@service/world';
import { day } from '@service/world/time';
import { tips } from '../shell/tips';
import { movementsOf } from './history';

/** What was recharged lately is for buying: it can't be withdrawn. */
export function withdrawableOf(world: World, user: User, purse: Purse): number {
  const held = walletOf(world, user)[purse];
  if (purse === 'fund') return held;
  const fresh = movementsOf(world, user)
    .filter((each) => each.purse === purse && each.flow === Flow.recharge && Date.now() - each.at < 7 * day)
    .reduce((total, { amount }) => total + amount, 0);
  return Math.max(0, held - fresh);
}

serveSignedIn(getBalance, (sent, { world, user }) => {
  const { balance, frozen, alipay } = walletOf(world, user);
  const { total, usable, used } = settlementOf(world, user);
  const steamId = (sent as { steamId?: string } | null)?.steamId ?? '';
  return {
    Money: yuan(balance + frozen.balance),
    Remaining: yuan(balance),
    Frozen: yuan(frozen.balance),
    CashOutMoney: yuan(withdrawableOf(world, user, 'balance')),
    TransAccount: alipay,
    WaitSettlementMoney: yuan(total),
    AllAvailableWaitSettlementMoney: yuan(usable),
    AllUsedWaitSettlementMoney: yuan(used),
    AvailableWaitSettlementMoney: yuan(steamId ? unsettledOf(world, user, steamId) : 0),
  };
});

serveSignedIn(getPurchaseFund, (_sent, { world, user }) => {
  const { fund, alipay } = walletOf(world, user);
  return {
    Remaining: yuan(fund),
    CashOut: yuan(withdrawableOf(world, user, 'fund')),
    TransferOut: yuan(fund),
    TransAccount: alipay,
  };
});

const limits = { MinMoney: 10, MaxMoney: 50_000 };

serve(getBalanceLimits, (_sent, visit) => ({
  ...limits,
  MoneyInchargeTips: say(
    [
      '<p>1. 充值金额可用于购买、租赁饰品，到账后立即可用。</p><p>2. 充值金额7天内不可提现。</p>',
      '<p>1. You can buy and rent with it at once.</p><p>2. It can’t be withdrawn for 7 days.</p>',
    ],
    visit,
  ),
}));
serve(getFundLimits, (_sent, visit) => ({
  ...limits,
  QGInchargeTips: say(
    [
      '<p>1. 求购资金仅用于求购饰品，成交时自动扣款。</p><p>2. 未消费的充值金额可在充值记录中原路退回。</p>',
      '<p>1. The fund only pays for what you ask for in purchase requests.</p><p>2. What you don’t spend can be returned the way it came, from the records.</p>',
    ],
    visit,
  ),
}));

const least = 1;
serve(getTransferInConfig, (_sent, visit) => ({
  MinMoney: least,
  MoneyToQGBalanceTips: say(
    [
      '<p>转入后，资金仅可用于求购饰品，也可随时转回余额。</p>',
      '<p>In the fund, the money pays for purchase requests only. You can transfer it back at any time.</p>',
    ],
    visit,
  ),
}));
serve(getTransferOutConfig, (_sent, visit) => ({
  MinMoney: least,
  QGBalanceToMoneyTips: say(
    [
      '<p>转出后，求购资金不足的求购单会自动暂停。</p>',
      '<p>Purchase requests that the fund can’t pay for any more are suspended.</p>',
    ],
    visit,
  ),
}));

serveSignedIn(transferMoney, ({ DealType, Money }, { world, user }) => {
  const amount = fen(Money);
  if (!(amount >= least * 100)) refuse(300104, ['转账金额有误', 'This amount can’t be transferred']);
  const [from, to]: [Purse, Purse] = DealType === 1 ? ['balance', 'fund'] : ['fund', 'balance'];
  transfer(world, user, amount, from, to);
  return true;
});

tips[10] = [
  '<p>1. 求购资金用于求购饰品，供应成交后自动扣款。</p><p>2. 求购资金可提现到支付宝，也可转出到钱包余额。</p>',
  '<p>1. The fund pays for what others supply to your purchase requests.</p><p>2. You can withdraw it to Alipay, or transfer it to your balance.</p>',
];
