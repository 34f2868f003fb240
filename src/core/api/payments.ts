import { read, type Nothing } from '@/core/contract';

/** Whether to warn the buyer of fraud before the payment. `TipDes` may hold markup. */
export const getFraudWarning = read<
  { Amount: string | number; SteamId: string; GameId: string },
  { IsTips: boolean; TipDes: string } | null
>('GET Pay/GetIsNoticeFraudPrevention');

/** How something is paid. Orders remember it. */
export const PayType = { balance: -1, alipay: 1, huabei: 2, instalments: 3, wechat: 4, bank: 5, cloud: 6 } as const;
export type PayType = (typeof PayType)[keyof typeof PayType];
/** The `PayType` of earnest money, which the purchase fund pays. No cash desk offers it. */
export const payByFund = 8;

/** The balance, in yuan. */
export interface WalletTotals {
  /** The whole balance: what is available and what is frozen. */
  Money: number;
  Remaining: number;
  Frozen: number;
  /** What can be withdrawn. */
  CashOutMoney: number;
  /** The Alipay account of the last withdrawal. */
  TransAccount: string;
  /** Proceeds of unsettled sales. They come on top of the balance. */
  WaitSettlementMoney: number;
  /** What the trust programme lets the user spend and transfer of these proceeds; below 0 when more was spent than is covered. */
  AllAvailableWaitSettlementMoney: number;
  AllUsedWaitSettlementMoney: number;
  /** What can be spent of these proceeds on an item for one receiving account. */
  AvailableWaitSettlementMoney: number;
}

/** With a game and a receiving account: what can be spent on an item for that account. */
export const getBalance = read<{ gameId?: string; steamId?: string } | Nothing, WalletTotals>(
  'GET UserFundManage/GetTotalMoney',
  {
    reload: 'onFocus',
    zeros: [
      'Money',
      'Remaining',
      'Frozen',
      'CashOutMoney',
      'WaitSettlementMoney',
      'AllAvailableWaitSettlementMoney',
      'AllUsedWaitSettlementMoney',
    ],
  },
);

/** The fund that backs purchase requests, in yuan: the total, what can be withdrawn, and what can be transferred to the balance. */
export interface PurchaseFundTotals {
  Remaining: number;
  CashOut: number;
  TransferOut: number;
  /** The Alipay account of the last withdrawal. */
  TransAccount: string;
}

export const getPurchaseFund = read<Nothing, PurchaseFundTotals>('GET PurchaseFundManage/GetTotalMoney', {
  reload: 'onFocus',
  failsIf: 'empty',
  zeros: ['Remaining', 'CashOut', 'TransferOut'],
});

/** Yuan. Only the tip of the queried account is set; it may contain HTML. */
export interface RechargeConfig {
  MinMoney: number;
  MaxMoney: number;
  MoneyInchargeTips?: string;
  QGInchargeTips?: string;
}
/** By how much the fund can be recharged at once. */
export const getFundLimits = read<Nothing, RechargeConfig>('GET Config/QueryQGInchargeConfig', { failsIf: 'empty' });

export type PayState = '等待支付' | '支付成功' | '支付失败';
export const getPayState = read<{ payOrderId: string }, { State: PayState }>('GET Pay/QueryPayState');

/** The payment state of a furnace's deposit. `type` 1: of a top-up. */
export const getDepositState = read<{ furnaceId: string; type?: 1 }, { State: PayState }>(
  'GET Furnace/QueryHLPayState',
);
