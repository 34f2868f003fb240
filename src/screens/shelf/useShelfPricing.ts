import { useTexts } from '@/core/i18n/texts';
import { useGame } from '@/core/account/selectedGame';
import { ToastUtil } from '@/core/ToastUtil';
import { takeOver } from '@/trade/shelf/edits';
import { askPrices, useOneClickPricing, type OneClickPricing } from '@/trade/shelf/OneClickPricingDialog';
import { applyPrices, findUnpriced, getGoodIs } from '@/trade/shelf/pricing';
import type { ShelfRows } from '@/trade/shelf/useShelfRows';

/** One-click pricing for sales and rents. `onPriced` runs before the new prices are applied. */
export function useShelfPricing(
  { rows, isMerged, setRows }: Pick<ShelfRows, 'rows' | 'isMerged' | 'setRows'>,
  terms: Parameters<typeof applyPrices>[2],
  onPriced: () => void,
): OneClickPricing {
  const t = useTexts();
  const game = useGame();
  return useOneClickPricing(async (rule) => {
    const prices = await askPrices(getGoodIs(rows, game), rule, isMerged);
    return () => {
      onPriced();
      const priced = prices.length || isMerged ? applyPrices(rows, prices, terms) : rows;
      setRows((now) => takeOver(now, rows, priced));
      const unpriced = findUnpriced(priced, rule);
      if (unpriced) ToastUtil.showText(`${unpriced.name}${t(unpriced.reason)}`);
    };
  });
}
