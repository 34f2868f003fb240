import { isUnusual, isWithoutPrice, limitOf, rowsOf, type RentTransferRow } from './rules';

const row = (price: string) =>
  ({ AssetId: '1', price, description: '', Order: { Deposits: 300 }, MaxSellPrice: 280.5 }) as RentTransferRow;

test.each([
  ['280.5', undefined],
  ['280.51', '280.50'],
  ['300', '280.50'],
  ['300.01', '300.00'],
])('a transfer for ¥%s exceeds the limit %s', (price, limit) => expect(limitOf(row(price))).toBe(limit));

test.each(['', '0', '0.', '0.00'])('"%s" is no price', (price) => expect(isWithoutPrice(row(price))).toBe(true));

test.each([
  [100, '79.99', true],
  [100, '80', false],
  [100, '150.01', true],
  [null, '80', true],
  [0, '80', true],
])('an item that is worth %j asks again for a transfer price of ¥%s: %s', (RefPrice, price, asks) => {
  expect(isUnusual({ ...row(price), RefPrice }, { MinimumDiscount: 0.8, MaximumMultiple: 1.5 })).toBe(asks);
  expect(isUnusual({ ...row(price), RefPrice }, { MinimumDiscount: 0, MaximumMultiple: 0 })).toBe(false);
});

test('rows keep the order of their entries, and an offer starts with its price', () => {
  const records = [
    { AssetId: '2', Goods: { GoodsNum: '9', Price: 12.5, Description: 'x' } },
    { AssetId: '1' },
  ] as never;
  expect(rowsOf([{ AssetId: '1' }, { AssetId: '2' }, { AssetId: '3' }], records, [])).toMatchObject([
    { AssetId: '1', price: '' },
    { AssetId: '2', price: '12.5', description: 'x' },
    { AssetId: '3', price: '' },
  ]);
});
