import { compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import type { Refusal } from './rechargeAmount';

/** From the balance into the purchase fund, or back. */
export type Direction = 'in' | 'out';

type Part = 'available' | 'field' | 'empty' | 'tooLittle' | 'adjusted' | 'tooMuch' | 'sure' | 'success';

export const transferTexts: Record<Direction, Record<Part, TextKey>> = {
  in: {
    available: 'wallet_transfer_in_money',
    field: 'wallet_transfer_in_money_input',
    empty: 'wallet_transfer_in_money_input_tip',
    tooLittle: 'wallet_transfer_in_money_min',
    adjusted: 'wallet_transfer_in_money_max',
    tooMuch: 'wallet_transfer_in_money_max_tip',
    sure: 'wallet_transfer_in_money_sure',
    success: 'wallet_transfer_in_success',
  },
  out: {
    available: 'wallet_transfer_out_money',
    field: 'wallet_transfer_out_money_input',
    empty: 'wallet_transfer_out_money_input_tip',
    tooLittle: 'wallet_transfer_out_money_min',
    adjusted: 'wallet_transfer_out_money_max',
    tooMuch: 'wallet_transfer_out_money_max_tip',
    sure: 'wallet_transfer_out_money_sure',
    success: 'wallet_transfer_out_success',
  },
};

/** Yuan; undefined until they have loaded. */
interface Limits {
  min: number | undefined;
  max: Amount;
}
type Texts = (typeof transferTexts)[Direction];

const isBelow = (amount: Amount, limit: Amount) => limit !== undefined && compareMoney(amount, limit) < 0;
const isAbove = (amount: Amount, limit: Amount) => limit !== undefined && compareMoney(amount, toMoney(limit)) > 0;

/** The amount after its field has lost the focus: raised to the minimum, then lowered to what is there. */
export function keepInLimits(
  typed: string,
  { min, max }: Limits,
  texts: Texts,
): { amount: string; refusals: Refusal[] } {
  const refusals: Refusal[] = [];
  let amount = typed;
  if (!typed) return { amount, refusals };
  if (isBelow(amount, min)) {
    amount = String(min);
    refusals.push({ says: texts.tooLittle, values: { price: amount } });
  }
  if (isAbove(amount, max)) {
    amount = toMoney(max);
    refusals.push({ says: texts.adjusted });
  }
  return { amount, refusals };
}

/** Why an amount can't be transferred. */
export function transferRefusal(amount: string, { min, max }: Limits, texts: Texts): Refusal | undefined {
  if (!amount) return { says: texts.empty };
  if (isBelow(amount, min)) return { says: texts.tooLittle, values: { price: String(min) } };
  if (isAbove(amount, max)) return { says: texts.tooMuch };
  return undefined;
}
