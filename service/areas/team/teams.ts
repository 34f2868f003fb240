import { getTeamInvitation, joinTeam, type ShareCodeDetail } from '@/core/api/sharedThings';
import { activateSpb } from '@/core/api/sharing';
import type { UserInfo } from '@/core/api/user';
import { canJoinTeam, joinTeamFromShop } from '@/screens/store/api';
import {
  canCreateTeam,
  closeTeam,
  createTeam,
  enterTeam,
  exchangeVouchers,
  getMemberPictures,
  getMostPopular,
  getStrongest,
  getTeam,
  getTeamLimit,
  getTeamRates,
  getTeamRelation,
} from '@/screens/team/api';
import { refuse, serve, serveSignedIn, type Visit } from '@service/core/dispatch';
import { asText, say, yuan } from '@service/records/records';
import * as teams from '@service/trade/teams';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, serverTime } from '@service/world/time';
import { addQuota } from '../wallet/vouchers';

/** What one voucher takes of a team's limit, in fen. */
export const VOUCHER = 10_000;

/** The programme's fields in the user's record. */
export function spbOf(world: World, user: User): Pick<UserInfo, 'IsOpenSpb' | 'SpbInfo'> {
  const isOpen = teams.isActivated(world, user);
  const isDisabled = teams.isDisabled(user);
  const team = teams.teamOf(world, user);
  return {
    IsOpenSpb: isOpen || isDisabled,
    SpbInfo: {
      Status: asText(isDisabled ? 2 : isOpen ? 1 : 0),
      // The staff writes it, for everybody.
      Remark: isDisabled ? '异常交易 (unusual trades)' : '',
      TeamId: (isOpen && team?.id) || '',
      IsJoinTeam: isOpen && !!team,
      ShareCode: isOpen ? teams.inviteCodeOf(user) : '',
    },
  };
}

export const teamName = (team: teams.Team, visit: Pick<Visit, 'language'>): string => say(team.name, visit);

export function teamRecord(id: string, visit: Visit): NonNullable<ShareCodeDetail['TeamInfo']> | undefined {
  const team = teams.teamById(visit.world, id);
  return (
    team && {
      TeamId: team.id,
      InviterId: teams.leaderOf(team).id,
      TeamName: teamName(team, visit),
      MembersList: team.members.map(({ user }, UserRole) => ({ UserRole, UserName: user.name, Head: user.avatar })),
    }
  );
}

serveSignedIn(activateSpb, (_sent, { world, user }) => {
  if (!user.certified) refuse(500010, ['请先完成实名认证', 'Please verify your identity first']);
  teams.activate(world, user);
  return true;
});

serve(getTeamInvitation, ({ shareCode }, { world, user }) => {
  const inviter = teams.userByInviteCode(world, shareCode) ?? refuse(3002, ['口令无效', 'This code isn’t valid']);
  return {
    ShareCode: shareCode,
    ZelHeadImg: inviter.avatar,
    ZelNickName: inviter.name,
    IsLogin: !!user,
    IsSPBUser: !!user && teams.isActivated(world, user),
    IsSPBTeam: !!teams.teamOf(world, inviter),
  };
});

serveSignedIn(joinTeam, ({ shareCode }, { world, user }) => {
  const inviter = teams.userByInviteCode(world, shareCode);
  teams.enterTeam(world, user, (inviter && teams.teamOf(world, inviter)?.id) ?? '', inviter?.id);
  return true;
});
serveSignedIn(joinTeamFromShop, ({ TeamId, InviterId }, { world, user }) => {
  teams.enterTeam(world, user, TeamId, InviterId);
  return true;
});
serveSignedIn(enterTeam, ({ TeamId, InviterId }, { world, user }) => ({
  TeamId: teams.enterTeam(world, user, TeamId, InviterId).id,
}));
serveSignedIn(canJoinTeam, ({ TeamId }, { world, user }) => {
  teams.checkJoining(world, user, TeamId);
  return true;
});

serveSignedIn(canCreateTeam, (_sent, { world, user }) => {
  teams.checkCreating(world, user);
  return true;
});
serveSignedIn(createTeam, ({ TeamName }, { world, user }) => ({
  TeamId: teams.createTeam(world, user, TeamName.trim()).id,
}));
serveSignedIn(closeTeam, (_sent, { world, user }) => teams.closeTeam(world, user));

