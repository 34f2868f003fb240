import { sameId } from '@/core/helpers/sameId';
import { LeaseRole, LeaseState, LeaseStep, type RentOrderRecord, type SubletOrder } from '@/core/api/rentOrders';
import { filled } from '@/core/helpers/checks';
import { accMul, isPositive, toMoney } from '@/core/helpers/money';
import { dateConvert2, formatDate, getTotalTime } from '@/core/helpers/time';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { isReset, statusOf, subletOf } from '@/trade/leases/lease';
import type { OrderButton } from '@/trade/orders/buttons';
import { roundGap, secondsOf, type StateLine } from '@/trade/orders/stateLine';
import { rentOrderStateAll } from '@/trade/orders/states';

/*
 * The state line and the buttons of a lease, for its renter and its owner. Rows and the order's page show the same.
 * `now` is the server's time in epoch seconds.
 */

export interface LeaseView {
  title: string;
  /** The number of rent-free days, shown after the title. */
  freeDays: number;
  line: StateLine | undefined;
  buttons: readonly OrderButton[];
  /** A hint below the state line, and further warnings. */
  tip?: string;
  warnings: readonly string[];
  /** When the trade protection ends. */
  protectedUntil?: string;
  /** The order whose Steam offer the buttons send or accept. */
  offerOrderId: string;
  /** When the other party joined Steam. */
  partnerSince?: string;
}

/** A state that only the app uses: Steam waits for the viewer's confirmation. */
export const ACCEPTED = 100;

const { unpaid, handOver, running, returning, overdue } = LeaseState;
const isOffer = ({ SendOfferRole = 0 }: { SendOfferRole?: number }) => (SendOfferRole < 2 ? 'renter' : 'owner');
/** Whether this order is a sublet, in which a renter passes the item on. */
export const isSublet = ({ Source }: Pick<RentOrderRecord, 'Source'>): boolean => [1, 3, 4].includes(Number(Source));

/**
 * The order with its status as a number. Removes fields that are empty, such as a `SubletOrder` of `{}`, which servers
 * send instead of leaving them out.
 */
export const readLease = <Order extends RentOrderRecord>(order: Order): Order => ({
  ...(filled(order) as Order),
  Status: statusOf(order),
});

/** 1 if the item is offered for sublet, 2 if it is also used without rent until somebody takes it, otherwise 0. */
function markOf(order: RentOrderRecord): 0 | 1 | 2 {
  const mark = Number(order.ExtensionTab);
  return !isReset(order) && (mark === 1 || mark === 2) ? mark : 0;
}

const isReturnStep = (step: unknown) =>
  step === LeaseStep.toAccept || step === LeaseStep.plain || step === LeaseStep.returnUnconfirmed;

/** Whether the lease shows the state of its sublet instead of its own. */
export const followsSublet = (order: RentOrderRecord): boolean =>
  !!markOf(order) &&
  (order.Status === running ||
    ((order.Status === returning || order.Status === overdue) && isReturnStep(order.ProgressStatus)));

/**
 * Whether the offer that returns the item is sent. It has to be withdrawn before the lease is renewed or the item
 * bought out.
 */
export const isReturning = (order: RentOrderRecord): boolean =>
  !followsSublet(order) &&
  (order.Status === returning || order.Status === overdue) &&
  isReturnStep(order.ProgressStatus);

const waived = ({ SubletSellerFreeRentDay, Price }: RentOrderRecord) => toMoney(accMul(SubletSellerFreeRentDay, Price));
const isRefunded = ({ RefundAmount, RevertEarlyDay }: RentOrderRecord) =>
  isPositive(RefundAmount) && isPositive(RevertEarlyDay);

type Timed = Pick<SubletOrder, 'ExceptionTime'>;
/** A text that is followed by a countdown. */
const timed = (key: TextKey, { ExceptionTime }: Timed, t: LookUp): StateLine => ({
  stateText: t(key),
  countdownSeconds: secondsOf(ExceptionTime),
});

const settling = (isRenter: boolean, t: LookUp): StateLine => ({
  stateText: t(isRenter ? 'order_deliveryed_settling' : 'order_settles_later'),
});

/** The line that says when the item has to be returned. */
const returnLine = (order: RentOrderRecord, isRenter: boolean, t: LookUp): StateLine => ({
  stateText: t(isRenter ? 'ob_you_need_in' : 'ob_other_need_in'),
  countdownText: order.RevertExpire ? dateConvert2(order.RevertExpire) : '',
  stateTip: t('ob_rrevious_return'),
});

