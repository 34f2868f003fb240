import { ComplaintState, RentalState, type RentAccountOrder } from '@/core/api/accountRentals';

/** The state of a rental, as its page and its row show it. */
export type RentalPhase =
  /** The payment is on its way. If it doesn't arrive, the server deletes the order after a while. */
  | 'unpaid'
  | 'running'
  /** The time is over, but the server hasn't ended the rental yet. */
  | 'updating'
  | 'complaining'
  | 'withdrawn'
  | 'over'
  | 'none';

export interface RentalView {
  phase: RentalPhase;
  /** Whether the unlock code and the login steps are shown. */
  canPlay: boolean;
  /** Whether other accounts are recommended. */
  isDone: boolean;
  /** The row with the refund: hidden, without an amount yet, or with it. */
  refund: 'none' | 'pending' | 'known';
}

const phases: Partial<Record<number, RentalPhase>> = {
  [RentalState.unpaid]: 'unpaid',
  [RentalState.completed]: 'over',
  [RentalState.withdrawn]: 'withdrawn',
};

/** The state of the complaint. Servers may omit a 0. */
export const complaintOf = ({ ComplaintStatus }: Pick<RentAccountOrder, 'ComplaintStatus'>): number =>
  ComplaintStatus || ComplaintState.none;

/** Derives what a rental shows and allows from its state and its remaining seconds. */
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
