import { stored } from '@/core/store';
import { handleStatusText, priceText } from './bargain';

beforeEach(() => stored.set('LanguageAutoKey', false)); // in Chinese

test.each([
  [undefined, '--'],
  ['', '--'],
  [0, '--'],
  [-1, '*****'],
  ['-1', '*****'],
  ['12.5', '¥12.50'],
])('a price of %j reads "%s"', (price, text) => expect(priceText(price)).toBe(text));

test.each([
  [0, '等待您输入还价金额', '等待您输入喊价金额'],
  [undefined, '等待您输入还价金额', '等待您输入喊价金额'],
  [100, '等待对方输入喊价金额', '等待您输入喊价金额'],
  [200, '等待您输入还价金额', '等待对方输入还价金额'],
  [900, '等待买家支付¥80.00', '等待买家支付¥80.00'],
  [-2, '饰品已下架，还价结束', '饰品已下架，还价结束'],
  [555, '', ''],
])('in state %i the buyer reads "%s", the seller "%s"', (Status, buyer, seller) => {
  const bargain = { Status, BuyerPrice: 80 };
  expect([handleStatusText(bargain, 'buyer'), handleStatusText(bargain, 'seller')]).toEqual([buyer, seller]);
});

test('a counter-offer that is paid at the agreed price is all that the seller waits for, and no other one', () => {
  const line = (Price: number) => handleStatusText({ Status: 900, BuyerPrice: 80 }, 'seller', undefined, { Price });
  expect([80, 90].map(line)).toEqual(['买家已支付¥80.00，等待卖家确认', '等待买家支付¥80.00']);
});
