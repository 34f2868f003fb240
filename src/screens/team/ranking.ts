import { isPositive, type Amount } from '@/core/helpers/money';
import type { TeamSeller } from './api';

const PLACES = 3;

/** The first three members with a value above 0, in the server's order. */
export const topThree = <Member>(members: readonly Member[], valueOf: (member: Member) => Amount): Member[] =>
  members.filter((member) => isPositive(valueOf(member))).slice(0, PLACES);

/** The members to whom a leader can give vouchers: the leader, and the three with the most on sale. */
export function recipientsOf(rows: readonly TeamSeller[]): TeamSeller[] {
  const leader = rows.find(({ UserRole }) => UserRole === 1);
  const others = rows.filter(({ UserRole, Amount }) => UserRole !== 1 && isPositive(Amount)).slice(0, PLACES);
  return [...(leader ? [leader] : []), ...others];
}
