import { gameOf } from './item';
import { changesOf, numberOf, priceOf, referenceText, repriced, type ListingRecord, type Side } from './listing';
import type { LookUp } from '@/core/i18n/texts';

test.each<[string, ListingRecord, Side, string, number | string]>([
  ['a sale', { GoodsNum: '1', SellingPrice: 12.5 }, 'buy', '1', 12.5],
  ['a shop’s row', { SellGoodsNum: '2', RentGoodsNum: '3', SellPrice: 8, RentPrice: 0.2 }, 'buy', '2', 8],
  ['the same row, for rent', { SellGoodsNum: '2', RentGoodsNum: '3', Price: 0, RentPrice: 0.2 }, 'rent', '3', 0.2],
  ['a lease with its rent', { GoodsNum: '4', SellPrice: 700, RentPrice: 1.5 }, 'buy', '4', 700],
  [
    'a lease whose row has the fields of a sale, too',
    { GoodsNum: '4', SellingPrice: 0, SellPrice: 700 },
    'buy',
    '4',
    700,
  ],
  ['no rent in the deposit-free zone', { GoodsNum: '5', Price: 0, RentPrice: 0 }, 'rent', '5', 0],
  ['an empty number', { GoodsNum: '', SellGoodsNum: '6', SellingPrice: undefined, SellPrice: 9.9 }, 'buy', '6', 9.9],
])('number and price of %s', (_name, listing, side, num, price) => {
  expect(numberOf(listing, side)).toBe(num);
  expect(priceOf(listing, side)).toBe(price);
});

test('a record whose fields are there but not filled is about no game', () => {
  expect(gameOf({ SteamGameId: '', GameId: 0 })).toBe('');
  expect(gameOf({ SteamGameId: '0', GameId: 570 })).toBe('570');
});

test.each([[undefined], [null], [''], [0], ['0.00']])('a reference price of %p is none', (price) =>
  expect(referenceText(price, ((key: string) => key) as LookUp)).toBe('zanwu'),
);

const changes = [
  { StockId: '70', TradeTypes: [1], SellGoodsNum: '11', SellPrice: '15.00' },
  { StockId: '71', TradeTypes: [2], RentGoodsNum: '12', RentPrice: 0.3 },
];

test.each<[string, string, Side, unknown, object | null | undefined]>([
  ['has a new price under a new number', '70', 'buy', changes, { GoodsNum: '11', SellingPrice: 15 }],
  ['isn’t on sale any more', '71', 'buy', changes, null],
  ['is still for rent', '71', 'rent', changes, { GoodsNum: '12', Price: 0.3 }],
  ['isn’t concerned', '72', 'buy', changes, undefined],
  ['hears an empty text', '70', 'buy', '', undefined],
  ['hears an empty record', '70', 'buy', [{}], undefined],
])('after a change of prices a listing %s', (_name, StockId, side, notice, news) => {
  expect(repriced({ StockId }, changesOf(notice), side)).toEqual(news);
});
