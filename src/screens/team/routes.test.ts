import { testRoutes, type Start } from '@/testing/testRoutes';
import { createTeam, enterTeam, isLeader, teamOf } from '@service/trade/teams';

const join = ({ world, user }: Start) => {
  if (!teamOf(world, user)) enterTeam(world, user, teamOf(world, world.traders[0]!)!.id);
  return undefined;
};

testRoutes('team', {
  '/CreateTeamView': {},
  '/GoodsTreasureView': {},
  '/IncomeDetailView': {},
  '/IncomePlusView': { params: ({ world }) => ({ teamId: teamOf(world, world.traders[0]!)!.id }) },
  '/NewGoodsTreasureView': {},
  '/SPBTeamNews': { params: join },
  '/SPBWelfareView': {
    params: (start) => {
      if (!isLeader(teamOf(start.world, start.user), start.user)) createTeam(start.world, start.user, '河岸');
      return { teamID: teamOf(start.world, start.user)!.id };
    },
  },
});
