// First: it replaces the clock before the service loads.
import { options, pass, settled } from './clock';
import { oneOf, players, random, roll, world } from './players';
import { answeredCalls, dispatch, type SignedVisit } from '@service/core/dispatch';
import type { PayState } from '@/core/api/payments';
import { findFaults } from '@service/callTypes';
import { supplyTo } from '@service/areas/purchase/supplies';
import { endRentTime, rentOrdersOf } from '@service/trade/leases/leases';
import { hurryRents, rentFrom } from '@service/trade/leases/traders';
import { luckyOf } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { ordersOf } from '@service/trade/orders/orders';
import { buyFrom, hurry } from '@service/trade/orders/traders';
import { paymentIn, receive } from '@service/trade/payments';
import { levels, trustOf } from '@service/trade/trust';
import { walletOf } from '@service/trade/wallets';
import type { User } from '@service/world';
import {
  begin,
  breach,
  breaches,
  checkReports,
  failed,
  game,
  isShown,
  isTrade,
  movesThings,
  placeOf,
} from './breaches';
import { checkItems } from './items';
import { checkMoney, payFromOutside } from './money';
import { write } from './fields';

/*
 * Six users and the made-up traders act at random, through all calls that the app can send. After each step the local service has to be a
 * bank: one item has one holder, each fen is somewhere, no call throws, nobody learns of another’s orders, and no response has
 * undeclared fields.
 *
 *   npm run ledger -- --seed 1 --steps 10000   plays, and lists the breaches by kind, each with its first step
 *   npm run ledger -- --seed 1 --from 740      the same, and prints what is sent and answered from that step on
 *
 * What a bank has to hold to is in `money.ts` and `items.ts`. What each trade is paid and pays out stands beside it, in its `statement.ts`.
 */

function check(): void {
  checkReports();
  try {
    checkMoney();
    checkItems();
  } catch (error) {
    breach(`the service fails for everybody: ${placeOf(error)}`);
    // So that the game can go on: so far only a furnace has done it.
    const { furnaces } = luckyOf(world);
    for (const [id, { fullAt, result }] of furnaces) if (fullAt && !result) furnaces.delete(id);
  }
}

function wait(seconds: number): Promise<void> {
  begin(`${seconds} s pass`);
  return pass(seconds * 1000, failed, check);
}

