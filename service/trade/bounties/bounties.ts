import { BountyState } from '@/screens/bounty/records';
import { refuse } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { plan } from '@service/core/later';
import { inYuan } from '@service/records/records';
import type { Asset, Demo, SteamAccount, User, World } from '@service/world';
import { randomFrom, type Random } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, hour, minute } from '@service/world/time';
import {
  drawOutcome,
  makeOutcome,
  priceOf,
  simulate,
  type Formula,
  type Material,
  type Outcome,
} from '../formulas/formulas';
import { fits } from '../furnaces/furnaces';
import { statusOf } from '../stock';
import { offerSources, type SteamOffer } from '../steamOffers';
import { inform, quoted } from '../news';
import { Flow, heldIn, payIn, settle } from '../wallets';
import { accountUses } from '../accountUses';

/** Bounties: an employer's formula, which a worker trades up with materials of their own. Money in fen. */

export interface BountySlot {
  id: string;
  material: Material;
  /** The wear that the slot takes. */
  wear: readonly [number, number];
}

/** What a bounty was worth when it was made: market prices move on. */
export interface BountyTerms {
  formula: Formula;
  outcomes: (Outcome & { value: number })[];
  /** The price of the materials. */
  cost: number;
  /** The price of the dearest outcome. */
  deposit: number;
  breakEven: number;
  success: number;
}

export interface Bounty extends BountyTerms {
  id: string;
  employer: User;
  /** Per cent of the material fee. */
  rate: number;
  reward: number;
  /** The account that gets the outcome; without one, the worker keeps it and pays for it. */
  receiver?: SteamAccount;
  slots: BountySlot[];
  state: BountyState;
  /** When the present state ends by itself. */
  endsAt: number;
  /** When the platform or a trader takes the next step. */
  goesOnAt: number;
  /** Somebody is paying the deposit. */
  claim?: { by: User; until: number };
  /** Users who were invited, and whether they have opened the invitation. */
  invited: Map<User, { isOpened: boolean }>;
  worker?: { user: User; account: SteamAccount };
  failure?: Name;
  result?: Outcome & { value: number };
  /** The worker hasn't sent the result in time, and has paid for it. */
  isUndelivered?: boolean;
  /** The employer has uncovered the result. */
  isSeen: boolean;
  /** Traders leave it to the first user. */
  isKept?: boolean;
}

interface State {
  bounties: Map<string, Bounty>;
  random: Random;
}
export type BountyWorld = State;

/** How long each state lasts at most. */
const lasts: Partial<Record<BountyState, number>> = {
  [BountyState.waiting]: day,
  [BountyState.onDisplay]: 12 * hour,
  [BountyState.sending]: 12 * hour,
  [BountyState.confirming]: 12 * hour,
};

/** How soon a trader takes a user's bounty, and how soon one who was invited. */
const [TAKEN, ACCEPTED] = [minute, 3_000];
const TRADE_UP = 6_000;
/** After a failure the platform tries again. */
const RETRY = 8_000;
/** How long a trader looks at a result, or at a trade offer. */
const LOOK = 8_000;
const SENDING = 4_000;
/** How long nobody else can take a bounty whose deposit is being paid. */
const CLAIM = 2 * minute;

const isTrader = (world: World, user: User): boolean => world.traders.includes(user);

export const demo: Demo<State> = {};
const stateOf = (world: World): State =>
  world.part('bounties', () => ({ bounties: new Map(), random: randomFrom(`${world.seed} bounties`) }), demo);

/** All bounties, the newest last. */
export const bountiesOf = (world: World): Map<string, Bounty> => stateOf(world).bounties;

/** Takes its next step when that is due. */
export function follow(world: World, bounty: Bounty): void {
  plan(bounty, Math.min(bounty.endsAt, bounty.goesOnAt), () => {
    // One that was cancelled is over.
    if (!bountiesOf(world).has(bounty.id)) return;
    if (bounty.endsAt <= Date.now()) end(world, bounty);
    else goOn(world, bounty);
  });
}

/** Tells all who see what becomes of it. */
const tellOf = ({ employer, worker, invited }: Bounty): void =>
  hub.tell(employer, ...invited.keys(), ...(worker ? [worker.user] : []));

/** The next step is a trader's or the platform's, unless it is a user's turn. */
export function moveBounty(
  world: World,
  bounty: Bounty,
  state: BountyState,
  endsAt = Date.now() + (lasts[state] ?? Infinity),
): void {
  const { employer, worker } = bounty;
  const waits: Partial<Record<BountyState, number>> = {
    [BountyState.waiting]: isTrader(world, employer) ? Infinity : TAKEN,
    [BountyState.tradingUp]: TRADE_UP,
    [BountyState.onDisplay]: isTrader(world, employer) ? LOOK : Infinity,
    [BountyState.sending]: SENDING,
    // Without the app's authenticator, it is confirmed on a phone somewhere else.
    [BountyState.confirming]: worker?.account.guarded ? Infinity : LOOK,
  };
  Object.assign(bounty, {
    state,
    endsAt,
    goesOnAt: Date.now() + (waits[state] ?? Infinity),
  });
  tellOf(bounty);
  follow(world, bounty);
}

