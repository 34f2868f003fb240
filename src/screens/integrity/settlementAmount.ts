import { refusalOf, type Refusal } from '@/trade/payment/limits';

/** The reason why an amount (in yuan) can't be transferred to the balance. */
export function settlementRefusal(
  amount: string,
  available: number,
  config: { MinCashOutMoney: number; MaxCashOutMoney: number },
  hasAgreed: boolean,
): Refusal | undefined {
  if (!amount) return { says: 'rezazodizeve_wallet_withdraw_inputtoast' };
  const refusal = refusalOf(amount, [
    ['least', 0.01, 'settlement_zero'],
    ['most', available, 'rezazodizeve_wallet_withdraw_money_max'],
    ['least', config.MinCashOutMoney, 'rezazodizeve_wallet_withdraw_money_min'],
    ['most', config.MaxCashOutMoney, 'rezazodizeve_wallet_withdraw_money_max_tip'],
  ]);
  return refusal ?? (hasAgreed ? undefined : { says: 'settlement_agree_first' });
}
