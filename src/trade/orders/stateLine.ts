import { Role, type OrderClaim, type OrderRecord, type Seconds } from '@/core/api/orders';
import { isEmpty } from '@/core/helpers/checks';
import { isPositive, sum, toMoney } from '@/core/helpers/money';
import type { t as texts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';

/** What an order or a lease is waiting for, in one line: a text, a countdown or an amount, and the rest of the text. */
export interface StateLine {
  stateText: string;
  /** Counts down from so many seconds. */
  countdownSeconds?: number;
  /** An amount or a date in the countdown's place. */
  countdownText?: string;
  stateTip?: string;
}

/** A text that goes on behind its countdown says nothing once that is over. */
export const isIncomplete = (
  { countdownText, countdownSeconds = 0, stateTip }: StateLine,
  left = countdownSeconds,
): boolean => !!stateTip && countdownText === undefined && left <= 0;

/** The place of an amount or a countdown in a text. */
const GAP = '###$$$';

/** A number of whole seconds; what isn't a number is no time. */
export const secondsOf = (value: Seconds | undefined): number => Math.trunc(Number(value)) || 0;

/** The text round a gap: before it, and behind it up to another one. */
export const roundGap = (text: string): [before: string, behind?: string] =>
  text.split(GAP).slice(0, 2) as [string, string?];

type Cancelled = Pick<OrderRecord, 'CurrentReasons' | 'PunishMoney' | 'Bond' | 'TransFee' | 'Responsible'>;

/** What it costs or brings the viewer. */
function amountOfCancelled(order: Cancelled, isBuyer: boolean): number {
  const { PunishMoney, Bond, TransFee, Responsible } = order;
  const isBlamed = Responsible === 1 || Responsible === 2;
  const fee = isBuyer && Responsible === 1 ? TransFee : 0;
  if (isPositive(PunishMoney)) return sum(PunishMoney, fee);
  return isBlamed ? sum(Bond, fee) : 0;
}

/** Why something was cancelled, with the amount in its place. */
export function reasonLine(order: Cancelled, roleType: number): StateLine {
  const [stateText, stateTip] = roundGap(order.CurrentReasons ?? '');
  if (stateTip === undefined) return { stateText };
  const amount = amountOfCancelled(order, Number(roleType) === Role.buyer);
  return { stateText, countdownText: `${RMB}${toMoney(amount)}`, stateTip };
}

/** How far the buyer's claim is, once a cancelled order has one. An empty record is none. */
export function viewClaim(
  claim: OrderClaim | null | undefined,
  t: typeof texts,
): { claim: OrderClaim; line: StateLine } | undefined {
  if (!claim || isEmpty(claim.Status)) return undefined;
  const stateText = claim.Status < 900 ? t('claim_running') : `${t('claim_note')}${claim.ReMark ?? ''}`;
  return { claim, line: { stateText } };
}
