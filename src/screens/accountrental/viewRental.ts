import { ComplaintState, RentalState, type RentAccountOrder } from '@/core/api/accountRentals';

/** What an order's line says about it. */
export type RentalPhase =
  /** Its money is on its way, or never comes: then the order is gone after a while. */
  | 'unpaid'
  /** The time runs. */
  | 'running'
  /** The time is over, but the server hasn't ended it yet. */
  | 'updating'
  | 'complaining'
  | 'withdrawn'
  | 'over'
  | 'none';

export interface RentalView {
  phase: RentalPhase;
  /** The unlock code and the login tool show. */
  canPlay: boolean;
  /** Other accounts are recommended. */
  isDone: boolean;
  /** The line about the refund: none, still unknown, or the amount. */
  refund: 'none' | 'pending' | 'known';
}

const phases: Partial<Record<number, RentalPhase>> = {
  [RentalState.unpaid]: 'unpaid',
  [RentalState.completed]: 'over',
  [RentalState.withdrawn]: 'withdrawn',
};

/** Servers may leave out a 0. */
export const complaintOf = ({ ComplaintStatus }: Pick<RentAccountOrder, 'ComplaintStatus'>): number =>
  ComplaintStatus || ComplaintState.none;

/** What a rental shows and allows with so many seconds left. */
export function viewRental(
  {
    Status,
    IsOrderComplaint,
    ComplaintStatus,
  }: Pick<RentAccountOrder, 'Status' | 'IsOrderComplaint' | 'ComplaintStatus'>,
  left: number,
): RentalView {
  const complaint = IsOrderComplaint ? complaintOf({ ComplaintStatus }) : ComplaintState.none;
  if (Status !== RentalState.running) {
    const isWithdrawn = Status === RentalState.withdrawn;
    return {
      phase: phases[Status] ?? 'none',
      canPlay: false,
      isDone: true,
      refund: isWithdrawn ? 'known' : 'none',
    };
  }
  if (complaint === ComplaintState.open)
    return { phase: 'complaining', canPlay: false, isDone: true, refund: 'pending' };
  if (complaint === ComplaintState.accepted)
    return { phase: 'withdrawn', canPlay: false, isDone: true, refund: 'known' };
  const isKnown = complaint === ComplaintState.none || complaint === ComplaintState.closed;
  return { phase: !isKnown ? 'none' : left > 0 ? 'running' : 'updating', canPlay: true, isDone: false, refund: 'none' };
}
