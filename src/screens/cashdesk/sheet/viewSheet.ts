import { PayType } from '@/core/api/payments';
import { compareMoney, type Amount } from '@/core/helpers/money';
import { sameId, type Id } from '@/core/helpers/sameId';
import type { VoucherInfo } from '@/trade/payment/api';
import { inInstalments, lessVoucher, type HBFQPeriod } from '../amounts';

interface Offer {
  isRecharge?: boolean;
  /** Whether it is a rent that can only be paid in instalments. */
  onlyInstalments: boolean;
  hasBalance: boolean;
  hasPeriods: boolean;
}

/** The ways to pay that the server allows, in its order, without those that don't work for this payment. */
export function offeredWays(
  allowed: readonly (number | string)[],
  { isRecharge, onlyInstalments, hasBalance, hasPeriods }: Offer,
): PayType[] {
  const can: Partial<Record<number, boolean>> = {
    [PayType.alipay]: !onlyInstalments,
    [PayType.balance]: !onlyInstalments && !isRecharge && hasBalance,
    [PayType.instalments]: !isRecharge && hasPeriods,
  };
  return [...new Set(allowed.map(Number))].filter((way): way is PayType => can[way] === true);
}

/** The loaded data and the user's choices. */
interface Facts {
  /** Amounts in yuan. `pending` is the part of the balance from sales that aren't settled yet. */
  money: Amount;
  balance: Amount;
  pending: number;
  offered: readonly PayType[];
  vouchers: readonly VoucherInfo[];
  periods: readonly HBFQPeriod[];
  /** Whether data is still loading that the preselected way depends on. */
  isChoosing: boolean;
  picked?: PayType;
  voucherId?: Id;
  periodNumber?: number;
}

/** Derives the selected way to pay and the amount due. Preselects the balance if it suffices, otherwise the first other way. */
export function viewSheet(facts: Facts) {
  const { money, balance, pending, offered, vouchers, periods, isChoosing, picked, voucherId, periodNumber } = facts;
  const chosen = vouchers.find(({ ID }) => sameId(ID, voucherId));
  // After choosing instalments, the balance isn't preselected: an existing order can't be paid in instalments, but the user didn't choose the
  // balance.
  const suffices = picked !== PayType.instalments && compareMoney(balance, lessVoucher(money, chosen)) >= 0;
  const usual =
    suffices && offered.includes(PayType.balance)
      ? PayType.balance
      : (offered.find((way) => way !== PayType.balance) ?? offered[0]);
  const way = picked !== undefined && offered.includes(picked) ? picked : isChoosing ? undefined : usual;

  // Vouchers can't be combined with sales that aren't settled yet.
  const takesVouchers = way !== PayType.balance || pending <= 0;
  const voucher = takesVouchers ? chosen : undefined;
  const price = lessVoucher(money, voucher);
  const period = periods.find(({ FQNum }) => FQNum === periodNumber) ?? periods[0];
  const due = way === PayType.instalments && period ? inInstalments(price, period).due : price;
  return { way, takesVouchers, voucher, period, price, due };
}
