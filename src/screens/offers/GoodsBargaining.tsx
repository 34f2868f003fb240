import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import {
  CounterOfferState,
  getCounterOfferStates,
  getLowestOffer,
  type CounterOfferRecord,
} from '@/core/api/counterOffers';
import { getTip } from '@/core/api/tips';
import { toMoney } from '@/core/helpers/money';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needStock } from '@/trade/actions/checks';
import { numberOf, priceOf } from '@/trade/listings/listing';
import { withdrawOffer } from '@/trade/offers/useCounterOfferActions';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { settleSubsidy } from '@/trade/payment/subsidy';
import { OfferedItem } from './OfferedItem';
import { endPrice, refusalOf } from './price';

const ended: readonly number[] = [CounterOfferState.refused, CounterOfferState.cancelled];

/** Withdraws a counter-offer, unless it has ended: its money was returned then, and the request would fail. */
async function endOffer(offer: CounterOfferRecord): Promise<void> {
  const states = await callApi(getCounterOfferStates, { orderIds: [offer.OrderNo], queryType: 1 });
  const state = states?.find(({ OrderNum }) => sameId(OrderNum, offer.OrderNo))?.State;
  if (state === undefined || !ended.includes(state)) await withdrawOffer(offer);
}

/** Makes a counter-offer for a listing, and pays for it at once. The seller decides later. */
export default function GoodsBargaining() {
  const page = usePage();
  const { goodsInfo, buyerPrice = '', replaces } = useParams('/GoodsBargaining');
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const num = numberOf(goodsInfo);
  const lowest = useApiQuery(getLowestOffer, { goodsNum: num }, { fresh: true });
  const tip = useApiQuery(getTip, { tipType: 9 }, { quiet: true }).data?.tipContent;
  const [typed, setTyped] = useState(buyerPrice);
  const minimum = lowest.data?.MinPrice;
  useOnceOrdered(page.close);

  /** The counter-offer to withdraw first. Cleared afterwards, since the cash desk may open several times. */
  const earlier = useRef(replaces);

  /** Formats the typed price, and returns it. */
  const end = () => {
    const price = endPrice(typed);
    setTyped(price);
    return price;
  };
  const pay = useAction(async () => {
    Keyboard.dismiss();
    const price = end();
    const refusal = refusalOf(price, priceOf(goodsInfo), minimum);
    if (refusal) return ToastUtil.showText(t(refusal));
    await needStock(page, goodsInfo);
    if (!(await settleSubsidy(page, num, price))) return undefined;
    // The user has left, so the earlier counter-offer isn't withdrawn.
    if (!page.isInFront()) return undefined;
    if (earlier.current) await endOffer(earlier.current);
    earlier.current = undefined;
    return getGotoCashDesk(page, {
      type: (goodsInfo.CDTimeSec ?? 0) > 0 ? CashDeskType.counterOfferInCoolDown : CashDeskType.counterOffer,
      money: price,
      goodsNums: [num],
    });
  });

  return (
    <FormPage
      bottom={
        <BottomBar>
          <View style={styles.total}>
            <AppText size="small" tone="sub">
              {t('sy_totalprice')}
            </AppText>
            <Price amount={typed || 0} size="head" />
          </View>
          <Button title={t('os_pay_now')} isBusy={pay.isBusy} onPress={() => void pay.run()} style={styles.pay} />
        </BottomBar>
      }
    >
      <OfferedItem
        name={goodsInfo.GoodsName}
        price={priceOf(goodsInfo)}
        goodsPic={goodsInfo.Icon || goodsInfo.GoodsImg}
        propertyList={goodsInfo.Property}
        CDTime={goodsInfo.CDTime}
        facts={goodsInfo}
      />
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        <AppText size={15}>{t('os_counter_offer')}</AppText>
        <PriceInput
          kind="plain"
          label={t('os_counter_offer')}
          placeholder={
            minimum === undefined
              ? t('sy_pleaseinputcounteroffpirce')
              : `${t('sy_lowestprice')}${toMoney(minimum)}${t('sy_yuan')}`
          }
          size={typed ? 'head' : 'text'}
          start={
            <AppText size="large" style={styles.sign}>
              {RMB}
            </AppText>
          }
          value={typed}
          onChangeText={setTyped}
          onTooHigh={() => ToastUtil.showText(t('ask_max_input_9999999'))}
          onBlur={end}
          style={styles.field}
        />
      </View>
      {!!tip && <ServerHtml html={tip} width={width - 2 * space.l} />}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 56,
    paddingHorizontal: space.m,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.l,
  },
  field: { flex: 1 },
  sign: { marginRight: space.xs },
  total: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: space.xs, flexWrap: 'wrap' },
  pay: { minWidth: 120 },
});
