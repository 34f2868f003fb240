import { FurnaceState, SlotState } from '@/trade/furnace/records';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import {
  cloudReplacesOf,
  cloudStateOf,
  isFilling,
  isOpen,
  startCloudReplace,
  tradeUpCloud,
  type CloudReplace,
} from './cloudReplaces';
import { formulasOf, isInSquare } from '../formulas/formulas';
import { fillSlot } from '../furnaces/furnaces';
import { suitedFormulas } from '../formulas/demo';

/** What the made-up traders do with cloud replaces: they supply materials, and put formulas of their own into the cloud. */

const random = randomFrom(`cloud traders ${Date.now()}`);

/** How long they leave a new one alone. */
const PAUSE = minute;

/** So many of theirs are open at least, and so many that have ended are kept. */
const [OPEN, ENDED] = [8, 60];

export function supplyAsTrader({ furnace }: CloudReplace, world: World, from = random): void {
  const slot = furnace.slots.find(({ state }) => state === SlotState.empty);
  if (!slot) return;
  const trader: User = from.pick(world.traders.filter((one) => one !== furnace.owner));
  const { type, wear } = slot.material;
  fillSlot(furnace, slot, trader, { type, wear }, world);
}

/** `isSuited`: it takes what the first user has. */
export function openAsTrader(
  world: World,
  isSuited = random.chance(0.25),
  from = random,
  state = cloudStateOf(world),
): CloudReplace {
  const formulas = [...formulasOf(world).values()].filter(
    (formula) =>
      isInSquare(formula) &&
      world.traders.includes(formula.owner) &&
      formula.materials.every(({ wear }) => wear !== undefined),
  );
  const formula = from.pick(isSuited ? suitedFormulas(world) : formulas);
  return startCloudReplace(world, formula.owner, formula, state);
}

export function actForCloudTraders(world: World): void {
  const all = [...cloudReplacesOf(world).values()];
  const isTraders = ({ furnace }: CloudReplace) => world.traders.includes(furnace.owner);
  const filling = all.filter((cloud) => isFilling(cloud) && cloud.startedAt + PAUSE <= Date.now());
  for (const cloud of filling) if (!isTraders(cloud) && !cloud.runsAsFurnace) supplyAsTrader(cloud, world);
  const theirs = filling.filter(isTraders);
  if (theirs.length) supplyAsTrader(random.pick(theirs), world);
  if (all.filter((cloud) => isTraders(cloud) && isOpen(cloud)).length < OPEN) openAsTrader(world);

  for (const cloud of all)
    if (isOpen(cloud) && !cloud.runsAsFurnace && cloud.furnace.state === FurnaceState.tradingUp)
      tradeUpCloud(world, cloud);

  const ended = all.filter(
    (cloud) =>
      !isOpen(cloud) && isTraders(cloud) && cloud.furnace.slots.every(({ by }) => !by || world.traders.includes(by)),
  );
  for (const { id } of ended.slice(0, Math.max(0, ended.length - ENDED))) cloudReplacesOf(world).delete(id);
}
