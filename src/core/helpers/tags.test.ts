import { stored } from '@/core/store';
import {
  CaseWeaponTypeBg,
  getGoodsPropertyData,
  getPaintLabelText,
  handleStyleENToZH,
  hexToRgba,
  isShowPaintLabel,
  setStreamStyleName,
} from './tags';

test.each([
  [13, undefined, 'Rarity_Legendary_Weapon'],
  ['2', undefined, 'Rarity_Uncommon_Weapon'],
  ['受限', undefined, 'Rarity_Mythical_Weapon'],
  ['高级工具', undefined, 'Rarity_Rare_Weapon'],
  [7, undefined, undefined],
  [undefined, undefined, undefined],
  [undefined, true, 'Rarity_Specical_Weapon'],
])('background of rarity %s', (rarity, isSpecial, picture) =>
  expect(CaseWeaponTypeBg(rarity, isSpecial)).toBe(picture),
);

test('a rarity limits the goods filter, by its name in either language', () => {
  expect(getGoodsPropertyData('Covert')).toEqual([
    { Key: 'Rarity', Sort: 2, IsShow: true, IsQuery: true, Values: ['Rarity_Ancient_Weapon'] },
  ]);
  expect(getGoodsPropertyData('隐秘')).toEqual(getGoodsPropertyData('Covert'));
  expect(getGoodsPropertyData('隐')).toEqual([]);
});

test('styles by their codes', () => {
  stored.set('LanguageAutoKey', false);
  expect([0, '3', 5, 8, 9].map((code) => setStreamStyleName(code))).toEqual(['不限', 'P3', '红宝石', '黑珍珠', '']);
  expect([5, 11, 13, 15, 24, 19].map((code) => getPaintLabelText(code))).toEqual([
    '99渐变',
    '绿宝石',
    '红宝石',
    'P1',
    'T4',
    '',
  ]);
  expect([11, 24, 19, 0].map(isShowPaintLabel)).toEqual([true, true, false, false]);
});

test.each([
  ['Ruby', '红宝石'],
  ['P2', 'Phase2'],
])('the style %s is filtered as %s', (shown, sent) => {
  expect([handleStyleENToZH(shown), handleStyleENToZH(sent)]).toEqual([sent, sent]);
});

test.each([
  ['#FF000080', undefined, 'rgba(255, 0, 0, 0.50)'],
  ['#ff0000', undefined, 'rgba(255, 0, 0, 0.00)'],
  ['#FF0000', 0.1, 'rgba(255, 0, 0, 0.1)'],
  ['#FF0000', 0, 'rgba(255, 0, 0, 0)'],
  ['#FFF', undefined, undefined],
  ['red', undefined, undefined],
])('%s with opacity %s', (colour, alpha, text) => expect(hexToRgba(colour, alpha)).toBe(text));
