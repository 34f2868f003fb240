import type { GoodsPropertyGroup, GoodsTypeGroup } from '@/core/api/filters';
import type { GoodsTypeCondition } from '@/core/api/market';
import { tapType, tapValue, typeLabels, valueLabels } from '@/trade/goodsFilter/choices';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import { noSelection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { detailsOf } from './details';
import { labelsOf } from './labels';
import { findMaxSuffixNumber, isChanged, resultOf, savedOf, selectionOf } from './result';
import { firstSection, offered, sectionsOf } from './sections';
import type { LookUp } from '@/core/i18n/texts';

const asKey = ((key: string) => key) as LookUp;

const typeGroup = (Id: string, ...subs: string[]): GoodsTypeGroup => ({
  Id,
  Name: Id,
  Type: `CSGO_Type_${Id}`,
  Children: subs.map((sub) => ({ Id: sub, Name: sub, Type: `weapon_${sub}` })),
});
const types = [
  typeGroup('Knife', 'm9', 'gut'),
  typeGroup('Rifle', 'ak', 'awp', 'aug', 'm4', 'sg'),
  typeGroup('Sticker', 'cat'),
];
const [knife, rifle] = types as [GoodsTypeGroup, GoodsTypeGroup];

const propertyGroup = (Key: GoodsPropertyGroup['Key'], ...values: string[]): GoodsPropertyGroup => ({
  Key,
  KeyName: Key,
  Sort: 1,
  IsShow: true,
  IsQuery: true,
  Infos: values.map((Value) => ({
    Value,
    ValueName: Value,
    Color: '',
    Sort: 0,
    IsShow: true,
    IsQuery: true,
    GroupName: '',
  })),
});
const properties = [
  propertyGroup('Rarity', 'Rarity_Common', 'Rarity_Rare_Weapon'),
  propertyGroup('ItemSet', 'a', 'b', 'c', 'd', 'e', 'f'),
];
const [rarity, collections] = properties as [GoodsPropertyGroup, GoodsPropertyGroup];
const lists: GoodsLists = { types, properties, colours: [], hotSkins: [] };

test.each<[string, Parameters<typeof sectionsOf>, string[]]>([
  [
    'the sale market',
    ['3', false, false, properties],
    [
      'leixing',
      'hot_skin_fillter',
      'yinhua_gun',
      'pendant_gun',
      'Rarity',
      'ItemSet',
      'kc_color',
      'kc_price_range',
      'transaction_guarantee',
    ],
  ],
  [
    'the inventory in Dota 2',
    ['4', true, true, properties],
    ['gota2_hero', 'Rarity', 'ItemSet', 'kc_price_range', 'kc_trade_stats'],
  ],
  ['collections alone', ['13', false, true, properties], ['kc_my_fillter', 'ItemSet']],
  ['the trade-up keeps no filters', ['11', false, true, properties], ['leixing', 'Rarity', 'ItemSet']],
])('sections: %s', (_name, asked, expected) => expect(sectionsOf(...asked)).toEqual(expected));

test('a filter opens where it was, never on the saved ones by itself', () => {
  expect(firstSection(['kc_my_fillter', 'leixing', 'kc_color'], 'kc_color')).toBe('kc_color');
  expect(firstSection(['kc_my_fillter', 'leixing'], 'gota2_hero')).toBe('leixing');
});

test('the trade-up offers weapons, and a rarity of its own before theirs', () => {
  const {
    types: kept,
    properties: [first],
  } = offered(lists, '11', () => 'Special');
  expect(kept).toEqual([knife, rifle]);
  expect(first!.Infos.map(({ Value }) => Value)).toEqual(['Rarity_Gold', 'Rarity_Rare_Weapon']);
});

const some = (TypeId: string, ...SubTypeId: string[]): GoodsTypeCondition => ({ TypeId, SubTypeId });

test.each<
  [string, GoodsTypeCondition[], Parameters<typeof tapType>[2], string | undefined, GoodsTypeCondition[] | undefined]
>([
  ['sub-types stand in the order of the list', [some('Rifle', 'awp')], rifle, 'ak', [some('Rifle', 'ak', 'awp')]],
  ['the whole type takes the place of its sub-types', [some('Rifle', 'ak', 'awp')], rifle, undefined, [some('Rifle')]],
  ['a sub-type takes the place of the whole type', [some('Rifle')], rifle, 'ak', [some('Rifle', 'ak')]],
  ['the last one goes, and its type with it', [some('Knife', 'm9'), some('Rifle')], knife, 'm9', [some('Rifle')]],
  ['a sixth choice', [some('Rifle', 'ak', 'awp', 'aug', 'm4', 'sg')], knife, undefined, undefined],
  ['a whole type in place of five', [some('Rifle', 'ak', 'awp', 'aug', 'm4', 'sg')], rifle, undefined, [some('Rifle')]],
])('types: %s', (_name, chosen, group, sub, expected) => expect(tapType(types, chosen, group, sub)).toEqual(expected));

test('a type that was chosen elsewhere is known by its id as number or text, and goes back as its list has it', () => {
  const numbered = {
    ...rifle,
    Id: 7,
    Children: [
      { ...rifle.Children[0]!, Id: 71 },
      { ...rifle.Children[1]!, Id: 72 },
    ],
  };
  expect(tapType([numbered], [some('7', '71')], numbered, 72)).toEqual([{ TypeId: 7, SubTypeId: [71, 72] }]);
  expect(typeLabels([numbered], [some('7')])).toEqual([rifle.Name]);
});

test('a shop filters by one type and one value at a time', () => {
  expect(tapType(types, [some('Rifle', 'ak')], knife, 'm9', true)).toEqual([some('Knife', 'm9')]);
  const before = tapValue(properties, [], collections, 'a', true)!;
  expect(tapValue(properties, before, collections, 'b', true)).toEqual([
    expect.objectContaining({ Key: 'ItemSet', Values: ['b'] }),
  ]);
});

test('values of a property: five at most, and "no limit" clears them', () => {
  const five = ['e', 'd', 'c', 'b', 'a'].reduce(
    (chosen, value) => tapValue(properties, chosen, collections, value)!,
    tapValue(properties, [], rarity, 'Rarity_Common')!,
  );
  expect(five.map(({ Values }) => Values)).toEqual([['Rarity_Common'], ['a', 'b', 'c', 'd', 'e']]);
  expect(tapValue(properties, five, collections, 'f')).toBeUndefined();
  expect(tapValue(properties, five, collections, '')).toEqual([five[0]]);
});

test('a value that stands under two headings is chosen once', () => {
  const [first] = collections.Infos;
  const twice = { ...collections, Infos: [...collections.Infos, { ...first!, GroupName: 'Souvenirs' }] };
  const chosen = tapValue([twice], [], twice, 'a')!;
  expect(chosen).toEqual([expect.objectContaining({ Values: ['a'] })]);
  expect(valueLabels([twice], chosen, 'ItemSet')).toEqual([first!.ValueName]);
});

const selection = (part: Partial<GoodsFilterSelection>): GoodsFilterSelection => ({ ...noSelection, ...part });
/** An earlier result, with which the filter is opened again. */
const kept = selection({ tempStartWear: 0, tempEndWear: 0, startPrice: 200, endPrice: 800 });

test('a hot skin that is chosen is named, whether its id is a number or a text', () => {
  const hotSkins = [{ Type: 'AK-47', SubTypeSkins: [{ SkinId: 44, SkinName: 'Case Hardened' }] }];
  expect(labelsOf('hot_skin_fillter', selection({ skinId: ['44'] }), { ...lists, hotSkins }, asKey)).toEqual([
    'Case Hardened',
  ]);
});

test.each<[string, GoodsFilterSelection, Partial<GoodsFilterSelection>, boolean]>([
  ['an earlier result, untouched', kept, {}, false],
  ['its numbers typed again', kept, { startPrice: '200', endPrice: '800' }, false],
  ['no selection yet: the first "OK" calls the list back', noSelection, {}, true],
  [
    'both bounds of wear at the old upper one',
    selection({ tempStartWear: '0.2', tempEndWear: '0.5' }),
    { tempStartWear: '0.5' },
    true,
  ],
  [
    'conditions from a saved filter lack the server’s marks',
    selection({ tempStartWear: 0, tempEndWear: 0, property: [{ Key: 'Rarity', Values: ['x'] }] }),
    { property: [{ Key: 'Rarity', Values: ['x'], Sort: 1 }] },
    false,
  ],
])('changed: %s', (_name, before, part, expected) => expect(isChanged(before, { ...before, ...part })).toBe(expected));

test.each<[string, Partial<GoodsFilterSelection>, Partial<GoodsFilterSelection>]>([
  ['one price as typed', { startPrice: '800' }, { startPrice: '800', endPrice: '' }],
  ['two prices as numbers', { startPrice: '200.50', endPrice: '800.' }, { startPrice: 200.5, endPrice: 800 }],
  ['an open wear is 0', { tempStartWear: '0.', tempEndWear: '0.3' }, { tempStartWear: 0, tempEndWear: '0.3' }],
])('the list gets %s', (_name, part, expected) =>
  expect(resultOf(selection(part), 'leixing', '3', lists)).toMatchObject(expected),
);

test('only a shop’s search gets the names of types', () => {
  const chosen = selection({ goodsType: [some('Rifle', 'ak')] });
  expect(resultOf(chosen, 'leixing', '1', lists).goodsType).toEqual([
    { ...some('Rifle', 'ak'), type: 'CSGO_Type_Rifle', SubType: ['weapon_ak'] },
  ]);
  expect(resultOf(chosen, 'leixing', '8', lists).goodsType).toEqual([some('Rifle', 'ak')]);
});

test('what is saved: nothing when nothing is chosen, and 0 for open bounds', () => {
  expect(savedOf(noSelection, '3', lists)).toBeUndefined();
  expect(savedOf(selection({ startPrice: '200', endPrice: '800' }), '3', lists)).toMatchObject({
    Type: '3',
    StartPice: '200',
    EndPice: '800',
    StartPaintWear: 0,
    AssetStatus: -1,
  });
});

test('a saved range of wear opens on its section; a bound of 0 is open, however it is written', () => {
  const Filter = { EndPaintWear: '0.07', AssetStatus: 0, StartPice: 0, EndPice: '0' };
  expect(selectionOf({ ID: '4', Name: '', Filter }, '6')).toMatchObject({
    startPrice: '',
    endPrice: '',
    selectItemData: 'sy_mosunqujian',
    goodsType: [],
    tradable: -1,
    tempStartWear: 0,
    tempEndWear: '0.07',
    myFillterId: '4',
  });
});

test('a saved sticker without a name still has its line', () => {
  const sticker = { Id: '1', Name: 'Crown', Icon: '', SteamPrice: 0, GroupName: '' };
  const Filter = { Stickers: [sticker, { ...sticker, Id: '2', Name: '' }] };
  expect(detailsOf({ ID: '4', Name: '', Filter }, lists, asKey)).toEqual([
    { title: 'yinhua_gun', text: '1. Crown\n2. nameless' },
  ]);
});

test.each<[string[], number]>([
  [['My filter 2', 'My filter 7', 'AK 47'], 7],
  [['Knives'], 0],
])('the highest number in %j is %d', (names, expected) =>
  expect(findMaxSuffixNumber(names, 'My filter ')).toBe(expected),
);
