import { get, type Nothing } from '@/core/contract';

/** Yuan. The account's own tip is set, and may hold markup. */
export interface RechargeConfig {
  MinMoney: number;
  MaxMoney: number;
  MoneyInchargeTips?: string;
  QGInchargeTips?: string;
}

export const getBalanceLimits = get<Nothing, RechargeConfig>('Config/QueryMoneyInchargeConfig');
export const getFundLimits = get<Nothing, RechargeConfig>('Config/QueryQGInchargeConfig');

/** The fund that backs purchase requests, in yuan: all of it, what can be withdrawn, and what can go to the balance. */
export interface PurchaseFundTotals {
  Remaining: number;
  CashOut: number;
  TransferOut: number;
}

export const getPurchaseFund = get<Nothing, PurchaseFundTotals>('PurchaseFundManage/GetTotalMoney');
