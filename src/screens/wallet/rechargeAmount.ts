import { sum, toMoney } from '@/core/helpers/money';
import { checkInputMaxPrice } from '@/core/helpers/typing';
import type { RechargeConfig } from '@/core/api/payments';
import { keepWithin, refusalOf, written, type Limit, type Refusal } from '@/trade/payment/limits';

export const presets = ['100', '200', '300', '500', '1000'] as const;

/** The highest amount in the field, and the highest balance of the purchase fund, in yuan. */
const HIGHEST = 9999999;

/** The limits; `undefined` until they have loaded. */
type Config = Pick<RechargeConfig, 'MinMoney' | 'MaxMoney'> | undefined;

const limitsOf = (config: Config): readonly Limit[] =>
  config
    ? [
        ['most', written(config.MaxMoney), 'wallet_recharge_max_toast'],
        ['least', written(config.MinMoney), 'wallet_recharge_min_toast'],
      ]
    : [];

/** The suggested amount: what is missing, adjusted to the limits. */
export const suggested = (lacking: string, config: Config): string =>
  keepWithin(checkInputMaxPrice(lacking), limitsOf(config)).amount;

/** The amount after its field was blurred: within the limits, with two decimals. */
export function leaveAmount(typed: string, config: Config): { amount: string; refusals: Refusal[] } {
  const { amount, refusals } = keepWithin(typed, limitsOf(config));
  return { amount: amount && toMoney(amount), refusals };
}

/** Why an amount can't be recharged. `held` is the current balance of the purchase fund. */
export const rechargeRefusal = (amount: string, config: Config, held = 0): Refusal | undefined =>
  refusalOf(amount, [...limitsOf(config), ['least', 0.01, 'wallet_recharge_0_toast']]) ??
  refusalOf(sum(held, amount), [['most', toMoney(HIGHEST), 'wallet_ask_recharge_max_toast']]);
