import { changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { RechargeConfig } from '@/core/api/payments';

export const getBalanceLimits = read<Nothing, RechargeConfig>('GET Config/QueryMoneyInchargeConfig');

/** A part of the wallet's records. `Type`: kinds of movements, 0 for all. */
export type FlowFilter = { Type: number[]; StartTime: string; EndTime: string };

export interface MoneyFlowRecord {
  /** What the money has moved for, in words. */
  SubType: string;
  CreateTime: string;
  /** With its sign, as it is shown. */
  ChangeMoney: string;
  /** Yuan that a voucher has saved. */
  Face: number;
  /** 0: no order is behind it; 2: of an order in which the user was buyer or renter; else seller or owner. */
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

/** Yuan. Only the tip of the queried direction is set; it may contain HTML. */
export interface TransferConfig {
  MinMoney: number;
  MoneyToQGBalanceTips?: string;
  QGBalanceToMoneyTips?: string;
}

export const getTransferInConfig = read<Nothing, TransferConfig>('GET Config/QueryMoneyToQGBalanceConfig');
export const getTransferOutConfig = read<Nothing, TransferConfig>('GET Config/QueryQGBalanceToMoneyConfig');
/** 1: from the balance into the purchase fund, 2: back. */
export const transferMoney = changeOnce<{ DealType: 1 | 2; Money: string }, boolean>(
  'POST UserFundManage/TransferInOrOut',
  { failsIf: 'empty', identifiedBy: ['DealType'] },
);

/** Whether a recharge of the purchase fund can be taken back. */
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
  /** Yuan. */
  Amount: number | string;
  CreateDate: string;
  /** 0 nothing was taken back, 1 a refund is on its way, else it has arrived. */
  State: number;
  AllowRefund: boolean;
  CanRefundAmount: number;
  /** Where a refund goes. */
  AccountType: string;
  /** How it was paid. */
  Account: string;
  /** The payment app's number. */
  ThirdOrderId: string;
}

export interface WithdrawRecord {
  /** Yuan. */
  Amount: number | string;
  ServiceFee: number;
  /** "提现成功" and "提现失败" in every language; other states are shown as they are. */
  Schedule: string;
  /** Why it has failed. */
  Remark: string;
  Account: string;
  CreateDate: string;
  /** When the money has arrived. */
  AccountTime: string;
  SerialNum: string;
}

const records = 'UserFundManage/UserRechargeCashOutFlow';
/** 1 of the balance, 4 of the purchase fund. */
export const getRecharges = read<RecordQuery<1 | 4>, Page<RechargeRecord>>(`GET ${records}`);
/** 2 from the balance, 5 from the purchase fund. */
export const getWithdrawals = read<RecordQuery<2 | 5>, Page<WithdrawRecord>>(`GET ${records}`, { reload: 'onFocus' });

/** The terms of withdrawals, in yuan. The tips may contain HTML. */
export interface CashOutConfig {
  /** Percent. */
  FeeRate: number;
  MinFee: number;
  /** `null`: there is none. */
  MaxFee: number | null;
  MinCashOutMoney: number;
  MaxCashOutMoney: number;
  ApplyPageTips: string;
  ApplySuccessTips: string;
}

export const getCashOutConfig = read<Nothing, CashOutConfig>('GET Config/QueryMoneyCashOutConfig');
export const getFundCashOutConfig = read<Nothing, CashOutConfig>('GET Config/QueryQGBalanceCashOutConfig');

/** Frees an amount of withdrawals from their fee. Yuan. */
export interface WithdrawalVoucher {
  ID: string;
  Quota: number;
  UsedQuota: number;
  ResidueQuota: number;
  /** From when and until when it is valid. */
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
  /** What is left of the voucher, as it came, or the amount as typed: whichever is less. */
  UsedQuota?: number | string;
}

export const withdraw = changeOnce<CashOut, boolean>('POST UserFundManage/UserCashOut', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** A voucher for purchases and rents. */
export interface CashCoupon {
  /** Yuan: what it takes off, and from which amount. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  TreadType: string[] | null;
  EffectiveTime: string;
  /** In words of the request's language. */
  Status: string;
  IsAllType: boolean;
  UsedRange: Record<string, string>[] | null;
  /** The order that it was used for: 1 a purchase, 5 a rent. */
  OrderNum: string;
  OrderTreadType: number;
}

/** 0 all, 1 not used, 2 used, 3 expired, 4 invalid. */
export const getCoupons = read<{ status: string; pagesIndex: number; pageSize: number }, Page<CashCoupon>>(
  'GET Voucher/GetVoucherPages',
);
/** 1 valid, 3 expired. */
export const getWithdrawalVouchers = read<
  { Status: string; PageIndex: number; PageSize: number },
  Page<WithdrawalVoucher>
>('GET UserVoucher/UserWithdrawalVoucherList', { zeros: ['Quota', 'UsedQuota', 'ResidueQuota'] });

/** Yuan, and the number of trades. */
export interface IncomeSummary {
  TransAmount: number;
  TransCount: number;
  /** Sales only. */
  Profit?: number;
}

export interface IncomeCurvePoint {
  Time: string;
  TransAmount: number;
  Count: number;
  Profit?: number;
}

/** Without times: since the beginning. */
export const getIncome = read<
  { SteamGameID: string; StartTime: string; EndTime: string },
  { SellingInCome: IncomeSummary | null; RentInCome: IncomeSummary | null }
>('GET Customer/GetUserInComeData');
export const getIncomeCurves = read<
  Nothing,
  { SellCurves: IncomeCurvePoint[] | null; RentCurves: IncomeCurvePoint[] | null }
>('GET Customer/GetUserInComeCurveData');
