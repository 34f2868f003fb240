import { useParams } from '@/core/navigation/router';
import { OrderList } from '@/trade/orders/list/OrderList';
import type { RentalState } from '@/core/api/accountRentals';
import { noConditions, renderRental, rentals } from './rentals';

export interface RentalListParams {
  /** The state of the listed orders; 0 for all. */
  type: RentalState | 0;
}

/** The user's rented accounts in one state. */
export default function OrederRentAccountList() {
  const { type } = useParams('/OrederRentAccountList');
  return (
    <OrderList
      source={rentals}
      scope={String(type)}
      conditions={{ ...noConditions, Status: type }}
      belongs={({ Status }) => !type || Status === type}
      renderRow={renderRental}
      hasWear={false}
    />
  );
}
