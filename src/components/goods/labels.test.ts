import type { GoodsProperty } from '@/core/api/market';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { specialPropertyOf, tagsOf } from './labels';

const rarity: GoodsProperty = { Category: 'Rarity', Value: '隐秘', Color: '#EB4B4B' };
const exterior: GoodsProperty = { Category: 'Exterior', Value: '久经沙场', Color: '#E0A84A' };
const quality = (Value: string): GoodsProperty => ({ Category: 'Quality', Value, Color: '' });

beforeEach(() => stored.set('LanguageAutoKey', false)); // Chinese

it.each<[string, Parameters<typeof tagsOf>[0], string, string[], string | undefined]>([
  ['an ordinary weapon', { propertyList: [rarity, exterior, quality('普通')] }, '730', ['久经沙场'], '#EB4B4B'],
  [
    'a counting one, in short',
    { propertyList: [rarity, exterior, quality('StatTrak™')], simplify: true },
    '730',
    ['久经', 'ST'],
    '#EB4B4B',
  ],
  [
    'an exterior of no known name',
    { propertyList: [rarity, { ...exterior, Value: '未涂装' }, quality('普通')], simplify: true },
    '730',
    ['未涂装'],
    '#EB4B4B',
  ],
  ['without exterior, the rarity', { propertyList: [rarity, quality('普通')] }, '730', ['隐秘'], '#EB4B4B'],
  [
    'with an empty exterior, the rarity',
    { propertyList: [rarity, { ...exterior, Value: '' }, quality('普通')] },
    '730',
    ['隐秘'],
    '#EB4B4B',
  ],
  [
    'without exterior, a quality before the rarity',
    { propertyList: [rarity, quality('★ StatTrak™')], simplify: true },
    '730',
    ['★ST'],
    '#EB4B4B',
  ],
  ['a rarity alone says nothing', { propertyList: [rarity], paintLabel: 'Phase3' }, '730', ['P3'], undefined],
  [
    'Dota 2 selected, whatever the item is',
    { propertyList: [rarity, exterior, quality('铭刻')], paintLabel: 'Phase3' },
    '570',
    ['隐秘', '铭刻'],
    undefined,
  ],
])('the tags of %s', (_name, source, game, texts, bar) => {
  const found = tagsOf(source, game, t);
  expect(found.tags.map(({ text }) => text)).toEqual(texts);
  expect(found.rarity).toBe(bar);
});

it.each(['红宝石', 'Ruby'])('a gem that the server calls %s, for users of either language', (paintLabel) => {
  const tag = () => tagsOf({ propertyList: null, paintLabel }, '730', t).tags[0];
  expect(tag()).toEqual({ text: '红宝石', colour: '#BA5143' });
  stored.set('LanguageAutoKey', true);
  expect(tag()).toEqual({ text: 'Ruby', colour: '#BA5143' });
});

it.each([
  [{ PaintLabel: '红宝石', PaintSeedLabel: '97%渐变' }, '红宝石'],
  [{ PaintLabel: '', PaintSeedLabel: '97%渐变' }, '97%'],
  [{ PaintSeedLabel: 'Tier1' }, 'Tier1'],
  [{}, ''],
])('what is special about the paint of %j', (item, label) => {
  expect(specialPropertyOf(item, t)).toBe(label);
});
