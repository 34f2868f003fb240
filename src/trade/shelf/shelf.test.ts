import type { ShelfPreference } from '@/core/api/shelving';
import type { OneClickPrice } from './api';
import { takeOver, typeDays, withTerms } from './edits';
import { isAnomalous, leastDeposit, longestLease, TradeStyle, type ShelfItem } from './item';
import {
  canMerge,
  mergedData,
  preSaleRules,
  privateRules,
  saleAndRentRules,
  splitArrayBasedOnProperties,
  splitData,
} from './merging';
import { initEditPriceData, updateShelfData, withSpecialPrices, type ShelfSource } from './prepare';
import { applyPrices, bondOf, bondsDue, findMissing, getGoodIs, getShelfTotalPrice, sumDeposits } from './pricing';
import { getAssetsParams, getEditAssetsParams, preSaleAssets, rentAssets } from './terms';

const preference: ShelfPreference = { DefaultTradeType: [1], DefaultRentDay: [8] };
const goods = { GoodsId: '7', GoodsName: 'AK', Property: [], SupportRent: true, ReferencePrice: 50 };
const one = (id: number, more: ShelfSource = {}): ShelfSource => ({
  ...goods,
  AssetId: `a${id}`,
  StockId: `s${id}`,
  ...more,
});

const rowsOf = (...data: ShelfSource[]) => updateShelfData(data, preference, []);
const row = (more: Partial<ShelfItem> = {}, id = 1): ShelfItem => ({ ...rowsOf(one(id))[0]!, ...more });
const rent = { TreadeStyleId: TradeStyle.rent, RentPrice: '2.00', RentDeposits: '70.00' };
const merge = (rows: ShelfItem[], isEdit = false) => mergedData(rows, saleAndRentRules, { isEdit, preference });

describe('rows', () => {
  test('an inventory row with several items stays one row, and items that can’t be let are for sale only', () => {
    const [merged, sold] = updateShelfData(
      [{ ...one(1), Items: [one(1), one(2), one(3)] }, one(4, { SupportRent: false })],
      { ...preference, DefaultTradeType: [1, 2] },
      [],
    );
    expect(merged!.Items.map(({ StockId }) => StockId)).toEqual(['s1', 's2', 's3']);
    expect([merged!.TreadeStyleId, sold!.TreadeStyleId]).toEqual([TradeStyle.both, TradeStyle.sale]);
    expect(canMerge([merged!, sold!], saleAndRentRules, false)).toBe(true);
  });

  test('a special item is compared with its own price, and never with that of its type', () => {
    const rows = rowsOf(one(1, { PaintLabel: 'P2' }), one(2, { PaintLabel: 'P2' }), one(3));
    const prices = withSpecialPrices(rows, [
      { AssertsID: ['a1'], Price: 80.001 },
      { AssertsID: ['a2'], Price: 0 },
      { AssertsID: ['a3'], Price: 9 },
    ]).map(({ ReferencePrice }) => ReferencePrice);
    expect(prices).toEqual(['80.01', undefined, 50]);
  });

  test('a special item that nobody can price isn’t let for less than others of its type', () => {
    const [row] = withSpecialPrices(rowsOf(one(1, { PaintLabel: 'P2' })), []);
    expect(leastDeposit(row!)).toBe('70.00');
  });

  test('listings come with their present terms, and not at all when one of them is gone, unless others are like it', () => {
    const terms = [
      { StockId: 's1', TradeTypes: [1], SellPrice: 12 },
      {
        StockId: 's2',
        TradeTypes: [1, 2],
        SellPrice: 5,
        RentPrice: 1,
        RentMaxDay: 45,
        RentDeposits: 9,
        SupportSublet: 1,
      },
      { StockId: '', GoodsNums: ['n3'], TradeTypes: [2], RentPrice: 1, RentMaxDay: 30 },
    ];
    const data = [one(1), one(2), { ...goods, AssetId: 'a3', GoodsNum: 'n3' }];
    const rows = initEditPriceData(data, terms, preference, [])!;
    expect(rows).toMatchObject([
      { TreadeStyleId: 0, SellPrice: '12.00', RentMaxDay: '8' },
      { TreadeStyleId: 2, RentMaxDay: '', RentCustomMaxDay: '45', isCustomDays: true, SupportSublet: true },
      { TreadeStyleId: 1, SellPrice: '', RentMaxDay: '30', isCustomDays: false },
    ]);
    expect(initEditPriceData(data, terms.slice(0, 2), preference, [])).toBeUndefined();
    const merged = [{ ...one(1), Items: [one(9), one(2), one(1)] }];
    expect(initEditPriceData(merged, terms, preference, [])).toMatchObject([{ StockId: 's2' }, { StockId: 's1' }]);
  });
});

