import { hasId } from '@/core/helpers/sameId';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { PriceInput } from '@/components/forms/PriceInput';
import { GoodsName } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { getQueryTradeConfig } from '@/core/api/verification';
import { sum, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, shownFailure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { AboveKeyboard } from '@/platform/keyboard';
import { List } from '@/platform/list';
import type { ListingRecord } from '@/trade/listings/listing';
import { DiscountBadge } from '@/trade/packages/DiscountBadge';
import { getOneClickPrices } from '@/trade/shelf/api';
import { isPriced, priceText } from '@/trade/shelf/item';
import { useOneClickPricing } from '@/trade/shelf/OneClickPricingDialog';
import { warnsOfStickers, YinhuaTipView } from '@/trade/shelf/YinhuaTipView';
import { NoticeStrip } from '@/trade/listings/NoticeStrip';
import {
  distanceOf,
  isSpecialItem,
  isThePricingAbnormal,
  nameOf,
  referenceOf,
  totalReference,
  type PackItem,
} from './packRules';
import { sellPackage } from './sellPackage';
import { PackSureOrnamentShelfView } from './PackSureOrnamentShelfView';

export interface PackSaleParams {
  data?: readonly PackItem[];
  /** The package is already on sale, and its price is edited. */
  editPrice?: boolean;
  goodsData?: { GoodsNum: string; SellPrice: number | string; RefPrice?: number | string };
}

const GAP = 15;

/** Sells several items as a package at one price, or edits the price of such a package. */
export default function PackSaleShelvesView() {
  const { data = [], editPrice = false, goodsData } = useParams('/PackSaleShelvesView');
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const game = useGame();
  const { insets, isNarrow } = useScreen();
  const first = editPrice ? priceText(goodsData?.SellPrice) : '';
  const [price, setPrice] = useState(first);
  // Includes prices that one-click pricing has set.
  useEntered(price !== first);
  const [hasNotice, setNotice] = useState(true);
  const [question, setQuestion] = useState<'price' | 'stickers'>();
  const closeQuestion = () => setQuestion(undefined);
  const band = useApiQuery(getQueryTradeConfig, undefined, { quiet: true }).data ?? {};

  const total = totalReference(data);
  const unknown = data.find((item) => referenceOf(item) === undefined);
  const distance = unknown ? undefined : distanceOf(price, total);
  const isSpecial = data.some(isSpecialItem);
  const hasStickers = data.some(({ Stickers }) => Stickers?.length);
  useHeader({
    title: editPrice ? t('os_change_price') : t('pack_sale_title_with_count', { count: data.length }),
  });

  const refuse = (reason: string): never => {
    ToastUtil.showLongText(reason);
    setPrice('');
    throw shownFailure();
  };
  const pricing = useOneClickPricing(async (OneClickConfig) => {
    if (isSpecial && !OneClickConfig.SupportSpecial) refuse(t('pack_needs_special'));
    if (hasStickers && !OneClickConfig.SupportSticker) refuse(t('pack_needs_stickers'));
    const prices =
      (await callApi(getOneClickPrices, {
        goodsInfos: data.map(({ GoodsId, AssetId = '' }) => ({
          SteamGameID: game,
          // The items of a package on sale come without this id.
          GoodsID: GoodsId,
          AssertID: [AssetId],
        })),
        IsMerge: false,
        SteamId: stored.get('STEAMINFO')?.SteamId ?? '-1',
        OneClickConfig,
      })) ?? [];
    const priceOf = ({ AssetId }: PackItem) => prices.find(({ AssertsID }) => hasId(AssertsID, AssetId))?.Price;
    // If the price of one item is missing, the sum would be too low.
    const unpriced = data.find((item) => !isPriced(priceOf(item)));
    return () =>
      unpriced
        ? ToastUtil.showLongText(t('pack_no_price', { name: nameOf(unpriced) }))
        : setPrice(toMoney(sum(...data.map(priceOf))));
  });
  const openPricing = () => {
    if (!unknown) return pricing.open();
    ToastUtil.showLongText(t('pack_no_reference', { name: nameOf(unknown) }));
    setPrice('');
  };

  const publish = useAction(async () => {
    closeQuestion();
    await sellPackage(data, { price, page, num: editPrice ? goodsData?.GoodsNum : undefined });
  });
  const warnAndPublish = () => {
    closeQuestion();
    if (warnsOfStickers(data)) setQuestion('stickers');
    else void publish.run();
  };
  const begin = () => {
    Keyboard.dismiss();
    if (!unknown && isThePricingAbnormal(price, total, band)) setQuestion('price');
    else warnAndPublish();
  };

  const open = (startPageIndex: number) =>
    page.push('/GoodsDetailContainer', {
      datas: data.map((item) => ({ ...item, GoodsName: nameOf(item) }) as ListingRecord),
      from: '库存',
      type: 'buy',
      canLoad: false,
      startPageIndex,
    });

  return (
    <View style={{ flex: 1 }}>
      {hasNotice && <NoticeStrip prompt={t('pack_sale_notice')} onClose={() => setNotice(false)} />}
      <List
        data={data}
        numColumns={2}
        keyExtractor={(item) => item.AssetId || item.StockId || nameOf(item)}
        renderItem={({ item, index }) => <PackCell item={item} onOpen={() => open(index)} />}
        contentContainerStyle={{ padding: GAP / 2 }}
        style={{ flex: 1 }}
      />
      <AboveKeyboard inset={insets.bottom}>
        <BottomBar
          above={
            <View style={{ paddingTop: space.m, gap: space.s }}>
              <View style={styles.totals}>
                <AppText size={13}>
                  {`${t('pack_sale_total_price')}${t('pack_sale_total_count', { count: data.length })}`}
                </AppText>
                <View style={styles.worth}>
                  <AppText size="small" tone="sub" style={tabularNums}>
                    {`${t('pack_sale_total_reference_price')}${unknown ? t('zanwu') : `${RMB}${toMoney(total)}`}`}
                  </AppText>
                  {distance !== undefined && <DiscountBadge discount={distance} />}
                </View>
              </View>
              <PriceInput
                label={t('pack_sale_total_price')}
                placeholder={t('kc_input_price')}
                maxLength={64}
                value={price}
                onChangeText={setPrice}
              >
                <AppText size={13} tone="sub" style={{ paddingRight: space.m }}>
                  {t('pack_sale_currency')}
                </AppText>
              </PriceInput>
            </View>
          }
        >
          <View style={{ flex: 1 }}>
            <AppText size="small" tone="sub" numberOfLines={1}>
              {/* On narrow screens, only the amount fits. */}
              {!isNarrow && t('pack_sale_total')}
              {!!price && (
                <AppText size={15} tone="price" bold style={tabularNums}>
                  {`${RMB}${toMoney(price)}`}
                </AppText>
              )}
            </AppText>
            {isSpecial && (
              <AppText size="small" tone="price" numberOfLines={1}>
                {t('pack_sale_include_special_template')}
              </AppText>
            )}
          </View>
          <Button
            title={t('kc_one_click_pricing')}
            isMain={false}
            height={38}
            isDisabled={publish.isBusy}
            onPress={openPricing}
            titleStyle={{ color: colours.ThemeColor }}
            style={{ borderWidth: 0, paddingHorizontal: space.m, backgroundColor: colours.SubBackGroundColor }}
          />
          <Button
            commits
            title={t(editPrice ? 'os_change_price' : 'kc_available')}
            height={38}
            isDisabled={!isPriced(price)}
            isBusy={publish.isBusy}
            onPress={begin}
            style={{ minWidth: 72, paddingHorizontal: space.m }}
          />
        </BottomBar>
      </AboveKeyboard>

      {pricing.dialog}
      {question === 'price' && (
        <PackSureOrnamentShelfView
          data={data}
          isEdit={editPrice}
          totalPrice={total}
          inputPrice={price}
          closeClick={closeQuestion}
          sureClick={warnAndPublish}
        />
      )}
      {question === 'stickers' && <YinhuaTipView closeClick={closeQuestion} sureClick={() => void publish.run()} />}
    </View>
  );
}

function PackCell({ item, onOpen }: { item: PackItem; onOpen: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const width = Math.floor((useScreen().width - 3 * GAP) / 2);
  const reference = referenceOf(item);
  return (
    <Touchable
      label={nameOf(item)}
      hitSlop={0}
      onPress={onOpen}
      style={[styles.cell, { width, backgroundColor: colours.ItemBackGroundColor }]}
    >
      <GoodsPicOnGradientLayer
        width={width}
        goodsPic={item.Icon}
        propertyList={item.Property}
        simplify
        paintLabel={specialPropertyOf(item, t)}
        wearAmount={item.PaintWear}
        stickers={[...(item.Keychains ?? []), ...(item.Stickers ?? [])]}
        showTipIcon={item.HasAlias}
        rootStyle={{ borderRadius: 0 }}
      />
      <View style={{ padding: space.s, gap: space.xs }}>
        <GoodsName>{nameOf(item)}</GoodsName>
        {reference === undefined ? (
          <AppText tone="light">{t('zanwu')}</AppText>
        ) : (
          <Price amount={reference} size={16} />
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  cell: { margin: GAP / 2, borderRadius: corner.m, overflow: 'hidden' },
  totals: {
    minHeight: 20,
    columnGap: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  worth: { gap: space.xs, flexDirection: 'row', alignItems: 'center' },
});
