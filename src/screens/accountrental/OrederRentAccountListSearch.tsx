import { useTexts } from '@/core/i18n/texts';
import { OrderList } from '@/trade/orders/list/OrderList';
import { OrderSearch } from '@/trade/orders/list/OrderSearch';
import { noConditions, renderRental, rentals } from './rentals';

/** Searches the user's rented accounts. */
export default function OrederRentAccountListSearch() {
  const t = useTexts();
  return (
    <OrderSearch placeholder={t('account_search')} historyKey="renAccounttHistory">
      {(QueryContent) => (
        <OrderList source={rentals} conditions={{ ...noConditions, QueryContent }} renderRow={renderRental} />
      )}
    </OrderSearch>
  );
}
