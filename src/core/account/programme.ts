import { activateSpb } from '@/core/api/sharing';
import type { UserInfo } from '@/core/api/user';
import { session } from '@/core/login/session';
import { callApi } from '@/core/net/callApi';
import { getUserInfo } from './loaders';

/** How a user stands in the goods-treasure programme, which teams belong to. Unknown until the user's record is there. */
export type Programme = 'unknown' | 'inactive' | 'active' | 'disabled';

const states: Record<string, Programme> = { 1: 'active', 2: 'disabled' };

export const programmeOf = (user: UserInfo | undefined): Programme =>
  user ? (states[String(user.SpbInfo?.Status)] ?? 'inactive') : 'unknown';

export const isInTeam = (user: UserInfo | undefined): boolean =>
  programmeOf(user) === 'active' && user?.SpbInfo?.IsJoinTeam === true;

/** What the stored user says about the team, while the server's own response isn't there. */
export const storedTeamOf = (user: UserInfo | undefined): { JoinTeam: boolean; TeamId: string; Role?: number } => ({
  JoinTeam: isInTeam(user),
  TeamId: String(user?.SpbInfo?.TeamId ?? ''),
});

/** Whether the user may open and join teams. They may have joined the programme on another phone since their record came. */
export async function mayJoinTeams(): Promise<boolean> {
  const isKnown = !!session.user?.IsOpenSpb;
  return isKnown || (session.isSignedIn && (await getUserInfo()).IsOpenSpb);
}

/** Resolves once the stored record tells of it, too: what the user opens next asks that. */
export async function activateProgramme(): Promise<void> {
  await callApi(activateSpb);
  await getUserInfo({ quiet: true }).catch(() => undefined);
}
