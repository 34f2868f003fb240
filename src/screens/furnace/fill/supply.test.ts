import { earnRate, purchaseOf, select, Source, type FurnaceAddMaterialParams } from './supply';

const row = (id: string, HashName = 'P250') => ({
  AssetId: id,
  StockId: `stock ${id}`,
  GoodsNum: `goods ${id}`,
  HashName,
  GoodsName: HashName,
  Icon: '',
  Property: [],
  CDTime: '',
  FrauDwarnings: null,
  RefPrice: 1.1,
  SellPrice: 2.2,
});
const [first, second, third] = [row('1'), row('2'), row('3')];

test('the inventory gives as many items of a type as slots are open', () => {
  const rules = { source: Source.inventory, limits: [{ key: '0-P250', HashName: 'P250', Num: 2 }] };
  const two = [first, second];
  expect(select([first], second, rules)).toEqual(two);
  expect(select(two, third, rules)).toBe('material_limit_reached');
  expect(select(two, row('4', 'Glock'), rules)).toHaveLength(3);
  expect(select(two, first, rules)).toEqual([second]);
  expect(select(two, third, { ...rules, source: Source.market })).toHaveLength(3);
});

test('one item stands in for a material', () => {
  const rules = { source: Source.masterStock };
  expect(select([first], second, rules)).toBe('material_one_substitute');
  expect(select([first], first, rules)).toEqual([]);
});

test('the share of the income is exact, and 0 while the value of all materials is unknown', () => {
  expect(earnRate([first, second, third], 10)).toBe('33.00%');
  expect(earnRate([first], undefined)).toBe('0.00%');
});

const furnace: FurnaceAddMaterialParams = { FurnaceId: 'furnace', furnaceMatId: 'slot', IsSelf: true };
test.each([
  ['the owner', furnace, Source.market, { OrderType: 9, ReplaceBusinessType: 0, FurnaceId: 'furnace' }],
  ['somebody else', { ...furnace, IsSelf: false }, Source.market, { OrderType: 10, ReplaceBusinessType: 0 }],
  ['a cloud furnace', { ...furnace, isYunReplace: true }, Source.market, { OrderType: 10 }],
  ['a substitute', { ...furnace, IsSelf: false }, Source.masterStock, { ReplaceBusinessType: 5, FurnaceId: 'slot' }],
  ['a cloud replace', { ...furnace, comeType: 'yunReplace' }, Source.market, { OrderType: 10, ReplaceBusinessType: 2 }],
  [
    'a substitute there',
    { ...furnace, comeType: 'yunReplace' },
    Source.masterStock,
    { OrderType: 10, ReplaceBusinessType: 6, FurnaceId: 'slot' },
  ],
] as const)('%s pays for materials', (_who, params, source, sent) => {
  const { money, info } = purchaseOf([first, second], params, source, false);
  expect(money).toBe('4.40');
  expect(info).toMatchObject({ ...sent, IsBatchBuy: true, PayScene: 4, CreateFrom: 3 });
  expect(info.Goods[0]).toEqual({ GoodsNum: 'goods 1', Price: 2.2, PnCode: '' });
});