const price: OneClickPrice = { AssertsID: ['a1'], Price: 100, ShortRentPrice: 2, LongRentPrice: 1.5 };
const priced = (rows: ShelfItem[], prices = [price], more: ShelfPreference = {}) =>
  applyPrices(rows, prices, { preference: { ...preference, ...more } });

describe('merging', () => {
  test.each([
    ['keeps terms that all items share', { SellPrice: '12' }, { SellPrice: '12' }, '12'],
    ['drops prices that differ', { SellPrice: '10' }, { SellPrice: '12' }, ''],
    ['compares no rents with an item that has none', { SellPrice: '9' }, { SellPrice: '9', RentPrice: '1' }, '9'],
    ['compares the rents of two', { SellPrice: '9', RentPrice: '2' }, { SellPrice: '9', RentPrice: '1' }, ''],
  ])('%s', (_what, first, second, price) => {
    const merged = merge([row(first), row(second, 2)]);
    expect(merged).toHaveLength(1);
    expect([merged[0]!.SellPrice, merged[0]!.Items.length]).toEqual([price, 2]);
    // A rent of 0 would pass the checks, and let the items for nothing.
    expect(merged[0]!.RentPrice).not.toBe(0);
  });

  test('a split gives items their own prices back, unless their row has got a new one', () => {
    const [merged] = merge([row({ SellPrice: '10' }), row({ SellPrice: '12' }, 2)]);
    const pricesOf = (whole: ShelfItem) => splitData([whole]).map(({ SellPrice }) => SellPrice);
    expect(pricesOf(merged!)).toEqual(['10', '12']);
    expect(pricesOf(withTerms(merged!, { SellPrice: '15' }))).toEqual(['15', '15']);
    expect(pricesOf(priced([merged!])[0]!)).toEqual(['100.00', '100.00']);
  });

  test('a split lets no item for longer than was chosen for it, and gives none the remark of another', () => {
    const rows = [row({ RentCustomMaxDay: '40', isCustomDays: true, Memo: 'from Ann' }), row({ RentMaxDay: '8' }, 2)];
    const split = splitData(merge(rows)).map((each) => [longestLease(each), each.Memo]);
    expect(split).toEqual([
      [40, 'from Ann'],
      [8, ''],
    ]);
  });

  test.each([
    ['sales and rents', saleAndRentRules],
    ['pre-sales', preSaleRules],
    ['private sales', privateRules],
  ])('among %s, a rare pattern gets a price of its own', (_screen, rules) => {
    const rows = [row({ SellPrice: '5' }), row({ SellPrice: '5', PaintSeedLabel: 'Tier1' }, 2)];
    expect(mergedData(rows, rules, { isEdit: false, preference })).toHaveLength(2);
    expect(splitArrayBasedOnProperties(rows, rules)).toHaveLength(2);
  });

  test('a rare pattern leaves its inventory row, whoever knows of it', () => {
    const merged = { ...one(1), Items: [one(1), one(2, { PaintLabel: 'P2' }), one(3), one(4)] };
    const rows = updateShelfData([merged], preference, [{ AssetId: 'a3', PaintSeedLabel: 'Tier1' }]);
    expect(rows.map(({ Items }) => Items.map(({ AssetId }) => AssetId))).toEqual([['a1', 'a4'], ['a2'], ['a3']]);
  });

  test.each([
    ['sales and rents', saleAndRentRules],
    ['pre-sales', preSaleRules],
  ])('among %s, no item is let for the rent of another', (_screen, rules) => {
    const rows = ['2', '1'].map((RentPrice, at) => row({ ...rent, RentPrice }, at));
    const [merged, ...others] = mergedData(rows, rules, { isEdit: true, preference });
    expect([merged!.RentPrice, others]).toEqual(['', []]);
    expect(splitData([merged!]).map(({ RentPrice }) => RentPrice)).toEqual(['2', '1']);
    expect(splitArrayBasedOnProperties(rows, rules)).toHaveLength(2);
  });

  test('listings join when all their terms are the same', () => {
    const rows = [row({ SellPrice: '5' }), row({ SellPrice: '6' }, 2), row({ SellPrice: '5' }, 3)];
    expect(splitArrayBasedOnProperties(rows, saleAndRentRules).map(({ Items }) => Items.length)).toEqual([2, 1]);
  });
});