// Some calls name their whole path.
const calls = new Map(answeredCalls().map((call) => [call.path.replace(/^\/api\//i, ''), call]));
const changing = [...calls].flatMap(([path, { isChange }]) => (isChange && isTrade(path) ? [path] : []));
/** These give out what a payment refers to. */
const preparing = ['SteamUserProfile/QueryOneToManySupply'];

const sentBefore: { user: User; path: string; sent: unknown }[] = [];
const payments = world.part('payments', () => new Map<string, { state: PayState; amount: number }>());
/** Those that the payment app may still report. */
const waiting = new Map<string, { path: string; isCredit: boolean }>();
const done = new Set<string>();

async function send(user: User, path: string, sent: unknown): Promise<void> {
  const { service, method } = calls.get(path)!;
  begin(`${user.name} ${path}`);
  const visit: SignedVisit = { world, user, language: '2', origin: '', headers: {} };
  const answer = dispatch(service, method, path, sent, visit).then(
    (response) => {
      const { ResultCode, ResultMsg, ResultData } = response!.StatusData;
      const text = JSON.stringify(ResultData ?? null);
      if (isShown()) console.log(`    ${JSON.stringify(sent)}\n    → ${ResultCode} ${ResultMsg} ${text.slice(0, 200)}`);
      if (ResultCode !== 0) return;
      done.add(path);
      const payment = paymentIn((ResultData as { ActionParam?: string } | null)?.ActionParam ?? '');
      const isCredit =
        path === 'Rent/PayOrders' &&
        rentOrdersOf(world).get((sent as { OrderIds: string[] }).OrderIds[0]!)?.security === '301';
      if (payment) waiting.set(payment, { path, isCredit });
      checkSecrets(user, path, text);
      for (const fault of findFaults(path, 'read', ResultData)) if (fault.endsWith('isn’t declared')) breach(fault);
    },
    (error) => {
      if (isShown()) console.log(`    ${JSON.stringify(sent)}\n    throws ${placeOf(error)}`);
      if (movesThings(path, error)) breach(`throws ${placeOf(error)}`, JSON.stringify(sent));
    },
  );
  await Promise.race([answer, settled()]);
  game.doing = `${user.name} ${path} ${JSON.stringify(sent)}`;
}

/** The numbers of orders are for their own people alone, and so are phone numbers. */
function checkSecrets(user: User, path: string, text: string): void {
  for (const num of new Set(text.match(/\b\d{18}\b/g))) {
    const [order, lease] = [ordersOf(world).get(num), rentOrdersOf(world).get(num)];
    const people = order
      ? [order.buyer, order.listing.seller, order.receiver?.owner]
      : [lease?.renter, lease?.owner, lease?.source?.renter];
    if ((order ?? lease) && !people.includes(user)) breach(`${path} shows another’s order`, num);
  }
  if (players.some((other) => other !== user && text.includes(other.phone)))
    breach(`${path} shows another’s phone number`);
}

function payOutside(): void {
  const [num, { path, isCredit }] = oneOf(waiting);
  begin(`the payment app reports ${path} ${num}`);
  const { state, amount } = payments.get(num)!;
  if (state === '等待支付' && !isCredit) payFromOutside(amount);
  receive(world, num);
  // It may report it again.
  if (random.chance(0.8)) waiting.delete(num);
}

async function act(): Promise<void> {
  const me = random.pick(players);
  const chance = random() * 100;
  if (chance < 7) return wait(random.pick([1, 5, 40, 60, 360]));
  if (chance < 7.5) return wait(random.pick([16, 16, 16, 70, 70, 70, 750, 750, 12_000]) * 60);
  if (chance < 9) return payOutside();
  if (chance < 14) {
    const [what, run] = random.pick<[string, () => void]>([
      [
        'the traders send and accept their offers',
        () => {
          hurry(world);
          hurryRents(world);
        },
      ],
      [`a trader buys from ${me.name}`, () => buyFrom(world, me)],
      [`a trader rents from ${me.name}`, () => rentFrom(world, me)],
      [`a trader supplies to ${me.name}`, () => supplyTo(world, me)],
      ['the deadline of a lease passes', () => endRentTime(world, oneOf(rentOrdersOf(world).values()))],
    ]);
    begin(what);
    return run();
  }
  // The same request again, by its user or by another.
  if (chance < 21 && sentBefore.length) {
    const { user, path, sent } = random.pick(sentBefore.slice(-30));
    return send(random.chance(0.5) ? user : me, path, structuredClone(sent));
  }
  const path = oneOf(chance < 92 ? [...changing, ...preparing] : calls.keys());
  if (path.includes('UnBind') && random.chance(0.98)) return;
  const sent = write(me, path, calls.get(path)!.method === 'GET');
  await send(me, path, sent);
  sentBefore.push({ user: me, path, sent: JSON.parse(JSON.stringify(sent)) });
}

async function main(): Promise<void> {
  for (const user of players) {
    Object.assign(walletOf(world, user), { balance: 300_000, fund: 100_000 });
    trustOf(world, user).level = levels[2]!;
  }
  await wait(1);
  check();
  check();
  const { seed, steps } = options;
  for (game.step = 1; game.step <= steps; game.step++) {
    roll(game.step);
    await act().catch(failed);
    check();
    if (game.step % Math.ceil(steps / 10) === 0)
      console.log(`${game.step} of ${steps} steps, ${breaches.size || 'no'} kinds of breaches`);
  }
  const missing = changing.filter((path) => !done.has(path));
  console.log(
    `\nSeed ${seed} did ${changing.length - missing.length} of ${changing.length} calls that move money or items, and ${done.size} of all ${calls.size}.`,
  );
  if (missing.length) console.log(`Not done, by chance or since fields.ts doesn’t know a field: ${missing.join(' ')}`);
  for (const [kind, { count, first, detail }] of [...breaches].sort(([one], [other]) => one.localeCompare(other)))
    console.log(`${String(count).padStart(5)} × ${kind}\n        step ${first}: ${detail.slice(0, 330)}`);
  console.log(
    breaches.size
      ? `\nThe books don’t balance: ${breaches.size} kinds of breaches. Add --from and a step to see what led to one.`
      : '\nThe books balance: every item has one holder, and no money was made or lost.',
  );
  process.exit(breaches.size ? 1 : 0);
}
void main();
