import { useGameOf } from '@/core/account/selectedGame';
import { checkRentOrders, getRentOrder, LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { statusOf } from '@/trade/leases/lease';
import { gameOf } from '@/trade/listings/item';
import { useOrderPage } from '@/trade/orders/useOrderPage';
import { getBreachPenalty } from './api';
import { ACCEPTED, readLease } from './viewLease';

/** A lease on its page. */
export function useLease(orderId: string, role: number) {
  const page = useOrderPage({
    orderId,
    call: getRentOrder,
    sent: { orderId },
    check: () => callApi(checkRentOrders, [orderId], { quiet: true }),
    stateOf: statusOf,
  });
  const record: RentOrderRecord | undefined = page.order && readLease(page.order);
  const order = record && page.isAccepted ? { ...record, Status: ACCEPTED } : record;
  const game = useGameOf(gameOf(order));
  const hasDefaulted = order?.Status === LeaseState.defaulted && role === LeaseRole.renter;
  const penalty = useApiQuery(getBreachPenalty, [orderId], { fresh: true, quiet: true, when: hasDefaulted, empty: [] });
  return {
    ...page,
    // Without the penalty, a defaulted lease would look as if nothing was owed.
    latestFailure: page.latestFailure ?? (hasDefaulted ? penalty.latestFailure : undefined),
    order,
    /** The order in the state that the server knows, on which its facts depend. */
    record,
    game,
    penalty: hasDefaulted ? penalty.data?.[0] : undefined,
  };
}

export type LoadedLease = ReturnType<typeof useLease>;
