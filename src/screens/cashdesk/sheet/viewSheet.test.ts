import { PayType } from '@/core/api/payments';
import type { VoucherInfo } from '@/trade/payment/api';
import { offeredWays, viewSheet } from './viewSheet';

const { alipay, balance, instalments } = PayType;
const all = { onlyInstalments: false, hasBalance: true, hasPeriods: true };

test.each([
  [['1', '4', 3, 1], all, [alipay, instalments]],
  [[-1, 1, 3], { ...all, hasBalance: false, hasPeriods: false }, [alipay]],
  [[-1, 3, 1], { ...all, isRecharge: true }, [alipay]],
  [[-1, 1, 3], { ...all, onlyInstalments: true }, [instalments]],
  [[4], all, []],
])('of the ways %j, %j takes %j', (allowed, business, offered) => {
  expect(offeredWays(allowed, business)).toEqual(offered);
});

const offered = [balance, alipay, instalments];
const loaded = {
  money: '50.00',
  balance: '100.00',
  pending: 0,
  offered,
  vouchers: [{ ID: 7, Face: 5 }] as unknown as VoucherInfo[],
  periods: [3, 12].map((FQNum) => ({ FQNum, ID: '', FqRate: 10, InterestDiscount: 10 })),
  isChoosing: false,
};
test.each<[string, Partial<Parameters<typeof viewSheet>[0]>, PayType | undefined, string]>([
  ['the balance if it suffices', {}, balance, '50.00'],
  ['else another way', { balance: '49.99' }, alipay, '50.00'],
  ['the balance where there is nothing else', { balance: '10.00', offered: [balance] }, balance, '50.00'],
  ['the balance if a voucher lets it suffice', { balance: '45.00', voucherId: '7' }, balance, '45.00'],
  ['nothing while the balance loads', { isChoosing: true }, undefined, '50.00'],
  ['what was picked', { picked: alipay, isChoosing: true, voucherId: '7' }, alipay, '45.00'],
  ['what was picked, with its fee', { picked: instalments, voucherId: '7' }, instalments, '49.50'],
  ['not the balance in place of instalments', { picked: instalments, offered: [balance, alipay] }, alipay, '50.00'],
  ['no voucher with unsettled sales', { pending: 1, voucherId: '7' }, balance, '50.00'],
])('it pays by %s', (_by, facts, way, due) => {
  expect(viewSheet({ ...loaded, ...facts })).toMatchObject({ way, due });
});