serveSignedIn(getTeamRelation, (_sent, { world, user }) => {
  const team = teams.teamOf(world, user);
  return {
    JoinTeam: !!team,
    TeamId: team?.id ?? '',
    Role: !team ? 0 : teams.isLeader(team, user) ? 1 : 2,
    SPBEnable: teams.isActivated(world, user),
  };
});

const find = (id: string, world: World): teams.Team =>
  teams.teamById(world, id) ?? refuse(3002, ['该团队不存在或已注销', 'This team no longer exists']);

/** Percent: more members earn more. */
const rateOf = ({ members }: teams.Team): number => Math.min(5, 0.03 + members.length * 0.011);

serve(getTeam, ({ TeamId }, visit) => {
  const { world, user } = visit;
  const team = find(TeamId, world);
  const leader = teams.leaderOf(team);
  return {
    TeamId: team.id,
    TeamName: teamName(team, visit),
    LeaderName: leader.name,
    LeaderImg: leader.avatar,
    MaxAmount: yuan(Math.max(...team.members.map((member) => teams.listedValue(member.user)))),
    GainRatio: Number(rateOf(team).toFixed(4)),
    TeamSize: team.members.length,
    CanClose: leader === user,
  };
});

serve(getMemberPictures, (_sent, { world }) => world.traders.slice(0, 6).map(({ avatar }) => avatar));

serve(getTeamRates, ({ TeamId }, { world }) => {
  const team = find(TeamId, world);
  const random = randomFrom(`rates ${team.id}`);
  return Array.from({ length: 14 }, (_, at) => {
    const now = rateOf(team) * (0.7 + (at / 14) * 0.3) * random.between(0.92, 1.08);
    return {
      Date: serverTime(Date.now() - (13 - at) * day),
      Rate: Number(now.toFixed(4)),
      CurrentRate: Number((now * 0.6).toFixed(4)),
      MaxRate: asText(Number((now * 1.35).toFixed(4))),
    };
  });
});

serve(getStrongest, ({ TeamId }, { world }) => {
  const team = find(TeamId, world);
  return team.members
    .map(({ user }) => ({
      UserId: user.id,
      UserName: user.name,
      UserHead: user.avatar,
      UserRole: teams.isLeader(team, user) ? 1 : 2,
      Amount: yuan(teams.listedValue(user)),
    }))
    .sort((one, other) => other.Amount - one.Amount);
});
serve(getMostPopular, ({ TeamId }, { world }) => {
  const team = find(TeamId, world);
  return team.members
    .map(({ user }) => ({
      UserName: user.name,
      UserHead: user.avatar,
      Popularity: team.members.filter(({ invitedBy }) => invitedBy === user).length,
    }))
    .sort((one, other) => other.Popularity - one.Popularity);
});

serveSignedIn(getTeamLimit, ({ TeamId }, { world }) => {
  const team = find(TeamId, world);
  const limit = teams.limitOf(team);
  return { Limit: yuan(limit), RemainingLimit: yuan(Math.max(0, limit - teams.givenIn(world, team).limit)) };
});

serveSignedIn(exchangeVouchers, ({ RecipientUserId, ExchangeCount }, { world, user }) => {
  const team = teams.teamOf(world, user);
  if (!team || !teams.isLeader(team, user)) return refuse(1, ['只有团长可以兑换', 'Only the leader can do this']);
  const recipient =
    team.members.find((member) => member.user.id === RecipientUserId)?.user ??
    refuse(1, ['该用户不在您的团队', 'They aren’t in your team']);
  const price = ExchangeCount * VOUCHER;
  const given = teams.givenIn(world, team);
  if (!Number.isInteger(ExchangeCount) || ExchangeCount < 1 || teams.limitOf(team) - given.limit < price)
    refuse(1, ['剩余额度不足', 'Not enough is left of the limit']);
  given.limit += price;
  for (let count = 0; count < ExchangeCount; count++) addQuota(world, recipient, VOUCHER);
  return true;
});
