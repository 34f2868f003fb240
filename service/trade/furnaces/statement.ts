import { FurnaceState } from '@/trade/furnace/records';
import type { World } from '@service/world';
import { furnacesOf, sharesOf, type Furnace } from './furnaces';
import type { Statement, Sum } from '../statements';

const ended: readonly Furnace['state'][] = [FurnaceState.completed, FurnaceState.failed, FurnaceState.rejected];

function statementOf(furnace: Furnace): Statement {
  const { id, state, owner, deposit, extra, takeResult } = furnace;
  const others = state === FurnaceState.completed ? sharesOf(furnace).filter(({ user }) => user !== owner) : [];
  const owed = others.reduce((sum, { income }) => sum + income, 0);
  const deposited = state === 'unpaid' || state === 'calculating' ? 0 : deposit + extra;
  // Without a deposit, its owner pays for what others have added, once it is over.
  const paid = takeResult ? owed : deposited;
  return {
    thing: `furnace ${id}`,
    state,
    paid: [[owner, paid]],
    got: [...others.map(({ user, income }): Sum => [user, income]), [owner, ended.includes(state) ? paid - owed : 0]],
  };
}

export const ofFurnaces = (world: World): Statement[] => [...furnacesOf(world).values()].map(statementOf);
