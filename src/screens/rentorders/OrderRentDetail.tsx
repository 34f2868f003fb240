import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { useGame } from '@/core/account/selectedGame';
import { LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/queries';
import { renew } from '@/core/net/renewal';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { isOwed } from '@/trade/leases/lease';
import type { ListingRecord } from '@/trade/listings/listing';
import { ClaimDialog } from '@/trade/orders/ClaimDialog';
import { useIsOfferUnderWay } from '@/trade/orders/offer';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { secondsOf } from '@/trade/orders/rules';
import { useErrand } from '@/trade/orders/useOrderPage';
import { BonusCard, CompensateView, OverTimeView, RentBreakdown, StateCard } from './cards';
import { daysPassed, leaseFacts, LeaseLink } from './facts';
import { OrderListRentItemView } from './OrderListRentItemView';
import type { LeaseDetailParams } from './params';
import { rentDue } from './payments';
import { bonusesOf, followsSublet, isOfferDue, isOwnerLate, viewLease, withLateOwner, type LeaseView } from './state';
import { useLease, type LoadedLease } from './useLease';
import { useLeaseActions } from './useLeaseActions';

/** One lease, for its renter or its owner, from the payment to the return. */
export default function OrderRentDetail() {
  const page = useParams('/OrderRentDetail');
  const role = Number(page.roleType) === LeaseRole.owner ? LeaseRole.owner : LeaseRole.renter;

  // What led to the order must not be paid again.
  useEffect(() => Router.clearPage('/ConfirmRentOrder'), []);
  return <LeasePage key={`${page.orderId} ${role}`} page={page} role={role} />;
}

function LeasePage({ page, role }: { page: LeaseDetailParams; role: LeaseRole }) {
  const loaded = useLease(page.orderId, role);
  const { order, failure, refresh } = loaded;
  if (order) return <Loaded page={page} loaded={loaded} order={order} role={role} />;
  return failure ? <FailedView failure={failure} onRetry={() => void refresh()} /> : <PageLoading />;
}

interface LoadedProps {
  page: LeaseDetailParams;
  loaded: LoadedLease;
  order: RentOrderRecord;
  role: LeaseRole;
}

/** The state that is shown; a defaulted renter learns why from the penalty. */
function withPenalty(view: LeaseView, { penalty }: LoadedLease, t: ReturnType<typeof useTexts>): LeaseView {
  if (!penalty) return view;
  return {
    ...view,
    line: penalty.Remark ? { text: `${t('or_breach_reason')}${penalty.Remark}` } : undefined,
    buttons: isOwed(penalty.ClaimAmount, penalty.RecoverAmount) ? ['breachPay'] : [],
  };
}

function Loaded({ page, loaded, order, role }: LoadedProps) {
  const t = useTexts();
  const isUnderWay = useIsOfferUnderWay(order.OrderId);
  const [isExplained, setExplained] = useState(false);

  const seconds = secondsOf((followsSublet(order) && order.SubletOrder ? order.SubletOrder : order).ExceptionTime);
  const left = useCountdown(seconds > 0 ? { inSeconds: seconds, since: loaded.since } : undefined, () => renew());
  // Moves on with the countdown.
  const now = getCurrentSecond(loaded.since) + (seconds > 0 ? seconds - left : 0);
  const view = withPenalty(viewLease(order, role, now, t), loaded, t);
  const { actions, send, isBusy, isSending, dialogs } = useLeaseActions({ loaded, order, role, view, left, now });
  // While the cash desk sends the offer there is nothing else to do.
  const isSentElsewhere = isUnderWay && !isSending;
  const isLate = isOwnerLate(order, role, left, now);
  const buttons = isSentElsewhere ? [] : isLate ? withLateOwner(view.buttons, order, now) : view.buttons;

  const errand = useAction(send);
  useErrand(
    {
      first: page.errand,
      isPayable: order.Status === LeaseState.unpaid && role === LeaseRole.renter,
      isDue: isOfferDue(order, role, now),
    },
    () => void errand.run(),
  );

  useHeader({ title: view.freeDays > 0 ? `${view.title} ${t('count_days', { count: view.freeDays })}` : view.title });

  const facts = leaseFacts(order, role, view.line?.date === undefined, t);
  const openLink = (link: number) => {
    const [route, orderId, roleType] =
      link === LeaseLink.sublet
        ? (['/OrderRentDetail', order.SubletOrder?.OrderId, role] as const)
        : link === LeaseLink.source
          ? (['/OrderRentDetail', order.SourceOrder?.OrderId, role] as const)
          : (['/OrderBuyDetail', order.RentTransferOrder?.OrderNum, link === LeaseLink.transferBuyer ? 0 : 1] as const);
    if (orderId) Router.getStackRefreshGoTo(route, { orderId, roleType });
  };
  const bonuses = bonusesOf(order, role, now);
  const claim = role === LeaseRole.owner && Number(order.ClaimStatus) > 0 ? order.ClaimOrder : undefined;
  const isUnpaid = order.Status === LeaseState.unpaid && buttons.length > 0;
  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={loaded.refresh} hasFailed={!!loaded.latestFailure}>
        <StateCard view={view} left={left} isSending={isSentElsewhere} />
        {bonuses && <BonusCard bonuses={bonuses} />}
        {role === LeaseRole.owner && Number(order.ClaimStatus) > 0 && (
          <CompensateView order={order} onExplain={() => setExplained(true)} />
        )}
        {order.Status === LeaseState.overdue && Number(order.RevertTimeoutDay) > 0 && (
          <OverTimeView day={Number(order.RevertTimeoutDay)} />
        )}
        <OrderDetailView itemList={[...facts.trade, ...facts.account]} clickType={openLink} />
        <OrderDetailView itemList={facts.order} />
        <RentBreakdown order={order} role={role} passed={daysPassed(order, now)} />
        <OrderDetailView itemList={facts.money} />
        <OrderDetailView itemList={facts.party} />
        {order.Asset && <Goods order={order} role={role} game={loaded.game} now={now} />}
        <Prompt html={loaded.prompt} />
      </OrderScroll>
      <OrderDetailStateView
        orderId={order.OrderId}
        buttons={buttons}
        actions={actions}
        isBusy={isBusy || errand.isBusy}
        priceTitle={isUnpaid ? `${t('amount_to')}${t('colon')}` : undefined}
        price={isUnpaid ? rentDue(order, buttons.includes('pay')) : undefined}
        addTime={buttons.length > 0 && !isLate ? view.partnerSince : undefined}
      />
      {dialogs}
      {isExplained && (
        <ClaimDialog
          content={claim?.ClaimDescription}
          imageList={(claim?.ClaimDetail ?? []).flatMap(({ Attachments }) =>
            (Attachments ?? []).filter((address) => !!address).map(String),
          )}
          closeClick={() => setExplained(false)}
        />
      )}
    </View>
  );
}

/** The rented item. It opens its own page, while its game is the selected one. */
function Goods({ order, role, game, now }: { order: RentOrderRecord; role: LeaseRole; game: string; now: number }) {
  const colours = useColours();
  const selected = useGame();
  const { Asset, GoodsImg, GoodsName } = order;
  const open = () => {
    if (game === String(selected))
      Router.push('/GoodsDetail', {
        goodsInfo: { GoodsId: Asset?.GoodsId, AssetId: Asset?.AssetId, GoodsImg, GoodsName } as ListingRecord,
        type: 'rent',
        from: '订单',
      });
  };
  return (
    <Touchable
      label={GoodsName}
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
      <OrderListRentItemView item={order} role={role} now={now} isPage />
    </Touchable>
  );
}