const isAhead = ({ DeliveryTime }: { DeliveryTime?: number }, now: number) => (DeliveryTime ?? 0) > now;
/** Whether the item can't be traded yet. It is handed over when its cool-down ends. */
export const coolsDown = (order: RentOrderRecord, now: number): boolean =>
  order.Status === handOver &&
  order.ProgressStatus === LeaseStep.toSend &&
  order.BuyerContractStatus !== 1 &&
  isAhead(order, now);

/** A text with the time from which the item can be traded. */
function dated(key: TextKey, { DeliveryTime }: { DeliveryTime?: number }, t: LookUp): StateLine {
  const [stateText, stateTip] = roundGap(t(key));
  return {
    stateText,
    countdownText: formatDate(Number(DeliveryTime) * 1000, t('pre_rent_back_time_format')),
    stateTip,
  };
}

const leadOf = (mark: 1 | 2, isRenter: boolean): TextKey => {
  if (isRenter) return mark === 1 ? 'order_rerenting_for_renter' : 'order_free_for_renter';
  return mark === 1 ? 'order_rerenting_for_saler' : 'order_free_for_saler';
};

/** The hand-over from the first renter to the new one. */
function subletHandOver(order: RentOrderRecord, sub: SubletOrder, isRenter: boolean, now: number, t: LookUp) {
  const isNewSending = isOffer(sub) === 'renter';
  const wasCancelled = (order.DelivererCancelSubletTimers ?? 0) > 0;
  switch (sub.ProgressStatus) {
    case LeaseStep.toSend:
      if (sub.BuyerContractStatus === 1) return timed('waite_other_sign_sure', sub, t);
      if (!isAhead(sub, now)) {
        if (isNewSending) return timed('order_rerent_send_price', sub, t);
        return timed(isRenter ? 'sale_wait_send_offer' : 'order_rerent_def_send_price', sub, t);
      }
      if (!isNewSending)
        return wasCancelled
          ? undefined
          : { stateText: t(isRenter ? 'or_rent_for_new_renter_tip' : 'or_rent_for_new_renter_tip_for_saler') };
      if (!isRenter) return { stateText: t('order_rerent_send_price') };
      return dated(
        wasCancelled ? 'pre_rent_back_time_tip_for_saler_detail' : 'pre_rent_back_time_tip_for_saler',
        sub,
        t,
      );
    case LeaseStep.sendUnconfirmed:
      if (!isRenter) return timed(isNewSending ? 'order_rerent_send_price' : 'order_rerent_def_send_price', sub, t);
      return isNewSending ? timed('order_rerent_accept_price', sub, t) : { stateText: t('ob_wait_make_sure_now') };
    case LeaseStep.toAccept:
      if (!isRenter) return timed(isNewSending ? 'order_rerent_def_accept_price' : 'or_wait_new_accept_price', sub, t);
      return timed(isNewSending ? 'order_rerent_accept_price' : 'sale_wait_other_receive_offer', sub, t);
    case LeaseStep.pending:
      return { stateText: t('os_order_pending') };
    case LeaseStep.protected:
      return settling(isRenter, t);
    default:
      return undefined;
  }
}

function subletLine(order: RentOrderRecord, isRenter: boolean, now: number, t: LookUp): StateLine | undefined {
  const lead: StateLine = { stateText: t(leadOf(markOf(order) as 1 | 2, isRenter)) };
  const sub = order.SubletOrder;
  if (!sub || sub.Status === LeaseState.cancelled) return lead;
  if (sub.Status === unpaid) return isRenter ? timed('order_rerent_wait_pay', sub, t) : lead;
  if (sub.Status === handOver) return subletHandOver(order, sub, isRenter, now, t);
  if (isRenter) return isRefunded(order) ? { stateText: t('or_rerent_success_pay_back') } : undefined;
  return (order.SubletSellerFreeRentDay ?? 0) > 0
    ? { stateText: t('order_reRent_other_success_tip'), countdownText: `${RMB}${waived(order)}` }
    : undefined;
}

