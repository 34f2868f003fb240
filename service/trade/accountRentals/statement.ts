import { RentalState } from '@/core/api/accountRentals';
import type { World } from '@service/world';
import { accountRentalsOf } from './accountRentals';
import type { Statement } from '../statements';

export const ofAccountRentals = (world: World): Statement[] =>
  [...accountRentalsOf(world).values()]
    .filter(({ state }) => state !== RentalState.unpaid)
    .map(({ num, state, paid, deposit, refund, renter }) => ({
      thing: `account ${num}`,
      state,
      paid: [[renter, paid]],
      got: [[renter, Math.min(paid, refund || (state === RentalState.completed ? deposit : 0))]],
    }));
