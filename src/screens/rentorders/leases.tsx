import type { ReactElement } from 'react';
import { getOfferStatus, getOrderTimes } from '@/core/api/orders';
import {
  checkRentOrders,
  getRentOrders,
  LeaseRole,
  LeaseState,
  type RentOrderQuery,
  type RentOrderRecord,
} from '@/core/api/rentOrders';
import { withTimeout } from '@/core/helpers/withTimeout';
import { filled } from '@/core/helpers/checks';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import { factsOfAssets } from '@/trade/orders/list/purchases';
import type { OrderRow, OrderSource } from '@/trade/orders/list/useOrderList';
import { rentOrderStateAll } from '@/trade/orders/states';
import { OrderListRentItemView } from './OrderListRentItemView';
import { OrderRentListState } from './OrderRentListState';
import { readLease } from './viewLease';

/** Leases, as their renter or their owner sees them. */
export const leases: OrderSource<RentOrderQuery, RentOrderRecord> = {
  call: getRentOrders,
  idOf: ({ OrderId }) => OrderId,
  enrich: async (rows, signal, game) => {
    const numbers = rows.map(({ OrderId }) => OrderId);
    const [facts, offers] = await Promise.all([
      factsOfAssets(
        rows.map(({ AssetId }) => AssetId),
        rows[0]?.GameId || game,
        signal,
      ),
      withTimeout(callApi(getOfferStatus, numbers, { signal, quiet: true })),
    ]);
    return rows.map((row, at) => ({
      ...row,
      Asset: facts.get(String(row.AssetId)),
      SendPriceState: offers?.[at],
    }));
  },
  latest: async ({ OrderId }) => {
    const [[news] = [], [times] = []] = await Promise.all([
      callApi(checkRentOrders, [OrderId], { quiet: true }).then((found) => found ?? []),
      withTimeout(callApi(getOrderTimes, [OrderId], { quiet: true })).then((found) => found ?? []),
    ]);
    // Servers may leave out `ResetStatus` once an order is no longer reset, so it is cleared here.
    return news && { ResetStatus: null, ...news, ...filled(times) };
  },
};

const closed: readonly number[] = [
  LeaseState.returned,
  LeaseState.boughtOut,
  LeaseState.cancelled,
  LeaseState.defaulted,
  LeaseState.transferred,
];

interface OrderRentListItemProps {
  item: OrderRow<RentOrderRecord>;
  roleType: LeaseRole;
  onTapTimerClose: () => void;
}

/** A lease in a list. */
function OrderRentListItem({ item, roleType, onTapTimerClose }: OrderRentListItemProps) {
  const page = usePage();
  const t = useTexts();
  const order = readLease(item);
  const now = getCurrentSecond(item.answeredAt);
  return (
    <OrderCard
      time={order.PayTime}
      state={rentOrderStateAll(roleType, order, t, now)}
      isOpen={!closed.includes(order.Status)}
      onPress={() => page.push('/OrderRentDetail', { orderId: order.OrderId, roleType, orderType: 5 })}
    >
      <OrderListRentItemView item={order} role={roleType} now={now} />
      <OrderRentListState item={order} roleType={roleType} since={item.answeredAt} timerClose={onTapTimerClose} />
    </OrderCard>
  );
}

type Render = (row: OrderRow<RentOrderRecord>, follow: (row: RentOrderRecord) => void) => ReactElement;
const renderFor =
  (roleType: LeaseRole): Render =>
  (row, follow) => <OrderRentListItem item={row} roleType={roleType} onTapTimerClose={() => follow(row)} />;

/** One constant function per role, so that a new page doesn't re-render the other rows. */
export const renderLease: Record<LeaseRole, Render> = {
  [LeaseRole.renter]: renderFor(LeaseRole.renter),
  [LeaseRole.owner]: renderFor(LeaseRole.owner),
};

/** Any role but the owner counts as renter. */
export const roleOf = (roleType: unknown): LeaseRole =>
  Number(roleType) === LeaseRole.owner ? LeaseRole.owner : LeaseRole.renter;
