import { read } from '@/core/contract';
import {
  getCashOutConfig,
  getFundCashOutConfig,
  getRecharges,
  hasRefundableRecharge,
  refundRecharge,
  withdraw,
  type RechargeRecord,
  type WithdrawRecord,
} from '@/screens/wallet/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { withdrawalTakes as takes } from '@service/articles/promises';
import { askStaff } from '@service/outside/staff';
import { fen, say, yuan } from '@service/records/records';
import { Flow, payIn, settle, walletOf, type Movement, type Purse } from '@service/trade/wallets';
import { demoPhone, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, minute, serverTime } from '@service/world/time';
import { needCertified } from '../security/certification';
import { pageOf } from './flows';
import { movementsOf } from './history';
import { takeQuota } from './vouchers';
import { withdrawableOf } from './wallet';

const random = randomFrom(`withdrawals ${Date.now()}`);

/** Takes money out of a purse until the staff has decided: then it has left, or comes back. */
function freeze(
  { world, user }: SignedVisit,
  amount: number,
  purse: Purse,
  about: readonly [string, string],
  end: (refusal?: string) => void,
): void {
  const withdrawal = {};
  payIn(world, withdrawal, user, amount, { flow: Flow.withdrawal, purse });
  const { frozen } = walletOf(world, user);
  frozen[purse] += amount;
  const decide = (refusal?: string) => {
    frozen[purse] -= amount;
    if (refusal === undefined) settle(world, withdrawal, [], amount);
    else settle(world, withdrawal, [[user, amount, { flow: Flow.refund, purse }]]);
    end(refusal);
  };
  askStaff(world, {
    user,
    about,
    detail: `¥${yuan(amount).toFixed(2)}`,
    accept: () => decide(),
    refuse: decide,
  });
}

// withdrawals

interface Withdrawal {
  num: string;
  purse: Purse;
  amount: number;
  fee: number;
  account: string;
  at: number;
  arrivedAt?: number;
  refusal?: string;
}

/** The newest first. */
const withdrawalsOf = (world: World, user: User): Withdrawal[] =>
  world.part(`withdrawals ${user.id}`, () => {
    if (user.phone !== demoPhone) return [];
    const past = (daysAgo: number, amount: number, more: Partial<Withdrawal> = {}): Withdrawal => {
      const at = world.start - daysAgo * day;
      const fee = Math.max(200, Math.round(amount / 100));
      return {
        num: random.digits(20),
        purse: 'balance',
        amount,
        fee,
        account: 'hean@example.com',
        at,
        arrivedAt: at + 20 * minute,
        ...more,
      };
    };
    return [
      past(6, 60_000),
      past(18, 12_000, { arrivedAt: undefined, refusal: '支付宝账号与实名信息不一致' }),
      past(41, 150_000),
      past(55, 8_000, { purse: 'fund' }),
    ];
  });

const config = { FeeRate: 1, MinFee: 2, MaxFee: 25, MinCashOutMoney: 10, MaxCashOutMoney: 50_000 };
const texts = (visit: Pick<SignedVisit, 'language'>) => ({
  ApplyPageTips: say(
    [
      '<p>1. 手续费为提现金额的1%，最低2元，最高25元。</p><p>2. 请使用本人实名的支付宝账号，否则将提现失败。</p>',
      '<p>1. The fee is 1%, at least ¥2 and at most ¥25.</p><p>2. Use an Alipay account in your own name, or the withdrawal fails.</p>',
    ],
    visit,
  ),
  ApplySuccessTips: say(
    [`<p>${takes[0]}，可在提现记录中查看进度。</p>`, `<p>${takes[1]}. The records show how it is getting on.</p>`],
    visit,
  ),
});
serve(getCashOutConfig, (_sent, visit) => ({ ...config, ...texts(visit) }));
serve(getFundCashOutConfig, (_sent, visit) => ({ ...config, ...texts(visit) }));

