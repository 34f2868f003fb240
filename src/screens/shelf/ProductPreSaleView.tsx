import { sameId } from '@/core/helpers/sameId';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { Touchable } from '@/components/buttons/Touchable';
import { PriceInput } from '@/components/forms/PriceInput';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { WearAmount } from '@/components/goods/Wear';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { CS2 } from '@/core/account/selectedGame';
import type { GoodsProperty, SKUInfo } from '@/core/api/market';
import { getShelfPreference } from '@/core/api/shelving';
import { getQueryTradeConfig } from '@/core/api/verification';
import { accMul, compareMoney, saveUpNumber, sum, toMoney } from '@/core/helpers/money';
import { FormScroll } from '@/components/forms/FormPage';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import { dropGone, findFitting } from '@/trade/actions/gone';
import {
  getReplaceProducts,
  getYunReplaceConfig,
  publishPreProducts,
  publishProducts,
} from '@/trade/furnace/products/api';
import { ProductState } from '@/trade/furnace/products/records';
import { referenceText } from '@/trade/listings/listing';
import { takeOver } from '@/trade/shelf/edits';
import { GoodsDescriptionDialog } from '@/trade/shelf/GoodsDescriptionDialog';
import { isPriced, priceText, TradeStyle, type ShelfItem } from '@/trade/shelf/item';
import { askPrices, useOneClickPricing } from '@/trade/shelf/OneClickPricingDialog';
import { preSaleTerms, saleTerms, ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { SureOrnamentShelfView } from '@/trade/shelf/SureOrnamentShelfView';
import { endSelection } from '@/trade/selection/useSelection';

/** An item that the platform keeps for the user after a trade-up game. Prices in yuan. */
export interface ReplaceProduct {
  Id: string;
  AssetId: string;
  GoodsId: string;
  SPName: string;
  GoodsImg?: string | null;
  Icon?: string | null;
  Property?: readonly GoodsProperty[] | null;
  WearValue?: number | null;
  RefPrice?: number | null;
  SellPrice?: number | null;
  Remark?: string | null;
}

export interface ProductPreSaleParams {
  data?: readonly ReplaceProduct[];
  /** 1 starts a pre-sale, 2 edits prices in pre-sale, 3 edits prices on sale. */
  type: 1 | 2 | 3;
}

type Product = Omit<ReplaceProduct, 'SellPrice' | 'Remark'> & { SellPrice: string; Remark: string };

/** The lowest price that is allowed: a percentage of the reference price, or 0 without one. */
const leastPrice = ({ RefPrice }: ReplaceProduct | Product, rate: number | string) =>
  Number(saveUpNumber(accMul(accMul(RefPrice, rate), 0.01)));

/** The products that can still get a price: those in their cool-down or, for type 3, those on sale. */
const findProducts = (ids: readonly string[], type: ProductPreSaleParams['type']) =>
  findFitting(
    ids,
    ({ Id }: ReplaceProduct) => Id,
    async (PageIndex, PageSize) => {
      const State = type === 1 ? -1 : type === 2 ? ProductState.preSale : ProductState.onSale;
      const query = { PageState: type === 1 ? 1 : 2, State, SPName: '', PageIndex, PageSize } as const;
      return (await callApi(getReplaceProducts, query, { quiet: true }))?.PageResult;
    },
    ({ Tradable }) => type === 3 || !Tradable,
  );

/** Sets the prices of items that the platform keeps for the user. */
export default function ProductPreSaleView() {
  const { data = [], type } = useParams('/ProductPreSaleView');
  const t = useTexts();
  const page = usePage();
  const isOnSale = type === 3;
  const isEdit = type !== 1;
  const list = useRef<ListHandle>(null);
  const [first] = useState<readonly Product[]>(() =>
    data.map((product) => ({ ...product, SellPrice: priceText(product.SellPrice), Remark: product.Remark ?? '' })),
  );
  const [products, setProducts] = useState(first);
  // A row's fields unmount when it scrolls out of view, and one-click pricing types nothing, so this compares the
  // prices.
  useEntered(products !== first);
  const [isAgreed, setAgreed] = useState(false);
  const [described, setDescribed] = useState<Product>();
  const [isAsking, setAsking] = useState(false);
  const rate = useApiQuery(getYunReplaceConfig, undefined, { quiet: true }).data?.YunPreMinPrice || 80;
  const preference = useApiQuery(getShelfPreference, undefined, { quiet: true }).data;
  const config = useApiQuery(getQueryTradeConfig, undefined, { quiet: true }).data;
  const band = { MinimumDiscount: 0, MaximumMultiple: config?.MaximumMultiple };
  useHeader({ title: isEdit ? t('os_change_price') : undefined });

  const edit = (id: string, change: Partial<Product>) =>
    setProducts((now) => now.map((product) => (sameId(product.Id, id) ? { ...product, ...change } : product)));
  const show = (index: number) => list.current?.scrollToIndex({ index, animated: true });

  const pricing = useOneClickPricing(async (OneClickConfig) => {
    const prices = await askPrices(
      products.map(({ GoodsId, AssetId }) => ({ SteamGameID: CS2, GoodsID: GoodsId, AssertID: [AssetId] })),
      OneClickConfig,
    );
    const priced = products.map((product) => {
      const found = prices.find(({ AssertsID }) => sameId(AssertsID?.[0], product.AssetId));
      return found ? { ...product, SellPrice: priceText(found.Price) } : product;
    });
    const unpriced = priced.find(({ SellPrice }) => !SellPrice);
    const { SupportSpecial, SupportSticker } = OneClickConfig;
    const reason = SupportSpecial && SupportSticker ? 'kc_no_oneclick_price_tip1' : 'kc_no_oneclick_price_tip2';
    return () => {
      setProducts((now) => takeOver(now, products, priced));
      if (unpriced) ToastUtil.showText(`${unpriced.SPName}${t(reason)}`);
    };
  });

  const publish = useAction(async () => {
    setAsking(false);
    const Results = products.map(({ Id, RefPrice, SellPrice, Remark }) => ({
      ResultId: Id,
      RefPrice,
      SellPrice,
      Description: Remark,
    }));
    const ids = products.map(({ Id }) => Id);
    const leave = () => {
      endSelection(ids);
      page.close();
    };
    // Edited prices can simply be sent again, so only a first pre-sale needs these.
    const hasArrived = async () => (await findProducts(ids, 2)).length === ids.length;
    const wayOut = isEdit ? undefined : { ifUnanswered: leave, hasArrived };
    const sent = isOnSale
      ? callApi(publishProducts, { Results, PublishType: 2 }, wayOut)
      : callApi(publishPreProducts, { Results, PublishType: type }, wayOut);
    const keep = (left: readonly string[]) => setProducts((now) => now.filter(({ Id }) => left.includes(Id)));
    await ToastUtil.showLoading(dropGone(sent, { ids, findLeft: () => findProducts(ids, type), keep }));
    leave();
  });
  const begin = () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_ys_agreement'));
    const unpriced = products.findIndex(({ SellPrice }) => !isPriced(SellPrice));
    if (unpriced >= 0) {
      show(unpriced);
      return ToastUtil.showText(t('kc_input_sell_price'));
    }
    const cheap = products.findIndex((product) => compareMoney(product.SellPrice, leastPrice(product, rate)) < 0);
    if (cheap >= 0) {
      show(cheap);
      return ToastUtil.showText(t('pre_sell_produce_tip', { rate }));
    }
    const isUnusual = products.some(
      ({ SellPrice, RefPrice }) =>
        !(config && !config.MinimumDiscount && !config.MaximumMultiple) &&
        compareMoney(SellPrice, accMul(config?.MaximumMultiple, RefPrice)) > 0,
    );
    if (isOnSale && isUnusual) setAsking(true);
    else void publish.run();
  };

  return (
    <View style={{ flex: 1 }}>
      <TipStrip>{t(isOnSale ? 'sell_produce_tip' : 'pre_sell_produce_tip', { rate })}</TipStrip>
      <List
        ref={list}
        data={products}
        keyExtractor={({ Id }) => Id}
        renderScrollComponent={FormScroll}
        renderItem={({ item }) => (
          <ShelfGoodsItem
            key={item.Id}
            product={item}
            least={leastPrice(item, rate)}
            onPrice={(SellPrice) => edit(item.Id, { SellPrice })}
            onDescribe={() => setDescribed(item)}
          />
        )}
        contentContainerStyle={{ paddingBottom: space.m }}
        style={{ flex: 1 }}
      />
      <ShelvingBottomBar
        agreements={[isOnSale ? saleTerms : preSaleTerms]}
        isChecked={isAgreed}
        onToggleAgree={() => setAgreed(!isAgreed)}
        total={{
          label: `${t('ob_total_price')}${t('colon')}`,
          amount: toMoney(sum(...products.map(({ SellPrice }) => SellPrice))),
        }}
        itemCount={products.length}
        onPressOneClick={pricing.open}
        isEdit={isEdit}
        onPressAvailable={begin}
        isBusy={publish.isBusy}
      />
      {pricing.dialog}
      {described && (
        <GoodsDescriptionDialog
          text={described.Remark}
          isCanDescription={preference?.IsCanDescription}
          onSure={(Remark) => {
            edit(described.Id, { Remark });
            setDescribed(undefined);
          }}
          onClose={() => setDescribed(undefined)}
        />
      )}
      {isAsking && (
        <SureOrnamentShelfView
          data={products.map(asRow)}
          isEdit={isEdit}
          band={band}
          closeClick={() => setAsking(false)}
          sureClick={() => void publish.run()}
        />
      )}
    </View>
  );
}

