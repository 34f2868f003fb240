import { stored } from '@/core/store';
import { nextPayment, priceText, viewBargain } from './bargain';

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
  expect([viewBargain(bargain, 'buyer').line, viewBargain(bargain, 'seller').line]).toEqual([buyer, seller]);
});

test.each([
  [300, 'buyer', { canName: true, canPay: false }],
  [900, 'buyer', { canName: true, canPay: true }],
  [900, 'seller', { canName: false, canPay: false }],
  [-1, 'buyer', { canName: true, canPay: false }],
  [-2, 'seller', { canName: true, canPay: false }],
] as const)('in state %i the %s can do %j', (Status, role, can) =>
  expect(viewBargain({ Status, BuyerPrice: 80 }, role)).toMatchObject(can),
);

const unpaid = '等待买家支付¥80.00';
test.each([
  [{ Price: 70, IsCanMarkUp: true }, 'rest', '双方同意¥80.00，还需支付¥10.00', unpaid],
  [{ Price: 70, IsCanMarkUp: false }, 'offer', '双方同意¥80.00，支付前将先撤回原还价，退回¥70.00', unpaid],
  [{ Price: 90, IsCanMarkUp: true }, 'offer', '双方同意¥80.00，支付前将先撤回原还价，退回¥90.00', unpaid],
  [{ Price: 80 }, 'none', '买家已支付¥80.00，等待卖家确认', '买家已支付¥80.00，等待卖家确认'],
])('who has agreed on ¥80 and paid %j goes on with "%s"', (paid, next, buyer, seller) => {
  const agreed = { Status: 900, BuyerPrice: 80 };
  expect(nextPayment(agreed, paid, 100)).toBe(next);
  expect([viewBargain(agreed, 'buyer', paid).line, viewBargain(agreed, 'seller', paid).line]).toEqual([buyer, seller]);
});

test('the selling price buys the item: nobody can offer that much', () =>
  expect([80, 81].map((price) => nextPayment({ Status: 900, BuyerPrice: 80 }, undefined, price))).toEqual([
    'item',
    'offer',
  ]));

test('before both have agreed, nothing is added to a counter-offer that is paid', () =>
  expect(nextPayment({ Status: 300, BuyerPrice: 80 }, { Price: 70, IsCanMarkUp: true }, 100)).toBe('look'));
