import { useGame } from '@/core/account/selectedGame';
import { LeaseRole } from '@/core/api/rentOrders';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { OrderList } from '@/trade/orders/list/OrderList';
import { OrderSearch } from '@/trade/orders/list/OrderSearch';
import { leases, renderLease, roleOf } from './leases';

export interface RentOrderSearchParams {
  /** The states to search; empty for all. */
  type?: readonly string[];
  /** 1 renter, 2 owner. */
  roleType?: number | string;
}

/** Searches the items that the user has rented or rented out. */
export default function OrderRentListSearch() {
  const { type = [], roleType } = useParams('/OrderRentListSearch') ?? {};
  const role = roleOf(roleType);
  const t = useTexts();
  const game = useGame();
  return (
    <OrderSearch
      key={game}
      placeholder={t('sy_input_key_new')}
      historyKey={`${Number(game)}${role === LeaseRole.renter ? 'rentHistory' : 'rentOutHistory'}`}
    >
      {(GoodsName) => (
        <OrderList
          source={leases}
          conditions={{ UserRole: role, Status: type, GoodsName, GameId: game }}
          renderRow={renderLease[role]}
        />
      )}
    </OrderSearch>
  );
}