/** By viewer, then by the sender of the Steam offer. The three texts are for steps 2, 3 and 4. */
const handOverTexts: Record<'renter' | 'owner' | 'subletOwner', Record<'renter' | 'owner', readonly TextKey[]>> = {
  renter: {
    renter: ['sale_wait_send_offer', 'sale_wait_other_receive_offer', 'sale_wait_other_receive_offer'],
    owner: ['sale_wait_other_send_offer', 'sale_wait_other_send_offer', 'sale_wait_receive_offer'],
  },
  owner: {
    renter: ['sale_wait_other_send_offer', 'sale_wait_other_send_offer', 'sale_wait_receive_offer'],
    owner: ['sale_wait_send_offer', 'sale_wait_send_offer', 'sale_wait_other_receive_offer'],
  },
  subletOwner: {
    renter: ['order_rerent_send_price', 'order_rerent_send_price', 'order_rerent_def_accept_price'],
    owner: ['order_rerent_def_send_price', 'order_rerent_def_send_price', 'or_wait_new_accept_price'],
  },
};

function handOverLine(order: RentOrderRecord, isRenter: boolean, now: number, t: LookUp): StateLine | undefined {
  const { ProgressStatus: step = 0 } = order;
  if (secondsOf(order.ExceptionTime) <= 0) return undefined;
  if (order.BuyerContractStatus === 1)
    return timed(isRenter ? 'waite_you_sign_sure' : 'waite_other_sign_sure', order, t);
  if (coolsDown(order, now))
    return dated(isRenter ? 'pre_rent_back_time_tip' : 'pre_rent_back_time_tip_for_saler', order, t);
  const viewer = isRenter ? 'renter' : isSublet(order) ? 'subletOwner' : 'owner';
  const key = handOverTexts[viewer][isOffer(order)][step - LeaseStep.toSend];
  return key && timed(key, order, t);
}

const returnTexts: Partial<Record<number, readonly [renter: TextKey, owner: TextKey]>> = {
  [LeaseStep.toAccept]: ['ob_back_and_wait_receive', 'ob_other_back_and_wait_sent_price'],
  [LeaseStep.plain]: ['ob_wait_sent_price_and_back', 'ob_wait_other_sent_price_and_back'],
  [LeaseStep.returnUnconfirmed]: ['ob_wait_make_sure_and_back', 'ob_wait_other_sent_price_and_back'],
};

/** The state line of a lease; `undefined` when there is nothing to say. */
export function leaseLine(order: RentOrderRecord, role: number, now: number, t = defaultT): StateLine | undefined {
  const isRenter = Number(role) === LeaseRole.renter;
  const { ProgressStatus: step, ClaimStatus } = order;
  const sub = subletOf(order);
  const isTraded = order.Status === handOver || order.Status === returning || order.Status === overdue;
  if (isTraded && step === LeaseStep.pending) return { stateText: t('os_order_pending') };
  if (isTraded && step === LeaseStep.protected) return settling(isRenter, t);
  if (followsSublet(order)) return subletLine(order, isRenter, now, t);
  const tips = order.Tips ? { stateText: order.Tips } : undefined;
  switch (order.Status) {
    case unpaid:
      if (secondsOf(order.ExceptionTime) <= 0) return undefined;
      if (isRenter) return { ...timed('os_please_in', order, t), stateTip: t('os_complete_payment') };
      return timed(isSublet(order) ? 'order_wait_new_renter_pay' : 'ob_wait_other_payment', order, t);
    case handOver:
      return handOverLine(order, isRenter, now, t);
    case running:
      return returnLine(order, isRenter, t);
    case returning:
    case overdue: {
      const texts = returnTexts[step ?? 0];
      if (!texts) return undefined;
      if (!isRenter && sub && step === LeaseStep.toAccept) return { stateText: t('or_back_new_renter_accept') };
      return { stateText: t(texts[isRenter ? 0 : 1]) };
    }
    case LeaseState.arbitration:
      return { stateText: t('ob_back_and_wait_service_check') };
    case LeaseState.returned:
      if (!sub) return order.ArbitrationInfo ? tips : undefined;
      if ((order.SubletSellerFreeRentDay ?? 0) > 0)
        return {
          stateText: t(isRenter ? 'order_reRent_list_success_tip' : 'order_reRent_other_success_tip'),
          countdownText: `${RMB}${waived(order)}`,
        };
      return isRenter && isRefunded(order) ? { stateText: t('or_rerent_success_pay_back') } : undefined;
    case LeaseState.boughtOut:
      // 0: the renter has paid, so there is no claim.
      if (ClaimStatus === 0) return order.ArbitrationInfo ? tips : undefined;
      return isRenter ? undefined : { stateText: t(ClaimStatus === 3 ? 'success_claims_tip' : 'doing_claims') };
    case LeaseState.cancelled:
      return tips;
    case LeaseState.defaulted:
      return isRenter ? undefined : { stateText: t(ClaimStatus === 3 ? 'success_claims_tip' : 'doing_claims') };
    case LeaseState.transferred:
      return isRenter ? undefined : { stateText: t('os_change_account_success_tip') };
    case ACCEPTED:
      return secondsOf(order.ExceptionTime) > 0
        ? timed('sale_wait_make_sure_steam', order, t)
        : { stateText: t('ob_wait_make_sure_now') };
    default:
      return undefined;
  }
}

