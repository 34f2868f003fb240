import { FurnaceState } from '@/trade/furnace/records';
import { every } from '@service/core/later';
import { demoPhone, type User, type World } from '@service/world';
import type { Random } from '@service/world/random';
import { minute } from '@service/world/time';
import { formulasOf, type Formula } from '../formulas/formulas';
import { suitedFormulas } from '../formulas/demo';
import {
  demo,
  fillSlot,
  makeFurnace,
  moveFurnace,
  reserve,
  showResult,
  SURPRISE,
  tradeUpFurnace,
  type Furnace,
} from './furnaces';
import { actForTraders, addAsTrader, newTraderFurnace } from './traders';
import { payIn } from '../wallets';

function demoFurnaces(world: World, random: Random): Furnace[] {
  const own = world.userByPhone(demoPhone);
  const traders = world.traders.filter((one) => one !== own);
  const made: Furnace[] = [];

  /** Fills so many slots, and takes the furnace to its state. */
  const put = (furnace: Furnace, state: Furnace['state'], count = furnace.slots.length, by?: User) => {
    moveFurnace(furnace, FurnaceState.pooling, world);
    furnace.slots.slice(0, count).forEach((slot, at) => {
      const { type, wear } = slot.material;
      if (by && at < 3) fillSlot(furnace, slot, by, { type, wear }, world);
      else addAsTrader(furnace, slot, world, random);
    });
    const hasResult = ['300', '301', '400'].includes(state);
    if (hasResult) showResult(furnace, tradeUpFurnace(furnace, world), world);
    if (furnace.state !== state) moveFurnace(furnace, state, world);
    if (state === FurnaceState.completed) {
      const ago = random.whole(5, 3000) * minute;
      furnace.result!.at -= ago;
      // The newest comes first.
      let at = furnace.result!.at;
      for (const change of furnace.changes) change.at = at -= random.whole(1, 40) * minute;
    }
    made.push(furnace);
    return furnace;
  };

  const theirs = (state: Furnace['state'], count?: number, by?: User) => {
    const furnace = newTraderFurnace(world, random);
    if (furnace) put(furnace, state, count, by);
  };
  for (let at = 0; at < 26; at++) theirs('400');
  theirs('401', 4);
  theirs('301');
  theirs('200');
  // The first user has joined some.
  for (const state of ['300', '400'] as const) theirs(state, undefined, own);
  theirs('100', 5, own);
  for (let at = 0; at < 24; at++) theirs('100', random.whole(0, 7));
  for (const formula of suitedFormulas(world)) {
    const terms = { owner: formula.owner, formula, title: formula.name, openRate: 2 };
    put(makeFurnace(terms, world, random), '100', random.whole(1, 4));
  }

  const formulas = [...formulasOf(world).values()].filter(
    ({ owner, materials }) => owner === own && materials.every(({ wear }) => wear !== undefined),
  );
  const mine = (title: string, state: Furnace['state'], count?: number, more: Partial<Furnace> = {}) => {
    const isSurprise = (formula: Formula) => formula.name === SURPRISE;
    // At the start no top-up is owed.
    const formula = random.pick(formulas.filter((one) => !isSurprise(one)));
    const furnace = makeFurnace({ owner: own, formula, title, openRate: 3, isFreeAfterLoss: true }, world, random);
    return put(Object.assign(furnace, more), state, count);
  };
  mine('退回的炉', '402', 0);
  mine('没凑齐', '401', 4);
  mine('上周的炉', '400');
  mine('客服在看', '301');
  mine('刚出炉', '300');
  mine('满了，开炉', '200');
  mine('自己先试', '100', 0, { isPublic: false });
  const open = mine('还缺几个', '100', 3);
  mine('还没付押金', 'unpaid', 0);
  // One material is still on its way.
  const last = open.slots.at(-1)!;
  reserve(open, last, random.pick(traders));
  last.item = last.material;
  return made;
}

demo.begin = (world, { furnaces, random }) => {
  for (const furnace of demoFurnaces(world, random)) {
    furnaces.set(furnace.id, furnace);
    const hasDeposit = ['100', '200', '300', '301'].includes(furnace.state);
    if (hasDeposit) payIn(world, furnace, furnace.owner, furnace.deposit);
  }
  every(4_000, () => actForTraders(world));
};
