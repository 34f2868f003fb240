import { View } from 'react-native';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { isOwed, subletOf } from '@/trade/leases/lease';
import { useIsOfferUnderWay } from '@/trade/orders/offer';
import { useOrderedForm } from '@/trade/orders/useOrderedForm';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderItemCard } from '@/trade/orders/OrderItemCard';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { secondsOf } from '@/trade/orders/stateLine';
import { useFirstAction } from '@/trade/orders/useOrderPage';
import { BonusCard, CompensateView, OverTimeView, RentBreakdown, StateCard } from './cards';
import { daysPassed, leaseFacts, LeaseLink } from './facts';
import { OrderListRentItemView } from './OrderListRentItemView';
import type { LeaseDetailParams } from './params';
import { rentDue } from './payments';
import {
  bonusesOf,
  coolsDown,
  followsSublet,
  isOfferDue,
  isOwnerLate,
  viewLease,
  withLateOwner,
  type LeaseView,
} from './viewLease';
import { useLease, type LoadedLease } from './useLease';
import { useLeaseActions } from './useLeaseActions';

/** One lease, for its renter or its owner, from the payment to the return. */
export default function OrderRentDetail() {
  const page = useParams('/OrderRentDetail');
  const role = Number(page.roleType) === LeaseRole.owner ? LeaseRole.owner : LeaseRole.renter;

  return <LeasePage key={`${page.orderId} ${role}`} page={page} role={role} />;
}

function LeasePage({ page, role }: { page: LeaseDetailParams; role: LeaseRole }) {
  const loaded = useLease(page.orderId, role);
  const { order, failure } = loaded;
  // The item can be rented again once it was returned, or the order cancelled.
  const isOver = order?.Status === LeaseState.returned || order?.Status === LeaseState.cancelled;
  useOrderedForm(isOver ? undefined : order?.AssetId, '/ConfirmRentOrder');
  if (order) return <Loaded page={page} loaded={loaded} order={order} role={role} />;
  return failure ? <FailedView failure={failure} /> : <PageLoading />;
}

interface LoadedProps {
  page: LeaseDetailParams;
  loaded: LoadedLease;
  order: RentOrderRecord;
  role: LeaseRole;
}

/** Replaces the state of a defaulted lease: the penalty gives the reason. */
function withPenalty(view: LeaseView, { penalty }: LoadedLease, t: ReturnType<typeof useTexts>): LeaseView {
  if (!penalty) return view;
  return {
    ...view,
    line: penalty.Remark ? { stateText: `${t('or_breach_reason')}${penalty.Remark}` } : undefined,
    buttons: isOwed(penalty.ClaimAmount, penalty.RecoverAmount) ? ['breachPay'] : [],
  };
}

function Loaded({ page, loaded, order, role }: LoadedProps) {
  const t = useTexts();
  const isUnderWay = useIsOfferUnderWay(order.OrderId);

  const seconds = secondsOf(((followsSublet(order) && subletOf(order)) || order).ExceptionTime);
  const left = useCountdown(seconds > 0 ? { inSeconds: seconds, since: loaded.since } : undefined, () => reload());
  // The time of the response by the server's clock, since the phone's may be wrong. It advances with the countdown.
  const now = (order.ServiceTime ?? getCurrentSecond(loaded.since)) + (seconds > 0 ? seconds - left : 0);
  const view = withPenalty(viewLease(order, role, now, t), loaded, t);
  const isLate = isOwnerLate(order, role, left, now);
  const possible = isLate ? withLateOwner(view.buttons, order, now) : view.buttons;
  const { actions, send, isBusy, isSending, dialogs } = useLeaseActions({
    loaded,
    order,
    role,
    view,
    buttons: possible,
    left,
    now,
  });
  // While the cash desk sends the offer there is nothing else to do.
  const isSentElsewhere = isUnderWay && !isSending;
  const buttons = isSentElsewhere ? [] : possible;

  const firstAction = useAction(send);
  useFirstAction(
    {
      initial: page.firstAction,
      isPayable: order.Status === LeaseState.unpaid && role === LeaseRole.renter,
      isDue: isOfferDue(order, role, now),
    },
    // After the contract was signed, that screen already sends the offer.
    () => void (isUnderWay || firstAction.run()),
  );

  useHeader({ title: view.freeDays > 0 ? `${view.title} ${t('sale_days', { count: view.freeDays })}` : view.title });

  const { record = order } = loaded;
  const facts = leaseFacts(record, role, !coolsDown(record, now), t);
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
  const { Asset: asset, GoodsImg, GoodsName } = order;
  const isUnpaid = order.Status === LeaseState.unpaid && buttons.length > 0;
  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={loaded.refresh} hasFailed={!!loaded.latestFailure}>
        <StateCard view={view} left={left} isSending={isSentElsewhere} />
        {bonuses && <BonusCard bonuses={bonuses} />}
        {role === LeaseRole.owner && (order.ClaimStatus ?? 0) > 0 && <CompensateView order={order} />}
        {order.Status === LeaseState.overdue && (order.RevertTimeoutDay ?? 0) > 0 && (
          <OverTimeView day={Number(order.RevertTimeoutDay)} />
        )}
        <OrderDetailView itemList={[...facts.trade, ...facts.account]} clickType={openLink} />
        <OrderDetailView itemList={facts.order} />
        <RentBreakdown order={order} role={role} passed={daysPassed(record, now)} />
        <OrderDetailView itemList={facts.money} />
        <OrderDetailView itemList={facts.party} />
        {asset && (
          <OrderItemCard
            item={{ GoodsId: asset.GoodsId, AssetId: asset.AssetId, GoodsImg, GoodsName }}
            game={loaded.game}
            type="rent"
          >
            <OrderListRentItemView item={order} role={role} now={now} isPage />
          </OrderItemCard>
        )}
        <Prompt html={loaded.prompt} />
      </OrderScroll>
      <OrderDetailStateView
        orderId={order.OrderId}
        buttons={buttons}
        actions={actions}
        isBusy={isBusy || firstAction.isBusy}
        priceTitle={isUnpaid ? `${t('amount_to')}${t('colon')}` : undefined}
        price={isUnpaid ? rentDue(order, buttons.includes('pay')) : undefined}
        addTime={buttons.length > 0 && !isLate ? view.partnerSince : undefined}
      />
      {dialogs}
    </View>
  );
}
