import { accMul, compareMoney } from '@/core/helpers/money';
import type { GiftConfig, TeamValue } from '../news/api';

type Kind = 'WelfareValue' | 'GoodsAmount';

/** What a lucky bag takes of the team's value or goods. 0 until gift and winners are chosen. */
export const costOf = (gift: GiftConfig | undefined, winners: number, kind: Kind): number =>
  gift && gift[kind] >= 0 && winners > 0 ? accMul(gift[kind], winners) : 0;

/** Whether the team has enough. Not while anything isn't known or chosen. */
export const isCovered = (
  gift: GiftConfig | undefined,
  winners: number,
  kind: Kind,
  team: TeamValue | undefined,
): boolean =>
  !!gift &&
  !!team &&
  winners > 0 &&
  gift[kind] >= 0 &&
  compareMoney(costOf(gift, winners, kind), kind === 'WelfareValue' ? team.Value : team.GoodsAmount) <= 0;
