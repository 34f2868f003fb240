import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import { RMB } from '@/core/settings';

export interface ProductStatistics {
  ProductCount: number;
  /** The server misspells this field. */
  TotalRrice: number;
}

/** The number and value of the products, above a list. */
export function ProductTotals({ totals }: { totals: ProductStatistics | undefined }) {
  const t = useTexts();
  return (
    <AppText size={11} tone="light" align="center" numberOfLines={1} style={[tabularNums, { lineHeight: 28 }]}>
      {totals ? t('product_totals', { count: totals.ProductCount, value: `${RMB}${toMoney(totals.TotalRrice)}` }) : ' '}
    </AppText>
  );
}
