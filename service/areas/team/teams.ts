import { getTeamInvitation, joinTeam, type ShareCodeDetail } from '@/core/api/sharedThings';
import { activateSpb } from '@/core/api/sharing';
import type { UserInfo } from '@/core/api/user';
import { canJoinTeam, joinTeamFromShop } from '@/screens/store/api';
import { serve, serveSignedIn, refuse, type SignedVisit, type Visit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { say } from '@service/records/records';
import { demoPhone, type User, type World } from '@service/world';
import type { Name } from '@service/world/terms';

interface Membership {
  /** Has activated the programme that teams belong to. */
  isOpen: boolean;
  teamId?: string;
}

const memberships = new WeakMap<User, Membership>();

export function membershipOf(user: User): Membership {
  const known = memberships.get(user) ?? { isOpen: user.phone === demoPhone };
  memberships.set(user, known);
  return known;
}

/** The programme's fields in the user's record. */
export function spbOf(user: User): Pick<UserInfo, 'IsOpenSpb' | 'SpbInfo'> {
  const { isOpen, teamId } = membershipOf(user);
  return {
    IsOpenSpb: isOpen,
    SpbInfo: isOpen ? { Status: 1, TeamId: teamId ?? '', IsJoinTeam: !!teamId } : { Status: 0 },
  };
}

/** Each trader leads a team of some others. Its number and its code are its leader's id. */
export function teamOf(leaderId: string, { traders }: World): User[] | undefined {
  const place = traders.findIndex(({ id }) => id === leaderId);
  return place < 0 ? undefined : Array.from({ length: 7 }, (_, step) => traders[(place + step * 3) % traders.length]!);
}

export const teamName = (leader: User, visit: Visit): string =>
  say([`${leader.name}的小队`, `${leader.name}’s team`], visit);

export function teamRecord(leaderId: string, visit: Visit): NonNullable<ShareCodeDetail['TeamInfo']> | undefined {
  const members = teamOf(leaderId, visit.world);
  return (
    members && {
      TeamId: leaderId,
      InviterId: leaderId,
      TeamName: teamName(members[0]!, visit),
      MembersList: members.map(({ name, avatar }, UserRole) => ({ UserRole, UserName: name, Head: avatar })),
    }
  );
}

serveSignedIn(activateSpb, (_sent, { user }) => {
  membershipOf(user).isOpen = true;
  return true;
});

const invalid: Name = ['口令无效', 'This code isn’t valid'];

serve(getTeamInvitation, ({ shareCode }, { world, user }) => {
  const leader = teamOf(shareCode, world)?.[0] ?? refuse(3002, invalid);
  return {
    ShareCode: shareCode,
    ZelHeadImg: leader.avatar,
    ZelNickName: leader.name,
    IsLogin: !!user,
    IsSPBUser: !!user && membershipOf(user).isOpen,
  };
});

/** Refuses whoever can't join this team. */
function checkJoining(teamId: string, { world, user }: SignedVisit): void {
  const membership = membershipOf(user);
  if (!teamOf(teamId, world)) refuse(3002, invalid);
  if (!membership.isOpen) refuse(500, ['请先开通饰品宝', 'Activate Goods Treasure first']);
  if (membership.teamId) refuse(500, ['您已加入其他团队', 'You are in another team already']);
}

function join(teamId: string, visit: SignedVisit): true {
  checkJoining(teamId, visit);
  membershipOf(visit.user).teamId = teamId;
  hub.push(visit.user.id, { type: 13, content: { TeamId: teamId } });
  return true;
}

serveSignedIn(joinTeam, ({ shareCode }, visit) => join(shareCode, visit));
serveSignedIn(joinTeamFromShop, ({ TeamId }, visit) => join(TeamId, visit));
serveSignedIn(canJoinTeam, ({ TeamId }, visit) => {
  checkJoining(TeamId, visit);
  return true;
});
