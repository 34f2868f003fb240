import { PagedList } from '@/components/lists/PagedList';
import { emit } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/queries';
import { CaseRole, getCaseOrders, type BoxOrderRecord } from '../api';
import { withArrival } from '../arrival';
import { CaseOrderRow } from './CaseOrderRow';

const idOf = ({ OrderNum }: BoxOrderRecord): string => OrderNum;

interface MyBoxOrderListProps {
  /** `OrderType`. */
  type: number;
  roleType: CaseRole;
}

/** Orders of one kind, as their buyer or the cases' owner sees them. */
export function MyBoxOrderList({ type, roleType }: MyBoxOrderListProps) {
  const list = usePagedList(getCaseOrders, { RoleType: roleType, OrderType: type }, { idOf, complete: withArrival });

  const renderRow = (item: BoxOrderRecord) => (
    <CaseOrderRow
      item={item}
      roleType={roleType}
      onPress={() => Router.navigate('/MyBoxOrderDetail', { orderId: item.OrderNum, roleType })}
      timerClose={() => emit('LastCountRefreshNoti')}
    />
  );
  return (
    <PagedList list={list} idOf={idOf} renderRow={renderRow} contentStyle={{ paddingHorizontal: 15, paddingTop: 10 }} />
  );
}
