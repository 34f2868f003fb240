import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { usePage } from '@/core/navigation/page';
import { timed, usePagedList } from '@/core/net/pagedList';
import { OrderSkeletons } from '@/trade/orders/list/OrderList';
import { CaseRole, getCaseOrders, type BoxOrderRecord } from '../api';
import { useRowsEnd } from '../widgets/useRowsEnd';
import { CaseOrderRow } from './CaseOrderRow';
import { readOrder } from './rules';

const idOf = ({ OrderNum }: BoxOrderRecord): string => OrderNum;

interface MyBoxOrderListProps {
  /** The `OrderType` of the listed orders. */
  type: number;
  roleType: CaseRole;
}

const EDGE = 15;

/** A list of orders, for their buyer or the owner of the cases. */
export function MyBoxOrderList({ type, roleType }: MyBoxOrderListProps) {
  const page = usePage();
  const list = usePagedList(
    getCaseOrders,
    { RoleType: roleType, OrderType: type },
    { idOf, enrich: (page) => timed({ ...page, PageResult: page.PageResult.map(readOrder) }) },
  );
  useRowsEnd(list.rows);

  const renderRow = (item: BoxOrderRecord) => (
    <CaseOrderRow
      item={item}
      roleType={roleType}
      onPress={() => page.navigate('/MyBoxOrderDetail', { orderId: item.OrderNum, roleType })}
    />
  );
  return (
    <PagedList
      list={list}
      idOf={idOf}
      renderRow={renderRow}
      loading={
        <View style={{ marginHorizontal: -EDGE }}>
          <OrderSkeletons hasWear={false} />
        </View>
      }
      contentStyle={{ paddingHorizontal: EDGE, paddingTop: 10 }}
    />
  );
}
