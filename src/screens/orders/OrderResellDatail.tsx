import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { ItemRow } from '@/components/goods/ItemRow';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getTransactionPrompt } from '@/core/api/orders';
import { filled } from '@/core/helpers/checks';
import { emit } from '@/core/events';
import { saveDownNumber, sum, toMoney } from '@/core/helpers/money';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needPreSaleLimit } from '@/trade/actions/checks';
import type { ListingRecord } from '@/trade/listings/listing';
import { marksOf } from '@/trade/listings/marks';
import { Marks } from '@/trade/listings/parts';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { OrderDetailView, type OrderDetailRow } from '@/trade/orders/OrderDetailView';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { roundGap, secondsOf } from '@/trade/orders/stateLine';
import { resellState } from '@/trade/orders/states';
import { StateLineText } from '@/trade/orders/StateLineText';
import { endResale, getResale, type ResellRecord } from './api';

const ResaleStatus = { onSale: 1, sold: 2, cancelled: 3 } as const;
/** How long the page of a finished resale stays open, in milliseconds. */
const STAYS = 1500;

/** An item of a pre-sale that the user sells on before it is delivered. */
export default function OrderResellDatail() {
  const { orderId: ID } = useParams('/OrderResellDatail');
  const t = useTexts();
  const page = usePage();
  const game = useGame();
  const { data, answeredAt, failure, latestFailure, refresh } = useApiQuery(getResale, { ID }, { fresh: true });
  const isOnSale = data?.ResellStatus === ResaleStatus.onSale;
  const isOver = data?.ResellStatus === ResaleStatus.cancelled;
  const asset = data?.AssrtID ?? '';
  const facts = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: [asset] },
    { when: !!asset && !isOver, quiet: true },
  );
  const prompted = (isOnSale ? data.GoodsNum : data?.OrderInfo?.OrderNum) ?? '';
  const prompt = useApiQuery(getTransactionPrompt, { OrderId: prompted }, { when: !!prompted && !isOver, quiet: true });

  const reload = () => void refresh();

  const leave = useEffectEvent(() => {
    ToastUtil.showText(t('order_has_changed'));
    emit('ResellSuccessNoti', { refresh: false });
  });
  useEffect(() => {
    if (!isOver) return undefined;
    leave();
    const timer = setTimeout(page.close, STAYS);
    return () => clearTimeout(timer);
  }, [isOver, page]);

  useHeader({ title: data && !isOver ? resellState(data.ResellStatus, t) : t('resell') });
  if (failure) return <FailedView failure={failure} onRetry={reload} />;
  if (!data || isOver) return <PageLoading />;
  return (
    <Resale
      resale={{ ...data, Asset: facts.data?.[0] }}
      isOnSale={isOnSale}
      answeredAt={answeredAt}
      game={game}
      prompt={prompt.data?.Content ?? ''}
      hasFailed={!!latestFailure}
      refresh={refresh}
    />
  );
}

interface ResaleProps {
  resale: ResellRecord;
  isOnSale: boolean;
  answeredAt: number;
  game: string;
  prompt: string;
  /** The last reload has failed. */
  hasFailed: boolean;
  refresh: () => Promise<void>;
}

