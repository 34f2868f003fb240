import { isEmpty } from '@/core/helpers/checks';
import { accMul, compareMoney } from '@/core/helpers/money';
import type { GiftConfig, TeamValue } from '../news/api';

type Kind = 'WelfareValue' | 'GoodsAmount';

/** How much of the team's value or goods a lucky bag costs; `undefined` until gift and winners are selected. */
export const costOf = (gift: GiftConfig | undefined, winners: number, kind: Kind): number | undefined =>
  gift && !isEmpty(gift[kind]) && winners > 0 ? accMul(gift[kind], winners) : undefined;

/** Whether the team can pay for the lucky bag. False while something isn't known or selected. */
export function isCovered(
  gift: GiftConfig | undefined,
  winners: number,
  kind: Kind,
  team: TeamValue | undefined,
): boolean {
  const cost = costOf(gift, winners, kind);
  const held = kind === 'WelfareValue' ? team?.Value : team?.GoodsAmount;
  return cost !== undefined && !!team && compareMoney(cost, held) <= 0;
}