const offerButton = ({ SendPriceState }: RentOrderRecord): OrderButton =>
  SendPriceState?.Status === 1 ? 'reSendPrice' : 'sendPrice';

/** The buttons of a renter who sublets the item. */
function subletButtons(order: RentOrderRecord, now: number): OrderButton[] {
  const sub = order.SubletOrder;
  if (!sub || sub.Status === LeaseState.cancelled) return ['rent', 'giveBack', 'buyout'];
  if (sub.Status === unpaid) return ['rent', 'giveBack'];
  if (sub.Status !== handOver) return [];
  const isNewSending = isOffer(sub) === 'renter';
  switch (sub.ProgressStatus) {
    case LeaseStep.toSend:
      if (sub.BuyerContractStatus === 1) return [];
      if (isNewSending) return ['rent'];
      return isAhead(sub, now) ? ['rent', 'buyout', 'giveBack'] : ['rent', 'buyout', 'sendPrice'];
    case LeaseStep.sendUnconfirmed:
      return isNewSending ? ['acceptPrice', 'rent'] : ['makeSure'];
    case LeaseStep.toAccept:
      return isNewSending ? ['acceptPrice', 'rent'] : [];
    case LeaseStep.pending:
      return ['rent', 'buyout'];
    default:
      return [];
  }
}

function rentersButtons(order: RentOrderRecord, now: number): OrderButton[] {
  const { ProgressStatus: step, DepositsType } = order;
  const isSending = isOffer(order) === 'renter';
  switch (order.Status) {
    case unpaid:
      return [sameId(DepositsType, 201) ? 'studentPay' : sameId(DepositsType, 301) ? 'depositsPay' : 'pay'];
    case handOver:
      if (order.BuyerContractStatus === 1) return ['showBuyerContracts'];
      if (step === LeaseStep.toSend && isAhead(order, now)) return ['cancelOrder'];
      if (step === LeaseStep.toSend) return isSending ? [offerButton(order)] : [];
      if (step === LeaseStep.sendUnconfirmed) return isSending ? ['makeSure'] : [];
      return step === LeaseStep.toAccept && !isSending ? ['acceptPrice'] : [];
    case running:
      return ['rent', 'buyout', step === LeaseStep.protected ? 'giveBackEarly' : 'giveBack'];
    case returning:
    case overdue: {
      if (!isReturnStep(step))
        return order.Status === overdue && step !== LeaseStep.pending && step !== LeaseStep.protected
          ? ['buyout', 'giveBack']
          : [];
      const others: OrderButton[] = order.Status === returning ? ['buyout', 'rent'] : ['buyout'];
      if (step === LeaseStep.plain) return [...others, offerButton(order)];
      return step === LeaseStep.returnUnconfirmed ? [...others, 'makeSure'] : others;
    }
    case ACCEPTED:
      return ['makeSure'];
    default:
      return [];
  }
}

function ownersButtons(order: RentOrderRecord, now: number): OrderButton[] {
  const { ProgressStatus: step } = order;
  const isSending = isOffer(order) === 'owner';
  if (order.Status === ACCEPTED) return ['makeSure'];
  if (order.Status === returning || order.Status === overdue)
    return step === LeaseStep.toAccept && !subletOf(order) ? ['acceptPrice'] : [];
  // In a sublet, the first renter handles the offer, not the owner.
  if (order.Status !== handOver || order.BuyerContractStatus === 1 || isSublet(order)) return [];
  if (step === LeaseStep.toSend) return isSending && !isAhead(order, now) ? [offerButton(order)] : [];
  if (step === LeaseStep.sendUnconfirmed) return isSending ? ['makeSure'] : [];
  return step === LeaseStep.toAccept && !isSending ? ['acceptPrice'] : [];
}