function Resale({ resale, isOnSale, answeredAt, game, prompt, hasFailed, refresh }: ResaleProps) {
  const t = useTexts();
  const inSeconds = isOnSale ? secondsOf(resale.ExceptionTime) : 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: answeredAt } : undefined, () => void refresh());
  const [stateText, stateTip] = roundGap(t('or_pay_all_for_buyer_tip'));

  const row = (name: TextKey, value: string): OrderDetailRow => ({ name: `${t(name)}${t('colon')}`, value });
  const { OrderInfo: order } = resale;
  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={refresh} hasFailed={hasFailed}>
        {left > 0 && (
          <StateLineText
            line={{ stateText, stateTip }}
            left={left}
            size="large"
            align="center"
            style={{ marginTop: space.xl, marginBottom: space.m, marginHorizontal: space.xl, lineHeight: 24 }}
          />
        )}
        {!!order?.OrderNum && (
          <>
            <OrderDetailView itemList={[row('order_trade_type', order.TradeType)]} />
            <OrderDetailView
              itemList={[
                row('order_num', order.OrderNum),
                row('place_order_time', order.CreateTime),
                row('pay_type', order.PayType || ''),
                row('total_merchandise', `${RMB}${toMoney(order.Amount)}`),
                row('order_deposit', `${RMB}${toMoney(sum(order.Bond, order.TransFee))}`),
              ]}
            />
          </>
        )}
        <Item resale={resale} game={game} />
        {isOnSale && (
          <OrderDetailView
            itemList={[
              row('sale_buy_price', `${RMB}${saveDownNumber(resale.BuyPrice)}`),
              row('sale_resell_price', `${RMB}${saveDownNumber(resale.ReSellPrice)}`),
            ]}
            footer={
              !!resale.Describe && (
                <AppText size="small" tone="light" style={{ marginBottom: space.s, lineHeight: 18 }}>
                  {resale.Describe}
                </AppText>
              )
            }
          />
        )}
        <Prompt html={prompt} />
      </OrderScroll>
      {isOnSale && <Bar resale={resale} refresh={refresh} />}
    </View>
  );
}

/** The item of the resale. Once it is sold, a tap opens its page. */
function Item({ resale, game }: { resale: ResellRecord; game: string }) {
  const page = usePage();
  const colours = useColours();
  const marks = useMarkTaps();
  const { Asset, AssrtID, ResellStatus } = resale;
  const listing = { ...resale, ...filled(Asset), AssetId: AssrtID, GameId: game } as ListingRecord;
  return (
    <>
      <Touchable
        label={resale.GoodsName}
        disabled={ResellStatus !== ResaleStatus.sold}
        hitSlop={0}
        onPress={() => page.push('/GoodsDetail', { goodsInfo: listing, type: 'buy', from: '订单' })}
        style={{
          marginHorizontal: space.m,
          marginTop: space.m,
          padding: space.m,
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <ItemRow
          name={resale.GoodsName}
          picture={{ goodsPic: resale.GoodsImg, gameId: game, propertyList: Asset?.Property, CDTime: resale.CdTime }}
          facts={Asset}
        >
          <Marks listing={listing} kinds={marksOf(listing)} onMark={marks.tap} />
        </ItemRow>
      </Touchable>
      {marks.told}
    </>
  );
}

function Bar({ resale, refresh }: { resale: ResellRecord; refresh: () => Promise<void> }) {
  const page = usePage();
  const { orderId: ID } = useParams('/OrderResellDatail');
  const t = useTexts();
  const reprice = useAction(async () => {
    await needPreSaleLimit();
    // Price and description are sent together, and another phone may have changed one of them.
    const now = await callApi(getResale, { ID });
    page.push('/OrderResellChangePrice', {
      orderDetail: { ...now, Asset: resale.Asset },
      price: now.BuyPrice,
      resellPrice: now.ReSellPrice,
      remark: now.Describe,
      basePrice: String(resale.Asset?.BasePrice || '0.00'),
      isEdit: true,
    });
  });
  const end = useAction(async () => {
    const question = { title: t('sale_off_shelf_resale_tip'), sure: t('os_off_shelf'), maskClosable: false };
    if (!(await page.ask(question))) return;
    await callApi(endResale, { GoodNum: resale.GoodsNum });
    await refresh();
  });
  if (resale.IsTrading)
    return (
      <BottomBar>
        <AppText tone="light" align="center">
          {t('os_resale_trading')}
        </AppText>
      </BottomBar>
    );
  return (
    <BottomBar>
      <Button
        title={t('resell_cancel')}
        isMain={false}
        isBusy={end.isBusy}
        isDisabled={reprice.isBusy}
        onPress={() => void end.run()}
        style={{ flex: 1 }}
      />
      <Button
        title={t('os_change_price')}
        isBusy={reprice.isBusy}
        isDisabled={end.isBusy}
        onPress={() => void reprice.run()}
        style={{ flex: 1 }}
      />
    </BottomBar>
  );
}
