import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { propertyOf } from '@/components/goods/labels';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { BargainStatus } from '@/core/api/bargaining';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { removeHtmlTags } from '@/core/helpers/html';
import { accSub, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { tryAgain } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { priceOf } from '@/trade/listings/listing';
import { raiseOffer } from '@/trade/offers/raiseOffer';
import { OfferTab } from '@/trade/offers/source';
import { useOwnOrder } from '@/trade/orders/ownOrder';
import { nextPayment, viewBargain } from './bargain';
import { BargainingTemplateSheet } from './BargainingTemplateSheet';
import { Messages } from './Messages';
import { OfferedItem } from './OfferedItem';
import { PriceCard } from './PriceCard';
import { useBargain } from './useBargain';

const ASKING = 39;

/** The conversation of a buyer and a seller, who name prices for a listing and send each other message templates. Both use this screen. */
export default function NegotiatingPrice() {
  const page = usePage();
  const params = useParams('/NegotiatingPrice');
  const { goodsInfo, bargainInfo, role = 'buyer', naviTitle, showPay = true } = params;
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const isBuyer = role === 'buyer';
  const bargain = useBargain(params);
  const { record, item, game, listing, facts, paid, say } = bargain;
  const [isChoosing, setChoosing] = useState(false);

  const explain = useAction(async (type: number) => {
    const found = await callApi(getTip, { tipType: type });
    if (!found) throw emptyResponse();
    const text = removeHtmlTags(found.tipContent, {
      preserveSpace: true,
      preserveNewlines: true,
      maxConsecutiveNewlines: 1,
    });
    await page.tell({
      title: t(type === ASKING ? 'bargain_how_to_ask' : 'bargain_how_to_offer'),
      message: text.trim(),
      textAlign: 'left',
    });
  });

  const partner = isBuyer ? record.SellerName : record.BuyerName;
  useHeader({ title: partner || naviTitle || t('bargain_title') });

  const properties = item.Property ?? facts.Property;
  const hasWear = !!propertyOf(properties, 'Exterior');

  const { line, isOver, canPay, ...view } = viewBargain(record, role, paid, t);
  const canName = bargain.hasLoaded && view.canName;
  const canTalk = canName && !isOver;
  const openOffers = (tab?: string) =>
    isBuyer
      ? page.navigate('/OrderCounterOfferListController', { roleType: 0, orderType: [4], tab })
      : page.navigate('/Sell', { selectPos: 'offers' });
  const pay = useQuickAction(async () => {
    const replaces = await bargain.loadPaid();
    const next = nextPayment(record, replaces, listing && priceOf(listing));
    if (next === 'look') return openOffers(OfferTab.waiting);
    if (replaces && next === 'rest')
      return raiseOffer(page, replaces, toMoney(accSub(record.BuyerPrice, replaces.Price)), game);
    if (next === 'none' || !listing) return;
    if (next === 'item') return page.push('/GoodsDetail', { goodsInfo: listing, type: 'buy' });
    const buyerPrice = record.Status === BargainStatus.agreed ? toMoney(record.BuyerPrice) : undefined;
    page.push('/GoodsBargaining', { goodsInfo: listing, buyerPrice, replaces });
  });
  // If the user has ordered the item, the page shows that instead of "sold".
  const own = useOwnOrder({ num: item.GoodsNum ?? '', game, asset: item.AssetId }, isBuyer && isOver);
  const status = own.page
    ? t('listing_ordered')
    : own.failure
      ? own.failure.message || t('load_failed')
      : own.isLoading
        ? ''
        : line;

  if (bargain.failure) return <FailedView failure={bargain.failure} onRetry={() => void bargain.retry()} />;
  if (!bargain.hasLoaded && !goodsInfo && !bargainInfo?.GoodsName) return <PageLoading />;
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <OfferedItem
          name={item.GoodsName}
          price={listing?.SellingPrice || item.SellingPrice || item.OriginalPrice}
          goodsPic={item.Icon || item.Img || item.GoodsImg}
          propertyList={properties}
          CDTime={item.CDTime}
          facts={{ PaintWear: hasWear ? '--' : undefined, ...item, ...facts }}
        >
          <Touchable
            disabled={!listing}
            onPress={() => listing && page.push('/NegotiatingPriceSKUContainer', { goodsInfo: listing })}
            style={styles.link}
          >
            <AppText size={13} tone="theme">
              {t('bargain_market')}
            </AppText>
          </Touchable>
        </OfferedItem>
        <PriceCard
          bargain={record}
          role={role}
          status={status}
          onEdit={canName ? () => page.push('/NegotiatingPriceInput', { role, onPrice: bargain.name }) : undefined}
          onPay={canPay && (bargain.hasOffers || showPay) ? () => void pay.run() : undefined}
          isPaying={pay.isBusy}
          onExplain={(type) => void explain.run(type)}
        />
      </View>
      <Messages
        list={bargain.list}
        lost={bargain.lost}
        role={role}
        onRefresh={bargain.reload}
        onRead={() => emit('refreshBargainPriceList')}
      />
      <View
        style={[
          styles.bar,
          {
            paddingBottom: insets.bottom + space.s,
            borderColor: colours.separatorColor,
            backgroundColor: colours.ItemBackGroundColor,
          },
        ]}
      >
        <View style={styles.buttons}>
          {own.page || own.failure ? (
            <Button
              title={t(own.page ? 'see_order' : 'try_again')}
              height={36}
              onPress={() => (own.page ? page.push(...(own.page as [never, never])) : tryAgain())}
            />
          ) : (
            isBuyer &&
            showPay &&
            !paid && (
              <Button
                title={t('bargain_pay')}
                height={36}
                isBusy={pay.isBusy || own.isLoading}
                isDisabled={isOver || !listing}
                onPress={() => void pay.run()}
              />
            )
          )}
          <Button
            title={t('bargain_list')}
            isMain={false}
            height={36}
            onPress={() => openOffers(own.page ? OfferTab.agreed : paid && OfferTab.waiting)}
          />
        </View>
        <Touchable
          disabled={!canTalk || say.isBusy}
          accessibilityState={{ busy: say.isBusy }}
          onPress={() => setChoosing(true)}
          style={[styles.say, { backgroundColor: colours.TagBackGroundColor }, !canTalk && styles.silent]}
        >
          <AppText tone="light">{t('bargain_say')}</AppText>
          {say.isBusy && <ActivityIndicator size="small" color={colours.ThemeColor} />}
        </Touchable>
      </View>
      <BargainingTemplateSheet
        role={role}
        isOpen={isChoosing}
        tapReply={(template) => {
          setChoosing(false);
          void say.run(template);
        }}
        closeClick={() => setChoosing(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { padding: space.m, paddingBottom: 0, gap: space.s },
  link: { minHeight: 24, justifyContent: 'center' },
  bar: { paddingTop: space.s, paddingHorizontal: space.m, gap: space.s, borderTopWidth: 0.5 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  say: {
    height: 42,
    paddingHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: corner.full,
  },
  silent: { opacity: 0.5 },
});
