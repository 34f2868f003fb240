import type { ReactElement } from 'react';
import { Role, type OrderRecord } from '@/core/api/orders';
import { OrderListItem } from '@/trade/orders/list/OrderListItem';
import type { OrderRow } from '@/trade/orders/list/useOrderList';

type RenderOrder = (item: OrderRow<OrderRecord>, follow: (item: OrderRecord) => void) => ReactElement;

/** The rows of purchases and of sales. They are constants, so that a list doesn't re-render its rows. */
export const renderOrder: Record<Role, RenderOrder> = {
  [Role.buyer]: (item, follow) => <OrderListItem item={item} roleType={Role.buyer} onTapTimerClose={follow} />,
  [Role.seller]: (item, follow) => <OrderListItem item={item} roleType={Role.seller} onTapTimerClose={follow} />,
};
