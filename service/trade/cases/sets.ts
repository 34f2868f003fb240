import type { Demo, SteamAccount, User, World } from '@service/world';
import { rollAsset, type Asset } from '@service/world/assets';
import type { ItemType } from '@service/world/items';
import { type Random } from '@service/world/random';
import { type Box } from './boxes';
import { canOfferCases } from './owners';

/** Equal cases that an owner offers for opening. Money in fen. */
export interface CaseSet {
  num: string;
  owner: User;
  /** The account that holds the cases, and opens them. */
  account: SteamAccount;
  box: Box;
  price: number;
  /** The fewest cases that one purchase opens. */
  minimum: number;
  stock: number;
  since: number;
  /** The cases of a user's set; those of the traders never run out. Orders that aren't paid yet hold some, besides the `stock`. */
  cases?: Asset[];
  /** It was taken off sale. */
  isOff?: boolean;
}

/** Something that has come out of a case. */
export interface Drop {
  box: Box;
  type: ItemType;
  wear?: number;
  at: number;
}

/** The API's codes of rarities, as they are in weapon cases and in capsules. */
const rarityCodes: Record<string, number> = {
  Rarity_Common_Weapon: 1,
  Rarity_Uncommon_Weapon: 2,
  Rarity_Rare_Weapon: 3,
  Rarity_Mythical_Weapon: 4,
  Rarity_Legendary_Weapon: 5,
  Rarity_Ancient_Weapon: 6,
  Rarity_Rare: 14,
  Rarity_Mythical: 12,
  Rarity_Legendary: 13,
  Rarity_Ancient: 11,
};
export const rarityOf = ({ rarity }: ItemType): number => rarityCodes[rarity.key] ?? 1;
/** The best that a case holds: knives and gloves. */
export const isSpecial = ({ quality }: ItemType): boolean => quality.key.startsWith('unusual');
/** What counts as a top drop: the special items of a case, the red ones of a capsule. */
export const isTop = ({ box, type }: Pick<Drop, 'box' | 'type'>): boolean =>
  box.kind === 'capsule' ? rarityOf(type) === 11 : isSpecial(type);

/** From the most common rarity to the rarest. */
const order = [1, 2, 3, 14, 4, 12, 5, 13, 6, 11];
const SPECIAL = 0.007;
const STATTRAK = 0.1;
/** How much rarer each rarity is than the one before it. */
const STEP = 0.2;

interface Pool {
  /** The ordinary items by rarity, the most common one first. */
  plain: ItemType[][];
  counted: ItemType[][];
  special: ItemType[];
}

const poolsOf = (world: World): Map<Box, Pool> => world.part('case pools', () => new Map());

function poolOf(world: World, box: Box): Pool {
  const known = poolsOf(world).get(box);
  if (known) return known;
  const variants = box.items.flatMap((type) => world.family(type));
  const ranked = (types: ItemType[]) =>
    order.map((code) => types.filter((type) => rarityOf(type) === code)).filter(({ length }) => length > 0);
  const pool: Pool = {
    plain: ranked(variants.filter(({ quality }) => quality.key === 'normal')),
    counted: ranked(variants.filter(({ quality }) => quality.key === 'strange')),
    special: box.special.flatMap((type) => world.family(type)),
  };
  poolsOf(world).set(box, pool);
  return pool;
}

export function drawType(world: World, box: Box, random: Random): ItemType {
  const { plain, counted, special } = poolOf(world, box);
  if (special.length && random.chance(SPECIAL)) return random.pick(special);
  const ranks = counted.length && random.chance(STATTRAK) ? counted : plain;
  let rank = 0;
  while (rank < ranks.length - 1 && random.chance(STEP)) rank++;
  return random.pick(ranks[rank]!);
}

/** Opens a case: only what its page shows can come out, and the best rarely does. */
export function openCase(world: World, { box, account }: Pick<CaseSet, 'box' | 'account'>, random: Random): Asset {
  const asset = rollAsset(drawType(world, box, random), account, random, world.extras);
  // It is new: nobody has put anything on it.
  return asset.type.wear ? { ...asset, stickers: [], charm: undefined, nameTag: undefined } : asset;
}

/** What passes by on the reel. */
export const drawFillers = (world: World, box: Box, count: number, random: Random): ItemType[] =>
  Array.from({ length: count }, () => drawType(world, box, random));

/** Everything that was opened with an account, the oldest first. */
export function dropsOf(world: World, { steamId }: Pick<SteamAccount, 'steamId'>): Drop[] {
  const { drops } = marketOf(world);
  if (!drops.has(steamId)) drops.set(steamId, []);
  return drops.get(steamId)!;
}

interface Market {
  sets: Map<string, CaseSet>;
  /** By Steam id. */
  drops: Map<string, Drop[]>;
}

export const demo: Demo<Market> = {};
const marketOf = (world: World): Market =>
  world.part('case market', () => ({ sets: new Map(), drops: new Map() }), demo);

/** What is on sale, by number. Sets without stock stay here, for their orders' sake. */
export const caseSetsOf = (world: World): Map<string, CaseSet> => marketOf(world).sets;

/** Whether buyers see it. */
export const isOnSale = (world: World, { stock, owner }: CaseSet): boolean => stock > 0 && canOfferCases(world, owner);

/** Puts cases out of their owner's inventory into a set. */
export function addCases(world: World, set: CaseSet, cases: readonly Asset[]): void {
  world.hold(cases, set);
  world.lend(set, cases);
  set.cases = [...(set.cases ?? []), ...cases];
  set.stock += cases.length;
}

/** What isn't sold goes back into the inventory. */
export function takeOffSale(world: World, set: CaseSet): void {
  set.isOff = true;
  if (set.cases) world.release(set, set.cases.splice(0, set.stock));
  set.stock = 0;
}

/** Nobody has paid for them. */
export function releaseCases(world: World, set: CaseSet, count: number): void {
  set.stock += count;
  if (set.isOff) takeOffSale(world, set);
}

/** `GoldenRate` and the like of an account. */
export function luckOf(world: World, account: Pick<SteamAccount, 'steamId'>) {
  const drops = dropsOf(world, account);
  const golden = drops.filter(isTop).length;
  return { opened: drops.length, golden, rate: drops.length ? golden / drops.length : 0 };
}
