import { addTexts, t, type TextKey } from './texts';

test.each([
  [5, '在售5天'],
  [0, '在售0天'],
  [null, '在售--天'],
  [undefined, '在售--天'],
])('a text with %s in it reads "%s"', (count, read) => {
  addTexts({ days: ['在售{{count}}天', '在售{{count}}天'] });
  expect(t('days' as TextKey, { count: count as number })).toBe(read);
});

test.each([
  ['{{count}} items at most', 1, '1 item at most'],
  ['{{count}} items at most', 21, '21 items at most'],
  ['After {{count}} deliveries', 1, 'After 1 delivery'],
  ['¥{{count}} is yours', 1, '¥1 is yours'],
  ['{{count}} wants to trade', '1', '1 wants to trade'],
])('"%s" with %j in it reads "%s"', (text, count, read) => {
  addTexts({ counted: [text, text] });
  expect(t('counted' as TextKey, { count })).toBe(read);
});
