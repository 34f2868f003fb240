import { View } from 'react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { useDialog } from '@/components/overlays/useDialog';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { OrderState, TradeType, type OrderRecord } from '@/core/api/orders';
import { filled } from '@/core/helpers/checks';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { useUser } from '@/core/login/session';
import { marksOf } from '@/trade/listings/marks';
import type { ListingRecord } from '@/trade/listings/listing';
import { Marks } from '@/trade/listings/parts';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import type { OrderButton } from '@/trade/orders/buttons';
import { useIsOfferUnderWay } from '@/trade/orders/offer';
import { OrderBuyListItemView } from '@/trade/orders/OrderBuyListItemView';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderItemCard } from '@/trade/orders/OrderItemCard';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { OrderShareDialog } from '@/trade/orders/OrderShareDialog';
import { viewOrder, whenLate } from '@/trade/orders/viewOrder';
import { useFirstAction } from '@/trade/orders/useOrderPage';
import { useOrderedForm } from '@/trade/orders/useOrderedForm';
import { ClaimCard, StateCard, TransferTotal } from './detail/cards';
import { FactLink, factsOf, isPartnerKnown, joinDateOf } from './detail/facts';
import { useOrder, type LoadedOrder } from './detail/useOrder';
import { useOrderActions } from './detail/useOrderActions';
import type { OrderDetailParams } from './params';

/** One purchase, for its buyer or its seller, from the payment to the delivery. */
export default function OrderBuyDetail() {
  const params = useParams('/OrderBuyDetail');
  return <OrderPage key={params.orderId} params={params} />;
}

function OrderPage({ params }: { params: OrderDetailParams }) {
  const loaded = useOrder(params.orderId);
  const { order, failure } = loaded;
  // The item of a cancelled order can be ordered again.
  const ordered = order?.State === OrderState.cancelled ? undefined : order?.AssetId;
  useOrderedForm(ordered, '/ConfirmBuyOrder', '/ConfirmTransferOrder');
  if (order) return <Loaded params={params} loaded={loaded} order={order} />;
  return failure ? <FailedView failure={failure} /> : <PageLoading />;
}

function Loaded({ params, loaded, order }: { params: OrderDetailParams; loaded: LoadedOrder; order: OrderRecord }) {
  const page = usePage();
  const t = useTexts();
  const role = Number(params.roleType);
  const isUnderWay = useIsOfferUnderWay(order.OrderNo);
  const sharing = useDialog<true>();
  const spb = useUser()?.SpbInfo;

  const onTime = viewOrder(order, role, t);
  const inSeconds = onTime.line.countdownSeconds ?? 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: loaded.since } : undefined, () => reload());
  const view = whenLate(onTime, left);
  const { actions, isBusy, isSending, dialogs } = useOrderActions({ loaded, order, params, view, left });
  // While the cash desk sends the offer there is nothing else to do.
  const isSentElsewhere = isUnderWay && !isSending;
  const buttons = isSentElsewhere ? [] : view.buttons;

  const run = useAction(async (name: OrderButton) => actions[name]?.());
  const isPayable = view.buttons.includes('pay') || view.buttons.includes('showFinalAmount');
  useFirstAction({ initial: params.firstAction, isPayable, isDue: !isPayable }, (firstAction) => {
    const wanted: OrderButton[] = firstAction === 'accept' ? ['acceptPrice'] : ['sendPrice', 'reSendPrice'];
    const name = wanted.find((each) => buttons.includes(each));
    if (name) void run.run(name);
  });

  const canShare = spb?.Status === 1 && !!spb?.IsJoinTeam;
  useHeader({
    title: view.title,
    right: canShare ? <HeaderButton label={t('share')} icon={Share2} onPress={() => sharing.show(true)} /> : null,
  });

  const facts = factsOf(order, role, t);
  const openLink = (link: number) => {
    if (link === FactLink.account)
      page.push('/ChangeReceiveSteam', {
        orderId: order.OrderNo,
        steamId: order.BuyerSteamID ?? '',
        steamHead: order.ShoOrFaSteamHead ?? '',
        steamNickName: order.ShoOrFaSteamNickName ?? '',
      });
    else if (order.RelatedOrderNum) page.push('/OrderRentDetail', { orderId: order.RelatedOrderNum, roleType: 2 });
  };
  const isCalm = !view.sellerCancel && !buttons.includes('reminder') && order.State !== OrderState.settling;
  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={loaded.refresh} hasFailed={!!loaded.latestFailure}>
        <StateCard view={view} left={left} isSending={isSentElsewhere} />
        {view.claim && <ClaimCard claim={view.claim} />}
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
      {sharing.open && <OrderShareDialog orderId={order.OrderNo} onClose={sharing.close} />}
    </View>
  );
}

/** The item that was bought. */
function Goods({ order, role, game }: { order: OrderRecord; role: number; game: string }) {
  const page = usePage();
  const marks = useMarkTaps();
  const listing = { ...order, ...filled(order.Asset), GoodsNum: order.GoodsNo } as unknown as ListingRecord;
  const { GoodsNo: goodsNum, AssetId, GoodsImg, GoodsName } = order;
  return (
    <>
      <OrderItemCard
        item={{ GoodsId: order.Asset?.GoodsId, AssetId, GoodsImg, GoodsName }}
        game={game}
        onPress={order.IsPackageSelling ? () => page.push('/PackageDetailsView', { goodsNum }) : undefined}
      >
        <OrderBuyListItemView itemData={{ ...order, ZELNickName: '' }} roleType={role}>
          <Marks
            listing={listing}
            kinds={marksOf({ ...listing, IsTradeMsgInfo: false, GameId: game })}
            onMark={marks.tap}
          />
        </OrderBuyListItemView>
      </OrderItemCard>
      {marks.told}
    </>
  );
}
