import { refetch } from '@/core/net/queries';
import { getCaseOrder, getCaseOrders, getOpenedItems } from './api';

/** Cases were opened: loads the open lists of orders and items, and an open order's page. */
export function reloadOpened(): void {
  for (const call of [getOpenedItems, getCaseOrders, getCaseOrder]) void refetch(call);
}
