import { get } from '@/core/contract';

/** Whether a buyer should be warned of fraud before he pays. `TipDes` may hold markup. */
export const getFraudWarning = get<
  { Amount: string | number; SteamId: string; GameId: string },
  { IsTips: boolean; TipDes: string }
>('Pay/GetIsNoticeFraudPrevention');

/** How something is paid. Orders remember it. */
export const PayType = { balance: -1, alipay: 1, huabei: 2, instalments: 3, wechat: 4, bank: 5, cloud: 6 } as const;
export type PayType = (typeof PayType)[keyof typeof PayType];

/** Yuan. Money of sales that aren't settled yet can pay for some items; it stands beside the balance. */
export interface Balance {
  Remaining: number;
  AvailableWaitSettlementMoney: number;
}

/** With a game and a receiving account, what can be spent on an item for it. */
export const getBalance = get<{ gameId?: string; steamId?: string }, Balance>('UserFundManage/GetTotalMoney');

export type PayState = '等待支付' | '支付成功' | '支付失败';
export const getPayState = get<{ payOrderId: string }, { State: PayState }>('Pay/QueryPayState');
