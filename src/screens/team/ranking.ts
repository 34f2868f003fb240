import { isPositive, type Amount } from '@/core/helpers/money';
import type { TeamSeller } from './api';

const PLACES = 3;

/** The first three that have anything, in the server's order. */
export const topThree = <Member>(members: readonly Member[], valueOf: (member: Member) => Amount): Member[] =>
  members.filter((member) => isPositive(valueOf(member))).slice(0, PLACES);

/** Whom a leader can give vouchers: himself, and the three members with the most on sale. */
export function recipientsOf(rows: readonly TeamSeller[]): TeamSeller[] {
  const leader = rows.find(({ UserRole }) => UserRole === 1);
  const others = rows.filter(({ UserRole, Amount }) => UserRole !== 1 && isPositive(Amount)).slice(0, PLACES);
  return [...(leader ? [leader] : []), ...others];
}
