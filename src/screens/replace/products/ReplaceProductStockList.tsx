import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { AppText } from '@/components/text/AppText';
import { NamedPrice } from '@/components/text/NamedPrice';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useQuickAction, useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { ReceiveSteamPickerModal } from '@/trade/accounts/ReceiveSteamPickerModal';
import { needSteamAccount } from '@/trade/actions/checks';
import { getReplaceProducts, publishPreProducts, type ReplaceProductRecord } from '@/trade/furnace/products/api';
import { openProduct } from '@/trade/furnace/products/openProduct';
import { ProductCard } from '@/trade/furnace/products/ProductCard';
import { ProductTotals } from '@/trade/furnace/products/ProductTotals';
import { productSorts, type Numeric } from '@/trade/furnace/products/records';
import { useBarCommands } from '@/trade/selection/useBar';
import { endSelection } from '@/trade/selection/useSelection';
import { openSupply } from '@/trade/supply/openSupply';
import { getProductPrices, getReplaceStatistics, withdrawProducts } from './api';
import { badges } from './badges';
import { openPrices } from './openPrices';
import { ProductAction } from './ProductBottomView';
import { isFree, priced, productRows } from './selection';
import { useProductSelection } from './useProductSelection';

const { idOf } = productRows;

function Prices({ products }: { products: readonly (ReplaceProductRecord & { Price: Numeric })[] }) {
  const t = useTexts();
  const colours = useColours();
  return (
    <ScrollView nestedScrollEnabled style={styles.prices}>
      {products.map(({ Id, SPName, RefPrice, Price }, at) => (
        <View key={Id} style={[styles.product, { borderColor: colours.separatorColor, borderTopWidth: at ? 0.5 : 0 }]}>
          <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
            {SPName}
          </AppText>
          <NamedPrice
            name={`${t('cankaojia')}${t('colon')}`}
            nameSize="small"
            amount={knownPrice(RefPrice)}
            size={13}
            tone="sub"
            bold={false}
          />
          <NamedPrice name={`${t('pre_sell_price')}${t('colon')}`} nameSize="small" amount={Price} size={15} />
        </View>
      ))}
    </ScrollView>
  );
}

/** The products of the user's cloud replaces that the platform still keeps. */
export function ReplaceProductStockList({ isInFront }: { isInFront: boolean }) {
  const page = usePage();
  const t = useTexts();
  const [SPName, setText] = useState('');
  const [sort, setSort] = useState(0);
  const { SortType, SortValue } = productSorts[sort]!;
  const conditions = { PageState: 1, State: -1, SPName, SortValue, SortType } as const;
  const list = usePagedList(getReplaceProducts, conditions, productRows);
  const totals = useApiQuery(getReplaceStatistics, conditions, { quiet: true, keep: true });
  const selected = useProductSelection({
    list: '',
    rows: list.rows,
    query: list.key,
    total: totals.data?.ProductCount ?? list.total,
    isInFront,
  });
  const { selection, chosen } = selected;
  const refresh = () => {
    selected.clear();
    return list.refresh();
  };

  const [toWithdraw, setToWithdraw] = useState<readonly string[]>();

  /** Puts products on sale, or withdraws them to Steam. Only one of the two can run at a time. */
  const move = useRowAction(async (ids: readonly string[], send: () => Promise<unknown>) => {
    await ToastUtil.showLoading(send());
    endSelection(ids);
  });
  const price = useQuickAction(async () => {
    if (chosen.some(({ Tradable }) => Tradable !== false)) return ToastUtil.showText(t('product_no_pre_sale'));
    const goodsInfos = chosen.map(({ AssetId, GoodsId }) => ({ AssertID: AssetId, GoodsID: GoodsId }));
    const found = priced(
      chosen,
      (await ToastUtil.showLoading(callApi(getProductPrices, { goodsInfos })))?.goodsPriceInfos,
    );
    if (!found) return ToastUtil.showText(t('product_no_price'));
    if (!(await page.ask({ title: t('sy_preSell'), custom: <Prices products={found} /> }))) return undefined;
    const Results = found.map(({ Id, Price: money }) => ({
      ResultId: Id,
      RefPrice: money,
      SellPrice: money,
      Description: '',
    }));
    return move.run(found.map(idOf), () => callApi(publishPreProducts, { Results, PublishType: 1 }));
  });
  const askWhere = useQuickAction(async () => {
    const ids = chosen.map(idOf);
    await needSteamAccount(page);
    setToWithdraw(ids);
  });
  const withdraw = (ResultIds: readonly string[], ReceiveSteamId: string) => {
    setToWithdraw(undefined);
    const wayOut = { ifUnanswered: () => undefined };
    void move.run(ResultIds, () => callApi(withdrawProducts, { ResultIds, ReceiveSteamId }, wayOut));
  };
  const supply = useQuickAction(async () => {
    const [product] = chosen;
    if (!product?.PurchaseModel) return;
    const { SPName: GoodsName, GoodsImg: Icon, Property, PurchaseModel, AssetId } = product;
    const request = { ...PurchaseModel, GoodsName, Icon, Property };
    const query = { PurchaseId: PurchaseModel.Id, IsYunResult: true, YunAssetId: AssetId };
    await ToastUtil.showLoading(
      openSupply(page, { skuInfo: request, goodsInfo: request, query, type: 1, isYunResult: true }),
    );
  });
  const reprice = useQuickAction(() => openPrices(page, chosen, conditions, 3));
  const actions: Record<ProductAction, () => unknown> = {
    [ProductAction.selectAll]: selected.selectAll,
    [ProductAction.preSale]: () => void price.run(),
    [ProductAction.withdraw]: () => void askWhere.run(),
    [ProductAction.supply]: () => void supply.run(),
  };
  useBarCommands('ProductClickBottomChangeNoti', (action) => {
    if (typeof action === 'number') actions[action as ProductAction]?.();
    // The stock may also list products that are already on sale, whose price can be edited.
    else if (!action.state) void reprice.run();
  });

  const renderRow = (product: ReplaceProductRecord) => {
    const badge = badges[product.State];
    return (
      <ProductCard
        product={product}
        price={product.RefPrice}
        badge={badge && { text: t(badge.text), colour: badge.colour }}
        isSelected={selection.ids.includes(product.Id)}
        isFaded={selection.ids.length > 0 && product.State !== selection.state}
        onSelect={() => isFree(product) && selected.toggle(product)}
        onOpen={() => openProduct(product)}
      />
    );
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <ListSearch scope="云汰换产物" word={SPName} onSearch={setText} />
      </View>
      <View style={styles.sort}>
        <DropdownButton
          title={t(productSorts[sort]!.title)}
          choices={productSorts.map(({ title }) => t(title))}
          selected={sort}
          onChoose={setSort}
        />
      </View>
      <GoodsGrid
        list={{ ...list, refresh }}
        idOf={idOf}
        renderRow={renderRow}
        header={list.rows.length ? <ProductTotals totals={totals.data} /> : null}
        empty={t('product_none')}
        onClear={SPName ? () => setText('') : undefined}
      />
      {toWithdraw && (
        <ReceiveSteamPickerModal
          title={t('cloud_replace_over_tip')}
          cancelClick={() => setToWithdraw(undefined)}
          sureClick={({ SteamId }) => withdraw(toWithdraw, SteamId)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { height: 48, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' },
  sort: { height: 40, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' },
  prices: { marginTop: space.m, maxHeight: 300 },
  product: { marginHorizontal: space.xl, paddingVertical: space.m, gap: space.xs },
});
