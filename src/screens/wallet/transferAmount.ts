import type { Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import { keepWithin, refusalOf, written, type Limit, type Refusal } from '@/trade/payment/limits';

/** "in" is from the balance to the purchase fund, "out" the other way. */
export type Direction = 'in' | 'out';

export const transferTexts = {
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
} as const satisfies Record<Direction, Record<string, TextKey>>;

/** In yuan. Unknown limits aren't checked. */
interface Limits {
  min: number | undefined;
  max: Amount;
}
type Texts = (typeof transferTexts)[Direction];

const limitsOf = ({ min, max }: Limits, texts: Texts, tooMuch: TextKey): readonly Limit[] => [
  ['least', min, texts.tooLittle],
  ['most', written(max), tooMuch],
];

/** The amount after its field was blurred: raised to the minimum, then lowered to the available amount. */
export const keepInLimits = (typed: string, limits: Limits, texts: Texts): { amount: string; refusals: Refusal[] } =>
  keepWithin(typed, limitsOf(limits, texts, texts.adjusted));

/** Why an amount can't be transferred. */
export const transferRefusal = (amount: string, limits: Limits, texts: Texts): Refusal | undefined =>
  amount ? refusalOf(amount, limitsOf(limits, texts, texts.tooMuch)) : { says: texts.empty };