serveSignedIn(withdraw, ({ Money, Account, OrderType, WithdrawalVoucherId, UsedQuota }, visit) => {
  const { world, user } = visit;
  needCertified(user);
  const amount = fen(Money);
  const purse = OrderType === 5 ? 'fund' : 'balance';
  if (!Account.trim()) refuse(300108, ['请输入支付宝账号', 'Enter an Alipay account']);
  if (!(amount >= config.MinCashOutMoney * 100) || amount > config.MaxCashOutMoney * 100)
    refuse(300104, ['提现金额超出限制', 'This amount can’t be withdrawn']);
  if (amount > withdrawableOf(world, user, purse)) refuse(300102, ['可提现金额不足', 'You can’t withdraw that much']);
  const restoreQuota =
    purse === 'balance' && WithdrawalVoucherId
      ? takeQuota(visit, WithdrawalVoucherId, fen(UsedQuota), amount)
      : undefined;
  const taxed = amount - (restoreQuota ? fen(UsedQuota) : 0);
  const fee = taxed > 0 ? Math.min(config.MaxFee * 100, Math.max(config.MinFee * 100, Math.ceil(taxed / 100))) : 0;
  const made: Withdrawal = { num: random.digits(20), purse, amount, fee, account: Account, at: Date.now() };
  freeze(visit, amount, purse, ['提现', 'Withdrawal'], (refusal) => {
    if (refusal === undefined) made.arrivedAt = Date.now();
    else {
      made.refusal = refusal;
      restoreQuota?.();
    }
  });
  withdrawalsOf(world, user).unshift(made);
  walletOf(world, user).alipay = Account;
  return true;
});

const withdrawRecord = (
  { num, amount, fee, account, at, arrivedAt, refusal }: Withdrawal,
  visit: SignedVisit,
): WithdrawRecord => ({
  Amount: yuan(amount),
  ServiceFee: yuan(fee),
  Schedule: refusal !== undefined ? '提现失败' : arrivedAt ? '提现成功' : say(['处理中', 'Being processed'], visit),
  Remark: refusal ?? '',
  Account: account,
  CreateDate: serverTime(at),
  AccountTime: arrivedAt ? serverTime(arrivedAt) : '',
  SerialNum: num,
});

// recharges, which can be taken back out of the fund

interface Refund {
  /** Fen, with what waits for the staff. */
  amount: number;
  isWaiting: boolean;
}

const refundsOf = (world: World): Map<string, Refund> => world.part('refunds', () => new Map());

const rechargesOf = ({ world, user }: SignedVisit, purse: Purse): Movement[] =>
  movementsOf(world, user).filter((each) => each.flow === Flow.recharge && each.purse === purse);

/** How much of a recharge is left to take back. Old ones can't be. */
function refundableOf(world: World, { num, amount, purse, at }: Movement): number {
  const refund = refundsOf(world).get(num);
  const isOpen = purse === 'fund' && !refund && Date.now() - at < 60 * day;
  return isOpen ? amount : 0;
}

const rechargeRecord = (movement: Movement, visit: SignedVisit): RechargeRecord => {
  const refund = refundsOf(visit.world).get(movement.num);
  const left = refundableOf(visit.world, movement);
  return {
    SerialNum: movement.num,
    Amount: yuan(movement.amount),
    CreateDate: serverTime(movement.at),
    State: refund ? (refund.isWaiting ? 1 : 2) : 0,
    AllowRefund: left > 0,
    CanRefundAmount: yuan(left),
    AccountType: say(['支付宝', 'Alipay'], visit),
    Account: say(['支付宝', 'Alipay'], visit),
    ThirdOrderId: `2026${movement.num}`,
  };
};

serveSignedIn(hasRefundableRecharge, (_sent, visit) =>
  rechargesOf(visit, 'fund').some((movement) => refundableOf(visit.world, movement) > 0),
);

serveSignedIn(refundRecharge, ({ serialNum, refundMoney }, visit) => {
  const { world, user } = visit;
  const movement = rechargesOf(visit, 'fund').find(({ num }) => num === serialNum);
  const amount = fen(refundMoney);
  if (!movement || !(amount > 0) || amount > refundableOf(world, movement) || amount > walletOf(world, user).fund)
    refuse(300104, ['该笔充值无法退回此金额', 'This much of the top-up can’t be returned']);
  const refund: Refund = { amount, isWaiting: true };
  freeze(visit, amount, 'fund', ['求购充值退回', 'Top-up returned'], (refusal) => {
    refund.isWaiting = false;
    if (refusal !== undefined) refundsOf(world).delete(serialNum);
  });
  refundsOf(world).set(serialNum, refund);
  return true;
});

/** One call for both kinds of records. */
const getRecords = read<{ Type: number; PageIndex: number; PageSize: number }, unknown>(`GET ${getRecharges.path}`);
serveSignedIn(getRecords, ({ Type, PageIndex, PageSize }, visit) => {
  const purse = Number(Type) > 3 ? 'fund' : 'balance';
  const isRecharge = Number(Type) === 1 || Number(Type) === 4;
  const rows = isRecharge
    ? rechargesOf(visit, purse).map((movement) => rechargeRecord(movement, visit))
    : withdrawalsOf(visit.world, visit.user)
        .filter((each) => each.purse === purse)
        .map((each) => withdrawRecord(each, visit));
  return pageOf<unknown>(rows, PageIndex, PageSize);
});
