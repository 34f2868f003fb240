import { isSentByBuyer, OrderState, type OrderRecord, type OrderStateRecord, type OrderTimes } from '@/core/api/orders';
import { filled } from '@/core/helpers/checks';
import { sameId } from '@/core/helpers/sameId';

/** The tabs of purchases and sales, by their number on the server. */
export const OrderTab = { all: '-1', unpaid: '7', underWay: '8', completed: '6', cancelled: '3' } as const;
export type OrderTab = (typeof OrderTab)[keyof typeof OrderTab];

const ownTabs: Partial<Record<number, OrderTab>> = {
  [OrderState.unpaid]: OrderTab.unpaid,
  [OrderState.completed]: OrderTab.completed,
  [OrderState.cancelled]: OrderTab.cancelled,
};

/** Whether an order with this state belongs to the tab. */
export const isInTab = (state: number, tab: string): boolean =>
  tab === OrderTab.all || tab === (ownTabs[state] ?? OrderTab.underWay);

/**
 * Whether the order's state may be outdated, since it waits for a step on Steam or by the other party. Its state is
 * then loaded separately.
 */
export function isWaiting(order: Pick<OrderRecord, 'SendOfferRole' | 'State'>): boolean {
  const states: readonly number[] = isSentByBuyer(order)
    ? [OrderState.toSend, OrderState.unpaid, OrderState.preSale]
    : [OrderState.toAccept, OrderState.preSale];
  return states.includes(order.State);
}

/**
 * The latest state of an order, in the format of its row. Empty fields are ignored, so that the row keeps its own
 * values.
 */
export function newsOf(
  orderId: string,
  states: readonly OrderStateRecord[] | null | undefined,
  times: readonly OrderTimes[] | null | undefined,
): Partial<OrderRecord> | undefined {
  const state = states?.find(({ OrderNum }) => sameId(OrderNum, orderId));
  if (!state) return undefined;
  const time = times?.find(({ OrderId }) => sameId(OrderId, orderId));
  return filled<Partial<OrderRecord>>({
    State: state.OrderState,
    DetailsState: state.DetailOrderState,
    CurrentReasons: state.CurrentReasons,
    Responsible: state.Responsible,
    IsPayeddeposit: state.IsPayFinal,
    ExceptionTime: time?.ExceptionTime,
    SendOfferAfterCancelTotalTime: time?.SendOfferAfterCancelTotalTime,
    SendOfferAfterCancelExpiry: time?.SendOfferAfterCancelExpiry,
    CancelType: time?.CancelType,
  });
}