/** The parts of a sublet that only the page shows, not the row. */
function subletDetails(order: RentOrderRecord, isRenter: boolean, now: number, t: LookUp): Partial<LeaseView> {
  const sub = order.SubletOrder;
  const free = Number(order.SublessorFreeRentDay);
  if (!sub) return {};
  if (sub.Status === LeaseState.cancelled)
    return markOf(order) === 2 && free > 0
      ? {
          title: t(isRenter ? 'order_rerenting_free_day_for_renter' : 'order_rerenting_free_day_for_saler'),
          freeDays: free,
          line: returnLine(order, isRenter, t),
        }
      : {};
  if (sub.Status === unpaid) return {};
  if (sub.Status !== handOver) {
    const hasWaived = (order.SubletSellerFreeRentDay ?? 0) > 0;
    if (!isRenter)
      return {
        line: hasWaived
          ? { stateText: t('order_rerent_free_rent_price_tip'), countdownText: `${RMB}${waived(order)}` }
          : { stateText: t('order_rerent_for_new') },
      };
    const key = isRefunded(order) ? 'or_rerent_success_pay_back' : 'order_rerent_success';
    return { line: { stateText: hasWaived ? t('order_reRent_success_tip', { count: waived(order) }) : t(key) } };
  }
  if (sub.ProgressStatus === LeaseStep.pending) return { tip: t('ob_order_pending_tip') };
  const isOut = sub.ProgressStatus === LeaseStep.sendUnconfirmed || sub.ProgressStatus === LeaseStep.toAccept;
  if (!isRenter)
    return isOut && isOffer(sub) === 'renter'
      ? { line: timed('order_rerent_def_accept_price', sub, t) }
      : isOut
        ? { line: timed('or_waite_new_renter_accept', sub, t) }
        : {};
  const isDue = sub.ProgressStatus === LeaseStep.toSend && sub.BuyerContractStatus !== 1 && !isAhead(sub, now);
  return isDue || isOut ? { tip: subletTip(order, sub, t) } : {};
}

/** The renter's gain from waiting, or the reason why the last sublet has failed. */
function subletTip(order: RentOrderRecord, sub: SubletOrder, t: LookUp): string | undefined {
  const { TimeoutRentDay, Price, SubletFailedReason } = order;
  if (isOffer(sub) === 'renter')
    return (TimeoutRentDay ?? 0) > 0
      ? t('or_pay_free_price_tip', { freeDays: TimeoutRentDay!, money: toMoney(accMul(TimeoutRentDay, Price)) })
      : undefined;
  if (!((order.DelivererCancelSubletTimers ?? 0) > 0)) return t('or_rent_for_new_renter_tip');
  return SubletFailedReason ? t('or_reRent_fail_reason', { reason: SubletFailedReason }) : undefined;
}

/** The bonuses that the renter can earn with the current sublet. */
export const bonusesOf = (order: RentOrderRecord, role: number, now: number) => {
  const { SubletSellerFreeRentDay, SubletGiveOutVoucher, SubletGiveRentFreeTimes } = order;
  const sub = subletOf(order);
  return Number(role) === LeaseRole.renter && sub?.Status === handOver && !isAhead(sub, now)
    ? {
        freeDays: SubletSellerFreeRentDay || 0,
        hasVoucher: !!SubletGiveOutVoucher,
        hasChance: !!SubletGiveRentFreeTimes,
      }
    : undefined;
};

/** Warnings about bonuses that the renter has lost, or may lose. */
function warningsOf(order: RentOrderRecord, role: number, now: number, t: LookUp): string[] {
  const bonuses = bonusesOf(order, role, now);
  if (!bonuses) return [];
  const hasNone = !bonuses.freeDays && !bonuses.hasVoucher && !bonuses.hasChance;
  return [
    ...(Number(order.SubletOrderBuyerCancelTimes) % 2 === 1 ? [t('missed_free_rent_tip_again')] : []),
    ...(hasNone ? [t('rerent_faile_one_free_rent_time')] : []),
  ];
}

/** The end of the protection, which the server sends as part of a text. */
const protectionOf = ({ ProgressStatus, Tips }: RentOrderRecord) =>
  ProgressStatus === LeaseStep.protected ? Tips?.split('保护到期时间:')[1]?.trim() || undefined : undefined;

