import { FurnaceState, SlotState } from '@/trade/furnace/records';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { formulasOf, isInSquare } from '../formulas/formulas';
import {
  fillSlot,
  furnacesOf,
  makeFurnace,
  openFurnace,
  showResult,
  tradeUpFurnace,
  type Furnace,
  type Slot,
} from './furnaces';
import { suitedFormulas } from '../formulas/demo';
import { payIn } from '../wallets';

/** What the made-up traders do with furnaces: they add materials, trade up their own, and open new ones. */

const random = randomFrom(`furnace traders ${Date.now()}`);

const titles = [
  '一起来合炉',
  '稳稳的小炉',
  '缺两个',
  '今晚开',
  '低磨损炉',
  '随缘一炉',
  'Join in',
  'Almost full',
  'Low float',
];

/** So many are open at least, and so many that have ended are kept. */
const [OPEN, ENDED] = [24, 60];

export function newTraderFurnace(world: World, from = random): Furnace | undefined {
  const formulas = [...formulasOf(world).values()].filter(
    (formula) =>
      isInSquare(formula) &&
      world.traders.includes(formula.owner) &&
      formula.materials.every(({ wear }) => wear !== undefined),
  );
  // One in four takes what the first user has.
  const formula = from.pick(from.chance(0.25) ? suitedFormulas(world) : formulas);
  return (
    formula &&
    makeFurnace(
      {
        owner: formula.owner,
        formula,
        title: from.pick(titles),
        openRate: from.whole(0, 20) / 2,
        isFreeAfterLoss: from.chance(0.4),
        isCloud: from.chance(0.25),
        takesSubstitutes: from.chance(0.25),
      },
      world,
      from,
    )
  );
}

export function addAsTrader(furnace: Furnace, slot: Slot, world: World, from = random): void {
  const trader: User = from.pick(world.traders.filter((one) => one !== furnace.owner));
  const { type, wear } = slot.material;
  fillSlot(furnace, slot, trader, { type, wear }, world);
}

function addSomething(furnace: Furnace, world: World): void {
  const slot = furnace.slots.find(({ state }) => state === SlotState.empty);
  if (slot) addAsTrader(furnace, slot, world);
}

export function actForTraders(world: World): void {
  const furnaces = furnacesOf(world);
  const all = [...furnaces.values()];
  const isTrader = ({ owner }: Furnace) => world.traders.includes(owner);
  const open = all.filter(({ state, isPublic }) => state === FurnaceState.pooling && isPublic);

  for (const furnace of open)
    if (!isTrader(furnace) && Date.now() > (furnace.keptUntil ?? 0)) addSomething(furnace, world);
  const theirs = open.filter(isTrader);
  if (theirs.length) addSomething(random.pick(theirs), world);
  if (theirs.length < OPEN) {
    const furnace = newTraderFurnace(world);
    if (furnace) {
      payIn(world, furnace, furnace.owner, furnace.deposit);
      openFurnace(furnace, FurnaceState.pooling, world);
    }
  }

  for (const furnace of all) {
    // The platform trades up cloud replaces, whoever owns them.
    const isDue = furnace.state === FurnaceState.tradingUp && (isTrader(furnace) || furnace.isCloud);
    if (isDue && random.chance(0.3)) showResult(furnace, tradeUpFurnace(furnace, world), world);
  }

  const known = (furnace: Furnace) => furnace.slots.every(({ by }) => !by || world.traders.includes(by));
  const ended = all.filter(
    (furnace) => furnace.state === FurnaceState.completed && isTrader(furnace) && known(furnace),
  );
  for (const furnace of ended.slice(0, Math.max(0, ended.length - ENDED)))
    if (furnace.createdAt < Date.now() - 10 * minute) furnaces.delete(furnace.id);
}
