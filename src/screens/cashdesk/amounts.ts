import { accDiv, accMul, accSub, compareMoney, saveUpNumber, toMoney, type Amount } from '@/core/helpers/money';
import type { InstalmentConfig, VoucherInfo } from '@/trade/payment/api';
import type { InstalmentFee } from './api';

/*
 * The amounts at the cash desk: strings in yuan, with two decimals.
 */

export const lessVoucher = (money: Amount, voucher?: Pick<VoucherInfo, 'Face'>): string => {
  const left = voucher ? accSub(money, voucher.Face) : money;
  return compareMoney(left, 0) > 0 ? toMoney(left) : '0.00';
};

/** A number of instalments, with its fee. */
export interface HBFQPeriod {
  FQNum: number;
  /** The id of the matching `InstalmentFee`; empty without one. */
  ID: string;
  /** Percent of the amount. */
  FqRate?: number;
  /** How many tenths of the fee the buyer pays: 10 all of it, 0 nothing. */
  InterestDiscount: number;
}

/** The numbers of instalments for an amount; none when it is too small or too large. `anyAmount` ignores the limits of the fees. */
export function periodsFor(
  money: Amount,
  config: InstalmentConfig | null | undefined,
  fees: readonly InstalmentFee[],
  anyAmount = false,
): HBFQPeriod[] {
  if (!config?.HBFQNumConfigs) return [];
  const { MinPrice, MaxPrice, HBFQNumConfigs } = config;
  if (compareMoney(money, Math.min(MinPrice, 10)) < 0 || compareMoney(money, Math.max(MaxPrice, 5000)) > 0) return [];
  const terms = fees.filter(
    (fee) =>
      anyAmount || (fee.IsUsedFee && compareMoney(fee.MinMoney, money) < 0 && compareMoney(money, fee.MaxMoney) <= 0),
  );
  return HBFQNumConfigs.map((period) => {
    const fee = terms.find(({ FQNum }) => FQNum === period.FQNum);
    return fee
      ? { FQNum: period.FQNum, ID: fee.ID, FqRate: fee.FeeRate, InterestDiscount: fee.InterestDiscount || 0 }
      : { ...period, ID: '', InterestDiscount: 10 };
  });
}

/** The number of instalments with the largest discount on its fee. */
export const bestPeriod = (periods: readonly HBFQPeriod[]): HBFQPeriod | undefined =>
  periods.reduce<HBFQPeriod | undefined>(
    (best, period) => (best && best.InterestDiscount <= period.InterestDiscount ? best : period),
    undefined,
  );

/** The total with the fee, the amount of each instalment, and the fee that is part of it. The fee is rounded up to whole fen. */
export function inInstalments(
  price: Amount,
  { FQNum, FqRate, InterestDiscount }: HBFQPeriod,
): { due: string; each: string; fee: string } {
  const fen = accMul(price, 100);
  const fee = Number(saveUpNumber(toMoney(accMul(accMul(fen, FqRate), accMul(InterestDiscount, 0.001))), 0));
  const inYuan = (amount: number) => toMoney(accDiv(Math.floor(amount), 100));
  return { due: inYuan(fen + fee), each: inYuan((fen + fee) / FQNum), fee: inYuan(fee / FQNum) };
}
