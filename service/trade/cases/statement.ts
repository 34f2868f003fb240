import { CaseOrderState, ItemState } from '@/screens/box/api';
import type { World } from '@service/world';
import { caseOrdersOf, type CaseOrder } from './orders';
import type { Statement } from '../statements';

function statementOf({ num, state, price, count, items, buyer, set }: CaseOrder): Statement {
  const isSent = ({ state }: CaseOrder['items'][number]) => state === ItemState.protected || state === ItemState.done;
  const unsent = items.filter((item) => item.state === ItemState.void);
  const penalty = unsent.reduce((sum, { penalty = 0 }) => sum + penalty, 0);
  return {
    thing: `cases ${num}`,
    state,
    paid: [
      [buyer, price * count],
      [set.owner, penalty],
    ],
    got: [
      [set.owner, price * items.filter(isSent).length],
      [buyer, price * unsent.length + penalty],
    ],
  };
}

export const ofCases = (world: World): Statement[] =>
  [...caseOrdersOf(world).values()].filter(({ state }) => state > CaseOrderState.unpaid).map(statementOf);
