import { refetch } from '@/core/net/queries';
import { getCaseHall, getCaseOrder, getCaseOrders, getOpenedItems } from './api';

/** Cases were opened: loads the open lists of orders and items, and an open order's page. */
export function reloadOpened(): void {
  for (const call of [getOpenedItems, getCaseOrders, getCaseOrder]) void refetch(call);
}

/** Sets were put on sale or taken off: loads the open lists of them. */
export const reloadSets = (): void => void refetch(getCaseHall);
