/*
 * Pins down which filter sections an item gets in each kind of business, and how typed numbers are
 * kept within limits. The section keys are compared as one joined string, so their order counts
 * too. Tests of bounds pass a pair and the side that was left, 0 for lower and 1 for upper, and
 * expect the whole pair back.
 */
import type { PropertyFilterBusiness } from '@/trade/propertyFilter/params';
import type { Pair } from '@/components/filter/RangeInput';
import { fadeResult, leaveWear as leaveRequired, typedWear, wearResult } from './requirements';
import { sectionsOf } from './sections';
import { cooldownDay, isPattern, leaveFade, leaveWear, wearLimits, wholeBetween } from './typed';
import type { LookUp } from '@/core/i18n/texts';

/**
 * Offers wear ranges, a style and fade at once, so that differences between the gun cases come
 * from the business alone.
 */
const whole = { wearGroup: [{ StartValue: 0, EndValue: 0.07 }], styleGroup: ['Phase1'], supportFade: true };

// `offers` is spread last, so a case can replace the default item, as the pre-sale case does to
// add a `TypeName`.
test.each<[string, PropertyFilterBusiness, string, object, string]>([
  [
    'a gun on sale',
    'SKUSellList',
    'CSGO_Type_Rifle',
    whole,
    'sy_kuanshiyaoqiu sy_mosunqujian sy_jianbianqujian sy_jiagequjian sy_paintseed2 yinhua_gun pendant_gun sy_mingchengbiaoqian trade_protection',
  ],
  [
    'the same gun’s leases for sale',
    'SKUTransferList',
    'CSGO_Type_Rifle',
    whole,
    'sy_kuanshiyaoqiu sy_mosunqujian sy_jianbianqujian sy_paintseed2 sy_mingchengbiaoqian transfer_price compensation rent_price deposit_price',
  ],
  ['a sticker for rent', 'SKURentList', 'CSGO_Tool_Sticker', {}, 'trade_type'],
  ['a keychain in pre-sale', 'SKUPreSellList', 'CSGO_Tool_Keychain', {}, 'sy_paintseed2 sy_jiagequjian cd_time'],
  [
    'a case in pre-sale',
    'SKUPreSellList',
    '',
    { item: { SteamGameId: '730', TypeKey: '', TypeName: '其他', Property: [] } },
    'sy_jiagequjian cd_time',
  ],
  ['a sticker on sale', 'SKUSellList', 'CSGO_Tool_Sticker', {}, 'sy_jiagequjian trade_protection'],
  ['an agent', 'BatchBuy', 'Type_CustomPlayer', {}, 'sy_yitiebuzhang trade_protection'],
  ['requests for gloves', 'SKUQGList', 'Type_Hands', { ...whole, styleGroup: [] }, 'sy_mosunqujian sy_jianbianqujian'],
])('sections of %s', (_name, business, TypeKey, offers, expected) =>
  expect(sectionsOf({ business, item: { SteamGameId: '730', TypeKey, Property: [] }, ...offers }).join(' ')).toBe(
    expected,
  ),
);

test('Dota 2 items have a price, and none where a batch is bought', () => {
  const item = { SteamGameId: '570', TypeKey: 'x', Property: [] };
  expect(sectionsOf({ business: 'SKUSellList', item })).toEqual(['sy_jiagequjian']);
  expect(sectionsOf({ business: 'BatchBuy', item })).toEqual([]);
});

// The limits are 0.07 and 0.15. In the third case 0.1 is within them but below the lower bound of
// 0.12, so the side that was left moves up to meet it. An unfinished "0." counts as no bound and
// becomes empty.
test.each<[string, Pair, 0 | 1, Pair]>([
  ['above what the item can have', ['0.5', ''], 0, ['0.15', '']],
  ['below it', ['0.01', ''], 0, ['0.07', '']],
  ['past the other bound', ['0.12', '0.1'], 1, ['0.12', '0.12']],
  ['touched, and left as it was', ['0.1', '0.'], 1, ['0.1', '']],
])('a bound of wear %s', (_name, typed, side, expected) =>
  expect(leaveWear(typed, side, ['0.07', '0.15'])).toEqual(expected),
);

