import { useGame } from '@/core/account/selectedGame';
import { Role } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { OrderList } from '@/trade/orders/list/OrderList';
import { isInTab } from '@/trade/orders/list/current';
import { listedTypes, orderQuery, purchases } from '@/trade/orders/list/purchases';
import { OrderSearch } from '@/trade/orders/list/OrderSearch';
import { renderOrder } from './renderOrder';

export interface OrderSearchParams {
  /** 0 for purchases, anything else for sales. */
  roleType?: number | string;
  /** The trade types to search. */
  orderType?: readonly number[];
  /** The order state to search; -1 for all. */
  type?: number | string;
}

/** Searches the user's purchases or sales. Ignores the filter of the list. */
export default function OrderBuyListSearch() {
  const { roleType = Role.buyer, orderType = listedTypes, type = -1 } = useParams('/OrderBuyListSearch') ?? {};
  const t = useTexts();
  const game = useGame();
  const role = Number(roleType) === Role.buyer ? Role.buyer : Role.seller;
  const tab = String(type);
  return (
    <OrderSearch
      key={game}
      placeholder={t('sy_input_key_new')}
      historyKey={`${Number(game)}${role === Role.buyer ? 'orderBuyHistory' : 'orderSaleHistory'}`}
    >
      {(QueryContent) => (
        <OrderList
          source={purchases}
          conditions={{ ...orderQuery(role, game), QueryContent, TradeType: orderType, DetailsState: tab }}
          belongs={({ State }) => isInTab(State, tab)}
          renderRow={renderOrder[role]}
        />
      )}
    </OrderSearch>
  );
}
