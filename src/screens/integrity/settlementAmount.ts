import { compareMoney } from '@/core/helpers/money';
import type { TextKey, TextValues } from '@/core/i18n/texts';

interface Refusal {
  says: TextKey;
  values?: TextValues;
}

/** Why an amount can't be transferred to the balance. Yuan. */
export function settlementRefusal(
  amount: string,
  available: number,
  { MinCashOutMoney: min, MaxCashOutMoney: max }: { MinCashOutMoney: number; MaxCashOutMoney: number },
  hasAgreed: boolean,
): Refusal | undefined {
  if (!amount) return { says: 'rezazodizeve_wallet_withdraw_inputtoast' };
  if (compareMoney(amount, 0) === 0) return { says: 'settlement_zero' };
  if (compareMoney(amount, available) > 0) return { says: 'rezazodizeve_wallet_withdraw_money_max' };
  if (compareMoney(amount, min) < 0) return { says: 'rezazodizeve_wallet_withdraw_money_min', values: { price: min } };
  if (compareMoney(amount, max) > 0)
    return { says: 'rezazodizeve_wallet_withdraw_money_max_tip', values: { price: max } };
  return hasAgreed ? undefined : { says: 'settlement_agree_first' };
}
