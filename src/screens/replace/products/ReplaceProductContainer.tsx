import { useState } from 'react';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HeaderButton } from '@/components/layout/useHeader';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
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
  const [isHelping, setHelping] = useState(false);
  const help = useApiQuery(getTip, { tipType: HELP }, { quiet: true });
  return (
    <>
      <TintedTabs
        tint={['#D6E4FF', '#22304F']}
        title="replace_product_title"
        right={<HeaderButton icon={CircleHelp} label={t('replace_product_help')} onPress={() => setHelping(true)} />}
        tabs={tabs}
        params={params}
        asked={params?.type}
      />
      <CommonAlert
        visible={isHelping}
        title={t('replace_product_help')}
        htmlString={help.data?.tipContent}
        sure={t('trade_up_got_it')}
        closeClick={() => setHelping(false)}
      />
    </>
  );
}
