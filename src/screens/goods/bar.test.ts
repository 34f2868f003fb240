import type { ListingRecord } from '@/trade/listings/listing';
import { buttonsOf, hasBar, isOver, priceLines, rentText, type BarInput } from './bar';

const NOW = 1_800_000_000;
const offered: ListingRecord = { GoodsNum: '1', Total: 1, IsShopOnline: true, IsVisible: true, SellingPrice: 99.5 };
const mine = { ...offered, IsSelfGoods: true };

interface Case extends Omit<Partial<BarInput>, 'params'> {
  from?: string;
  stock?: number;
  lease?: number;
}

const inputOf = ({ listing = offered, side = 'buy', from, stock, lease, ...others }: Case): BarInput => ({
  listing,
  side,
  now: NOW,
  params: {
    from,
    ...(stock && { stockInfo: [{ Status: stock }] }),
    ...(lease !== undefined && { saleInfo: [{ OrderStatus: lease }] }),
  },
  ...others,
});

const said = (input: Case) => buttonsOf(inputOf(input)).map(({ action, title }) => `${title}:${action}`);

it.each<[string, Case, string[]]>([
  [
    'somebody’s listing',
    { listing: { ...offered, IsAllowCounterOffer: true } },
    ['talk_price:talk', 'os_counter_offer:counterOffer', 'os_send:give', 'buy:buy'],
  ],
  [
    'the same under its model',
    { listing: { ...offered, IsAllowCounterOffer: true }, is3D: true },
    ['os_send:give', 'os_counter_offer:talk', 'buy:buy'],
  ],
  ['an own one', { listing: mine }, ['os_off_shelf:offShelf', 'os_change_price:price']],
  [
    'an own private one',
    { listing: { ...mine, IsSecret: true } },
    ['sale_share_url:shareLink', 'os_change_price:privatePrice'],
  ],
  [
    'an own private one under its model',
    { listing: { ...mine, IsSecret: true }, is3D: true },
    ['os_off_shelf:offShelf', 'os_change_price:privatePrice'],
  ],
  ['somebody’s private one', { listing: { ...offered, IsSecret: true } }, ['os_send:give', 'buy:buy']],
  ['one’s own list', { listing: mine, from: '自售' }, ['os_off_shelf:offShelf', 'os_change_price:salePrices']],
  [
    'the inventory, for sale',
    { listing: mine, from: '库存', stock: 4 },
    ['os_off_shelf:offShelf', 'os_change_price:stockPrices'],
  ],
  ['the inventory, in a trade', { listing: mine, from: '库存', stock: 3 }, ['os_off_shelf:offShelf']],
  [
    'a pre-sale',
    { listing: { ...offered, TradeType: 6, IsAllowCounterOffer: true } },
    ['talk_price:talk', 'os_counter_offer:counterOffer', 'buy:preSale'],
  ],
  ['an own resale', { listing: { ...mine, TradeType: 7 } }, ['os_change_price:preSale']],
  ['a rent', { side: 'rent', listing: { ...offered, DeliveryTime: NOW - 1 } }, ['no_deposit_rent:rent']],
  ['a rent that begins later', { side: 'rent', listing: { ...offered, DeliveryTime: NOW + 1 } }, ['book_rent:rent']],
  ['a rent in the free zone', { side: 'rent', from: '免租专区' }, ['rent_free:rent']],
  ['a rent in the free zone under its model', { side: 'rent', from: '免租专区', is3D: true }, ['no_deposit_rent:rent']],
  [
    'an own one in the free zone',
    { side: 'rent', listing: mine, from: '免租专区' },
    ['os_off_shelf:offShelf', 'os_change_price:price'],
  ],
  [
    'an own rent without cool-down',
    { side: 'rent', listing: { ...mine, Source: 1 } },
    ['os_off_shelf:offShelf', 'rent_0cd_btn:price'],
  ],
  [
    'an own rent without cool-down under its model',
    { side: 'rent', listing: { ...mine, Source: 1 }, is3D: true },
    ['os_off_shelf:offShelf', 'rent_0cd_btn:price'],
  ],
  [
    'an own sublet under its model',
    { side: 'rent', listing: { ...mine, Source: 3 }, from: '自售', is3D: true },
    ['os_off_shelf:offShelf', 'rent_0cd_btn:salePrices'],
  ],
  ['a rent that the viewer delivers', { side: 'rent', listing: { ...offered, Source: 1, IsDeliverer: true } }, []],
  ['an own item that is rented out', { side: 'rent', listing: mine, from: '自售', lease: 3 }, ['os_in_rental:lease']],
  [
    'the same, opened from the market after it was rented',
    { side: 'rent', listing: { ...mine, Total: 0, OrderStatus: 2 } },
    ['os_wait_delivery:lease'],
  ],
  [
    'an own item whose lease is over',
    { side: 'rent', listing: mine, from: '自售', lease: 7 },
    ['os_off_shelf:offShelf', 'os_change_price:salePrices'],
  ],
  ['a lease that is handed over', { from: '租赁过户' }, ['transfer:transfer']],
  [
    'one’s own lease',
    { listing: { ...offered, IsSeller: true }, from: '租赁过户' },
    ['os_off_shelf:offShelf', 'os_change_price:transfer'],
  ],
])('%s offers its buttons', (_name, input, buttons) => {
  expect(said(input)).toEqual(buttons);
});

