import { isOnOffer, pricesOf, shareCodeOf } from './favourite';
import type { CollectedSKU, FavoriteGoods } from '@/core/api/favourites';

test.each([
  [1, 8, true],
  [1, 1, false],
  [2, 1, true],
  [2, 8, false],
  [3, 1, true],
  [3, 2, false],
])('a listing of type %i in state %i: on offer is %s', (GoodsType, Status, expected) => {
  expect(isOnOffer({ GoodsType, Status })).toBe(expected);
});

test('an item type shows the prices that it has, else its reference price', () => {
  const item = { SellPrice: 12, WantToBuyPrice: 0, HirePrice: 0.1, MarketPrice: 13 } as CollectedSKU;
  expect(pricesOf(item).map(({ price }) => price)).toEqual([12, 0.1]);
  expect(pricesOf({ ...item, SellPrice: 0, HirePrice: 0 })).toEqual([{ label: 'cankaojia', price: 13 }]);
  expect(pricesOf({} as CollectedSKU)).toEqual([{ label: 'cankaojia', price: '--' }]);
  expect(pricesOf({ MarketPrice: 0 } as CollectedSKU)).toEqual([{ label: 'cankaojia', price: '--' }]);
});

test('a share code names the listing, else its item', () => {
  const row = { GoodsNum: '5', PreGoodsId: '7', AssertID: '9' } as FavoriteGoods;
  expect(shareCodeOf(row)).toEqual({ codeType: 0, codeWord: '5' });
  expect(shareCodeOf({ ...row, IsThird: true })).toEqual({ codeType: 1, codeWord: '7' });
  expect(shareCodeOf({ ...row, GoodsNum: '' })).toEqual({ codeType: 4, codeWord: '9' });
});
