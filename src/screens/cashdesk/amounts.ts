import { accDiv, accMul, accSub, compareMoney, saveUpNumber, toMoney, type Amount } from '@/core/helpers/money';
import type { InstalmentConfig, InstalmentFee, VoucherInfo } from './api';

/*
 * What something comes to at the cash desk. Amounts are texts in yuan, with two decimals.
 */

export const lessVoucher = (money: Amount, voucher?: Pick<VoucherInfo, 'Face'>): string => {
  const left = voucher ? accSub(money, voucher.Face) : money;
  return compareMoney(left, 0) > 0 ? toMoney(left) : '0.00';
};

/** A number of instalments, and what it costs. */
export interface HBFQPeriod {
  FQNum: number;
  /** The terms that it follows; empty when there are none. */
  ID: string;
  /** Percent of the amount. */
  FqRate?: number;
  /** How many tenths of the fee the buyer pays: 10 all of it, 0 nothing. */
  InterestDiscount: number;
}

/** In how many instalments an amount can be paid; none when it is too small or too large for it. `anyAmount`: the terms hold for every amount. */
export function periodsFor(
  money: Amount,
  { MinPrice, MaxPrice, HBFQNumConfigs }: InstalmentConfig,
  fees: readonly InstalmentFee[],
  anyAmount = false,
): HBFQPeriod[] {
  if (compareMoney(money, Math.min(MinPrice, 10)) < 0 || compareMoney(money, Math.max(MaxPrice, 5000)) > 0) return [];
  const terms = fees.filter(
    (fee) =>
      anyAmount || (fee.IsUsedFee && compareMoney(fee.MinMoney, money) < 0 && compareMoney(money, fee.MaxMoney) <= 0),
  );
  return HBFQNumConfigs.map((period) => {
    const fee = terms.find(({ FQNum }) => Number(FQNum) === Number(period.FQNum));
    return fee
      ? { FQNum: period.FQNum, ID: fee.ID, FqRate: fee.FeeRate, InterestDiscount: fee.InterestDiscount }
      : { ID: '', InterestDiscount: 10, ...period };
  });
}

/** The one whose fee is reduced most: it stands beside the name of the way to pay. */
export const bestPeriod = (periods: readonly HBFQPeriod[]): HBFQPeriod | undefined =>
  periods.reduce<HBFQPeriod | undefined>(
    (best, period) => (best && best.InterestDiscount <= period.InterestDiscount ? best : period),
    undefined,
  );

/** An amount in instalments: all that is due, each instalment, and the part of the fee in it. The fee is counted in whole fen, upwards. */
export function inInstalments(
  price: Amount,
  { FQNum, FqRate, InterestDiscount }: HBFQPeriod,
): { due: string; each: string; fee: string } {
  const fen = accMul(price, 100);
  const fee = Number(saveUpNumber(toMoney(accMul(accMul(fen, FqRate), accMul(InterestDiscount, 0.001))), 0));
  const inYuan = (amount: number) => toMoney(accDiv(Math.floor(amount), 100));
  return { due: inYuan(fen + fee), each: inYuan((fen + fee) / FQNum), fee: inYuan(fee / FQNum) };
}
