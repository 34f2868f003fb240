import { FormulaStatus, MaterialSource } from '@/core/api/formulas';
import { demoPhone, type ItemType, type User, type World } from '@service/world';
import type { Random } from '@service/world/random';
import { day, hour, minute } from '@service/world/time';
import {
  covert,
  demo,
  drawOutcome,
  formulasOf,
  newFormula,
  newFormulaId,
  priceOf,
  simulate,
  type Formula,
  type Material,
  type TradeUp,
} from './formulas';

const names = [
  '稳赚小炉',
  '十把手枪换一把',
  '低磨损专用',
  '夜市收藏',
  '睡前试一炉',
  '一把梭',
  '便宜又好玩',
  '只要崭新',
  'Cheap thrills',
  'Low float only',
  'Ten in, one out',
  'Friday night',
  'Safe and boring',
  'All or nothing',
];

/** A public formula of a trader's that takes any wear its materials can have. */
export function addFormula(world: World, owner: User, name: string, types: readonly ItemType[]): Formula {
  const materials = types.map((type, sort): Material => ({
    id: newFormulaId(world),
    type,
    wear: type.wear![1] - 0.0001,
    source: MaterialSource.market,
    sort,
  }));
  const formula: Formula = {
    ...newFormula(world, owner, name, materials),
    status: FormulaStatus.passed,
    isPublic: true,
    createdAt: world.start - hour,
    publishedAt: world.start - hour,
    hot: 40,
  };
  formulasOf(world).set(formula.id, formula);
  return formula;
}

/** What the first user's inventories can fill: a type for each Steam account that has such items. */
const suited = [
  'Five-SeveN | Jade Rabbit (Minimal Wear)',
  'UMP-45 | Terracotta (Field-Tested)',
  'FAMAS | Gravity Well (Field-Tested)',
];

/** Formulas of traders that the first user has materials for. */
export const suitedFormulas = (world: World): Formula[] =>
  world.part('suitedFormulas', () =>
    suited.map((hashName, at) => {
      const type = world.itemTypeNamed('730', hashName)!;
      const name = type.name[0].split(' (')[0]!.split(' | ').at(-1)!;
      return addFormula(world, world.traders[at + 3]!, name, Array<typeof type>(10).fill(type));
    }),
  );

/** Types that can be traded up, a list for each kind that fits together. */
function kindsOf(world: World): ItemType[][] {
  const kinds = new Map<string, ItemType[]>();
  for (const type of world.types) {
    const { collection, wear, quality, rarity } = type;
    if (!collection || !wear || !['normal', 'strange'].includes(quality.key)) continue;
    const key = `${collection.key} ${rarity.key} ${quality.key}`;
    kinds.set(key, [...(kinds.get(key) ?? []), type]);
  }
  return [...kinds.values()];
}

function rollMaterials(types: readonly ItemType[], random: Random): Material[] {
  const [first, second] = [random.pick(types), random.pick(types)];
  return Array.from({ length: first.rarity.key === covert ? 5 : 10 }, (_, sort) => {
    const type = sort % 3 ? first : second;
    const [from, to] = type.wear!;
    return {
      id: random.digits(9),
      type,
      wear: Number((from + (to - from) * random.between(0.02, 0.3)).toFixed(random.whole(4, 12))),
      source: MaterialSource.market,
      sort,
    };
  });
}

/** Materials that can be traded up, and that sometimes bring back what they cost. */
function worthwhile(kinds: ItemType[][], world: World, random: Random): Material[] {
  for (;;) {
    const materials = rollMaterials(random.pick(kinds), random);
    try {
      if (simulate(materials, world).breakEven > 0) return materials;
    } catch {
      // The rarest of a collection have no outcome.
    }
  }
}

/** Each status with a formula of the first user's; whether it is public. */
const ownStates: [FormulaStatus, boolean, string][] = [
  [FormulaStatus.private, false, '第一炉'],
  [FormulaStatus.inReview, false, '等审核'],
  [FormulaStatus.passed, true, '常用配方'],
  [FormulaStatus.passed, false, '留给自己'],
  [FormulaStatus.failed, false, '没通过的'],
  [FormulaStatus.removed, false, '被下架的'],
  [FormulaStatus.withdrawn, false, '撤回了'],
  [FormulaStatus.inSecondReview, false, '再审一次'],
  [FormulaStatus.private, false, '磨损未定'],
];

function demoFormulas(world: World, random: Random): Formula[] {
  const kinds = kindsOf(world);
  const own = world.userByPhone(demoPhone);
  const make = (owner: User, name: string, status: FormulaStatus, isPublic: boolean, at: number): Formula => ({
    id: random.digits(9),
    owner,
    name,
    materials: worthwhile(kinds, world, random),
    status,
    isPublic,
    createdAt: world.start - at * 7 * hour,
    ...(status === FormulaStatus.passed && { publishedAt: world.start - at * 6 * hour }),
    hot: random.whole(0, 900),
    collectors: new Map(random.chance(0.2) ? [[own.id, world.start - at * 5 * hour]] : []),
    changes: random.chance(0.5)
      ? [
          {
            at: world.start - at * 5 * hour,
            text: ['修改了材料的磨损值', 'Changed the wear of a material'],
          },
        ]
      : [],
  });
  const formulas = ownStates.map(([status, isPublic, name], at) => {
    const formula = make(own, name, status, isPublic, at + 1);
    formula.collectors.clear();
    return formula;
  });
  // One has no wear: no furnace can be made from it.
  for (const material of formulas.at(-1)!.materials) delete material.wear;
  for (let at = 0; at < 52; at++)
    formulas.push(make(world.traders[at % 30]!, names[at % names.length]!, FormulaStatus.passed, true, at + 1));
  // One that the first user has collected is gone.
  const gone = formulas.at(-1)!;
  gone.collectors.set(own.id, world.start - day);
  gone.status = FormulaStatus.removed;
  return formulas;
}

/** The first user has made some on fifteen days, others with their formulas. */
function demoTradeUps(world: World, random: Random, formulas: readonly Formula[]): TradeUp[] {
  const own = world.userByPhone(demoPhone);
  const make = (user: User, formula: Formula, at: number): TradeUp => {
    const simulation = simulate(formula.materials, world);
    const product = drawOutcome(simulation, random);
    return {
      id: random.digits(9),
      user,
      at,
      materials: formula.materials,
      product,
      paid: simulation.cost,
      value: priceOf(product.type, world),
      formulaId: formula.id,
    };
  };
  const usable = formulas.filter(({ materials }) => materials.every(({ wear }) => wear !== undefined));
  const mine = Array.from({ length: 15 }, (_, at) =>
    Array.from({ length: random.whole(1, 3) }, (_, step) =>
      // The newest is of this month, also when that has only just begun.
      make(own, random.pick(usable), world.start - at * 2 * day - step * 40 * minute),
    ),
  ).flat();
  const others = usable
    .filter(({ owner }) => owner !== own)
    .flatMap((formula) =>
      Array.from({ length: random.whole(0, 3) }, () =>
        make(random.pick(world.traders.slice(0, 30)), formula, world.start - random.whole(1, 900) * hour),
      ),
    );
  return [...mine, ...others].sort((one, other) => other.at - one.at);
}

demo.begin = (world, { formulas, tradeUps, random }) => {
  const made = demoFormulas(world, random);
  for (const formula of made) formulas.set(formula.id, formula);
  tradeUps.push(...demoTradeUps(world, random, made));
};
