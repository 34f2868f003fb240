import { OrderState, type OrderRecord } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { OrderBuyListItemView } from '../OrderBuyListItemView';
import { OrderBuyListState } from '../OrderBuyListState';
import { pageOfRecord } from '../openOrder';
import { stateOf } from '../states';
import { OrderCard } from './OrderCard';
import type { OrderRow } from './useOrderList';

interface OrderListItemProps {
  item: OrderRow<OrderRecord>;
  roleType: number;
  onTapTimerClose: (item: OrderRecord) => void;
}

/** The row of a purchase or sale. */
export function OrderListItem({ item, roleType, onTapTimerClose }: OrderListItemProps) {
  const page = usePage();
  const t = useTexts();
  return (
    <OrderCard
      time={item.CreateTime}
      state={stateOf(item, roleType, t)}
      isOpen={item.State !== OrderState.cancelled && item.State !== OrderState.completed}
      onPress={() => page.push(...(pageOfRecord(item, roleType) as [never, never]))}
    >
      <OrderBuyListItemView itemData={item} roleType={roleType} />
      <OrderBuyListState
        item={item}
        roleType={roleType}
        since={item.answeredAt}
        timerClose={() => onTapTimerClose(item)}
      />
    </OrderCard>
  );
}
