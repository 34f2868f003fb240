import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react';
import { View } from 'react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import { Touchable } from '@/components/buttons/Touchable';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { OrderState, TradeType, type OrderRecord } from '@/core/api/orders';
import { useEvent } from '@/core/events';
import { handleImageUrl } from '@/core/helpers/pictures';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useAction } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { marksOf } from '@/trade/listings/marks';
import type { ListingRecord } from '@/trade/listings/listing';
import { Marks } from '@/trade/listings/parts';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import type { OrderButton } from '@/trade/orders/buttons';
import { ClaimDialog } from '@/trade/orders/ClaimDialog';
import { useIsOfferUnderWay } from '@/trade/orders/offer';
import { OrderBuyListItemView } from '@/trade/orders/OrderBuyListItemView';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { OrderShareDialog } from '@/trade/orders/OrderShareDialog';
import { viewOrder, whenLate } from '@/trade/orders/rules';
import { ClaimCard, StateCard, TransferTotal } from './detail/cards';
import { FactLink, factsOf, isPartnerKnown, joinDateOf } from './detail/facts';
import { useOrder, type LoadedOrder } from './detail/useOrder';
import { useOrderActions } from './detail/useOrderActions';
import type { OrderDetailParams } from './params';

/** What another screen wants to have done with the order: an offer sent, or accepted. */
type Errand = 'send' | 'accept';

/** One purchase, for its buyer or its seller, from the payment to the delivery. */
export default function OrderBuyDetail() {
  const opened = useParams('/OrderBuyDetail');
  const [shown, setShown] = useState({ opened, orderId: opened.orderId, errand: undefined as Errand | undefined });
  // Opened again for another order.
  if (shown.opened !== opened) setShown({ opened, orderId: opened.orderId, errand: undefined });

  // What led to the order must not be paid again.
  useEffect(() => {
    Router.clearPage('/ConfirmBuyOrder');
    Router.clearPage('/ConfirmTransferOrder');
  }, []);
  return (
    <OrderPage
      key={shown.orderId}
      page={{ ...opened, orderId: shown.orderId }}
      firstErrand={shown.errand}
      onOther={(orderId, errand) => setShown({ opened, orderId, errand })}
    />
  );
}

interface PageProps {
  page: OrderDetailParams;
  /** What to do as soon as the order is there. */
  firstErrand: Errand | undefined;
  /** Another order is asked for. */
  onOther: (orderId: string, errand: Errand) => void;
}

function OrderPage({ page, firstErrand, onOther }: PageProps) {
  const t = useTexts();
  const screen = useScreenKey();
  const loaded = useOrder(page.orderId);
  const { order, failure, refresh } = loaded;
  const errandRef = useRef(firstErrand);
  const reload = () => void refresh();

  useEvent('OrderBuyDetailNoti', (payload) => {
    if (payload === undefined) return void loaded.refreshAll();
    const { orderId, doAction } = (payload ?? {}) as { orderId?: string; doAction?: string };
    if (!orderId || Router.getCurrentKey() !== screen) return undefined;
    const asked = doAction === t('os_send_offer') ? 'send' : 'accept';
    if (orderId !== page.orderId) return onOther(orderId, asked);
    errandRef.current = asked;
    return reload();
  });
  useEvent('OrderBuyDetailFromCrahDeskNoti', () => {
    // The buyer's offer follows a payment that was made here.
    errandRef.current = 'send';
    void loaded.refreshAll();
  });
  useEvent('ResellSuccessNoti', reload);
  useEvent('BuyOfferChangeNoti', reload);
  useEvent('SellOfferChangeNoti', reload);
  useEvent('PurchaseOfferChangeNoti', reload);
  useEvent('offerResult', ({ orderIds }) => void (orderIds.includes(page.orderId) && reload()));
  if (order) return <Loaded page={page} loaded={loaded} order={order} errandRef={errandRef} />;
  return failure ? <FailedView failure={failure} onRetry={reload} /> : <PageLoading />;
}