test('the item’s ranges say what wear it can have, else its exterior does', () => {
  // Translates a single key to the item's exterior and returns other keys unchanged, so only that
  // exterior can match.
  const t = ((key: string) => (key === 'lueyoumosun' ? 'Minimal Wear' : key)) as LookUp;
  const minimal = [{ Category: 'Exterior' as const, Value: 'Minimal Wear', Color: '' }];
  // Two adjoining ranges count as one, from the lowest start to the highest end.
  expect(
    wearLimits(
      [
        { StartValue: 0.08, EndValue: 0.1 },
        { StartValue: 0.1, EndValue: 0.15 },
      ],
      minimal,
      t,
    ),
  ).toEqual(['0.08', '0.15']);
  expect(wearLimits([], minimal, t)).toEqual(['0.07', '0.15']);
  expect(wearLimits([], [], t)).toEqual(['0.00', '1.00']);
});

// The last value is the limit that was passed, which `FadeSection` shows in a toast. It stays
// undefined when a bound only moved to meet the other, as 95 does to 90.
test.each<[Pair, 0 | 1, Pair, number | undefined]>([
  [['75', ''], 0, ['80', ''], 80],
  [['', '120'], 1, ['', '100'], 100],
  [['95', '90'], 0, ['90', '90'], undefined],
  [['', ''], 1, ['', ''], undefined],
])('fades %j, left on side %d, become %j', (typed, side, values, limit) =>
  expect(leaveFade(typed, side)).toEqual({ values, limit }),
);

// The calls run while the table is built, so each row holds a result and what it should be. The
// third argument of `cooldownDay` is the opposite bound: 5 as the lower one becomes 3 when the
// upper is 3.
test.each<[string, string]>([
  [cooldownDay('9', 0, ''), '7'],
  [cooldownDay('5', 0, '3'), '3'],
  [cooldownDay('1', 1, '2'), '2'],
  [wholeBetween(1, 7, '0'), '1'],
  [wholeBetween(1, 99999, ''), ''],
])('days and templates stay within their limits: %s', (kept, expected) => expect(kept).toBe(expected));

// Empty text is valid, so that the field can be cleared. A leading zero or a decimal point is
// refused, not corrected.
test('patterns are 0 to 1000', () =>
  expect(['0', '1000', '', '1001', '012', '1.5'].map(isPattern)).toEqual([true, true, true, false, false, false]));

describe('a purchase request', () => {
  const limits = { minWear: 0.06, maxWear: 0.8 };

  test('keeps its wear within what the item can have', () => {
    expect(typedWear('0.95', limits.maxWear)).toBe('0.8');
    // Only the side that was left changes: 0.01 rises to the minimum, while the unfinished "0." on
    // the other side stays.
    expect(leaveRequired(['0.01', '0.'], 0, limits)).toEqual(['0.06', '0.']);
    // An empty upper bound becomes the maximum here, whereas `leaveWear` leaves a bound without a
    // number empty.
    expect(leaveRequired(['0.', ''], 1, limits)).toEqual(['0.', '0.8']);
  });

  // A missing bound is filled in once the other is given: a wear from 0.10 ends at 0.45, the end
  // of the listed range that contains it, or at the item's maximum without a list. `toEqual` tells
  // 0.45 from "0.45", so the mix of numbers and strings is part of what is checked. With neither
  // bound, wear gives zeros and fade gives undefined.
  test.each<[unknown, unknown]>([
    [wearResult(['0.', '0.'], limits), [0, 0]],
    [wearResult(['0.10', '0.'], { ...limits, wearList: [{ StartValue: 0.06, EndValue: 0.45 }] }), ['0.10', 0.45]],
    [wearResult(['0.10', '0.'], limits), ['0.10', '0.8']],
    [fadeResult(['92', '']), ['92', 100]],
    [fadeResult(['', '95']), [80, '95']],
    [fadeResult(['', '']), [undefined, undefined]],
  ])('asks for %j', (result, expected) => expect(result).toEqual(expected));
});