/** What a formula would cost and bring now. */
export function termsOf(formula: Formula, world: World): BountyTerms {
  const { cost, outcomes, best, breakEven, success, hasWear } = simulate(formula.materials, world);
  if (!hasWear)
    refuse(500, [
      '配方材料缺少磨损值，无法创建悬赏',
      'A material of this formula has no wear: no bounty can be made of it',
    ]);
  return {
    formula,
    outcomes: outcomes.map((outcome) => ({ ...outcome, value: priceOf(outcome.type, world) })),
    cost,
    deposit: priceOf(best.type, world),
    breakEven,
    success,
  };
}

/** The bounty on a material fee: whole fen, rounded down. */
const rewardOf = (cost: number, rate: number): number => Math.floor((cost * rate) / 100);

/** A bounty that isn't stored yet. */
export function makeBounty(
  world: World,
  terms: BountyTerms,
  { employer, rate, receiver }: Pick<Bounty, 'employer' | 'rate' | 'receiver'>,
  { random }: Pick<State, 'random'> = stateOf(world),
): Bounty {
  return {
    ...terms,
    id: random.digits(12),
    employer,
    rate,
    reward: rewardOf(terms.cost, rate),
    receiver,
    slots: terms.formula.materials.map((material) => {
      const [from, to] = material.type.wear!;
      const highest = (material.wear ?? to) + (to - from) * 0.15;
      return { id: random.digits(9), material, wear: [from, Math.min(to, Number(highest.toFixed(4)))] };
    }),
    state: BountyState.unpaid,
    endsAt: Infinity,
    goesOnAt: Infinity,
    invited: new Map(),
    isSeen: false,
  };
}

export const storeBounty = (world: World, bounty: Bounty): void => void stateOf(world).bounties.set(bounty.id, bounty);

/** While somebody pays the deposit, all others have to wait. */
export const stateFor = ({ state, claim }: Bounty, user: User | undefined): BountyState =>
  state === BountyState.waiting && claim && claim.until > Date.now() && claim.by !== user ? BountyState.held : state;

/** What the employer has paid, goes back. */
export function cancelBounty(world: World, bounty: Bounty): void {
  const { id, employer } = bounty;
  settle(world, bounty, [[employer, heldIn(world, bounty), { flow: Flow.refund }]]);
  stateOf(world).bounties.delete(id);
  tellOf(bounty);
}

/** What an account has for one slot, the most worn first: it is the easiest to do without. */
export const itemsFor = (slot: BountySlot, { inventory }: SteamAccount): Asset[] =>
  [...inventory]
    .filter((asset) => fits(slot, asset) && statusOf(asset) === 1)
    .sort((one, other) => other.wear! - one.wear!);

/** An item for each slot that the account can fill. The pickiest slots choose first. */
export function matchSlots({ slots }: Bounty, account: SteamAccount): Map<BountySlot, Asset> {
  const items = new Map<string, Asset[]>();
  const found = new Map<BountySlot, Asset>();
  const taken = new Set<Asset>();
  for (const slot of [...slots].sort((one, other) => one.wear[1] - other.wear[1])) {
    const key = `${slot.material.type.id} ${slot.wear[1]}`;
    if (!items.has(key)) items.set(key, itemsFor(slot, account));
    const item = items.get(key)!.find((one) => !taken.has(one));
    if (!item) continue;
    taken.add(item);
    found.set(slot, item);
  }
  return found;
}

/** The user's account that has most of the materials, and how many of a hundred. */
export function bestAccount(bounty: Bounty, user: User | undefined) {
  let best: { account?: SteamAccount; match: number } = { account: user?.accounts[0], match: 0 };
  for (const account of user?.accounts ?? []) {
    const match = Math.floor((matchSlots(bounty, account).size / bounty.slots.length) * 100);
    if (match > best.match) best = { account, match };
  }
  return best;
}

const tooLate = () =>
  refuse(300201, ['该悬赏已被接单或已失效', 'Somebody else has taken this bounty, or it has ended']);

/** Whether a user may take it now. */
export function needFree(bounty: Bounty, user: User): void {
  if (bounty.employer === user) refuse(500, ['不能接自己发布的悬赏', 'You can’t take your own bounty']);
  if (stateFor(bounty, user) !== BountyState.waiting) tooLate();
}

export const claimBounty = (bounty: Bounty, by: User): void => void (bounty.claim = { by, until: Date.now() + CLAIM });

/** The worker's items are in. They leave the inventory at once. */
export function takeBounty(
  world: World,
  bounty: Bounty,
  worker: NonNullable<Bounty['worker']>,
  items: readonly Asset[] = [],
): void {
  if (items.length) {
    world.hold(items, bounty);
    world.useUp(bounty);
  }
  Object.assign(bounty, { worker, claim: undefined });
  moveBounty(world, bounty, BountyState.tradingUp);
}

const failures: Name = ['游戏服务器繁忙', 'The game is busy'];