/** Whether to show when the other party joined Steam, which helps while an offer from them is due. */
function isPartnerDue(order: RentOrderRecord, now: number): boolean {
  const { Status, BuyerContractStatus } = order;
  const sub = subletOf(order);
  if (!sub) return Status === handOver && !isAhead(order, now);
  return (
    [running, returning, overdue].some((each) => each === Status) &&
    sub.Status === handOver &&
    !isAhead(sub, now) &&
    BuyerContractStatus !== 1
  );
}

/** Everything that an order's page shows for the order's state. */
export function viewLease(order: RentOrderRecord, role: number, now: number, t = defaultT): LeaseView {
  const isRenter = Number(role) === LeaseRole.renter;
  const isSubletShown = followsSublet(order);
  const isPending =
    order.ProgressStatus === LeaseStep.pending &&
    [handOver, running, returning, overdue].some((each) => each === order.Status);
  const buttons = (isRenter ? (isSubletShown ? subletButtons : rentersButtons) : ownersButtons)(order, now);
  const details = isSubletShown ? subletDetails(order, isRenter, now, t) : {};
  // The page names the action of its button; rows only say whose turn it is.
  const isToConfirm = !isSubletShown && order.Status === handOver && buttons.includes('makeSure');
  const [warning, ...warnings] = warningsOf(order, role, now, t);
  const tip = details.tip ?? (isPending && !isSubletShown ? t('ob_order_pending_tip') : undefined);
  const since = (isSubletShown ? order.SubletOrder?.OtherJoinTime : undefined) || order.OtherJoinTime;
  return {
    title: rentOrderStateAll(role, order, t, now),
    freeDays: 0,
    line: isToConfirm ? timed('sale_wait_make_sure_steam', order, t) : leaseLine(order, role, now, t),
    buttons,
    protectedUntil: protectionOf(order),
    offerOrderId: (isSubletShown && isRenter && subletOf(order)?.OrderId) || order.OrderId,
    partnerSince: isPartnerDue(order, now) ? since?.slice(0, 10) : undefined,
    ...details,
    tip: tip ?? warning,
    warnings: tip && warning ? [warning, ...warnings] : warnings,
  };
}

/**
 * Whether the renter waits for a late owner, and can cancel or remind them. `left` is what remains of the countdown, in
 * seconds.
 */
export function isOwnerLate(order: RentOrderRecord, role: number, left: number, now: number): boolean {
  if (Number(role) !== LeaseRole.renter || order.Status !== handOver || left <= 0) return false;
  const { ProgressStatus: step, PayTime, DeliveryTime = 0 } = order;
  if (order.BuyerContractStatus === 1) return false;
  const isSending = isOffer(order) === 'renter';
  if (step === LeaseStep.toSend) {
    if (isSending || !PayTime) return false;
    const due = Math.max(getTotalTime(PayTime) / 1000, DeliveryTime);
    return due + (order.SellerNotSendOfferCancelOrderTime ?? Infinity) < now;
  }
  const isWaiting = isSending ? step === LeaseStep.toAccept : step === LeaseStep.sendUnconfirmed;
  const { SendOfferAfterCancelTotalTime: patience } = order;
  const threshold = secondsOf(order.ExceptionTime) + secondsOf(order.SendOfferAfterCancelExpiry) - secondsOf(patience);
  return isWaiting && patience !== undefined && left < threshold;
}

/** Adds the buttons against a late owner. A reminder is only possible once the item can be traded. */
export const withLateOwner = (buttons: readonly OrderButton[], order: RentOrderRecord, now: number): OrderButton[] => [
  ...buttons.filter((name) => name !== 'cancelOrder'),
  'cancelOrder',
  ...((order.DeliveryTime ?? 0) < now ? (['reminder'] as const) : []),
];

/** Whether the page sends the Steam offer by itself: it is the viewer's turn, and the item can be traded. */
export function isOfferDue(order: RentOrderRecord, role: number, now: number): boolean {
  const isRenter = Number(role) === LeaseRole.renter;
  const sub = subletOf(order);
  const target = sub ?? order;
  const isDue =
    target.Status === handOver &&
    target.ProgressStatus === LeaseStep.toSend &&
    target.BuyerContractStatus !== 1 &&
    (target.DeliveryTime ?? 0) < now;
  // In a sublet, the renter who sublets the item sends it.
  if (sub) return isDue && isRenter && followsSublet(order) && isOffer(sub) === 'owner';
  return isDue && (isOffer(order) === 'renter') === isRenter && !(isSublet(order) && !isRenter);
}
