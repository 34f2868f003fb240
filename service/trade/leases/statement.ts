import { LeaseState } from '@/core/api/rentOrders';
import type { World } from '@service/world';
import { compensationFor, incomeFrom, paidFor, rentOf, rentOrdersOf, type RentOrder } from './leases';
import type { Statement, Sum } from '../statements';

const { unpaid, cancelled, transferred, returned, boughtOut, defaulted } = LeaseState;

function statementOf(lease: RentOrder): Statement {
  const { num, state, renter, owner, price, days, deposit, discount, isFree, renewals, waived = 0, penalty } = lease;
  const isCredit = lease.security === '301';
  const isKept = state === boughtOut || state === defaulted;
  // On credit, only what is added later is paid at once. The payment app pays the rest in the end.
  const renewed = isCredit ? renewals.reduce((sum, { amount }) => sum + amount, 0) : 0;
  const byRenter = paidFor(lease) + renewed + (penalty?.recovered ?? 0) - (isKept && !isCredit ? waived : 0);
  const byOthers = isCredit
    ? rentOf(lease) - renewed - waived + (isKept ? deposit : 0)
    : discount + (isFree ? price * days : 0);
  const got: Sum[] = [
    [renter, lease.refund ?? 0],
    [owner, incomeFrom(lease) + (isKept ? compensationFor(lease) : 0)],
  ];
  return {
    thing: `lease ${num}`,
    state,
    paid: [
      [renter, byRenter],
      ['platform', byOthers],
    ],
    got: state === returned || isKept ? got : [],
  };
}

// A lease that was sold goes on as its buyer's.
export const ofLeases = (world: World): Statement[] =>
  [...rentOrdersOf(world).values()]
    .filter(({ state }) => state !== unpaid && state !== cancelled && state !== transferred)
    .map(statementOf);
