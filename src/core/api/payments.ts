import { get } from '@/core/contract';

/** Whether to warn the buyer of fraud before the payment. `TipDes` may hold markup. */
export const getFraudWarning = get<
  { Amount: string | number; SteamId: string; GameId: string },
  { IsTips: boolean; TipDes: string }
>('Pay/GetIsNoticeFraudPrevention');

/** How something is paid. Orders remember it. */
export const PayType = { balance: -1, alipay: 1, huabei: 2, instalments: 3, wechat: 4, bank: 5, cloud: 6 } as const;
export type PayType = (typeof PayType)[keyof typeof PayType];
/** The `PayType` of earnest money, which the purchase fund pays. No cash desk offers it. */
export const payByFund = 8;

/** Yuan. The proceeds of unsettled sales come on top of the balance, and pay for some items only. */
export interface Balance {
  Remaining: number;
  AvailableWaitSettlementMoney: number;
}

/** With a game and a receiving account: what can be spent on an item for that account. */
export const getBalance = get<{ gameId?: string; steamId?: string }, Balance>('UserFundManage/GetTotalMoney');

export type PayState = '等待支付' | '支付成功' | '支付失败';
export const getPayState = get<{ payOrderId: string }, { State: PayState }>('Pay/QueryPayState');
