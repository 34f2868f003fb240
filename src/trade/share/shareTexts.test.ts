/*
 * Checks the texts that go with a share: the code with its facts, the page's description, the cut
 * of the wear and the chat message. The last test guards a contract with the clipboard check,
 * which must find the code in each message.
 */
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { codeTextOf, cutWear, descriptionOf, kindOf, messageOf, type Lowest, type Shared } from './shareTexts';

const code = '1DAM85FQ70H39L7RH5YAGGPQUN';
const item: Shared = { goodsName: 'AWP', price: 12.5, paintWear: 0.123456789012, paintLabel: 'Phase2' };
const lowest: Lowest = { price: 9, wear: '0.123456789012' };

beforeEach(() => stored.set('LanguageAutoKey', false));

// The columns are the name, the thing, its cheapest listing, the code's text and the description.
// For an item type, the wear is cut in the code's text but stays whole in the description.
test.each<[string, Shared, Lowest, string, string]>([
  [
    'a listing',
    { ...item, codeType: 0 },
    {},
    `${code}「AWP_12.5元_0.1234567890_Phase2」`,
    '￥12.5\nPhase2_0.1234567890',
  ],
  [
    'a listing for rent',
    { ...item, codeType: 0, tradeType: 'rent', paintLabel: '' },
    {},
    `${code}「AWP_12.5元/天_0.1234567890」`,
    '￥12.5/天\n0.1234567890',
  ],
  ['a listing without facts', { codeType: 0, goodsName: 'AWP', price: 0 }, {}, `${code}「AWP」`, 'about us'],
  [
    'an item type',
    { codeType: 1, goodsName: 'AWP' },
    lowest,
    `${code}「AWP_9元_0.1234567890」`,
    '￥9\n0.123456789012\nabout us',
  ],
  ['an item type that nobody sells', { codeType: 1, goodsName: 'AWP' }, {}, `${code}「AWP」`, 'about us'],
  ['a shop', { codeType: 2, goodsName: 'Riverside' }, {}, code, 'about us'],
  [
    'a formula',
    { codeType: 6, goodsName: 'Ten P250', minSellPrice: 30 },
    {},
    `${code}「Ten P250」`,
    '预估成本:¥30\nabout us',
  ],
  ['a furnace', { codeType: 8, shareDesc: '3 places left' }, {}, code, '3 places left'],
  ['a notice', {}, {}, code, 'about us'],
])('%s is shared with its own facts', (_, shared, low, codeText, description) => {
  expect(codeTextOf(code, shared, low, t)).toBe(codeText);
  expect(descriptionOf(shared, low, 'about us', t)).toBe(description);
});

// A tiny number must not appear as 1.2e-7, a string keeps its trailing zero, and rounding would
// turn the last wear into 1.
test.each([
  [0.00000012, '0.00000012'],
  ['0.10', '0.10'],
  [0.99999999999, '0.9999999999'],
])('the wear %s is cut to %s', (wear, cut) => expect(cutWear(wear)).toBe(cut));

// The set removes kinds that several code types share, such as 0 and 4. Private listings have no
// code type, so they are added by hand.
test.each([...new Set([...Object.values(kindOf), 'SharePrivateGoods' as const])])(
  'whoever copies the text of %s gets its code',
  (kind) => {
    // The pattern of the clipboard check.
    expect(
      /PN[:：](.{26})/.exec(
        messageOf(kind, { title: 'Riverside', pnCode: code, shareAddress: 'https://s.test/' }, t),
      )?.[1],
    ).toBe(code);
  },
);
