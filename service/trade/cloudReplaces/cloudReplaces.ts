import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { refuse } from '@service/core/dispatch';
import { plan } from '@service/core/later';
import type { Demo, SteamAccount, User, World } from '@service/world';
import { randomFrom, type Random } from '@service/world/random';
import { minute } from '@service/world/time';
import { drawOutcome, priceOf, type Formula, type Outcome } from '../formulas/formulas';
import {
  freeSlot,
  makeFurnace,
  moveFurnace,
  openFurnace,
  payForOthers,
  removeMaterials,
  tellOf,
  type Furnace,
} from '../furnaces/furnaces';
import { furnaceSources } from '../furnaces/materials';
import { addProduct } from '../products/products';
import { Flow, settle, type Share } from '../wallets';
import { accountUses } from '../accountUses';

/** Cloud replaces: formulas for which everybody supplies materials, and the platform trades up. Money in fen. */
export interface CloudReplace {
  /** The id of this cloud replace and of its furnace. */
  id: string;
  /** Shown to users, who search by it. */
  num: string;
  /** Holds the materials. Only one that runs as a furnace is among the furnaces. */
  furnace: Furnace;
  runsAsFurnace: boolean;
  startedAt: number;
  /** Until when materials can be supplied. */
  endsAt: number;
  /** It ended without a trade-up, and its materials go back. */
  endedAt?: number;
  /** The account to which the owner's materials go back. */
  returnsTo?: SteamAccount;
  result?: Outcome & { value: number; at: number };
  /** Ids of the users who have uncovered the result. */
  seenBy: Set<string>;
}

interface State {
  cloudReplaces: Map<string, CloudReplace>;
  random: Random;
}

/** How long it is supplied at most, and how long materials travel back. */
const [OPEN, RETURN] = [90 * minute, 20_000];

/** So many formulas of a user's can be supplied at once. */
const MOST = 5;

/** The formula of the first user's that runs as a furnace. */
export const AS_FURNACE = '留给自己';

export const isOpen = ({ result, endedAt }: CloudReplace): boolean => !result && !endedAt;
export const isFilling = (cloud: CloudReplace): boolean =>
  isOpen(cloud) && cloud.furnace.state === FurnaceState.pooling;

/** The account that holds the materials. The platform's are played by traders'. */
const depotOf = (world: World): SteamAccount => world.traders[20]!.accounts[0]!;

export const demo: Demo<State> = {};
export const cloudStateOf = (world: World): State =>
  world.part(
    'cloudReplaces',
    () => ({ cloudReplaces: new Map(), random: randomFrom(`${world.seed} cloud replaces`) }),
    demo,
  );

/** All cloud replaces by id, the newest last. */
export const cloudReplacesOf = (world: World): Map<string, CloudReplace> => cloudStateOf(world).cloudReplaces;

/** Ends it when its time is over. */
export const limitSupply = (world: World, cloud: CloudReplace): void =>
  plan(cloud, cloud.endsAt, () => isFilling(cloud) && endCloudReplace(world, cloud));

furnaceSources.push((world) => [...cloudReplacesOf(world).values()].map(({ furnace }) => furnace));

export function startCloudReplace(world: World, owner: User, formula: Formula, state = cloudStateOf(world)) {
  const { cloudReplaces, random } = state;
  const furnace = makeFurnace({ owner, formula, receiver: depotOf(world), isCloud: true }, world, random);
  const cloud: CloudReplace = {
    id: furnace.id,
    num: `YHT${random.digits(10)}`,
    furnace,
    runsAsFurnace: formula.name === AS_FURNACE,
    startedAt: Date.now(),
    endsAt: Date.now() + OPEN,
    seenBy: new Set(),
  };
  moveFurnace(furnace, FurnaceState.pooling, world);
  if (cloud.runsAsFurnace) {
    furnace.title = formula.name;
    furnace.takeResult = (result) => finish(world, cloud, result);
    openFurnace(furnace, FurnaceState.pooling, world);
  }
  cloudReplaces.set(cloud.id, cloud);
  limitSupply(world, cloud);
  return cloud;
}

/** How many formulas the user can still add. */
export const roomOf = (world: World, user: User): number =>
  MOST - [...cloudReplacesOf(world).values()].filter((cloud) => cloud.furnace.owner === user && isOpen(cloud)).length;

/** What came out stays with the platform, for its owner. Those who have supplied the materials are paid. */
function finish(world: World, cloud: CloudReplace, result: NonNullable<CloudReplace['result']>): void {
  const { owner, slots } = cloud.furnace;
  cloud.result = result;
  if (!world.traders.includes(owner)) addProduct(world, owner, result, { isFurnace: cloud.runsAsFurnace });
  if (cloud.runsAsFurnace) return;
  const shares = slots.flatMap(({ by, value }): Share[] =>
    by && by !== owner ? [[by, value, { flow: Flow.sale }]] : [],
  );
  payForOthers(
    world,
    cloud,
    owner,
    shares.reduce((sum, [, fen]) => sum + fen, 0),
  );
  settle(world, cloud, shares);
}

export function drawResult(world: World, { furnace }: CloudReplace): NonNullable<CloudReplace['result']> {
  const product = drawOutcome(furnace.simulation);
  return { ...product, value: priceOf(product.type, world), at: Date.now() };
}

/** The platform trades up a full one. */
export function tradeUpCloud(world: World, cloud: CloudReplace): void {
  removeMaterials(cloud.furnace, world);
  moveFurnace(cloud.furnace, FurnaceState.completed, world);
  finish(world, cloud, drawResult(world, cloud));
}

/** The owner has had enough, or the time is over. What is still on its way to it stays where it is. */
export function endCloudReplace(world: World, cloud: CloudReplace, returnsTo = cloud.furnace.owner.accounts[0]): void {
  if (!isFilling(cloud)) refuse(500, ['该云汰换已无法终止', 'It can’t be ended any more']);
  Object.assign(cloud, { endedAt: Date.now(), returnsTo });
  moveFurnace(cloud.furnace, FurnaceState.failed, world);
  for (const slot of cloud.furnace.slots) {
    if (slot.state === SlotState.adding) freeSlot(cloud.furnace, slot, world);
    if (slot.state === SlotState.added) slot.state = SlotState.returning;
  }
  plan(cloud, Date.now() + RETURN, () => giveBack(world, cloud));
}

function giveBack(world: World, { furnace, returnsTo }: CloudReplace): void {
  for (const slot of furnace.slots) {
    if (slot.state !== SlotState.returning) continue;
    const to = slot.by === furnace.owner ? returnsTo : slot.by?.accounts[0];
    if (slot.asset && to) world.handOver(slot, to);
    else world.release(slot);
    slot.state = SlotState.returned;
    slot.asset = undefined;
  }
  tellOf(furnace);
}

accountUses.push((world) =>
  [...cloudReplacesOf(world).values()]
    .filter(({ furnace }) => furnace.slots.some(({ state }) => state === SlotState.returning))
    .map(({ returnsTo }) => returnsTo),
);