/** The product in the format of the confirmation. */
const asRow = (product: Product): ShelfItem =>
  ({
    ...product,
    StockId: product.Id,
    GoodsName: product.SPName,
    ReferencePrice: product.RefPrice ?? undefined,
    TreadeStyleId: TradeStyle.sale,
    Property: product.Property ?? [],
    Items: [{ StockId: product.Id, AssetId: product.AssetId }],
  }) as unknown as ShelfItem;

interface ShelfGoodsItemProps {
  product: Product;
  least: number;
  onPrice: (price: string) => void;
  onDescribe: () => void;
}

function ShelfGoodsItem({ product, least, onPrice, onDescribe }: ShelfGoodsItemProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { SPName, RefPrice, SellPrice, Remark, WearValue } = product;
  const open = () =>
    page.push('/SKUNew', {
      goodsInfo: { ...product, Id: product.GoodsId, SteamGameId: CS2 } as unknown as SKUInfo,
      type: 'buy',
    });
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Touchable label={SPName} hitSlop={0} onPress={open}>
          <SmallGoodsPicOnGradientLayer propertyList={product.Property} goodsPic={product.GoodsImg || product.Icon} />
        </Touchable>
        <View style={{ flex: 1, gap: space.xs, justifyContent: 'space-between' }}>
          <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
            {SPName}
          </AppText>
          <View style={{ columnGap: space.s, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' }}>
            <AppText size="small" tone="sub" style={tabularNums}>
              {`${t('cankaojia')} ${referenceText(RefPrice, t)}`}
            </AppText>
            <Touchable hitSlop={{ top: 14, bottom: 14, left: 8, right: 8 }} onPress={open}>
              <AppText size="small" tone="theme">
                {t('sy_gotosku')}
              </AppText>
            </Touchable>
          </View>
        </View>
      </View>
      {Number(WearValue) > 0 && <WearAmount wearAmount={WearValue} />}
      <View style={[styles.line, { borderColor: colours.separatorColor }]}>
        <AppText size={13} tone="sub">
          {t('kc_sale_price')}
        </AppText>
        <PriceInput
          kind="plain"
          start={null}
          size="text"
          hidesClear
          align="right"
          label={`${t('kc_sale_price')}, ${SPName}`}
          placeholder={t('replace_input_sell_price_tip', { money: toMoney(Math.max(least, 0.02)) })}
          value={SellPrice}
          onChangeText={onPrice}
          style={{ flex: 1 }}
        />
        <AppText size={13} tone="sub">
          {t('price_unit').trim()}
        </AppText>
      </View>
      <Touchable
        label={`${t('kc_add_describe')}, ${SPName}`}
        hitSlop={0}
        onPress={onDescribe}
        style={[styles.line, { borderColor: colours.separatorColor }]}
      >
        <AppText size="small" tone="light" numberOfLines={2} style={{ flexShrink: 1 }}>
          {Remark || t('kc_add_describe')}
        </AppText>
        <SquarePen size={13} color={colours.LightGrayTitleColor} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: space.s,
    marginHorizontal: space.m,
    paddingTop: space.m,
    paddingHorizontal: space.m,
    borderRadius: corner.m,
  },
  line: {
    minHeight: 44,
    marginTop: space.s,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 0.5,
  },
});
