import { owesPenalty } from '@/core/api/integrity';
import { payCalls } from '@/screens/cashdesk/api';
import { getPenalty, type Penalty } from '@/screens/integrity/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { fen, yuan } from '@service/records/records';
import { payable } from '@service/trade/payments';
import { trustOf } from '@service/trade/trust';
import { Flow } from '@service/trade/wallets';
import type { User, World } from '@service/world';
import { demoAccount } from '@service/world/demoAccounts';
import { day, serverTime } from '@service/world/time';

const owing = demoAccount('13800138005', [
  '有一笔 DudirEdir 违约金待支付',
  'owes a DudirEdir penalty, and has to pay it first',
]);

/** Money in fen. */
interface Debt {
  steam: { steamId: string; orders: number; amount: number; penalty: number; difference: number }[];
  owed: number;
  penalty: number;
}

const sampleDebt = ({ accounts }: User): Debt => ({
  steam: accounts.map(({ steamId }) => ({ steamId, orders: 3, amount: 86_000, penalty: 4_300, difference: 1_250 })),
  owed: 12_000,
  penalty: 600,
});

/** By user; none once it is paid. */
const debtsOf = (world: World): Map<string, Debt> =>
  world.part('penalties', () => {
    const user = world.userByPhone(owing);
    return new Map([[user.id, sampleDebt(user)]]);
  });

/** The user owes a penalty until the returned function is called. */
export function punish(world: World, user: User): () => void {
  debtsOf(world).set(user.id, sampleDebt(user));
  return () => void debtsOf(world).delete(user.id);
}

/** Whoever pays before this day is let off the penalty on what they owe. */
const deadlineOf = (world: World) => serverTime(world.start + 3 * day).slice(0, 10);

const dueOf = ({ steam, owed, penalty }: Debt, world: World) =>
  steam.reduce(
    (total, each) => total + each.penalty + each.difference,
    serverTime(Date.now()) < deadlineOf(world) ? owed : owed + penalty,
  );

serveSignedIn(owesPenalty, (_sent, { world, user }) => debtsOf(world).has(user.id));

const debtOf = (world: World, user: User): Debt =>
  debtsOf(world).get(user.id) ?? refuse(3002, ['没有待支付的违约金', 'You owe no penalty']);

serveSignedIn(getPenalty, (_sent, { world, user }): Penalty => {
  const debt = debtOf(world, user);
  return {
    NeedPayMoney: yuan(dueOf(debt, world)),
    SteamRevokeInfos: debt.steam.map(({ steamId, orders, amount, penalty, difference }) => ({
      SteamId: steamId,
      SellOrderCount: orders,
      SellOrderAmount: yuan(amount),
      SellOrderAmount2: yuan(penalty),
      AnXinBuyDiff: yuan(difference),
    })),
    IntegrityOweMoney: yuan(debt.owed),
    IntegrityOweMoney2: yuan(debt.penalty),
    DeductibleDeadlineTime: deadlineOf(world),
  };
});

payable(payCalls.payintegrityRevokePayRequest, ({ PayMoney }, { world, user }) => {
  const amount = dueOf(debtOf(world, user), world);
  if (fen(PayMoney) !== amount)
    refuse(300104, ['违约金已变动，请刷新后重试', 'The amount has changed. Please reload.']);
  const paid = () => {
    debtsOf(world).delete(user.id);
    trustOf(world, user).barred = ['多次撤回已售出的饰品', 'Sold items were taken back several times'];
  };
  return { amount, reason: { flow: Flow.compensation }, paid, id: '' };
});
