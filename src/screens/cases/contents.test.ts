import type { RelatedGoods } from '@/core/api/itemTypes';
import { priceOf, requestOf, sectionsOf } from './contents';

const item = (Name: string, Rarity: string, more: Partial<RelatedGoods> = {}) =>
  ({
    Name,
    Rarity,
    RarityGroup: Rarity,
    Property: [{ Category: 'Rarity', Value: Rarity, Color: '#D32CE6' }],
    ...more,
  }) as RelatedGoods;

test('contents stand by rarity in their order, and some rarities can be requested', () => {
  const sections = sectionsOf([
    item('a', '隐秘'),
    item('b', '保密'),
    item('c', '隐秘'),
    item('d', '受限', { Property: [] }),
    item('e', '军规级'),
  ]);
  expect(sections.map(({ name, color, data }) => [name, color, data.map(({ Name }) => Name).join('')])).toEqual([
    ['隐秘', '#D32CE6', 'ac'],
    ['保密', '#D32CE6', 'b'],
    ['受限', '#CCCCCC', 'd'],
    ['军规级', '#D32CE6', 'e'],
  ]);
  expect(requestOf(sections, '受限')).toEqual({ listData: sections.slice(1), quality: 1 });
  expect(requestOf(sections, '隐秘').quality).toBe(-1);
  expect(sectionsOf(null)).toEqual([]);
});

const ofType = (Value: string) => ({ Property: [{ Category: 'Type', Value, Color: '' }] }) as Partial<RelatedGoods>;

test.each<[string, Partial<RelatedGoods>, string | undefined]>([
  ['nothing on sale', { MinPrice: 0, MaxPrice: 0 }, undefined],
  ['one price', { MinPrice: 3, MaxPrice: 3 }, '¥3.00'],
  ['a range', { MinPrice: 1.2, MaxPrice: 9.8, ...ofType('Rifle') }, '¥1.20~¥9.80'],
  ['a sticker', { MinPrice: 1.2, MaxPrice: 9.8, ...ofType('Sticker') }, '¥1.20'],
  ['a sticker in Chinese', { MinPrice: 1.2, MaxPrice: 9.8, ...ofType('印花') }, '¥1.20'],
])('the price of %s', (_name, goods, price) => expect(priceOf(item('a', '受限', goods))).toBe(price));