describe('one-click pricing', () => {
  test('asks the highest deposit that anything demands', () => {
    expect(priced([row()])[0]).toMatchObject({ SellPrice: '100.00', RentPrice: '2.00', RentDeposits: '70.00' });
    expect(priced([row()], [price], { FillDeposits: true, DepositsRate: 1.2 })[0]!.RentDeposits).toBe('120.00');
    expect(priced([row({ ReferencePrice: 1 })])[0]!.RentDeposits).toBe('16.00');
    // Nobody lets an item of unknown worth for a few weeks' rent.
    expect(priced([row({ ReferencePrice: undefined })])[0]!.RentDeposits).toBe('140.00');
  });

  test('nobody’s item is let for longer than they have said', () => {
    const lease = { RentMaxDay: '', RentCustomMaxDay: '12', isCustomDays: true };
    expect(priced([row(lease)])[0]).toMatchObject({ RentPrice: '2.00', ...lease });
    expect(priced([row({ RentMaxDay: '' })])[0]!.RentMaxDay).toBe('30');
  });

  test('an item without a price keeps its own on sale, and loses it in a pre-sale', () => {
    const unpriced = row({ SellPrice: '3', RentPrice: '1' }, 2);
    expect(priced([unpriced])[0]).toMatchObject({ SellPrice: '3', RentPrice: '' });
    const preSale = { ratio: 10 };
    expect(applyPrices([unpriced], [price], { preference, preSale })[0]!.SellPrice).toBe('');
    // The price of a type is for those items that have none of their own.
    const prices = [{ GoodsId: '7', Price: 5 }, price];
    const both = applyPrices([row(), unpriced], prices, { preference, preSale });
    expect(both.map(({ SellPrice, PreSaleDeposit }) => [SellPrice, PreSaleDeposit])).toEqual([
      ['100.00', '10.00'],
      ['5.00', '0.50'],
    ]);
  });

  test.each([
    ['0.05', 10, '0.01'],
    ['12.34', 10, '1.23'],
    ['', 10, ''],
    ['8', '', '0.01'],
  ])('the bond for ¥%s at %s%% is %s', (typed, ratio, bond) => expect(bondOf(typed, ratio)).toBe(bond));

  test('the bond of a listing that is taken off the list pays for no other', () => {
    const listed = [row({ PreSaleDeposit: '100' }), row({ PreSaleDeposit: '10' }, 2)];
    const dearer = row({ PreSaleDeposit: '90' }, 2);
    expect([bondsDue([dearer], listed), bondsDue([dearer], [])]).toEqual(['80.00', '90.00']);
  });
});

test.each([
  [{}, 'kc_input_sell_price'],
  [{ SellPrice: '0.01' }, 'kc_input_moeny_less_than'],
  [{ SellPrice: '0.02' }, undefined],
  [{ ...rent, RentMaxDay: '' }, 'kc_input_most_rent_day'],
  [{ ...rent, RentPrice: '0' }, 'kc_input_rent_money'],
  [rent, undefined],
  [{ ...rent, RentMaxDay: '30' }, 'kc_input_long_rent_money'],
  [{ ...rent, RentDeposits: '' }, 'kc_input_deposit'],
  [{ ...rent, RentDeposits: '69.99' }, 'kc_deposit_more_than_reference_price'],
])('%j is stopped by %s', (terms, reason) =>
  expect(findMissing([row({ SellPrice: '9' }, 2), row(terms)], { longRentDay: 21 })?.reason).toBe(reason),
);

