import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HeaderButton } from '@/components/layout/useHeader';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { explain } from '@/trade/links/explain';
import { ProductSellContainer } from './ProductSellContainer';
import { ProductTradeRecordContainer } from './ProductTradeRecordContainer';
import { ReplaceProductStockList } from './ReplaceProductStockList';

export interface ReplaceProductParams {
  /** The initial tab: 0 the stock, 1 the products on sale, 2 the records. */
  type?: number;
}

const HELP = 29;

const tabs: readonly TintedTab[] = [
  { title: 'product_stock', isOwn: true, draw: (isInFront) => <ReplaceProductStockList isInFront={isInFront} /> },
  { title: 'product_sell', isOwn: true, draw: (isInFront) => <ProductSellContainer isInFront={isInFront} /> },
  {
    title: 'product_trade_record',
    isOwn: true,
    draw: (isInFront) => <ProductTradeRecordContainer isInFront={isInFront} />,
  },
];

/** The products of the user's cloud replaces: in stock, on sale, and sold. */
export default function ReplaceProductContainer() {
  const params = useParams('/ReplaceProductContainer');
  const t = useTexts();
  const page = usePage();
  const help = t('replace_product_help');
  return (
    <TintedTabs
      tint={['#D6E4FF', '#22304F']}
      title="replace_product_title"
      right={<HeaderButton icon={CircleHelp} label={help} onPress={() => void explain(page, HELP, help)} />}
      tabs={tabs}
      params={params}
      asked={params?.type}
    />
  );
}
