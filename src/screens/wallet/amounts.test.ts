import type { MoneyFlowRecord, WithdrawalVoucher } from './api';
import { isUsable, orderOf, quotaOf } from './coupons';
import { pageOfFlow, toggleType } from './flows';
import { axisLabel, curvesOf } from './income';
import { rechargeRefusal } from './rechargeAmount';
import { refundableOf, typeRefund } from './refundAmount';
import { keepInLimits, transferRefusal, transferTexts } from './transferAmount';
import { sumsOf, withdrawalOf, withdrawalRefusal } from './withdrawal';
import type { LookUp } from '@/core/i18n/texts';

const fees = { FeeRate: 1, MinFee: 2, MaxFee: 25 };
const voucher = (ResidueQuota: number) => ({ ID: 'v', ResidueQuota }) as WithdrawalVoucher;

test.each<[amount: string, rate: number, left: number | undefined, fee: string, arrives: string]>([
  ['1000', 1, undefined, '10.00', '990.00'],
  ['100', 1, undefined, '2.00', '98.00'],
  ['3000', 1, undefined, '25.00', '2975.00'],
  ['1000', 1, 800, '2.00', '998.00'],
  ['1000', 1, 1000, '0.00', '1000.00'],
  ['1000', 1, 1200, '0.00', '1000.00'],
  ['1001', 0.5, undefined, '5.01', '995.99'],
  ['1', 1, undefined, '2.00', '0.00'],
])('of %s at %s%% with a voucher for %s, the fee is %s and %s arrives', (amount, FeeRate, left, fee, arrives) =>
  expect(sumsOf(amount, { ...fees, FeeRate }, left === undefined ? undefined : voucher(left))).toEqual({
    fee,
    arrives,
  }),
);

test.each([
  ['', '', 'wallet_withdraw_account_tip'],
  ['a', '', 'wallet_withdraw_money_tip'],
  ['a', '500.01', 'wallet_withdraw_money_max'],
  ['a', '9.99', 'wallet_withdraw_money_min'],
  ['a', '300.01', 'wallet_withdraw_money_max_tip'],
  ['a', '300', undefined],
  ['a', '10', undefined],
])('a withdrawal to "%s" of "%s" is refused with %s', (account, amount, says) => {
  const config = { MinCashOutMoney: 10, MaxCashOutMoney: 300 };
  expect(withdrawalRefusal({ account, amount, available: 500, config })?.says).toBe(says);
});

test.each([null, undefined, ''])('a bound that the platform leaves out (%j) doesn’t apply', (bound) => {
  const none = { MinCashOutMoney: bound, MaxCashOutMoney: bound, MinMoney: bound, MaxMoney: bound } as never;
  expect(sumsOf('3000', { ...fees, MaxFee: bound as null }).fee).toBe('30.00');
  expect(withdrawalRefusal({ account: 'a', amount: '300', available: bound, config: none })).toBeUndefined();
  expect(rechargeRefusal('300', none)).toBeUndefined();
  expect(transferRefusal('300', { min: undefined, max: bound }, transferTexts.out)).toBeUndefined();
  expect(refundableOf(30, bound)).toBe('30.00');
});

test('the fund sends no voucher, the balance no more of its quota than is left', () => {
  const form = { account: 'a', amount: '1000' };
  expect(withdrawalOf(true, form, undefined)).toEqual({ Money: '1000', Account: 'a', OrderType: 5 });
  expect(withdrawalOf(false, form, voucher(800))).toMatchObject({ WithdrawalVoucherId: 'v', UsedQuota: 800 });
});