function Loaded({
  page,
  loaded,
  order,
  errandRef,
}: {
  page: OrderDetailParams;
  loaded: LoadedOrder;
  order: OrderRecord;
  errandRef: RefObject<Errand | undefined>;
}) {
  const t = useTexts();
  const role = Number(page.roleType);
  const isUnderWay = useIsOfferUnderWay(order.OrderNo);
  const [isSharing, setSharing] = useState(false);
  const [isExplained, setExplained] = useState(false);
  const spb = useStored('USERINFO')?.SpbInfo;

  const calm = viewOrder(order, role, t);
  const inSeconds = calm.line.countdownSeconds ?? 0;
  const left = useCountdown(
    inSeconds > 0 ? { inSeconds, since: loaded.since } : undefined,
    () => void loaded.refreshAll(),
  );
  const view = whenLate(calm, left);
  const { actions, isBusy, isSending, dialogs } = useOrderActions({
    loaded,
    order,
    page,
    sellerCancel: view.sellerCancel,
    left,
  });
  // While the cash desk sends the offer there is nothing else to do.
  const isSentElsewhere = isUnderWay && !isSending;
  const buttons = isSentElsewhere ? [] : view.buttons;

  const run = useAction(async (name: OrderButton) => actions[name]?.());
  const goOn = useEffectEvent(() => {
    const asked = errandRef.current;
    // The payment may still be on its way.
    if (!asked || (asked === 'send' && order.State === OrderState.unpaid)) return;
    errandRef.current = undefined;
    const wanted: OrderButton[] = asked === 'accept' ? ['acceptPrice'] : ['sendPrice', 'reSendPrice'];
    const name = wanted.find((each) => buttons.includes(each));
    if (name) void run.run(name);
  });
  useEffect(() => goOn(), [loaded.answeredAt]);

  const canShare = Number(spb?.Status) === 1 && !!spb?.IsJoinTeam;
  useHeader({
    title: view.title,
    right: canShare ? <HeaderButton label={t('share')} icon={Share2} onPress={() => setSharing(true)} /> : null,
  });

  const facts = factsOf(order, role, t);
  const openLink = (link: number) => {
    if (link === FactLink.account)
      Router.push('/ChangeReceiveSteam', {
        orderId: order.OrderNo,
        steamId: order.BuyerSteamID ?? '',
        steamHead: order.ShoOrFaSteamHead ?? '',
        steamNickName: order.ShoOrFaSteamNickName ?? '',
      });
    else if (order.RelatedOrderNum) Router.push('/OrderRentDetail', { orderId: order.RelatedOrderNum, roleType: 2 });
  };
  const claim = role === 0 && order.State === OrderState.cancelled ? order.AnXinFuOfferRollBackInfo : undefined;
  const isCalm = !view.sellerCancel && !buttons.includes('reminder') && order.State !== OrderState.settling;
  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={loaded.refreshAll} hasFailed={!!loaded.latestFailure}>
        <StateCard view={view} order={order} left={left} isSending={isSentElsewhere} />
        {claim && <ClaimCard claim={claim} onExplain={() => setExplained(true)} />}
        <OrderDetailView itemList={[...facts.trade, ...facts.account]} clickType={openLink} />
        <OrderDetailView itemList={facts.order} />
        <OrderDetailView
          itemList={facts.money}
          header={order.TradeType === TradeType.rentTransfer && role === 0 && <TransferTotal order={order} />}
        />
        <OrderDetailView itemList={facts.party} />
        <Goods order={order} role={role} game={loaded.game} />
        <Prompt html={loaded.prompt} />
      </OrderScroll>
      <OrderDetailStateView
        {...view.bar}
        orderId={order.OrderNo}
        buttons={buttons}
        actions={actions}
        isBusy={isBusy || run.isBusy}
        isQGFreePay={order.IsQGFreePay}
        addTime={
          isPartnerKnown(order, role) &&
          isCalm &&
          buttons.length > 0 &&
          order.TradeType !== TradeType.preSale &&
          order.TradeType !== TradeType.resale
            ? joinDateOf(order)
            : undefined
        }
      />
      {dialogs}
      {isSharing && <OrderShareDialog orderId={order.OrderNo} onClose={() => setSharing(false)} />}
      {isExplained && (
        <ClaimDialog
          content={claim?.ReMark}
          imageList={claim?.UpImg ? [handleImageUrl(claim.UpImg)!] : []}
          closeClick={() => setExplained(false)}
        />
      )}
    </View>
  );
}

/** What was bought. It opens the item's page, while its game is the selected one, or the package's. */
function Goods({ order, role, game }: { order: OrderRecord; role: number; game: string }) {
  const colours = useColours();
  const selected = useStored('SELECTGAME')?.SteamGameID;
  const marks = useMarkTaps();
  const listing = { ...order, ...order.Asset, GoodsNum: order.GoodsNo } as unknown as ListingRecord;
  const open = () => {
    if (order.IsPackageSelling) Router.push('/PackageDetailsView', { goodsNum: order.GoodsNo });
    else if (game === selected)
      Router.push('/GoodsDetail', {
        goodsInfo: {
          GoodsId: order.Asset?.GoodsId ?? order.GoodsId,
          AssetId: order.AssetId,
          GoodsImg: order.GoodsImg,
          GoodsName: order.GoodsName,
        } as ListingRecord,
        type: 'buy',
        from: '订单',
      });
  };
  return (
    <>
      <Touchable
        label={order.GoodsName}
        onPress={open}
        hitSlop={0}
        style={{
          marginHorizontal: space.m,
          marginTop: space.m,
          padding: space.m,
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <OrderBuyListItemView itemData={{ ...order, ZELNickName: '' }} roleType={role}>
          <Marks
            listing={listing}
            kinds={marksOf({ ...listing, IsTradeMsgInfo: false, GameId: game })}
            onMark={marks.tap}
          />
        </OrderBuyListItemView>
      </Touchable>
      {marks.told}
    </>
  );
}