it.each<[string, Case, boolean]>([
  ['a listing', {}, true],
  ['nothing left of it', { listing: { ...offered, Total: 0 } }, false],
  ['a closed shop', { listing: { ...offered, IsShopOnline: false } }, false],
  ['neither public nor private', { listing: { ...offered, IsVisible: false } }, false],
  ['private alone', { listing: { ...offered, IsVisible: false, IsSecret: true } }, true],
  ['an own item that is rented out', { side: 'rent', listing: { ...mine, Total: 0, OrderStatus: 3 } }, true],
  ['not to be traded in the game', { listing: offered, is3D: true, isInGame: true }, false],
  ['the same under its model', { listing: offered, is3D: true }, true],
  ['to be traded in the game', { listing: { ...offered, Tradeable: true }, is3D: true, isInGame: true }, true],
  ['a lease in a closed shop', { listing: { IsShopOnline: false, Total: 0, SellPrice: 5 }, from: '租赁过户' }, true],
])('%s has a bar or not', (_name, input, has) => {
  expect(hasBar(inputOf(input))).toBe(has);
  expect(isOver(inputOf(input))).toBe(!has && input.listing?.Total === 0);
});

it.each<[short: number, long: number, text: string]>([
  [3, 2, '2.00~3.00'],
  [9.5, 10, '9.50~10.00'],
  [3, 0, '3.00'],
  [3, 3, '3.00'],
])('rents of %s and %s a day are written %s', (Price, LongRentPrice, text) => {
  expect(rentText(inputOf({ side: 'rent', listing: { Price, LongRentPrice } }))).toBe(text);
});

it.each<[string, Case, string[]]>([
  ['a sale', {}, ['99.50']],
  [
    'a pre-sale with both parts of its bond',
    { listing: { ...offered, TradeType: 6, Deposit: 0.1, TransferFee: 0.2 } },
    ['99.50', 'sale_off_bond 0.30'],
  ],
  ['a rent', { side: 'rent', listing: { Price: 1.2, Deposits: 300 } }, ['os_rent_price 1.20', 'yajin 300.00']],
  [
    'a rent in the free zone',
    { side: 'rent', listing: { Price: 1.2, Deposits: 300 }, from: '免租专区' },
    ['os_rent_price 0'],
  ],
  [
    'an inventory item that is offered both ways',
    { listing: { SellingPrice: 80, ShortPrice: 1, Deposits: 90 }, from: '库存' },
    ['sy_market_sellprice 80.00', 'os_rent_price 1.00'],
  ],
  [
    'an inventory item that is only on sale',
    { listing: { SellingPrice: 80, Price: 0, ShortPrice: 0, Deposits: 0 }, from: '库存' },
    ['sy_market_sellprice 80.00'],
  ],
  [
    'an inventory item that is only for rent',
    { side: 'rent', listing: { SellingPrice: 0, Price: 1, Deposits: 90 }, from: '库存' },
    ['os_rent_price 1.00', 'yajin 90.00'],
  ],
  [
    'a lease that is handed over, whatever the item was sold for',
    { listing: { SellPrice: 5, SellingPrice: 80 }, from: '租赁过户' },
    ['transfer_for 5.00'],
  ],
])('%s tells its prices', (_name, input, lines) => {
  expect(priceLines(inputOf(input)).map(({ label, amount }) => [label, amount].filter(Boolean).join(' '))).toEqual(
    lines,
  );
});
