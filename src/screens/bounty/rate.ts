import { accMul, saveDownNumber, sum, toMoney } from '@/core/helpers/money';
import { checkNumberInput } from '@/core/helpers/typing';

const [LEAST, MOST] = [5, 20];

/** Reads the bounty's share of the material fee, in per cent, as it is typed: 5 to 20, or the first digit of more. */
export function readRate(typed: string): string {
  const digits = checkNumberInput(typed)
    .replace(/^0+(?=\d)/, '')
    .slice(0, 2);
  if (digits === '' || digits === '1' || digits === '2') return digits;
  return String(Math.min(MOST, Math.max(LEAST, Number(digits))));
}

export const isRateTooLow = (rate: string): boolean => Number(rate) < LEAST;

/** Names an unpaid bounty for its payment, by what the worker earns: the server returns no id when it is created. */
export const unpaidBounty = (reward: number | string): string => `bounty ${toMoney(reward)}`;

/** What the employer pays: the bounty, rounded down, on top of the material fee. */
export function costsOf(materials: number | string, rate: string): { reward: string; total: string } {
  const reward = saveDownNumber(accMul(accMul(materials, rate || 0), 0.01));
  return { reward, total: toMoney(sum(materials, reward)) };
}
