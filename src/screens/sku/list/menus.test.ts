import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { noConditions, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { ItemGroups } from '../groups';
import { menusOf, type Menu } from './menus';
import { isAsBegun, nothingShared, offersQuery, queryOf } from './query';
import type { Sorting } from './sorts';

const groups: ItemGroups = {
  wearGroup: [
    { StartValue: '0.07', EndValue: '0.08' },
    { StartValue: '0.08', EndValue: '0.15' },
  ],
  styleGroup: ['Phase2', '红宝石'],
  supportFade: true,
  tierGroup: ['Tier1', 'Tier2'],
  tierPaintSeedGroup: [661],
  colorsGroup: [],
};
const nothing: ItemGroups = { ...groups, wearGroup: [], styleGroup: [], supportFade: false, tierGroup: [] };

beforeEach(() => stored.set('LanguageAutoKey', false)); // in Chinese

const menu = (id: Menu['id'], chosen: Partial<PropertyFilterConditions> = {}, sorting?: Sorting) =>
  menusOf(groups, { ...noConditions, ...chosen }, sorting, { kind: 'sale', hasCoolDown: true }, t).find(
    (each) => each.id === id,
  )!;

test.each<[Menu['id'], Partial<PropertyFilterConditions>, Sorting, string, number]>([
  ['wear', {}, undefined, '磨损区间', 0],
  ['wear', { startWear: '0.08', endWear: '0.15' }, undefined, '0.08-0.15', 2],
  ['wear', { startWear: '0.1' }, undefined, '≥0.1', -1],
  ['fade', { startFade: '90', endFade: '93' }, undefined, '90%-93%', 2],
  ['style', { style: 'Phase2' }, undefined, 'P2', 1],
  ['tier', { selectedTier: 'Tier2' }, undefined, 'T2', 2],
  ['tier', { paintSeed: '661' }, undefined, '661', -1],
  ['coolDown', { inputCDTime: '3' }, 'cd_time_down', '≤3天', 2],
  ['sort', {}, 'cd_time_down', '排序', -1],
])('the button for %s with %j says so', (id, chosen, sorting, title, selected) => {
  expect(menu(id, chosen, sorting)).toMatchObject({ title, selected });
});

test('offers only what the item comes in', () => {
  const sorts = (of: ItemGroups) =>
    menusOf(of, noConditions, undefined, { kind: 'sale', hasCoolDown: false }, t)[0]!.choices.length;
  expect([sorts(groups), sorts(nothing)]).toEqual([10, 6]);
  expect(
    menusOf(nothing, noConditions, undefined, { kind: 'sale', hasCoolDown: false }, t).map(({ id }) => id),
  ).toEqual(['sort']);
});

test('a tier takes the place of a pattern, and leads to the query by its own name', () => {
  const tier = menu('tier', { paintSeed: '661' }).choices[1]!;
  const conditions = { ...noConditions, paintSeed: '661', ...tier.conditions };
  const { query, isOn } = queryOf(
    '5',
    { sorting: 'sy_mosunshengxu', conditions, isFast: true },
    { ...nothingShared, paintSeed: '', selectedTier: 'Tier1' },
    { TradeType: 1, kind: 'sale' },
  );
  expect(query).toEqual({
    GoodsId: '5',
    TradeType: 1,
    Sort: 5,
    SortType: 1,
    IsFirst: true,
    IsAutoShipping: true,
    PaintSeed: '-1',
    PaintSeedLabel: 'Tier1',
  });
  expect(isOn).toBe(true);
});

test('the offers above the sales are capped by the cheapest sale, unless a price was asked for', () => {
  const sale = { GoodsId: '5', TradeType: 1, Sort: 4, SortType: 1, IsFirst: false } as const;
  expect(offersQuery(sale, 'presale', 12.5)).toEqual({
    GoodsId: '5',
    TradeType: 2,
    Sort: 4,
    SortType: 1,
    EndPice: 12.5,
  });
  expect(offersQuery({ ...sale, StartPice: '20' }, 'transfer', 12.5)).toEqual({
    GoodsId: '5',
    TradeType: 1,
    Sort: 4,
    SortType: 1,
    StartPice: '20',
  });
});

test('guests see the list as it was opened, and log in for a choice of their own', () => {
  const begun = { ...noConditions, tradeProtect: 1 as const };
  const state = { sorting: undefined, conditions: begun, isFast: false };
  expect(isAsBegun(state, begun, nothingShared)).toBe(true);
  expect(isAsBegun({ ...state, conditions: noConditions }, begun, nothingShared)).toBe(true);
  // A wear that another variant or tab has cleared since.
  expect(isAsBegun({ ...state, conditions: { ...noConditions, startWear: '0.1' } }, begun, nothingShared)).toBe(true);
  // The filter was confirmed unchanged, or the list sorted and set back.
  expect(isAsBegun({ ...state, conditions: { ...begun }, sorting: 'sy_default' }, begun, nothingShared)).toBe(true);
  expect(isAsBegun({ ...state, sorting: 'sy_jiagejiangxu' }, begun, nothingShared)).toBe(false);
  expect(isAsBegun(state, begun, { ...nothingShared, style: 'Phase2' })).toBe(false);
});
