import { MaterialSource, type TradeUpMaterial } from '@/core/api/formulas';
import { stored } from '@/core/store';
import {
  addMaterial,
  clearFormula,
  formulaInProgress,
  removeMaterial,
  savedLines,
  simulationLines,
  stockIdsOf,
} from './inProgress';
import { chanceOf, costOf, entryPrice, percentage, shortPercentage } from './records';

const item = (rarity: string, quality = '普通', more: Partial<TradeUpMaterial> = {}): TradeUpMaterial => ({
  HashName: 'M4A4 | Contrail (Field-Tested)',
  Property: [
    { Category: 'Rarity', Value: rarity, Color: '#8847FF' },
    { Category: 'Quality', Value: quality, Color: '' },
  ],
  ...more,
});
const add = (material: TradeUpMaterial) => addMaterial(material, MaterialSource.stock);

beforeEach(clearFormula);

test.each([
  ['another rarity', item('受限'), item('保密'), 'differs'],
  ['another quality', item('受限'), item('受限', 'StatTrak™'), 'differs'],
  ['the same in another language', item('受限'), item('Restricted', 'Normal'), undefined],
  ['no rarity', item('受限'), { HashName: 'x', Property: [] }, 'differs'],
])('adds only what fits: %s', (_, first, second, refusal) => {
  expect(add(first)).toBeUndefined();
  expect(add(second)).toBe(refusal);
  expect(formulaInProgress()).toHaveLength(refusal ? 1 : 2);
});

test.each([
  ['受限', 10],
  ['Covert', 5],
])('%s formulas have %d materials', (rarity, limit) => {
  const refusals = Array.from({ length: limit + 1 }, () => add(item(rarity)));
  expect(refusals).toEqual([...Array.from({ length: limit }), 'full']);
  expect(formulaInProgress()).toHaveLength(limit);
});

test('souvenirs never become materials, and an empty formula isn’t stored', () => {
  expect(add(item('受限', 'Souvenir'))).toBe('souvenir');
  expect(stored.has('MyFormulaDatas')).toBe(false);
  add(item('受限'));
  removeMaterial(0);
  expect(stored.has('MyFormulaDatas')).toBe(false);
});

test.each<[string, Partial<TradeUpMaterial>[], string[]]>([
  [
    'one account',
    [
      { SteamId: '7', StockId: 'a' },
      { SteamId: ' 7 ', StockId: 'b' },
    ],
    ['a', 'b'],
  ],
  [
    'two accounts',
    [
      { SteamId: '7', StockId: 'a' },
      { SteamId: '8', StockId: 'b' },
    ],
    [],
  ],
  [
    'an item twice',
    [
      { SteamId: '7', StockId: 'a' },
      { SteamId: '7', StockId: 'a' },
    ],
    [],
  ],
  ['one from the market', [{ SteamId: '7', StockId: 'a' }, {}], []],
  ['nothing', [], []],
])('only the stock of one account can be traded up for real: %s', (_, materials, ids) => {
  expect(stockIdsOf(materials.map((more) => item('受限', '普通', more)))).toEqual(ids);
});

test('a simulation numbers the materials throughout, a save within each collection', () => {
  const [one, two] = [
    item('受限', '普通', { PaintWear: '0.2', WearValue: 0.1 }),
    item('受限', '普通', { ID: '9', Sort: 4 }),
  ];
  expect(simulationLines([one, two])).toMatchObject([{ WearValue: '0.2', Sort: 0 }, { Sort: 1 }]);
  expect(savedLines([{ FormulaMaterials: [one] }, { GoodsList: [one, two] }])).toMatchObject([
    { WearValue: 0.1, Sort: 0, MatId: '', MaterialSource: 0 },
    { Sort: 0 },
    { Sort: 4, MatId: '9' },
  ]);
});

test.each([
  [0.5, '50%', '50%'],
  [0.12345, '12.345%', '12.3%'],
  [0.29, '29%', '29%'],
  [undefined, '0%', '0%'],
])('the fraction %p is %s, or in short %s', (fraction, full, short) => {
  expect([percentage(fraction), shortPercentage(fraction)]).toEqual([full, short]);
});

test('an unknown price is no price, and a chance of 0 no chance', () => {
  expect(entryPrice(item('受限'))).toBe('');
  expect(entryPrice(item('受限', '普通', { MinPrice: 0, ReferencePrice: 0 }))).toBe('');
  expect(entryPrice(item('受限', '普通', { MinPrice: 0, ReferencePrice: 3 }))).toBe('3.00');
  expect(costOf(item('受限', '普通', { MinPrice: 0, SellingPrice: 2.5, LowestPrice: 2 }))).toBe(2.5);
  expect(chanceOf({ HashName: 'x', OutputProbability: 0 })).toBeUndefined();
});
