import { compareMoney, sum, toMoney } from '@/core/helpers/money';
import type { TextKey, TextValues } from '@/core/i18n/texts';
import { checkDecimalInput } from '@/core/helpers/typing';
import type { RechargeConfig } from '@/core/api/payments';

export const presets = ['100', '200', '300', '500', '1000'] as const;

/** The limit of the field, and of the purchase fund. Yuan. */
const HIGHEST = 9999999;

export const typeAmount = (typed: string): string => {
  const amount = checkDecimalInput(typed, 2);
  return compareMoney(amount, HIGHEST) > 0 ? String(HIGHEST) : amount;
};

/** Undefined until they have loaded. */
type Limits = Pick<RechargeConfig, 'MinMoney' | 'MaxMoney'> | undefined;

export interface Refusal {
  says: TextKey;
  values?: TextValues;
}

/** The limit that an amount exceeds, with its message. */
function brokenLimit(amount: string, limits: Limits): (Refusal & { limit: string }) | undefined {
  if (!limits) return undefined;
  const { MinMoney, MaxMoney } = limits;
  const broken = (says: TextKey, at: number) => ({ says, limit: toMoney(at), values: { price: toMoney(at) } });
  if (compareMoney(toMoney(amount), MaxMoney) > 0) return broken('wallet_recharge_max_toast', MaxMoney);
  if (compareMoney(toMoney(amount), MinMoney) < 0) return broken('wallet_recharge_min_toast', MinMoney);
  return undefined;
}

/** The amount after its field has lost the focus: within the limits, with two decimals. */
export function leaveAmount(typed: string, limits: Limits): { amount: string; refusal?: Refusal } {
  if (!typed) return { amount: typed };
  const refusal = brokenLimit(typed, limits);
  return { amount: refusal?.limit ?? toMoney(typed), refusal };
}

/** Why an amount can't be recharged. `held`: the present total of the purchase fund. */
export function refusalOf(amount: string, limits: Limits, held = 0): Refusal | undefined {
  const broken = brokenLimit(amount, limits);
  if (broken) return broken;
  if (compareMoney(toMoney(amount), 0) === 0) return { says: 'wallet_recharge_0_toast' };
  if (compareMoney(sum(held, toMoney(amount)), HIGHEST) > 0)
    return { says: 'wallet_ask_recharge_max_toast', values: { price: toMoney(HIGHEST) } };
  return undefined;
}
