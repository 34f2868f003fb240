import { useTexts } from '@/core/i18n/texts';
import { reload } from '@/core/net/reload';
import { OrderList } from '@/trade/orders/list/OrderList';
import { OrderSearch } from '@/trade/orders/list/OrderSearch';
import { getRentals } from './api';
import { noConditions, renderRental, rentals } from './rentals';

/** Searches the user's rented accounts. */
export default function OrederRentAccountListSearch() {
  const t = useTexts();
  return (
    <OrderSearch
      placeholder={t('account_search')}
      historyKey="renAccounttHistory"
      onRepeat={() => reload([getRentals])}
    >
      {(QueryContent) => (
        <OrderList source={rentals} conditions={{ ...noConditions, QueryContent }} renderRow={renderRental} />
      )}
    </OrderSearch>
  );
}
