import { get, type Nothing } from '@/core/contract';

/** Yuan. Only the tip of the queried account is set; it may contain HTML. */
export interface RechargeConfig {
  MinMoney: number;
  MaxMoney: number;
  MoneyInchargeTips?: string;
  QGInchargeTips?: string;
}

export const getBalanceLimits = get<Nothing, RechargeConfig>('Config/QueryMoneyInchargeConfig');
export const getFundLimits = get<Nothing, RechargeConfig>('Config/QueryQGInchargeConfig');

/** The fund that backs purchase requests, in yuan: the total, what can be withdrawn, and what can be transferred to the balance. */
export interface PurchaseFundTotals {
  Remaining: number;
  CashOut: number;
  TransferOut: number;
}

export const getPurchaseFund = get<Nothing, PurchaseFundTotals>('PurchaseFundManage/GetTotalMoney');
