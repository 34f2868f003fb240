import type { TextKey } from '@/core/i18n/texts';
import { CaseOrderState, CaseRole, type BoxOrderRecord } from '../api';

/** Fills in the status, since servers may omit the 0 of unpaid orders. */
export const readOrder = (order: BoxOrderRecord): BoxOrderRecord => ({
  ...order,
  Status: order.Status || CaseOrderState.unpaid,
});

type Order = Pick<BoxOrderRecord, 'Status' | 'RemainingTime'>;

/** What the last line of an order shows: the reason of its cancellation, the remaining time for the payment, or the amount. */
export function stateLineOf({ Status, RemainingTime }: Order, role: CaseRole) {
  const state = Status;
  const isPaid = state === CaseOrderState.opening || state === CaseOrderState.completed;
  const isUnpaid = state === CaseOrderState.unpaid && (RemainingTime ?? 0) > 0;
  const label: TextKey | undefined = isPaid
    ? role === CaseRole.buyer
      ? 'box_order_real_pay'
      : 'box_order_real_in'
    : isUnpaid && role === CaseRole.buyer
      ? 'box_order_expect_pay'
      : undefined;
  return {
    showsReason: state === CaseOrderState.cancelled,
    showsTime: isUnpaid,
    showsAmount: isPaid || isUnpaid,
    label,
  };
}
