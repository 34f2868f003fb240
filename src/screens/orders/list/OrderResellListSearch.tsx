import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { reload } from '@/core/net/reload';
import { OrderSearch } from '@/trade/orders/list/OrderSearch';
import { getResales } from '../api';
import { ResaleList } from './resales';

/** Searches the items that the user sells on, by name. */
export default function OrderResellListSearch() {
  const t = useTexts();
  const game = useGame();
  return (
    <OrderSearch
      key={game}
      placeholder={t('sy_input_key')}
      historyKey={`${Number(game)}resellHistory`}
      onRepeat={() => reload([getResales])}
    >
      {(word) => <ResaleList status="0" word={word} />}
    </OrderSearch>
  );
}
