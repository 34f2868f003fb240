import { demoPhone, type ItemType, type World } from '@service/world';
import type { Random } from '@service/world/random';
import {
  addToLucky,
  fitsLucky,
  hasRoom,
  luckyOf,
  openLucky,
  SLOTS,
  typesOfGrade,
  type LuckyFurnace,
} from './luckyFurnaces';

/** The made-up traders fill lucky furnaces, and open new ones. */

const GRADES = [1, 2, 3, 4, 5];
/** So many of each grade can be filled, and so many results are kept. */
const [OPEN, ENDED] = [4, 60];

type State = ReturnType<typeof luckyOf>;

/** What the first user could add. */
export const heldOfGrade = (world: World, grade: number): ItemType | undefined =>
  [...(world.userByPhone(demoPhone).accounts[0]?.inventory ?? [])].find(
    ({ type, sale, rent, pack, tradableAt }) =>
      !sale && !rent && !pack && tradableAt <= Date.now() && typesOfGrade(grade, world).includes(type),
  )?.type;

/** Somebody adds something that fits. */
export function addAsTrader(world: World, furnace: LuckyFurnace, random: Random): void {
  const types = typesOfGrade(furnace.grade, world).filter((type) => fitsLucky(furnace, type));
  const type = random.pick(types);
  const [from, to] = type.wear!;
  const wear = Number((from + (to - from) * random.between(0.05, 0.95)).toFixed(6));
  addToLucky(world, furnace, { by: random.pick(world.traders), item: { type, wear } });
}

export function openAsTrader(
  world: World,
  grade: number,
  count: number,
  state: State,
  /** It takes items like this one. */
  like = state.random.pick(typesOfGrade(grade, world)),
): LuckyFurnace {
  const furnace = openLucky(world, like, state);
  for (let at = 0; at < count; at++) addAsTrader(world, furnace, state.random);
  return furnace;
}

export function fillAsTraders(world: World): void {
  const state = luckyOf(world);
  const { furnaces, random } = state;
  for (const grade of GRADES) {
    const open = [...furnaces.values()].filter((one) => one.grade === grade && hasRoom(one));
    // One always lacks a single material, for whoever comes.
    if (!open.some(({ isKept }) => isKept))
      openAsTrader(world, grade, SLOTS - 1, state, heldOfGrade(world, grade)).isKept = true;
    const others = open.filter(({ isKept }) => !isKept);
    if (others.length < OPEN - 1) openAsTrader(world, grade, 1, state);
    else addAsTrader(world, random.pick(others), random);
  }
  const ended = [...furnaces.values()].filter(
    ({ result, slots }) => result && slots.every(({ by }) => world.traders.includes(by)),
  );
  for (const { id } of ended.slice(0, Math.max(0, ended.length - ENDED))) furnaces.delete(id);
}
