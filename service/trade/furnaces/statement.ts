import { FurnaceState } from '@/trade/furnace/records';
import type { World } from '@service/world';
import { furnacesOf, sharesOf, type Furnace } from './furnaces';
import type { Statement, Sum } from '../statements';

const ended: readonly Furnace['state'][] = [FurnaceState.completed, FurnaceState.failed, FurnaceState.rejected];

function statementOf(furnace: Furnace): Statement {
  const { id, state, owner, deposit, extra, takeResult } = furnace;
  const isPaid = !takeResult && state !== 'unpaid' && state !== 'calculating';
  const paid = isPaid ? deposit + extra : 0;
  const others = state === FurnaceState.completed ? sharesOf(furnace).filter(({ user }) => user !== owner) : [];
  const rest = others.reduce((left, { income }) => left - income, paid);
  return {
    thing: `furnace ${id}`,
    state,
    paid: [[owner, paid]],
    got: [
      ...others.map(({ user, income }): Sum => [user, income]),
      [owner, isPaid && ended.includes(state) ? rest : 0],
    ],
  };
}

export const ofFurnaces = (world: World): Statement[] => [...furnacesOf(world).values()].map(statementOf);
