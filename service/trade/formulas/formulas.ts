import { FormulaStatus, type MaterialSource } from '@/core/api/formulas';
import { refuse } from '@service/core/dispatch';
import { later } from '@service/core/later';
import type { Asset, Demo, ItemType, SteamAccount, User, World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { randomFrom, type Random } from '@service/world/random';
import { rarities } from '@service/world/terms';
import { day } from '@service/world/time';
import { boxesOf } from '../cases/boxes';

/** Trade-ups: what can come out of ten items, the formulas that users keep, and the trade-ups that they have really made. */

export interface Material {
  id: string;
  type: ItemType;
  /** Unknown for some: then the outcomes have none, either. */
  wear?: number;
  source: MaterialSource;
  sort: number;
}

export interface Outcome {
  type: ItemType;
  wear?: number;
  /** A fraction. */
  chance: number;
}

export interface Formula {
  id: string;
  owner: User;
  name: string;
  materials: Material[];
  status: FormulaStatus;
  /** A formula that has passed its review can be private all the same. */
  isPublic: boolean;
  createdAt: number;
  publishedAt?: number;
  hot: number;
  /** Who has collected it, by id, and when. */
  collectors: Map<string, number>;
  /** What was changed, the newest first. */
  changes: { at: number; text: readonly [zh: string, en: string] }[];
}

/** A trade-up that somebody has made in the game. Money in fen. */
export interface TradeUp {
  id: string;
  user: User;
  at: number;
  materials: Material[];
  product: Outcome;
  paid: number;
  value: number;
  formulaId?: string;
}

interface State {
  formulas: Map<string, Formula>;
  /** The newest first. */
  tradeUps: TradeUp[];
  random: Random;
}

export const demo: Demo<State> = {};
const stateOf = (world: World): State =>
  world.part(
    'formulas',
    () => ({ formulas: new Map(), tradeUps: [], random: randomFrom(`${world.seed} formulas`) }),
    demo,
  );

export const formulasOf = (world: World): Map<string, Formula> => stateOf(world).formulas;
export const tradeUpsOf = (world: World): TradeUp[] => stateOf(world).tradeUps;
/** What the AI has recommended, by id. Saving one makes it a formula of the user's. */
export const aiFormulasOf = (world: World): Map<string, Formula> => world.part('aiFormulas', () => new Map());
export const newFormulaId = (world: World): string => stateOf(world).random.digits(9);

/** The item that comes out of a trade-up: new, so nobody has put anything on it, and in its cool-down. */
export function makeOutcome(
  world: World,
  { type, wear }: Pick<Outcome, 'type' | 'wear'>,
  account: SteamAccount,
  random: Random,
  tradableAt = Date.now() + 7 * day,
): Asset {
  const made = rollAsset(type, account, random, world.extras);
  return {
    ...made,
    wear: wear ?? made.wear,
    stickers: [],
    charm: undefined,
    nameTag: undefined,
    tradableAt,
  };
}

/** A user's new formula, which nobody else sees. */
export const newFormula = (world: World, owner: User, name: string, materials: Material[]): Formula => ({
  id: newFormulaId(world),
  owner,
  name,
  materials,
  status: FormulaStatus.private,
  isPublic: false,
  createdAt: Date.now(),
  hot: 0,
  collectors: new Map(),
  changes: [],
});

/** Everybody finds it in the square. */
export const isInSquare = ({ status, isPublic }: Formula): boolean => status === FormulaStatus.passed && isPublic;

/** Whoever has a link or a share code sees a formula, unless the platform has removed it. */
export const isReadable = (formula: Formula, user: User | undefined): boolean =>
  formula.status !== FormulaStatus.removed || formula.owner === user;

/** From the plainest rarity to the rarest. */
const ranks = Object.values(rarities).map(({ key }) => key);
export const covert = rarities.covert.key;
/** 1 consumer up to 6 covert; special items count as that, too. */
export const gradeOf = ({ rarity }: ItemType): number => Math.min(6, ranks.indexOf(rarity.key) + 1);

export const priceOf = (type: ItemType, world: World): number => world.offers(type, 'sale').bottom || type.price;

/** All exteriors of a family in one quality. */
function variants(one: ItemType, quality: string, world: World): ItemType[] {
  const family = world.family(one);
  const same = family.filter((type) => type.quality.key === quality);
  return (same.length ? same : [...family]).sort((a, b) => (a.wear?.[0] ?? 0) - (b.wear?.[0] ?? 0));
}

/** What a material can turn into: one type for each skin. */
function prizesOf({ type }: Pick<Material, 'type'>, world: World): ItemType[] {
  if (type.rarity.key === covert) {
    const special = boxesOf(world).find(({ type: box }) => box?.holds && box.holds === type.collection?.key)?.special;
    const counted = (special ?? []).filter((one) =>
      world.family(one).some(({ quality }) => quality.key === 'unusual_strange'),
    );
    return type.quality.key === 'strange' ? counted : (special ?? []);
  }
  const next = ranks[ranks.indexOf(type.rarity.key) + 1];
  const families = new Map(
    world.types
      .filter(({ collection, rarity }) => collection?.key === type.collection?.key && rarity.key === next)
      .map((one) => [one.family, one]),
  );
  return [...families.values()];
}

/** Whether items of this type can be traded up: souvenirs, knives, and the rarest of a collection without a case can't. */
export function isMaterial(type: ItemType, world: World): boolean {
  if (!type.wear || !type.collection || !['normal', 'strange'].includes(type.quality.key)) return false;
  const known = world.part('materials', () => new Map<string, boolean>());
  const key = `${type.collection.key} ${type.rarity.key} ${type.quality.key}`;
  if (!known.has(key)) known.set(key, prizesOf({ type }, world).length > 0);
  return known.get(key)!;
}

const exact = (wear: number): number => Number(wear.toFixed(14));

/** The outcome's wear: as far along its range as the materials are worn on average. */
function outcomeOf(
  prize: ItemType,
  material: ItemType,
  mean: number | undefined,
  world: World,
): Omit<Outcome, 'chance'> {
  const counted = material.quality.key === 'strange';
  const quality = material.rarity.key === covert ? (counted ? 'unusual_strange' : 'unusual') : material.quality.key;
  const types = variants(prize, quality, world);
  const lowest = types[0]!.wear?.[0] ?? 0;
  const highest = types.at(-1)!.wear?.[1] ?? 1;
  if (mean === undefined) return { type: types[Math.floor(types.length / 2)]! };
  const wear = exact(lowest + mean * (highest - lowest));
  return { type: types.find((type) => wear < (type.wear?.[1] ?? 1)) ?? types.at(-1)!, wear };
}

export interface Simulation {
  cost: number;
  outcomes: Outcome[];
  best: Outcome;
  /** How likely the costs come back, and how likely the dearest item comes out. Fractions. */
  breakEven: number;
  success: number;
  hasWear: boolean;
}

const total = (outcomes: readonly Outcome[]): number =>
  Number(outcomes.reduce((sum, { chance }) => sum + chance, 0).toFixed(4));

/** Every material is a ticket for each item of the next rarity in its collection. */
export function simulate(materials: readonly Material[], world: World): Simulation {
  const first = materials[0]?.type;
  const fits = ({ type }: Material) =>
    type.rarity.key === first?.rarity.key &&
    type.quality.key === first.quality.key &&
    type.quality.key !== 'tournament';
  if (!first || materials.length !== (first.rarity.key === covert ? 5 : 10) || !materials.every(fits))
    return refuse(500, ['这些饰品不能一起汰换', 'These items can’t be traded up together']);

  const wears = materials.flatMap(({ wear }) => (wear === undefined ? [] : [wear]));
  const hasWear = wears.length === materials.length;
  const mean = hasWear ? wears.reduce((sum, wear) => sum + wear, 0) / wears.length : undefined;
  const tickets = materials.map((material) => prizesOf(material, world));
  const count = tickets.flat().length;
  if (tickets.some((prizes) => !prizes.length))
    return refuse(500, [
      '有材料所属的收藏品没有更高稀有度的饰品，无法汰换',
      'A material’s collection has nothing rarer: it can’t be traded up',
    ]);

  const outcomes = new Map<string, Outcome>();
  for (const prize of tickets.flat()) {
    const known = outcomes.get(prize.family);
    if (known) known.chance += 1 / count;
    else outcomes.set(prize.family, { ...outcomeOf(prize, first, mean, world), chance: 1 / count });
  }
  const all = [...outcomes.values()].map((outcome) => ({ ...outcome, chance: Number(outcome.chance.toFixed(4)) }));
  const worth = ({ type }: Outcome) => priceOf(type, world);
  const cost = materials.reduce((sum, { type }) => sum + priceOf(type, world), 0);
  const best = all.reduce((one, other) => (worth(other) > worth(one) ? other : one));
  return {
    cost,
    outcomes: all,
    best,
    breakEven: total(all.filter((outcome) => worth(outcome) >= cost)),
    success: best.chance,
    hasWear,
  };
}

/** Draws what really comes out. */
export function drawOutcome({ outcomes }: Pick<Simulation, 'outcomes'>, random: () => number = Math.random): Outcome {
  let ticket = random();
  return outcomes.find(({ chance }) => (ticket -= chance) < 0) ?? outcomes.at(-1)!;
}

const REVIEW = 30_000;

/** Reviews a formula that is sent to the square. One that never brings the costs back fails. */
export function reviewFormula(formula: Formula, world: World): void {
  formula.status = FormulaStatus.inReview;
  later(REVIEW, () => decideReview(formula, world));
}

function decideReview(formula: Formula, world: World): void {
  if (formula.status !== FormulaStatus.inReview) return;
  const passes = simulate(formula.materials, world).breakEven > 0;
  formula.status = passes ? FormulaStatus.passed : FormulaStatus.failed;
  formula.isPublic = passes;
  if (passes) formula.publishedAt = Date.now();
}

/** Notes a trade-up that was really made: `items` are gone, and `product` came out. */
export function recordTradeUp(
  user: User,
  items: readonly Asset[],
  simulation: Simulation,
  product: Outcome,
  world: World,
) {
  const { random, tradeUps } = stateOf(world);
  tradeUps.unshift({
    id: random.digits(9),
    user,
    at: Date.now(),
    materials: items.map(({ id, type, wear }, sort) => ({ id, type, wear, source: 2, sort })),
    product,
    paid: simulation.cost,
    value: priceOf(product.type, world),
  });
}
