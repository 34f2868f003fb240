import { Role, type OrderClaim, type OrderRecord, type Seconds } from '@/core/api/orders';
import { isEmpty } from '@/core/helpers/checks';
import { isPositive, sum, toMoney } from '@/core/helpers/money';
import type { t as texts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';

/** What an order or lease waits for, in one line: a text, then a countdown or an amount, then the rest of the text. */
export interface StateLine {
  stateText: string;
  countdownSeconds?: number;
  /** An amount or date instead of the countdown. */
  countdownText?: string;
  stateTip?: string;
}

/** Whether the countdown of a line is over while its text continues after it. The line makes no sense then. */
export const isIncomplete = (
  { countdownText, countdownSeconds = 0, stateTip }: StateLine,
  left = countdownSeconds,
): boolean => !!stateTip && countdownText === undefined && left <= 0;

/** The placeholder of an amount or countdown in a text. */
const GAP = '###$$$';

/** Converts a time to whole seconds. Anything that isn't a number counts as 0. */
export const secondsOf = (value: Seconds | undefined): number => Math.trunc(Number(value)) || 0;

/** Splits a text at its placeholder, into the parts before and after it. */
export const roundGap = (text: string): [before: string, behind?: string] =>
  text.split(GAP).slice(0, 2) as [string, string?];

type Cancelled = Pick<OrderRecord, 'CurrentReasons' | 'PunishMoney' | 'Bond' | 'TransFee' | 'Responsible'>;

/** The viewer's loss or gain from a cancelled order. */
function amountOfCancelled(order: Cancelled, isBuyer: boolean): number {
  const { PunishMoney, Bond, TransFee, Responsible } = order;
  const isBlamed = Responsible === 1 || Responsible === 2;
  const fee = isBuyer && Responsible === 1 ? TransFee : 0;
  if (isPositive(PunishMoney)) return sum(PunishMoney, fee);
  return isBlamed ? sum(Bond, fee) : 0;
}

/** The reason why an order was cancelled, with the amount inserted. */
export function reasonLine(order: Cancelled, roleType: number): StateLine {
  const [stateText, stateTip] = roundGap(order.CurrentReasons ?? '');
  if (stateTip === undefined) return { stateText };
  const amount = amountOfCancelled(order, Number(roleType) === Role.buyer);
  return { stateText, countdownText: `${RMB}${toMoney(amount)}`, stateTip };
}

/** The buyer's claim after an order was cancelled. An empty record means that there is none. */
export function viewClaim(
  claim: OrderClaim | null | undefined,
  t: typeof texts,
): { claim: OrderClaim; line: StateLine } | undefined {
  if (!claim || isEmpty(claim.Status)) return undefined;
  const stateText = claim.Status < 900 ? t('claim_running') : `${t('claim_note')}${claim.ReMark ?? ''}`;
  return { claim, line: { stateText } };
}
