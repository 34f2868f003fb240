import { World } from '@service/world';
import { covert, formulasOf, simulate, tradeUpsOf, type Material } from './formulas';
import '@service/areas';

const world = new World();
const material = (hashName: string, wear?: number): Material => ({
  id: '',
  type: world.itemTypeNamed('730', hashName)!,
  ...(wear !== undefined && { wear }),
  source: 1,
  sort: 0,
});
const times = (count: number, hashName: string, wear?: number) =>
  Array.from({ length: count }, () => material(hashName, wear));

const jade = 'Five-SeveN | Jade Rabbit (Minimal Wear)';
const terracotta = 'UMP-45 | Terracotta (Field-Tested)';

test('each material is a ticket for every rarer item of its collection, whose wear lies as far along its range', () => {
  // The collection has three Classified items, which reach from 0 to 1, to 0.85 and to 1.
  const { outcomes, success, cost } = simulate(times(10, jade, 0.1), world);
  expect(outcomes.map(({ type, wear, chance }) => [type.family, wear, chance])).toEqual([
    ['AWP | Kun of the North', 0.1, 0.3333],
    ['Desert Eagle | Candle Dragon', 0.085, 0.3333],
    ['P90 | Bifang Flame', 0.1, 0.3333],
  ]);
  expect(success).toBe(0.3333);
  expect(cost).toBe(10 * world.offers(material(jade).type, 'sale').bottom);
});

test('a single material without wear leaves the outcomes without, and Covert ones lead to the case’s special items', () => {
  const unknown = simulate([...times(9, terracotta, 0.2), material(terracotta)], world);
  expect(unknown.hasWear).toBe(false);
  expect(unknown.outcomes.every(({ wear }) => wear === undefined)).toBe(true);
  const rare = simulate(times(5, 'AWP | Midnight Tram (Field-Tested)', 0.2), world);
  expect(rare.outcomes.every(({ type }) => type.quality.key === 'unusual')).toBe(true);
});

test.each([
  ['too few', () => times(9, jade, 0.1)],
  ['two rarities', () => [...times(9, jade, 0.1), material(terracotta, 0.2)]],
  ['StatTrak among others', () => [...times(9, jade, 0.1), material(`StatTrak™ ${jade}`, 0.1)]],
])('refuses %s', (_, materials) => expect(() => simulate(materials(), world)).toThrow());

test('the world has formulas that can be traded up, of every size', () => {
  const formulas = [...formulasOf(world).values()];
  expect(formulas.some(({ materials }) => materials[0]!.type.rarity.key === covert)).toBe(true);
  expect(new Set(tradeUpsOf(world).map(({ at }) => new Date(at).toDateString())).size).toBeGreaterThan(14);
});