/** The first trade-up fails, and so does every sixth after it. */
function tradeUp(world: World, bounty: Bounty): void {
  const count = world.part('bountyTradeUps', () => ({ done: 0 }));
  if (!bounty.failure && count.done++ % 6 === 0) {
    bounty.failure = failures;
    return wait(world, bounty, Date.now() + RETRY);
  }
  bounty.failure = undefined;
  showOutcome(world, bounty);
}

/** Draws what comes out, and puts it on display. */
export function showOutcome(world: World, bounty: Bounty): void {
  const drawn = drawOutcome(bounty);
  bounty.result = bounty.outcomes.find(({ type }) => type === drawn.type)!;
  moveBounty(world, bounty, BountyState.onDisplay);
}

/** The employer agrees with the result. What isn't retrieved stays with the worker, who pays for it. */
export function confirmResult(world: World, bounty: Bounty): void {
  if (bounty.receiver) moveBounty(world, bounty, BountyState.sending);
  else endBounty(world, bounty);
}

/** Whoever has the item in the end, everybody is paid. */
function endBounty(world: World, bounty: Bounty): void {
  const { employer, worker, result, cost, reward, deposit } = bounty;
  const receiver = bounty.isUndelivered ? undefined : bounty.receiver;
  const owed = receiver ? 0 : result!.value;
  const account = receiver ?? worker!.account;
  world.add(makeOutcome(world, result!, account, stateOf(world).random));
  settle(world, bounty, [
    [worker!.user, deposit - owed, { flow: Flow.refund }],
    [worker!.user, cost + reward, { flow: Flow.sale }],
    [employer, owed, { flow: Flow.compensation }],
  ]);
  moveBounty(world, bounty, BountyState.completed);
}

function wait(world: World, bounty: Bounty, until: number): void {
  bounty.goesOnAt = until;
  follow(world, bounty);
}

function goOn(world: World, bounty: Bounty): void {
  if (bounty.state === BountyState.waiting) {
    // Somebody who pays the deposit just now comes first.
    if (stateFor(bounty, undefined) === BountyState.held) wait(world, bounty, bounty.claim!.until);
    else takeAsTrader(world, bounty);
  } else if (bounty.state === BountyState.tradingUp) tradeUp(world, bounty);
  else if (bounty.state === BountyState.onDisplay) confirmResult(world, bounty);
  else if (bounty.state === BountyState.sending) moveBounty(world, bounty, BountyState.confirming, bounty.endsAt);
  else if (bounty.state === BountyState.confirming) endBounty(world, bounty);
}

function end(world: World, bounty: Bounty): void {
  if (bounty.state === BountyState.waiting) cancelBounty(world, bounty);
  else if (bounty.state === BountyState.onDisplay) confirmResult(world, bounty);
  else keepResult(world, bounty);
}

/** The worker hasn't delivered it, keeps it, and pays for it. */
function keepResult(world: World, bounty: Bounty): void {
  const { employer, worker, result } = bounty;
  const [zh, en] = quoted(result!.type.name);
  const value = inYuan(result!.value);
  bounty.isUndelivered = true;
  endBounty(world, bounty);
  const title: Name = ['悬赏结果未交付', 'The result of a bounty wasn’t delivered'];
  inform(world, employer, title, [
    `打手未按时交付${zh}，已从其押金中向您赔付${value}`,
    `The worker didn’t send ${en} in time. You got its value, ${value}, out of their deposit.`,
  ]);
  inform(world, worker!.user, title, [
    `您未按时交付${zh}，该饰品归您所有，已从您的押金中向雇主赔付${value}`,
    `You didn’t send ${en} in time. You keep it, and its value, ${value}, went to the employer out of your deposit.`,
  ]);
}

export function takeAsTrader(world: World, bounty: Bounty): void {
  const invited = [...bounty.invited.keys()].find((user) => isTrader(world, user));
  const user = invited ?? stateOf(world).random.pick(world.traders.filter((one) => one !== bounty.employer));
  payIn(world, bounty, user, bounty.deposit);
  takeBounty(world, bounty, { user, account: user.accounts[0]! });
}

export function invite(world: World, bounty: Bounty, user: User): void {
  bounty.invited.set(user, { isOpened: false });
  if (isTrader(world, user)) wait(world, bounty, Math.min(bounty.goesOnAt, Date.now() + ACCEPTED));
}

offerSources.push((world, account) =>
  [...bountiesOf(world).values()]
    .filter(({ state, worker }) => state === BountyState.confirming && worker?.account === account)
    .map((bounty): SteamOffer => ({
      id: bounty.id,
      partner: bounty.receiver,
      isOurs: true,
      isToConfirm: true,
      gives: [bounty.result!.type],
      receives: [],
      since: bounty.endsAt - 12 * hour,
      agree: () => endBounty(world, bounty),
      // The platform sends it again. The worker doesn't gain time by that.
      decline: () => moveBounty(world, bounty, BountyState.sending, bounty.endsAt),
    })),
);

accountUses.push((world) =>
  [...bountiesOf(world).values()]
    .filter(({ state }) => state !== BountyState.completed)
    .flatMap(({ receiver, worker }) => [receiver, worker?.account]),
);
