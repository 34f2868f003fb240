import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import type { PurchasePriceInfo } from '../api';
import {
  anyItem,
  bodyOf,
  checkBounds,
  checkUnitPrice,
  chosenConditions,
  conditionsOf,
  dueOf,
  refusalOf,
  requirementsOf,
  styleOf,
  summaryOf,
  type Conditions,
} from './form';

beforeEach(() => stored.set('LanguageAutoKey', false)); // in Chinese

test.each([
  ['Phase2', 2],
  ['P4', 4],
  ['红宝石', 5],
  ['Black Pearl', 8],
  ['不限', 0],
  ['Pearl', 0],
  [undefined, 0],
])('the style "%s" has the number %d', (name, style) => {
  expect(styleOf(name)).toBe(style);
});

test.each<[string, Conditions, string]>([
  ['nothing', anyItem, '不限'],
  ['any fade', { ...anyItem, fade: [80, 100] }, '不限'],
  ['all of them', chosenConditions('0.07', '0.15', 'P2', 90, 95), '0.07-0.15、P2、90%-95%'],
  ['one bound', { ...anyItem, fade: [90, undefined] }, '≥90%'],
])('the filter row sums up %s', (_name, conditions, text) => {
  expect(summaryOf(conditions, t)).toBe(text);
});

test('fades are sent as fractions, also where the row says nothing', () => {
  expect(requirementsOf({ ...anyItem, fade: [80, 100] })).toMatchObject({ FadeMin: 0.8, FadeMax: 1 });
  const any = { WearMin: 0, WearMax: 0, Style: 0, FadeMin: 0, FadeMax: 0 };
  expect(requirementsOf(anyItem)).toEqual(any);
  // A request may come without what it doesn't require.
  expect(requirementsOf(conditionsOf({}))).toEqual(any);
});

const info: PurchasePriceInfo = {
  BottomPrice: 90,
  QGTopPrice: 80,
  MinPrice: 10,
  MaxPrice: 150,
  CurrentPrice: 0,
  CKPrice: 100,
};
test.each([
  ['', '1', 'ask_input_one_price_please'],
  ['.', '1', 'ask_input_one_price_please'],
  ['0', '1', 'ask_input_one_price_please'],
  ['20', '', 'ask_input_goods_num_please1'],
  ['20', '0', 'ask_goods_num_greater_than0'],
  ['9.9', '1', 'ask_one_price_not_low'],
  ['10', '1', undefined],
])('price "%s" and count "%s"', (price, count, says) => {
  expect(refusalOf({ price, count }, info)?.says).toBe(says);
});

test.each([
  ['0.55', undefined],
  ['1.05', '0.1'],
  ['12.3', undefined],
  ['50.5', '1'],
  ['51', undefined],
  ['1005', '10'],
  ['1010', undefined],
])('a price of %s has to be a multiple of %s', (price, step) => {
  expect(checkUnitPrice(price)?.values?.price).toBe(step);
});

test('a price above the reference price is asked about, one above the bound refused', () => {
  expect(checkBounds('120', info)).toBe('ask');
  // Nothing to compare it with, unless the request has this price already.
  expect(checkBounds('12000', undefined)).toBe('ask');
  expect(checkBounds('12000', undefined, 12000)).toBeUndefined();
  // Without a reference price there is nothing to ask about.
  expect(checkBounds('120', { ...info, CKPrice: 0 })).toBeUndefined();
  expect(checkBounds('151', info)).toMatchObject({ says: 'ask_one_price_not_over' });
  expect(checkBounds('50.5', info)).toMatchObject({ says: 'ask_publish_not_meet_rule_tip' });
  expect(checkBounds('50.5', { ...info, MinPrice: 0, MaxPrice: 0 })).toBeUndefined();
  // The request has this price already.
  expect(checkBounds('50.50', info, 50.5)).toBeUndefined();
});

test.each([
  ['the fund covers one, whatever the count', 100, 150, false, 'ask_publish_confirm', '0.00'],
  ['exactly', 100, 100, false, 'ask_publish_confirm', '0.00'],
  ['it lacks something', 100, 40.25, false, 'ask_recharge_publish', '59.75'],
  ['paid after use', 20000, 0, true, 'pay_after_use', '0.00'],
  ['too dear for that', 20000.01, 30000, true, 'ask_publish_confirm', '0.00'],
  ['too dear for that and for the fund', 20000.01, 100, true, 'ask_recharge', '19900.01'],
])('what is due when %s', (_name, price, balance, wantsLater, title, amount) => {
  expect(dueOf(price, balance, wantsLater)).toMatchObject({ title, amount });
});

test.each([{ AutoReceive: 0 }, {}])(
  'a change of %j names its request and keeps its terms; above the limit the fund pays',
  (kept) => {
    const form = { price: '20010', count: '2', conditions: anyItem, takesPreSale: true, account: undefined };
    expect(bodyOf(form, { Id: 'R', PresettingGoodsId: 'G', SteamID: 'S', ...kept }, true)).toMatchObject({
      Id: 'R',
      PresettingGoodsId: 'G',
      UnitPrice: '20010',
      Count: '2',
      AutoReceive: 0,
      IsFreePay: false,
      IsSupportPreSale: true,
      SteamID: 'S',
    });
  },
);