test.each([
  ['5', 100, '10', ['wallet_transfer_in_money_min']],
  ['150', 100, '100.00', ['wallet_transfer_in_money_max']],
  ['1', 5, '5.00', ['wallet_transfer_in_money_min', 'wallet_transfer_in_money_max']],
  ['50', undefined, '50', []],
  ['', 100, '', []],
])('a transfer of "%s" out of %s becomes "%s"', (typed, max, amount, says) => {
  const kept = keepInLimits(typed, { min: 10, max }, transferTexts.in);
  expect([kept.amount, kept.refusals.map((refusal) => refusal.says)]).toEqual([amount, says]);
});
test('a transfer of exactly what is there goes through', () => {
  const refusal = (amount: string) => transferRefusal(amount, { min: 10, max: '100.00' }, transferTexts.out)?.says;
  expect([refusal('100'), refusal('100.01')]).toEqual([undefined, 'wallet_transfer_out_money_max_tip']);
});

test.each([
  ['.', '', false],
  ['1.2.3', '1.23', false],
  ['12.345', '12.34', false],
  ['50', '30.00', true],
])('taking back "%s" of at most 30 becomes "%s"', (typed, amount, isCut) =>
  expect(typeRefund(typed, refundableOf(30, 100))).toEqual({ amount, isCut }),
);

test('"all" excludes the other kinds of movements, and comes back when none is left', () => {
  expect(toggleType([0], 4)).toEqual([4]);
  expect(toggleType([4], 1)).toEqual([1, 4]);
  expect(toggleType([4], 4)).toEqual([0]);
  expect(toggleType([1, 4], 0)).toEqual([0]);
});

test.each([
  [2, 1, false, '/OrderBuyDetail', 0],
  [1, 3, false, '/OrderBuyDetail', 1],
  [2, 4, false, '/OrderCounterOfferDetail', 0],
  [2, 4, true, '/OrderBuyDetail', 0],
  [1, 5, false, '/OrderRentDetail', 2],
  [2, 7, false, undefined, undefined],
  [0, 1, false, undefined, undefined],
  [2, 5, false, '/OrderRentDetail', 1],
  [undefined, 1, false, undefined, undefined],
])(
  'a movement of role %s and order type %s (pre-sale: %s) leads to %s',
  (SellType, OrderType, IsPreSale, name, role) => {
    const page = pageOfFlow({ SellType, OrderType, IsPreSale, SerialNum: '7' } as MoneyFlowRecord);
    expect(page).toEqual(name && [name, { orderId: '7', orderType: OrderType, roleType: role }]);
  },
);

test('a used coupon is known by its word in either language, and leads to its order', () => {
  expect(['未使用', 'Used', '已过期', 'Invalid'].map((Status) => isUsable({ Status }))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  const used = { Status: 'Used', OrderNum: '1', OrderTreadType: 5 };
  expect(orderOf(used)).toEqual({ orderIds: ['1'], tradeKind: 5 });
  expect([orderOf({ ...used, OrderNum: '' }), orderOf({ ...used, OrderTreadType: 9 })]).toEqual([undefined, undefined]);
});

test.each([
  [
    { UsedQuota: 30, ResidueQuota: 70 },
    { used: 30, left: 70, share: 0.3 },
  ],
  [
    { UsedQuota: 100, ResidueQuota: 0 },
    { used: 100, left: 0, share: 1 },
  ],
  [{ UsedQuota: 100 }, { used: 100, left: 0, share: 1 }],
  [{ ResidueQuota: 100 }, { used: 0, left: 100, share: 0 }],
  [{}, { used: undefined, left: undefined, share: 0 }],
])('of a voucher for 100 with %j, this is used and left: %j', (sent, shown) => {
  const { share, ...parts } = quotaOf({ Quota: 100, ...sent } as WithdrawalVoucher);
  expect({ ...parts, share: Number(share.toFixed(9)) }).toEqual(shown);
});

test('the axis of the income counts money, unless only the number of trades shows', () => {
  const [amount, count] = curvesOf([], ((key: string) => key) as LookUp, false);
  expect([axisLabel(20, [amount!, count!]), axisLabel(20, [count!]), axisLabel(0, [amount!])]).toEqual([
    '¥20',
    '20',
    '0',
  ]);
});
