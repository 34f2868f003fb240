import { BountyState } from '@/screens/bounty/records';
import type { World } from '@service/world';
import { bountiesOf, type Bounty } from './bounties';
import type { Statement } from '../statements';

function statementOf(bounty: Bounty): Statement {
  const { id, state, employer, worker, cost, reward, deposit, receiver, result, isUndelivered } = bounty;
  const owed = receiver && !isUndelivered ? 0 : (result?.value ?? 0);
  return {
    thing: `bounty ${id}`,
    state,
    paid: [[employer, cost + reward], ...(worker ? [[worker.user, deposit] as const] : [])],
    got:
      state === BountyState.completed && worker
        ? [
            [worker.user, deposit - owed + cost + reward],
            [employer, owed],
          ]
        : [],
  };
}

export const ofBounties = (world: World): Statement[] =>
  [...bountiesOf(world).values()].filter(({ state }) => state > BountyState.unpaid).map(statementOf);
