import { BountyState } from '@/screens/bounty/records';
import { every } from '@service/core/later';
import { demoPhone, type User, type World } from '@service/world';
import { hour, minute } from '@service/world/time';
import {
  demo,
  follow,
  makeBounty,
  moveBounty,
  showOutcome,
  takeAsTrader,
  takeBounty,
  termsOf,
  type Bounty,
  type BountyWorld,
} from './bounties';
import { formulasOf, isInSquare, type Formula } from '../formulas/formulas';
import { addFormula, suitedFormulas } from '../formulas/demo';
import { heldIn, payIn } from '../wallets';

/** The bounties at the start, in several states on both sides, and how the traders keep the hall going. */

/** The first Steam account of the first user has all of these. */
const owned: [hashName: string, count: number][] = [
  ['Five-SeveN | Jade Rabbit (Minimal Wear)', 5],
  ['MAC-10 | Taotie Bronze (Field-Tested)', 5],
];

const ownedFormula = (world: World, owner: User): Formula => {
  const types = owned.flatMap(([hashName, count]) =>
    Array.from({ length: count }, () => world.itemTypeNamed('730', hashName)!),
  );
  return addFormula(world, owner, '山海', types);
};

const hasWear = ({ materials }: Formula): boolean => materials.every(({ wear }) => wear !== undefined);

function openAsTrader(world: World, state: BountyWorld, formula?: Formula): Bounty {
  const { random, bounties } = state;
  const chosen =
    formula ??
    random.pick(
      [...formulasOf(world).values()].filter(
        (one) => isInSquare(one) && world.traders.includes(one.owner) && hasWear(one),
      ),
    );
  const employer = chosen.owner;
  const rate = random.whole(5, 20);
  const receiver = random.chance(0.6) ? employer.accounts[0] : undefined;
  const bounty = makeBounty(world, termsOf(chosen, world), { employer, rate, receiver }, state);
  payIn(world, bounty, employer, bounty.cost + bounty.reward);
  moveBounty(world, bounty, BountyState.waiting);
  bounties.set(bounty.id, bounty);
  return bounty;
}

const OPEN = 26;

demo.begin = (world, state) => {
  const own = world.userByPhone(demoPhone);
  const { random, bounties } = state;
  const [friend, other, third] = world.traders.filter((one) => one !== own) as [User, User, User];

  // Of other people: most wait for a worker, and some have invited the first user.
  for (let at = 0; at < OPEN; at++) openAsTrader(world, state).endsAt -= random.whole(1, 1300) * minute;
  const gone = openAsTrader(world, state);
  gone.invited.set(own, { isOpened: false });
  takeAsTrader(world, gone);
  const fitting = [ownedFormula(world, friend), ...suitedFormulas(world)].map((formula) =>
    openAsTrader(world, state, formula),
  );
  for (const bounty of fitting) bounty.isKept = true;
  for (const [at, isOpened] of [false, false, true].entries()) {
    const bounty = fitting[at]!;
    bounty.invited.set(own, { isOpened });
  }

  // The first user works for others.
  const work = (to: BountyState, receives = true): Bounty => {
    const bounty = openAsTrader(world, state);
    bounty.receiver = receives ? bounty.employer.accounts[0] : undefined;
    takeBounty(world, bounty, { user: own, account: own.accounts[0]! });
    if (to !== BountyState.tradingUp) showOutcome(world, bounty);
    moveBounty(world, bounty, to);
    bounty.isSeen = to !== BountyState.onDisplay;
    // It stays as it is, to be looked at.
    bounty.goesOnAt = Infinity;
    return bounty;
  };
  work(BountyState.completed);
  work(BountyState.completed, false);
  work(BountyState.confirming);
  work(BountyState.onDisplay);
  work(BountyState.tradingUp).failure = ['游戏服务器繁忙', 'The game is busy'];

  // And others for the first user.
  const formulas = [...formulasOf(world).values()].filter((one) => one.owner === own && hasWear(one));
  const order = (to: BountyState, worker?: User, isSeen = true): Bounty => {
    const terms = termsOf(random.pick(formulas), world);
    const bounty = makeBounty(world, terms, { employer: own, rate: 10, receiver: own.accounts[0] }, state);
    if (worker) bounty.worker = { user: worker, account: worker.accounts[0]! };
    if (to > BountyState.tradingUp) showOutcome(world, bounty);
    moveBounty(world, bounty, to);
    Object.assign(bounty, { isSeen, goesOnAt: Infinity });
    bounties.set(bounty.id, bounty);
    return bounty;
  };
  order(BountyState.completed, friend);
  order(BountyState.confirming, other);
  order(BountyState.onDisplay, third);
  order(BountyState.onDisplay, friend, false);
  order(BountyState.tradingUp, other);
  order(BountyState.waiting).endsAt -= 3 * hour;
  order(BountyState.unpaid);

  for (const bounty of bounties.values()) {
    // They were paid before the start.
    const { state: now, employer, worker, cost, reward, deposit } = bounty;
    const due = now === BountyState.unpaid || now === BountyState.completed ? 0 : cost + reward;
    const all = due && worker ? due + deposit : due;
    payIn(world, bounty, employer, all - heldIn(world, bounty));
    follow(world, bounty);
  }
  every(20_000, () => renewHall(world, state));
};

/** A trader takes another's bounty, a new one opens, and old ones are forgotten. */
function renewHall(world: World, state: BountyWorld): void {
  const all = [...state.bounties.values()].filter(
    ({ employer, worker, isKept, invited }) =>
      world.traders.includes(employer) && (!worker || world.traders.includes(worker.user)) && !isKept && !invited.size,
  );
  const open = all.filter(({ state: now, claim }) => now === BountyState.waiting && !claim);
  if (open.length > OPEN / 2) takeAsTrader(world, state.random.pick(open));
  openAsTrader(world, state);
  for (const { id, state: now } of all) if (now === BountyState.completed) state.bounties.delete(id);
}
