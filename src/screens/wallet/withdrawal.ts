import { firstFilled } from '@/core/helpers/checks';
import { accDiv, accMul, accSub, compareMoney, saveUpNumber, toMoney, type Amount } from '@/core/helpers/money';
import type { CashOut, CashOutConfig, WithdrawalVoucher } from './api';
import { refusalOf, type Refusal } from '@/trade/payment/limits';

const smaller = (a: Amount, b: Amount): string => toMoney(compareMoney(a, b) < 0 ? a : b);

/** The part of an amount that a voucher frees from the fee. */
export const freedBy = (amount: string, voucher: WithdrawalVoucher | undefined): string =>
  voucher ? smaller(amount, voucher.ResidueQuota) : '0.00';

/** The fee, and the amount that the user receives. */
export function sumsOf(
  amount: string,
  { FeeRate, MinFee, MaxFee }: Pick<CashOutConfig, 'FeeRate' | 'MinFee' | 'MaxFee'>,
  voucher?: WithdrawalVoucher,
): { fee: string; arrives: string } {
  const base = accSub(amount, freedBy(amount, voucher));
  const raw = accDiv(accMul(base, FeeRate), 100);
  const most = firstFilled(MaxFee, raw);
  const fee =
    compareMoney(base, 0) <= 0
      ? '0.00'
      : toMoney(compareMoney(raw, most) > 0 ? most : compareMoney(raw, MinFee) < 0 ? MinFee : saveUpNumber(raw));
  const arrives = accSub(amount, fee);
  return { fee, arrives: toMoney(compareMoney(arrives, 0) > 0 ? arrives : 0) };
}

interface Form {
  account: string;
  amount: string;
  available: Amount;
  config: Pick<CashOutConfig, 'MinCashOutMoney' | 'MaxCashOutMoney'>;
}

/** Why a withdrawal isn't possible. */
export function withdrawalRefusal({ account, amount, available, config }: Form): Refusal | undefined {
  if (!account.trim()) return { says: 'wallet_withdraw_account_tip' };
  if (!amount) return { says: 'wallet_withdraw_money_tip' };
  return refusalOf(amount, [
    ['most', available, 'wallet_withdraw_money_max'],
    ['least', config.MinCashOutMoney, 'wallet_withdraw_money_min'],
    ['most', config.MaxCashOutMoney, 'wallet_withdraw_money_max_tip'],
  ]);
}

export const withdrawalOf = (
  isFund: boolean,
  { account, amount }: Pick<Form, 'account' | 'amount'>,
  voucher: WithdrawalVoucher | undefined,
): CashOut => ({
  Money: amount,
  Account: account,
  OrderType: isFund ? 5 : 2,
  ...(voucher && {
    WithdrawalVoucherId: voucher.ID,
    UsedQuota: compareMoney(amount, voucher.ResidueQuota) > 0 ? voucher.ResidueQuota : amount,
  }),
});
