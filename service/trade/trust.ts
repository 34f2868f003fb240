import type { User, World } from '../world';
import { demoPhone } from '../world';
import { demoAccount, demoBelongings } from '../world/demoAccounts';
import { randomFrom } from '../world/random';
import type { Name } from '../world/terms';
import { day } from '../world/time';
import { waitingFor } from './orders/delivery';
import { payBack, walletOf } from './wallets';

/** The trust programme: what money of unsettled sales a user may already use. Money in fen. */

export interface Level {
  code: number;
  name: Name;
  text: Name;
  /** Shares of the unsettled money. */
  spend: number;
  withdraw: number;
  isSafe: boolean;
  isOpen: boolean;
}

export const levels: readonly Level[] = [
  {
    code: 0,
    name: ['基础认证', 'Base'],
    text: ['完成实名认证即可获得', 'Everybody who has verified their identity has it'],
    spend: 0,
    withdraw: 0,
    isSafe: false,
    isOpen: true,
  },
  {
    code: 1,
    name: ['消费认证', 'Spending'],
    text: ['待结算的货款可提前用于购买饰品', 'Buy items with the money of sales that aren’t settled yet'],
    spend: 0.5,
    withdraw: 0,
    isSafe: false,
    isOpen: true,
  },
  {
    code: 2,
    name: ['提现认证', 'Withdrawal'],
    text: ['待结算的货款可提前消费，也可转出到余额', 'Spend that money, or transfer it to your balance'],
    spend: 0.8,
    withdraw: 0.6,
    isSafe: true,
    isOpen: true,
  },
  {
    code: 3,
    name: ['专业认证', 'Professional'],
    text: ['面向专业商家，额度更高', 'For professional traders, with higher limits'],
    spend: 1,
    withdraw: 1,
    isSafe: true,
    isOpen: false,
  },
];

/** Money that was used before it was settled. */
interface Use {
  for: Name;
  order?: string;
  amount: number;
  at: number;
}

interface Trust {
  level: Level;
  /** Why the user may take no part in it any more. */
  barred?: Name;
  /** Unsettled money of earlier sales, by the day on which it is settled. That of new sales is in the wallet. */
  settlements: { at: number; amount: number }[];
  /** The newest first. */
  uses: Use[];
}

const indebted = demoAccount('13800138004', [
  'DudirEdir 消费认证已开通，待结算资金已透支，充值后恢复',
  'has a DudirEdir level, and has used too much unsettled money: a top-up covers it',
]);

/** Who sells for a living has something to settle on every day. */
function sampleSettlements({ world, user }: { world: World; user: User }): Trust['settlements'] {
  const random = randomFrom(`${world.seed} settlements ${user.id}`);
  const count = user.phone === demoPhone ? 26 : 3;
  const today = Math.floor(world.start / day) * day;
  return Array.from({ length: count }, (_, index) => ({
    // Midnight in the servers' time zone.
    at: today + (index + 2) * day - 8 * 3_600_000,
    amount: random.whole(300, 9_000) * 10,
  }));
}

const hasSales = ({ phone }: User) => phone === demoPhone || phone === indebted;

export const trustOf = (world: World, user: User): Trust =>
  world.part(`trust ${user.id}`, () => {
    const settlements = hasSales(user) ? sampleSettlements({ world, user }) : [];
    const isIndebted = user.phone === indebted;
    const all = settlements.reduce((total, { amount }) => total + amount, 0);
    const used = Math.round(all / 2) + 3_250;
    if (isIndebted) walletOf(world, user).advanced += used;
    return {
      level: levels[isIndebted ? 1 : 0]!,
      settlements,
      uses: isIndebted
        ? [
            {
              for: ['购买饰品', 'Bought an item'],
              order: randomFrom(`${world.seed} used`).digits(18),
              amount: used,
              at: world.start - 2 * day,
            },
          ]
        : [],
    };
  });

// What it owes, it owes from the start.
demoBelongings.set(indebted, trustOf);

/** All unsettled money, what of it can be used now, and what has been. */
export function settlementOf(world: World, user: User): { total: number; usable: number; used: number } {
  const { level, settlements, uses } = trustOf(world, user);
  const sum = (amounts: Iterable<number>) => [...amounts].reduce((total, amount) => total + amount, 0);
  const total = sum(settlements.map(({ amount }) => amount)) + waitingFor(world, user);
  // Some of it may have been paid back since.
  const used = Math.min(sum(uses.map(({ amount }) => amount)), walletOf(world, user).advanced);
  return { total, used, usable: Math.floor(total * level.spend) - used };
}

/** What can be transferred to the balance now. What has paid for something in advance can't. */
export function transferableOf(world: World, user: User): number {
  const { total } = settlementOf(world, user);
  return Math.max(0, Math.floor(total * trustOf(world, user).level.withdraw) - walletOf(world, user).advanced);
}

/** Who has used more than their level covers pays it back with the next money that comes in. */
export function coverDebt(world: World, user: User): void {
  const amount = payBack(world, user, -settlementOf(world, user).usable);
  if (amount) noteUse(world, user, ['充值补足', 'Paid back'], -amount);
}

export function noteUse(world: World, user: User, what: Name, amount: number): void {
  trustOf(world, user).uses.unshift({ for: what, amount, at: Date.now() });
}
