import {
  getSettlements,
  getSettlementTransferConfig,
  getTransferable,
  getUsedFunds,
  transferSettlement,
} from '@/screens/integrity/api';
import { refuse, serve, serveSignedIn } from '@service/core/dispatch';
import { fen, say, yuan } from '@service/records/records';
import { payoutsTo } from '@service/trade/orders/delivery';
import { noteUse, transferableOf, trustOf } from '@service/trade/trust';
import { advance, Flow } from '@service/trade/wallets';
import { serverTime } from '@service/world/time';
import { tips } from '../shell/tips';
import { momentOfMonth, pageOf } from '../wallet/flows';

serveSignedIn(getSettlements, ({ PageIndex, PageSize }, { world, user }) => {
  const rows = [...payoutsTo(world, user), ...trustOf(world, user).settlements].sort((one, other) => one.at - other.at);
  const { PageResult } = pageOf(
    rows.map(({ at, amount }) => ({ BelongToDate: serverTime(at), Amount: yuan(amount) })),
    PageIndex,
    PageSize,
  );
  return { PageResult };
});

serveSignedIn(getUsedFunds, ({ startime, endTime, pageIndex, pageSize }, visit) => {
  const [from, to] = [momentOfMonth(startime), momentOfMonth(endTime)];
  const rows = trustOf(visit.world, visit.user).uses.filter(({ at }) => at >= from && at <= to + 999);
  return {
    ...pageOf(
      rows.map((use) => ({
        UseType: say(use.for, visit),
        OrderNum: use.order ?? '',
        UseMoney: yuan(use.amount),
        UseTime: serverTime(use.at),
      })),
      pageIndex,
      pageSize,
    ),
    PageIndex: Number(pageIndex),
    PageSize: Number(pageSize),
  };
});

const limits = { MinCashOutMoney: 1, MaxCashOutMoney: 20_000 };
serve(getSettlementTransferConfig, () => limits);
serveSignedIn(getTransferable, (_sent, { world, user }) => ({ WithdrawalMoney: yuan(transferableOf(world, user)) }));

serveSignedIn(transferSettlement, ({ Money }, { world, user }) => {
  const amount = fen(Money);
  if (!(amount >= limits.MinCashOutMoney * 100) || amount > limits.MaxCashOutMoney * 100)
    refuse(300104, ['转出金额超出限制', 'This amount can’t be transferred']);
  if (amount > transferableOf(world, user)) refuse(300102, ['可转出金额不足', 'You can’t transfer that much']);
  advance(world, user, amount, { flow: Flow.transferIn });
  noteUse(world, user, ['转入余额', 'Transferred to the balance'], amount);
  return true;
});

tips[44] = [
  '<p>1. 转入余额的款项可用于消费或提现。</p><p>2. 若相关订单被撤回，需退还已转出的款项。</p>',
  '<p>1. What you transfer can be spent or withdrawn.</p><p>2. If such a sale is reversed, you have to return the money.</p>',
];
