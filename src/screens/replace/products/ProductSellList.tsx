import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { useTexts } from '@/core/i18n/texts';
import { useQuickAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { getReplaceProducts, type ReplaceProductRecord } from '@/trade/furnace/products/api';
import { openProduct } from '@/trade/furnace/products/openProduct';
import { ProductCard } from '@/trade/furnace/products/ProductCard';
import { ProductTotals } from '@/trade/furnace/products/ProductTotals';
import { useBarCommands } from '@/trade/selection/useBar';
import { getReplaceStatistics } from './api';
import { badges } from './badges';
import { openPrices } from './openPrices';
import { SellingAction } from './ProductBottomView';
import { hasPrice, productRows } from './selection';
import { useProductSelection } from './useProductSelection';

interface ProductSellListProps {
  /** -1 all, 1 in pre-sale, 2 on sale, 6 being bought. */
  state: number;
  inputText: string;
  isInFront: boolean;
}

const { idOf } = productRows;

/** The user's products that are being sold. */
export function ProductSellList({ state, inputText, isInFront }: ProductSellListProps) {
  const page = usePage();
  const t = useTexts();
  const conditions = { PageState: 2, State: state, SPName: inputText } as const;
  const list = usePagedList(getReplaceProducts, conditions, productRows);
  const totals = useApiQuery(getReplaceStatistics, conditions, { quiet: true, keep: true });
  const selected = useProductSelection({
    list: String(state),
    rows: list.rows,
    query: list.key,
    total: list.rows.length,
    isInFront,
  });
  const { selection, chosen } = selected;
  const refresh = () => {
    selected.clear();
    return list.refresh();
  };
  const reprice = useQuickAction((type: 2 | 3) => openPrices(page, chosen, conditions, type));
  useBarCommands('ProductClickBottomChangeNoti', (asked) => {
    if (typeof asked === 'number' || String(asked.state) !== String(state)) return;
    if (asked.type === SellingAction.selectAll) selected.selectAll();
    else if (asked.type === SellingAction.changePrice) void reprice.run(3);
    else if (asked.type === SellingAction.changePreSalePrice) {
      // For buyers, tradable products are no longer in pre-sale.
      if (chosen.some(({ Tradable }) => Tradable !== false)) ToastUtil.showText(t('product_no_pre_sale_price'));
      else void reprice.run(2);
    }
  });

  const renderRow = (product: ReplaceProductRecord) => {
    const badge = badges[product.State];
    return (
      <ProductCard
        product={product}
        price={product.SellPrice}
        badge={badge && { text: t(badge.text), colour: badge.colour }}
        isSelected={selection.ids.includes(product.Id)}
        isFaded={selection.ids.length > 0 && product.State !== selection.state}
        onSelect={() => hasPrice(product) && selected.toggle(product)}
        onOpen={() => openProduct(product)}
      />
    );
  };
  return (
    <GoodsGrid
      list={{ ...list, refresh }}
      idOf={idOf}
      renderRow={renderRow}
      header={list.rows.length ? <ProductTotals totals={totals.data} /> : null}
    />
  );
}
