import { MaterialSource } from '@/core/api/formulas';
import {
  generateFormulas,
  getExteriors,
  getQualities,
  getWishPicture,
  searchNames,
  type Code,
  type Wish,
} from '@/screens/tradeuphall/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say } from '@service/records/records';
import { boxesOf } from '@service/trade/cases/boxes';
import {
  aiFormulasOf,
  covert,
  newFormula,
  newFormulaId,
  priceOf,
  simulate,
  type Formula,
  type Material,
} from '@service/trade/formulas/formulas';
import { formulaRow, simulationRecord } from '@service/trade/formulas/records';
import type { ItemType, User, World } from '@service/world';
import { exteriors, qualities, rarities, wearEnds, type ExteriorId, type Name } from '@service/world/terms';
import { matchesWords } from '../home/market';

/** The AI that finds formulas for an item: it tries the materials that can lead there. */

const shortNames: Record<ExteriorId, Name> = {
  fn: ['崭新', 'FN'],
  mw: ['略磨', 'MW'],
  ft: ['久经', 'FT'],
  ww: ['破损', 'WW'],
  bs: ['战痕', 'BS'],
};
const exteriorIds = Object.keys(exteriors) as ExteriorId[];

serveSignedIn(getQualities, (_, visit) => [
  { ResourceName: say(qualities.normal.name, visit), ResourceCode: qualities.normal.key },
  { ResourceName: 'StatTrak', ResourceCode: qualities.stattrak.key },
]);
serveSignedIn(getExteriors, (_, visit) =>
  exteriorIds.map((id) => ({ ResourceName: say(shortNames[id], visit), ResourceCode: exteriors[id].key })),
);

/** Without quality and exterior, which are chosen apart. */
const plainName = (name: string): string =>
  name
    .replace(/\s*[(（][^()（）]*[)）]\s*$/, '')
    .replace(/[(（](★\s*)?(StatTrak™|★)[)）]|★|StatTrak™/g, '')
    .replace(/\s+/g, ' ')
    .trim();

/** A trade-up can lead to it. */
const isPrize = ({ game, wear, quality, collection, typeKey }: ItemType): boolean =>
  game === '730' &&
  !!wear &&
  quality.key !== qualities.souvenir.key &&
  (!!collection || ['CSGO_Type_Knife', 'Type_Hands'].includes(typeKey));

/** Knives and gloves have qualities of their own. */
const isOf = ({ quality }: ItemType, wished?: Code): boolean =>
  quality.name[1].includes('StatTrak') === (wished === qualities.stattrak.key);

serveSignedIn(searchNames, ({ SearchValue, QualityEnum }, visit) => {
  const found = new Map<string, { GoodsName: string; EnGoodsName: string }>();
  for (const type of visit.world.types) {
    if (found.size >= 20) break;
    if (!isPrize(type) || found.has(type.family) || !matchesWords(type, SearchValue)) continue;
    if (QualityEnum && !isOf(type, QualityEnum)) continue;
    found.set(type.family, { GoodsName: plainName(say(type.name, visit)), EnGoodsName: plainName(type.name[1]) });
  }
  return [...found.values()];
});

function targetOf({ SPName, Exterior, Quality }: Wish, world: World): ItemType {
  const named = world.types.filter((type) => isPrize(type) && plainName(type.name[1]) === SPName);
  const wished = named.find((type) => type.exterior?.key === Exterior && isOf(type, Quality));
  return (
    wished ??
    refuse(500, [
      named.length ? '该饰品没有所选的类别或外观' : '没有找到该饰品',
      named.length ? 'This item doesn’t exist in that quality and exterior' : 'There is no such item',
    ])
  );
}

serveSignedIn(getWishPicture, (wish, { world }) => ({ Image: iconOf(targetOf(wish, world)) }));

const ranks = Object.values(rarities).map(({ key }) => key);

/** What can turn into the item: one exterior of each skin. */
function sourcesOf(target: ItemType, quality: string, world: World): ItemType[] {
  const isSpecial = !target.collection;
  const box = boxesOf(world).find(({ special }) => special?.some(({ family }) => family === target.family));
  const collection = isSpecial ? box?.type?.holds : target.collection?.key;
  const rarity = isSpecial ? covert : ranks[ranks.indexOf(target.rarity.key) - 1];
  const sources = world.types.filter(
    (type) =>
      !!type.wear && type.collection?.key === collection && type.rarity.key === rarity && type.quality.key === quality,
  );
  return [...new Map(sources.map((type) => [type.family, type])).values()];
}

/** The exterior of a skin that can have this wear, or the nearest to it. */
function variantAt(type: ItemType, wear: number, world: World): ItemType {
  const same = world.family(type).filter(({ quality }) => quality.key === type.quality.key);
  const far = ({ wear: range }: ItemType) => Math.max(range![0] - wear, wear - range![1], 0);
  return same.reduce((one, other) => (far(other) < far(one) ? other : one));
}

function formulasFor(wish: Wish, user: User, world: World): Formula[] {
  const target = targetOf(wish, world);
  const exterior = exteriorIds.findIndex((id) => exteriors[id].key === wish.Exterior);
  const [from, to] = [exterior ? wearEnds[exteriorIds[exterior - 1]!] : 0, wearEnds[exteriorIds[exterior]!]];
  const all = world.family(target).flatMap(({ wear }) => wear ?? []);
  const [lowest, highest] = [Math.min(...all), Math.max(...all)];
  const sources = sourcesOf(target, String(wish.Quality), world);
  const count = target.collection ? 10 : 5;

  const formulas: Formula[] = [];
  for (let at = 0; at < 3 * sources.length && formulas.length < 8; at++) {
    const [first, second] = [sources[at % sources.length]!, sources[(at * 2 + 1) % sources.length]!];
    const wished = Number(wish.WearValue) || from + (to - from) * (0.25 + 0.25 * Math.floor(at / sources.length));
    const mean = Math.min(1, Math.max(0, (wished - lowest) / (highest - lowest)));
    const materials = Array.from({ length: count }, (_, sort): Material => {
      const type = variantAt(sort % 3 ? first : second, mean, world);
      const wear = Math.min(type.wear![1] - 0.0001, Math.max(type.wear![0], mean));
      return { id: newFormulaId(world), type, wear: Number(wear.toFixed(9)), source: MaterialSource.market, sort };
    });
    const prize = simulate(materials, world).outcomes.find(({ type }) => type.family === target.family);
    if (prize?.type.exterior?.key !== wish.Exterior) continue;
    formulas.push(newFormula(world, user, '', materials));
  }
  return formulas;
}

serveSignedIn(generateFormulas, async (wish, visit) => {
  const { world, user } = visit;
  const formulas = formulasFor(wish, user, world);
  // It thinks for one to seven seconds.
  await new Promise((resolve) => setTimeout(resolve, 1000 + 6000 * Math.random()));
  const { family } = targetOf(wish, world);
  return formulas.map((formula) => {
    aiFormulasOf(world).set(formula.id, formula);
    const { outcomes } = simulate(formula.materials, world);
    const prize = outcomes.find(({ type }) => type.family === family)!;
    return {
      ...simulationRecord(formula.materials, visit),
      ...formulaRow(formula, visit),
      // The cover shows what was wished for.
      SPName: say(prize.type.name, visit),
      Icon: iconOf(prize.type),
      Property: propertiesOf(prize.type, visit),
      WearValue: asText(prize.wear!),
      SynthesisRate: prize.chance,
      EstimatedPrice: priceOf(prize.type, world) / 100,
    };
  });
});
