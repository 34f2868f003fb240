import { t } from '@/core/i18n/texts';
import { serverTime } from '@service/world/time';
import type { OwnItem, OwnListing, SellerRentOrder } from './api';
import {
  coolDownOf,
  hiddenOf,
  isTransferable,
  leaseEnd,
  leaseOf,
  refusalOfOrder,
  rentTagOf,
  shownPrice,
} from './cellRules';
import { asListing } from './openOwnListing';
import { leaseOf as presetLease, readRate, settleRate } from './preferences';

const item = (more: Partial<OwnItem> = {}): OwnItem => ({
  AssetId: '1',
  GoodsNum: '1',
  StockId: '1',
  Status: 1,
  CDTime: '',
  Visible: true,
  ...more,
});
const [seen, hidden] = [item(), item({ Visible: false })];

const sale = { isRent: false, isPre: false, merging: false };
const preSale = { isRent: false, isPre: true, merging: true };
test.each([
  ['a closed shop', { IsShopOnline: false, Visible: true, Items: [seen] }, sale, 'hidden_text'],
  ['a shop that the server doesn’t call open', { IsShopOnline: undefined as never }, sale, 'hidden_text'],
  ['a hidden listing', { Visible: false, Items: [hidden] }, sale, 'hidden_text_for_ask'],
  [
    'what the server doesn’t call visible',
    { Visible: undefined as never, Items: [hidden] },
    sale,
    'hidden_text_for_ask',
  ],
  ['a visible listing', { Visible: true, Items: [seen] }, sale, undefined],
  ['a single pre-sale', { Visible: true, Items: [hidden] }, preSale, 'hidden_text_for_ask'],
  ['some of several pre-sales', { Visible: false, Items: [seen, hidden] }, preSale, 'hidden_part_text'],
  ['all of several pre-sales', { Visible: true, Items: [hidden, hidden] }, preSale, 'hidden_text_for_ask'],
  [
    'pre-sales in single rows',
    { Visible: false, Items: [seen] },
    { ...preSale, merging: false },
    'hidden_text_for_ask',
  ],
])('%s is marked as hidden', (_name, row, variant, expected) =>
  expect(hiddenOf({ IsShopOnline: true, Visible: true, Items: [seen], ...row }, variant)).toBe(expected),
);

const hour = 3_600_000;
const inHours = (hours: number) => serverTime(Date.now() + hours * hour + 60_000);
const lease = (row: Partial<OwnListing>, isPre = false) =>
  leaseOf({ OrderStatus: undefined, RentExpire: '', RentMaxDay: 60, ...row }, isPre, t)?.text;
test('says how long an item can be leased, or when its lease ends', () => {
  const days = t('sale_days', { count: 60 });
  const ends = t('sale_days_become_due', { count: `2${t('spb_day')}` });
  expect(lease({})).toBe(days);
  expect(lease({ OrderStatus: 2 })).toBe(days);
  expect(lease({ OrderStatus: 3, RentExpire: inHours(50) })).toBe(ends);
  expect(lease({ OrderStatus: 3, RentExpire: inHours(-1) })).toBeUndefined();
  expect(lease({ OrderStatus: 4 })).toBeUndefined();
  expect(lease({ RentExpire: inHours(1.5) }, true)).toBe(
    t('sale_days_become_due', { count: `1${t('spb_hours_unit')}` }),
  );
  expect(lease({}, true)).toBe(days);
});

test('shows the lower rent, and the cool-down of a merged row as a hint', () => {
  expect(shownPrice({ Price: 3, LongRentPrice: 2.5 }, true)).toBe(2.5);
  expect(shownPrice({ Price: 3, LongRentPrice: 0 }, true)).toBe(3);
  expect(shownPrice({ Price: 3, LongRentPrice: 2.5 }, false)).toBe(3);
  expect(coolDownOf({ Items: [item({ CDTime: '2天' })] }, t)).toBe('2天');
  expect(coolDownOf({ Items: [item(), item({ CDTime: '2天' })] }, t)).toBe(t('kc_include_0cd_tip'));
  expect(coolDownOf({ Items: [item(), item()] }, t)).toBe('');
});

const order = (more: Partial<SellerRentOrder>) =>
  ({ TransferGoodsNum: '', SourceOrderNum: '', Status: 3, ProgressStatus: 5, Source: 0, ...more }) as SellerRentOrder;
test.each([
  ['on rent', order({}), true],
  ['offered for transfer already', order({ TransferGoodsNum: '7' }), false],
  ['protected', order({ ProgressStatus: 11 }), true],
  ['protected, of another order, not on rent', order({ ProgressStatus: 11, SourceOrderNum: '7', Status: 2 }), false],
  ['not handed over yet', order({ Status: 1, ProgressStatus: 0 }), false],
])('a rent order that is %s can be selected: %#', (_name, row, expected) =>
  expect(refusalOfOrder(row, t) === undefined).toBe(expected),
);

test('a protected order of one’s own can’t be transferred', () => {
  expect(isTransferable(order({ ProgressStatus: 11, Source: 2 }))).toBe(false);
  expect(isTransferable(order({ ProgressStatus: 11, Source: undefined }))).toBe(false);
  expect(isTransferable(order({ ProgressStatus: 11, Source: 1 }))).toBe(true);
  expect(isTransferable(order({}))).toBe(true);
});

test.each([
  [{ ExtensionTab: 2 }, 'rent_tag_sublet'],
  [{ ExtensionTab: 1, SubletOrder: { Status: 2 } }, 'rent_tag_sublet_waiting'],
  [{ ExtensionTab: 1, SubletOrder: { Status: 3 } }, 'rent_tag_sublet'],
  [{ ExtensionTab: 0 }, 'rent_tag_rented'],
  [{ ExtensionTab: 0, Status: 2 }, undefined],
])('a rent order %j has the tag %s', (more, expected) => expect(rentTagOf(order(more))).toBe(expected));

test.each([
  ['LongRentRate', '0.0', '0.1', true],
  ['LongRentRate', '0.55', '0.5', false],
  ['LongRentRate', '1.2', '1.0', true],
  ['LongRentRate', '', '0.8', false],
  ['DepositsRate', '2.5', '2', true],
  ['DepositsRate', '0.9', '1', true],
  ['DepositsRate', '', '1', false],
] as const)('%s "%s" becomes %s', (name, typed, rate, isOut) =>
  expect(settleRate(name, typed)).toEqual({ rate, isOut }),
);

test('reads preferences that are unset or unknown', () => {
  for (const unset of [-1, 0, '', null, undefined]) expect(readRate('LongRentRate', unset)).toBe('0.8');
  expect(readRate('DepositsRate', 1.3)).toBe('1.3');
  expect([[8, 30], [20], undefined, [15]].map((DefaultRentDay) => presetLease({ DefaultRentDay }))).toEqual([
    30, 30, 30, 15,
  ]);
});

test.each([
  [1_800_000_000, '2027-01-15 16:00'],
  [0, '--'],
  [undefined, '--'],
])('a lease until %s ends at "%s"', (seconds, end) => expect(leaseEnd(seconds)).toBe(end));

test.each([
  ['its own', { GoodsNum: 'g', StockId: 's' }, { GoodsNum: 'g', StockId: 's' }],
  ['that of its item', {}, { GoodsNum: 'g2', StockId: 's2' }],
])('the page of an own listing knows it by %s number', (_, known, numbers) => {
  const Items = [item(), item({ AssetId: '2', GoodsNum: 'g2', StockId: 's2' })];
  expect(asListing({ AssetId: '2', Items, ...known } as unknown as OwnListing)).toMatchObject(numbers);
});
