import { OrderState } from '@/core/api/orders';
import { ofAccountRentals } from '@service/trade/accountRentals/statement';
import { ofBounties } from '@service/trade/bounties/statement';
import { depositOf } from '@service/trade/cases/owners';
import { ofCases } from '@service/trade/cases/statement';
import { ofCloudReplaces } from '@service/trade/cloudReplaces/statement';
import { ofFurnaces } from '@service/trade/furnaces/statement';
import { ofLeases } from '@service/trade/leases/statement';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { ofBonds, ofOrders } from '@service/trade/orders/statement';
import { ofProducts } from '@service/trade/products/statement';
import type { Statement, Sum } from '@service/trade/statements';
import { settlementOf } from '@service/trade/trust';
import { Flow, walletOf } from '@service/trade/wallets';
import type { User } from '@service/world';
import { breach, game } from './breaches';
import { inventoryOf, isPlayer, players, sum, world } from './players';

/** In this order, since what a trade begins with is made at its first use: another order plays another game. */
const trades = [
  ofOrders,
  ofBonds,
  ofLeases,
  ofFurnaces,
  ofCloudReplaces,
  ofBounties,
  ofCases,
  ofAccountRentals,
  ofProducts,
];

/** What is left in a thing of what players have paid, and of what anybody has. */
interface Pot {
  players: number;
  all: number;
  state: Statement['state'];
}

function potOf({ state, paid, got = [] }: Statement): Pot {
  const left = (counts: (sum: Sum) => boolean) =>
    sum(paid.filter(counts), ([, fen]) => fen) - sum(got.filter(counts), ([, fen]) => fen);
  return { state, players: left(([user]) => isPlayer(user)), all: left(() => true) };
}

/** Payments that the platform keeps whole. */
const kept = /Buyout|IntegrityRevokePay|RealNameRecharge/;
const kindOf = (thing: string) => thing.split(' ')[0];

const reported = new Set<string>();
function report(thing: string, kind: string, detail: string): void {
  if (!reported.has(thing)) breach(kind, detail);
  reported.add(thing);
}

/** The most that the items of each player have been worth. */
const dearest = new Map<User, number>();
/** What users have paid by the payment app. */
let outside = 0;
export const payFromOutside = (fen: number): void => void (outside += fen);

/** What a player has on the platform, less what has come from outside or gone there. */
function checkWallet(user: User): number {
  const { balance, fund, advanced, movements } = walletOf(world, user);
  const purses = [balance, fund, depositOf(world, user), advanced];
  if (!purses.every((fen) => fen >= 0 && Number.isInteger(fen)))
    breach('a purse below 0, or without whole fen', String(purses));
  const { total: unsettled, used } = settlementOf(world, user);
  if (used > unsettled && balance > 0)
    breach('money is used before it is settled, and then paid out again', `¥${(used - unsettled) / 100}`);
  // Withdrawals have left. What the platform gives, and advances, comes from outside.
  const moved = movements.filter(
    ({ flow, amount }) => flow === Flow.withdrawal || (flow === Flow.adjusted && amount > 0),
  );
  const worth = sum(inventoryOf(user), ({ type }) => type.price);
  dearest.set(user, Math.max(worth, dearest.get(user) ?? 0));
  // A day brings 4.3 % of a price that is half above the reference price at most.
  const most = (dearest.get(user)! * 0.065 * (Date.now() - world.start + 86_400_000)) / 86_400_000;
  if (moved.some(({ amount }) => amount > most)) breach('somebody earns too much for what they have on sale');
  return sum(purses, (fen) => fen) - 2 * advanced - sum(moved, ({ amount }) => amount);
}

let before: Map<string, Pot> | undefined;
let total = 0;

/** What the players have in their wallets and in their trades stays the same, whatever they do. */
export function checkMoney(): void {
  for (const { stage, order } of counterOffersOf(world))
    if (stage === 'unpaid' && order.state !== OrderState.unpaid && !order.isUnpaid)
      report(order.num, 'a counter-offer is bought without its seller’s consent', order.num);

  const next = new Map(
    trades.flatMap((statementsOf) =>
      statementsOf(world).map((statement) => [statement.thing, potOf(statement)] as const),
    ),
  );
  for (const [thing, { all, players, state }] of next)
    if (all < 0 && players)
      report(thing, `more comes out than went in: ${kindOf(thing)}, ${state}`, `${thing} ¥${all / 100}`);

  const all = sum(next.values(), (pot) => pot.players) + sum(players, checkWallet) - outside;
  const more = all - total;
  if (before && more && !(more < 0 && kept.test(game.doing))) {
    const old = before;
    const changed = [...new Set([...next.keys(), ...old.keys()])].filter(
      (thing) => (next.get(thing)?.players ?? 0) !== (old.get(thing)?.players ?? 0),
    );
    const kinds = changed.map((thing) => `${kindOf(thing)} ${old.get(thing)?.state} → ${next.get(thing)?.state}`);
    const what = [...new Set(kinds)].sort().slice(0, 3).join(', ') || 'with nothing changed';
    breach(
      `money ${more > 0 ? 'from nowhere' : 'vanishes'}: ${what}`,
      `¥${more / 100} ${changed.slice(0, 3).join(', ')}`,
    );
  }
  [before, total] = [next, all];
}
