import { isEmpty } from '@/core/helpers/checks';
import { accMul, compareMoney } from '@/core/helpers/money';
import type { GiftConfig, TeamValue } from '../news/api';

type Kind = 'WelfareValue' | 'GoodsAmount';

/** What a lucky bag takes of the team's value or goods, once gift and winners are chosen. */
export const costOf = (gift: GiftConfig | undefined, winners: number, kind: Kind): number | undefined =>
  gift && !isEmpty(gift[kind]) && winners > 0 ? accMul(gift[kind], winners) : undefined;

/** Whether the team has enough. Not while anything isn't known or chosen. */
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
