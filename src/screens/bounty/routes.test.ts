import { testRoutes, type Start } from '@/testing/testRoutes';
import { bestAccount, bountiesOf } from '@service/trade/bounties/bounties';
import { receiveRecord } from '@service/trade/bounties/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { BountyState } from './records';

/** One that the user can take, with what the account has for it. */
function openBounty(start: Start) {
  const bounty = [...bountiesOf(start.world).values()].find(
    ({ employer, state, isKept }) => employer !== start.user && state === BountyState.waiting && isKept,
  )!;
  return { bounty, account: bestAccount(bounty, start.user).account! };
}

testRoutes('bounty', {
  '/BountyReplaceContaier': {},
  '/CreateBountyFurnaceView': {
    params: ({ world, user }) => ({
      formulaID: [...formulasOf(world).values()].find(
        ({ owner, materials }) => owner === user && materials.every(({ wear }) => wear !== undefined),
      )!.id,
    }),
  },
  '/BountryFurnaceInfnDetailView': { params: (start) => ({ SJId: openBounty(start).bounty.id }) },
  '/BountryFurnaceAddMetDetailView': {
    params: (start) => {
      const { bounty, account } = openBounty(start);
      return { data: receiveRecord(bounty, account, start) };
    },
  },
  '/BountryAddMetBottomView': {
    params: (start) => {
      const { bounty, account } = openBounty(start);
      return { SteamId: account.steamId, MatId: bounty.slots[0]!.id, AddedAssetIds: [], onChoose: () => undefined };
    },
  },
});
