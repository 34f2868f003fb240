import { changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { RechargeConfig } from '@/core/api/payments';

export const getBalanceLimits = read<Nothing, RechargeConfig>('GET Config/QueryMoneyInchargeConfig');

/** The filter of the wallet's records. `Type` holds record types; 0 for all. */
export type FlowFilter = { Type: number[]; StartTime: string; EndTime: string };

export interface MoneyFlowRecord {
  /** The reason for the movement, as a text. */
  SubType: string;
  CreateTime: string;
  /** The amount as shown, including its sign. */
  ChangeMoney: string;
  /** The amount that a voucher has saved, in yuan. */
  Face: number;
  /** 0 if there is no order, 2 if the user was the buyer or renter of the order, otherwise seller or owner. */
  SellType: number;
  OrderType: number;
  /** The order's number. */
  SerialNum: string;
  IsPreSale: boolean;
}

export const getFlowTotals = read<FlowFilter, { InCome: number; Expenditure: number }>(
  'POST UserFundManage/GetUserMoneyTotal',
  { reload: 'onFocus' },
);
export const getFlows = read<FlowFilter & { PageIndex: number; PageSize: number }, Page<MoneyFlowRecord>>(
  'POST UserFundManage/GetUserMoneyFlowApp',
  { reload: 'onFocus' },
);

/** In yuan. Only the tip for the requested direction is set. It may contain HTML. */
export interface TransferConfig {
  MinMoney: number;
  MoneyToQGBalanceTips?: string;
  QGBalanceToMoneyTips?: string;
}

export const getTransferInConfig = read<Nothing, TransferConfig>('GET Config/QueryMoneyToQGBalanceConfig');
export const getTransferOutConfig = read<Nothing, TransferConfig>('GET Config/QueryQGBalanceToMoneyConfig');
/** `DealType`: 1 from the balance to the purchase fund, 2 back. */
export const transferMoney = changeOnce<{ DealType: 1 | 2; Money: string }, boolean>(
  'POST UserFundManage/TransferInOrOut',
  { failsIf: 'empty', identifiedBy: ['DealType'] },
);

/** Whether any recharge of the purchase fund can be refunded. */
export const hasRefundableRecharge = read<Nothing, boolean>('GET UserFundManage/ExistRechargeRefund');
export const refundRecharge = changeOnce<{ serialNum: string; refundMoney: string }, unknown>(
  'GET UserFundManage/PurchaseRechargeRefund',
  { identifiedBy: ['serialNum'] },
);

interface RecordQuery<Type extends number> {
  Type: Type;
  IsApp: true;
  PageIndex: number;
  PageSize: number;
}

export interface RechargeRecord {
  SerialNum: string;
  /** In yuan. */
  Amount: number | string;
  CreateDate: string;
  /** 0 without a refund, 1 while a refund is in progress, otherwise refunded. */
  State: number;
  AllowRefund: boolean;
  CanRefundAmount: number;
  /** The account to which it is refunded. */
  AccountType: string;
  /** The account that has paid it. */
  Account: string;
  /** The payment app's number for the recharge. */
  ThirdOrderId: string;
}

export interface WithdrawRecord {
  /** In yuan. */
  Amount: number | string;
  ServiceFee: number;
  /** "提现成功" for success and "提现失败" for failure, in every language. Other states are shown as they are. */
  Schedule: string;
  /** Why the withdrawal has failed. */
  Remark: string;
  Account: string;
  CreateDate: string;
  /** When the money arrived. */
  AccountTime: string;
  SerialNum: string;
}

const records = 'UserFundManage/UserRechargeCashOutFlow';
/** Type 1 for the balance, 4 for the purchase fund. */
export const getRecharges = read<RecordQuery<1 | 4>, Page<RechargeRecord>>(`GET ${records}`);
/** Type 2 for the balance, 5 for the purchase fund. */
export const getWithdrawals = read<RecordQuery<2 | 5>, Page<WithdrawRecord>>(`GET ${records}`, { reload: 'onFocus' });

/** The terms of withdrawals, in yuan. The tips may contain HTML. */
export interface CashOutConfig {
  /** In per cent. */
  FeeRate: number;
  MinFee: number;
  /** The highest fee; `null` if there is no limit. */
  MaxFee: number | null;
  MinCashOutMoney: number;
  MaxCashOutMoney: number;
  ApplyPageTips: string;
  ApplySuccessTips: string;
}

export const getCashOutConfig = read<Nothing, CashOutConfig>('GET Config/QueryMoneyCashOutConfig');
export const getFundCashOutConfig = read<Nothing, CashOutConfig>('GET Config/QueryQGBalanceCashOutConfig');

/** A voucher that frees an amount from withdrawal fees. Money in yuan. */
export interface WithdrawalVoucher {
  ID: string;
  Quota: number;
  UsedQuota: number;
  ResidueQuota: number;
  /** The voucher is valid from `CreateTime` to `ExpireTime`. */
  CreateTime: string;
  ExpireTime: string;
}

/** The voucher for a withdrawal; `null` when there is none. */
export const getWithdrawalVoucher = read<{ withdrawalMoney: string }, WithdrawalVoucher | null>(
  'GET UserVoucher/GetUserWithdrawalVoucher',
);

export interface CashOut {
  Money: string;
  Account: string;
  /** 2 from the balance, 5 from the purchase fund. */
  OrderType: 2 | 5;
  WithdrawalVoucherId?: string;
  /** The lower one of the voucher's rest and the typed amount, each in its original format. */
  UsedQuota?: number | string;
}

export const withdraw = changeOnce<CashOut, boolean>('POST UserFundManage/UserCashOut', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** A voucher for purchases and rents. */
export interface CashCoupon {
  /** The discount in yuan, and the lowest amount for which it is valid. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  TreadType: string[] | null;
  EffectiveTime: string;
  /** A word in the language of the request. */
  Status: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
  /** The order in which it was used. `OrderTreadType`: 1 a purchase, 5 a rent. */
  OrderNum: string;
  OrderTreadType: number;
}

/** `status`: 0 all, 1 unused, 2 used, 3 expired, 4 invalid. */
export const getCoupons = read<{ status: string; pagesIndex: number; pageSize: number }, Page<CashCoupon>>(
  'GET Voucher/GetVoucherPages',
);
/** `Status`: 1 valid, 3 expired. */
export const getWithdrawalVouchers = read<
  { Status: string; PageIndex: number; PageSize: number },
  Page<WithdrawalVoucher>
>('GET UserVoucher/UserWithdrawalVoucherList', { zeros: ['Quota', 'UsedQuota', 'ResidueQuota'] });

/** The amount in yuan, and the number of trades. */
export interface IncomeSummary {
  TransAmount: number;
  TransCount: number;
  /** Only set for sales. */
  Profit?: number;
}

export interface IncomeCurvePoint {
  Time: string;
  TransAmount: number;
  Count: number;
  Profit?: number;
}

/** Empty times request the whole income. */
export const getIncome = read<
  { SteamGameID: string; StartTime: string; EndTime: string },
  { SellingInCome: IncomeSummary | null; RentInCome: IncomeSummary | null }
>('GET Customer/GetUserInComeData');
export const getIncomeCurves = read<
  Nothing,
  { SellCurves: IncomeCurvePoint[] | null; RentCurves: IncomeCurvePoint[] | null }
>('GET Customer/GetUserInComeCurveData');