test.each([
  ['12', '12'],
  ['１２', '12'],
  ['99', '60'],
  ['0', ''],
])('the days of a lease typed as “%s” read “%s”', (typed, RentCustomMaxDay) =>
  expect(typeDays(row(), typed, { preference, LongRentDay: 21, RentDayMax: 60 })).toEqual({ RentCustomMaxDay }),
);

test('the least deposit is rounded up, and prices are unusual outside of the band only', () => {
  expect(leastDeposit({ ReferencePrice: 10.01 })).toBe('14.02');
  const band = { MinimumDiscount: '0.8', MaximumMultiple: 1.5 };
  const isUnusual = (SellPrice: string, more = {}) =>
    isAnomalous({ SellPrice, TreadeStyleId: 0, ReferencePrice: 100, ...more }, band);
  expect(['79.99', '80', '150', '150.01'].map((price) => isUnusual(price))).toEqual([true, false, false, true]);
  expect([isUnusual('1', { ReferencePrice: undefined }), isUnusual('1', { TreadeStyleId: 2 })]).toEqual([true, false]);
  // Where the platform sets one bound alone, the other isn't 0.
  const open = { ...band, MaximumMultiple: undefined };
  const priced = (SellPrice: string) => ({ SellPrice, TreadeStyleId: TradeStyle.sale, ReferencePrice: 100 });
  expect(['79', '150'].map((price) => isAnomalous(priced(price), open))).toEqual([true, false]);
});

describe('requests', () => {
  test('the number of an item type goes back as it came', () => {
    const [{ GoodsID } = { GoodsID: '' }] = getGoodIs(rowsOf(one(1, { GoodsId: 7 as never })));
    expect(GoodsID).toBe(7);
  });

  const several = { Items: [1, 2, 3].map((id) => ({ StockId: `s${id}`, AssetId: `a${id}`, GoodsNums: [`n${id}`] })) };

  test('each item of a merged row goes under its own numbers', () => {
    const rows = [row({ ...several, SellPrice: '5', PreSaleDeposit: '0.50' })];
    const sent = getAssetsParams(rows, { longRentDay: 21 });
    expect(sent.map(({ StockId }) => StockId)).toEqual(['s1', 's2', 's3']);
    expect(sent[0]).toMatchObject({ SellParamter: { SellPrice: '5', IsSecret: false }, RentParameter: null });
    expect(preSaleAssets(rows).map(({ SellGoodsNum }) => SellGoodsNum)).toEqual(['n1', 'n2', 'n3']);
    expect([getShelfTotalPrice(rows), sumDeposits(rows)]).toEqual(['15.00', '1.50']);
  });

  test('a changed listing sends the groups of terms that it accepts', () => {
    const Items = [{ StockId: 's1', AssetId: 'a1', Actions: ['RentPriceParameter', 'SellParamter'] }];
    const [sent] = getEditAssetsParams([row({ ...rent, TreadeStyleId: 2, SellPrice: '9', Items })], {
      longRentDay: 21,
    });
    expect(sent).toMatchObject({ SellPriceParamter: null, RentParameter: null });
    expect([sent!.SellParamter?.SellPrice, sent!.RentPriceParameter?.RentPrice]).toEqual(['9', '2.00']);
  });

  test('long rents and free days are sent only where they hold', () => {
    const terms = { ...rent, LongRentPrice: '1.5', SubletSellerFreeRentDay: 1 as const };
    const of = (more: Partial<ShelfItem>) => rentAssets([row({ ...terms, ...more })], 21)[0]!;
    expect(of({ RentMaxDay: '15' })).toMatchObject({ LongRentPrice: '0', SubletSellerFreeRentDay: '0' });
    expect(of({ RentMaxDay: '30', SupportSublet: true })).toMatchObject({
      LongRentPrice: '1.5',
      SubletSellerFreeRentDay: 1,
    });
  });
});

test('a late response leaves alone what was edited or removed meanwhile', () => {
  const sent = [{ id: 1 }, { id: 2 }, { id: 3 }];
  const edited = { id: 2, price: '9' };
  const answered = sent.map((row) => ({ ...row, price: '5' }));
  expect(takeOver([sent[0]!, edited], sent, answered)).toEqual([{ id: 1, price: '5' }, edited]);
});
