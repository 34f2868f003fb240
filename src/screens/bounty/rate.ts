import { accMul, saveDownNumber, sum, toMoney } from '@/core/helpers/money';
import { checkNumberInput } from '@/core/helpers/typing';

const [LEAST, MOST] = [5, 20];

/** Parses the typed reward, in per cent of the material fee. Limits it to 5 to 20, but keeps a first digit that may become more. */
export function readRate(typed: string): string {
  const digits = checkNumberInput(typed)
    .replace(/^0+(?=\d)/, '')
    .slice(0, 2);
  if (digits === '' || digits === '1' || digits === '2') return digits;
  return String(Math.min(MOST, Math.max(LEAST, Number(digits))));
}

export const isRateTooLow = (rate: string): boolean => Number(rate) < LEAST;

/** Identifies the payment for an unpaid bounty by the reward, since the server returns no id when it is created. */
export const unpaidBounty = (reward: number | string): string => `bounty ${toMoney(reward)}`;

/** The reward, rounded down, and the total that the employer pays, with the material fee. */
export function costsOf(materials: number | string, rate: string): { reward: string; total: string } {
  const reward = saveDownNumber(accMul(accMul(materials, rate || 0), 0.01));
  return { reward, total: toMoney(sum(materials, reward)) };
}
