import { change, get, post, single, untold, withRecord, type Nothing, type Page } from '@/core/contract';
import type { RechargeConfig } from '@/core/api/payments';

export const getBalanceLimits = get<Nothing, RechargeConfig>('Config/QueryMoneyInchargeConfig');

/** A part of the wallet's records. `Type`: kinds of movements, 0 for all. */
export type FlowFilter = { Type: number[]; StartTime: string; EndTime: string };

export interface MoneyFlowRecord {
  /** What the money has moved for, in words. */
  SubType: string;
  CreateTime: string;
  /** With its sign, as it is shown. */
  ChangeMoney: string | number;
  /** Yuan that a voucher has saved. */
  Face: number;
  /** 0: no order is behind it; 2: of an order in which the user was buyer or renter; else seller or owner. */
  SellType: number;
  OrderType: number;
  /** The order's number. */
  SerialNum: string;
  IsPreSale: boolean;
}

export const getFlowTotals = untold(
  post<FlowFilter, { InCome: number; Expenditure: number }>('UserFundManage/GetUserMoneyTotal'),
);
export const getFlows = untold(
  post<FlowFilter & { PageIndex: number; PageSize: number }, Page<MoneyFlowRecord>>(
    'UserFundManage/GetUserMoneyFlowApp',
  ),
);

/** Yuan. Only the tip of the queried direction is set; it may contain HTML. */
export interface TransferConfig {
  MinMoney: number;
  MoneyToQGBalanceTips?: string;
  QGBalanceToMoneyTips?: string;
}

export const getTransferInConfig = get<Nothing, TransferConfig>('Config/QueryMoneyToQGBalanceConfig');
export const getTransferOutConfig = get<Nothing, TransferConfig>('Config/QueryQGBalanceToMoneyConfig');
/** 1: from the balance into the purchase fund, 2: back. */
export const transferMoney = single(
  withRecord(change(post<{ DealType: 1 | 2; Money: string }, boolean>('UserFundManage/TransferInOrOut'))),
  ['DealType'],
);

/** Whether a recharge of the purchase fund can be taken back. */
export const hasRefundableRecharge = get<Nothing, boolean>('UserFundManage/ExistRechargeRefund');
export const refundRecharge = single(
  change(get<{ serialNum: string; refundMoney: string }, unknown>('UserFundManage/PurchaseRechargeRefund')),
  ['serialNum'],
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
  Amount: number;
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
  Amount: number;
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
export const getRecharges = get<RecordQuery<1 | 4>, Page<RechargeRecord>>(records);
/** 2 from the balance, 5 from the purchase fund. */
export const getWithdrawals = untold(get<RecordQuery<2 | 5>, Page<WithdrawRecord>>(records));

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

export const getCashOutConfig = get<Nothing, CashOutConfig>('Config/QueryMoneyCashOutConfig');
export const getFundCashOutConfig = get<Nothing, CashOutConfig>('Config/QueryQGBalanceCashOutConfig');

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
export const getWithdrawalVoucher = get<{ withdrawalMoney: string }, WithdrawalVoucher | null>(
  'UserVoucher/GetUserWithdrawalVoucher',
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

export const withdraw = single(withRecord(change(post<CashOut, boolean>('UserFundManage/UserCashOut'))), []);

/** A voucher for purchases and rents. */
export interface CashCoupon {
  /** Yuan: what it takes off, and from which amount. */
  Face: number;
  MeetMoney: number;
  VoucherName: string;
  TreadType: string[];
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
export const getCoupons = get<{ status: string; pagesIndex: number; pageSize: number }, Page<CashCoupon>>(
  'Voucher/GetVoucherPages',
);
/** 1 valid, 3 expired. */
export const getWithdrawalVouchers = get<
  { Status: string; PageIndex: number; PageSize: number },
  Page<WithdrawalVoucher>
>('UserVoucher/UserWithdrawalVoucherList');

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
export const getIncome = get<
  { SteamGameID: string; StartTime: string; EndTime: string },
  { SellingInCome: IncomeSummary | null; RentInCome: IncomeSummary | null }
>('Customer/GetUserInComeData');
export const getIncomeCurves = get<
  Nothing,
  { SellCurves: IncomeCurvePoint[] | null; RentCurves: IncomeCurvePoint[] | null }
>('Customer/GetUserInComeCurveData');
