import { OrderState, Role, TradeType, type OrderRecord, type Seconds } from '@/core/api/orders';
import { accSub, isPositive, sum, toMoney } from '@/core/helpers/money';
import { t as inUse } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { OrderButton } from './buttons';
import type { OrderDetailStateViewProps } from './OrderDetailStateView';
import { isPreSaleOrder, stateOf } from './states';

/** What an order is waiting for, in one line: a text, a countdown or an amount, and the rest of the text. */
export interface StateLine {
  stateText: string;
  /** Counts down from so many seconds. */
  countdownSeconds?: number;
  /** An amount in the countdown's place. */
  countdownText?: string;
  stateTip?: string;
}

/** A text that goes on behind its countdown says nothing once that is over. */
export const isTorn = ({ countdownText, stateTip }: StateLine, left: number): boolean =>
  !!stateTip && countdownText === undefined && left <= 0;

/** What an order's page shows for its state and viewer. */
export interface OrderView {
  title: string;
  line: StateLine;
  buttons: readonly OrderButton[];
  /** The cancel button asks the seller for a reason. */
  sellerCancel: boolean;
  /** Once no more seconds are left than these, the buyer can remind the other party or cancel; 0: not in this state. */
  reminderThreshold: number;
  /** What the bar shows beside its buttons. */
  bar: Pick<OrderDetailStateViewProps, 'priceTitle' | 'price' | 'transferFee' | 'topTitle' | 'topPrice'>;
  /** The end of the trade protection. */
  protectionExpiry?: string;
  /** The protection is over, and the seller's money is on its way. */
  payoutQueued?: true;
  /** The platform is checking the order. */
  pendingTip?: true;
}

/** Adds what the buyer can do once the other party is late. */
export const whenLate = (view: OrderView, left: number): OrderView =>
  view.reminderThreshold !== 0 && left <= view.reminderThreshold
    ? { ...view, buttons: [...view.buttons, 'cancelOrder', 'reminder'] }
    : view;

/** The place of an amount or a countdown in a text. */
const GAP = '###$$$';

/** A number of whole seconds; what isn't a number is no time. */
export const secondsOf = (value: Seconds | undefined): number => Math.trunc(Number(value)) || 0;

/** The text round a gap: before it, and behind it up to another one. */
export const roundGap = (text: string): [before: string, behind?: string] =>
  text.split(GAP).slice(0, 2) as [string, string?];

type Cancelled = Pick<OrderRecord, 'CurrentReasons' | 'PunishMoney' | 'Bond' | 'TransFee' | 'Responsible'>;

/** What it costs or brings the viewer. */
function amountOfCancelled(order: Cancelled, isBuyer: boolean): number {
  const { PunishMoney, Bond, TransFee, Responsible } = order;
  const isBlamed = Responsible === 1 || Responsible === 2;
  const fee = isBuyer && Responsible === 1 ? TransFee : 0;
  if (isPositive(PunishMoney)) return sum(PunishMoney, fee);
  return isBlamed ? sum(Bond, fee) : 0;
}

/** Why something was cancelled, with the amount in its place. */
export function reasonLine(order: Cancelled, roleType: number): StateLine {
  const [stateText, stateTip] = roundGap(order.CurrentReasons ?? '');
  if (stateTip === undefined) return { stateText };
  const amount = amountOfCancelled(order, Number(roleType) === Role.buyer);
  return { stateText, countdownText: `${RMB}${toMoney(amount)}`, stateTip };
}

/** What is paid for the items: also what a lease's new owner pays on top. */
export const amountDue = (order: OrderRecord): string => {
  const { TotalMoney, BuyerFee, CouponMoney } = order;
  return toMoney(
    accSub(order.TradeType === TradeType.rentTransfer ? sum(TotalMoney, BuyerFee) : TotalMoney, CouponMoney),
  );
};

const gifts: readonly number[] = [TradeType.gift, TradeType.furnaceGift];
const purchases: readonly number[] = [TradeType.purchase, TradeType.furnaceSale];

const PROTECTED_UNTIL = /保护到期时间:\s*(\d{4}-\d\d-\d\d \d\d:\d\d:\d\d)/;

/** An order's page: what its state says, and what its viewer can do about it. */
export function viewOrder(order: OrderRecord, roleType: number, t = inUse): OrderView {
  const { State, TradeType: type, IsPurchasePreSale, IsPayeddeposit } = order;
  const isBuyer = Number(roleType) === Role.buyer;
  const isPreSale = isPreSaleOrder(order);
  const isGift = gifts.includes(type);
  const isPurchase = purchases.includes(type);
  const isSupply = type === TradeType.supply;
  const buyerSends = !isGift && Number(order.SendOfferRole) < 2;
  const isSender = isBuyer === buyerSends;
  const left = secondsOf(order.ExceptionTime);
  const hasTime = left > 0;
  const waited = secondsOf(order.SendOfferAfterCancelExpiry) - secondsOf(order.SendOfferAfterCancelTotalTime);

  const view: OrderView = {
    title: stateOf(order, roleType, t),
    line: { stateText: '' },
    buttons: [],
    sellerCancel: false,
    reminderThreshold: 0,
    bar: {},
  };
  const say = (stateText: string, more: Partial<StateLine> = {}) =>
    void (view.line = { stateText, countdownSeconds: left, ...more });
  const offer = (...buttons: OrderButton[]) => void (view.buttons = [...view.buttons, ...buttons]);
  const offerToSend = () => offer(order.SendPriceState?.Status === 1 ? 'reSendPrice' : 'sendPrice');
  const cancelWithReason = () => {
    offer('cancelOrder');
    view.sellerCancel = true;
  };
  /** The buyer may remind or cancel as soon as the other party is late. */
  const arm = () => void (view.reminderThreshold = left + waited);
  /** The time is over, and nobody has delivered. */
  const remindWhenLate = () => {
    if (isBuyer && waited > 0) offer('cancelOrder', 'reminder');
  };
  /** Sellers give a reason, except for what they have bargained for or sold in pre-sale. */
  const sellerMayCancel = isPurchase || isGift || (isSupply && !IsPurchasePreSale);

  switch (State) {
    case OrderState.toSend:
      if (isPreSale && type !== TradeType.counterOffer) {
        if (!hasTime) break;
        if (IsPayeddeposit) {
          say(t(isBuyer ? 'sale_wait_other_send_offer' : 'sale_wait_send_offer'));
          if (isBuyer) arm();
          else offerToSend();
        } else if (isBuyer) {
          say(t('os_please_in'), { stateTip: t('sale_complete_payment_tip') });
          view.bar = { priceTitle: t('sale_off_final_amount'), price: order.FinalAmount };
          offer('showFinalAmount');
        } else say(t('sale_other_distance_payment'));
      } else if (type !== TradeType.rentTransfer) {
        if (!hasTime) {
          if (!isSupply) remindWhenLate();
          break;
        }
        say(t(isSender ? 'sale_wait_send_offer' : 'sale_wait_other_send_offer'));
        if (isSender) offerToSend();
        if (isSender && !isBuyer && sellerMayCancel) cancelWithReason();
        if (!isSender && isBuyer && !isSupply) arm();
      }
      break;

    case OrderState.toAccept:
      if (type === TradeType.rentTransfer) break;
      if (!hasTime) {
        if (isPurchase || isGift) remindWhenLate();
      } else if (isSender) {
        say(t('sale_wait_other_receive_offer'));
        if (isBuyer && !isSupply) arm();
        if (!isBuyer && sellerMayCancel) cancelWithReason();
      } else {
        say(t(isGift ? 'sale_wait_gived_receive_offer' : 'sale_wait_receive_offer'));
        offer('acceptPrice');
      }
      break;

    case OrderState.cancelled: {
      const claim = isBuyer ? order.AnXinFuOfferRollBackInfo : undefined;
      if (!claim) view.line = reasonLine(order, roleType);
      else if (claim.Status < 900) view.line = { stateText: t('claim_running') };
      else view.line = { stateText: `${t('claim_note')}${claim.ReMark ?? ''}` };
      break;
    }

    case OrderState.completed: {
      const isTransfer = type === TradeType.rentTransfer;
      const bought = isTransfer ? 'os_change_account_success_tip_for_buyer' : 'os_buy_success';
      view.line = { stateText: t(isBuyer ? bought : isTransfer ? 'os_change_account_success_tip' : 'os_sale_success') };
      break;
    }

    case OrderState.unpaid: {
      const paysLater = isSupply && !!order.IsQGFreePay;
      if (!hasTime) break;
      if (!isBuyer) {
        if (!paysLater) break;
        view.line = { stateText: t('ob_other_paying') };
        offer('showPaying');
        break;
      }
      say(t('os_please_in'), { stateTip: t('os_complete_payment') });
      offer('pay');
      if (paysLater || (isPreSale && order.IsFullPayment)) break;
      view.bar = isPreSale
        ? {
            priceTitle: t('sale_off_bond'),
            price: sum(order.Bond, order.TransFee),
            transferFee: type === TradeType.resale ? order.TransFee : undefined,
          }
        : { priceTitle: `${t('amount_to')}${t('colon')}`, price: amountDue(order) };
      break;
    }

    case OrderState.sendUnconfirmed:
      if (type === TradeType.rentTransfer) break;
      if (!hasTime && (isGift || (isPurchase && order.DetailsState === 8))) remindWhenLate();
      if (!hasTime || order.DetailsState !== 8) break;
      if (!isBuyer) {
        say(t('sale_wait_make_sure_steam'));
        offer('makeSure');
        if (sellerMayCancel && !buyerSends) cancelWithReason();
      } else if (!buyerSends) {
        say(t('sale_wait_other_send_offer'));
        if (!isSupply) arm();
      } else {
        say(t(isSupply ? 'sale_wait_send_offer' : 'sale_wait_other_receive_offer'));
        if (isSupply) offerToSend();
        arm();
      }
      break;

    case OrderState.pending:
      view.line = { stateText: t('os_order_pending') };
      view.pendingTip = true;
      break;

    case OrderState.acceptUnconfirmed:
      if (!hasTime || !(isPurchase || isSupply)) break;
      say(t(isBuyer ? 'sale_wait_other_receive_offer' : 'sale_wait_make_sure_steam'));
      if (isBuyer) break;
      offer('makeSure');
      if (sellerMayCancel && !buyerSends) cancelWithReason();
      break;

    case OrderState.preSale: {
      if (!isPreSale || !hasTime) break;
      if (IsPayeddeposit) {
        const [before, behind] = roundGap(t(isBuyer ? 'or_pay_all_for_buyer_tip' : 'or_pay_all_for_saler_tip'));
        say(before, { countdownSeconds: secondsOf(order.ToTalSec), stateTip: behind });
        view.title = t(isBuyer ? 'os_wait_receive' : 'os_wait_delivery');
      } else if (isBuyer) {
        say(t('sale_distance_payment'));
        view.bar = {
          topTitle: `${t('sale_off_final_amount')}${t('colon')}`,
          topPrice: toMoney(order.FinalAmount),
        };
        offer('showFinalAmount');
      } else say(t('sale_other_distance_payment'));
      if (order.IsResold) {
        view.title = t('resell_success');
        break;
      }
      if (isBuyer) offer(order.ReSellGoodsNum ? 'showCancelResell' : 'showResell');
      offer('cancelOrder');
      break;
    }

    case OrderState.settling: {
      view.line = { stateText: t('order_deliveryed_settling') };
      if (isBuyer) offer('report');
      const seconds = Number(order.ExceptionTime);
      if (seconds > 0) view.protectionExpiry = PROTECTED_UNTIL.exec(order.CurrentReasons ?? '')?.[1];
      if (!isBuyer && seconds < 0) view.payoutQueued = true;
      break;
    }

    default:
  }
  return view;
}

/** In these states a furnace's orders show no line in lists: the furnace's own page follows them. */
const followedElsewhere: readonly number[] = [
  OrderState.toAccept,
  OrderState.sendUnconfirmed,
  OrderState.acceptUnconfirmed,
];

/** The line under an order in a list; `undefined` where it has nothing to say. */
export function lineInList(order: OrderRecord, roleType: number, t = inUse): StateLine | undefined {
  const { State, TradeType: type } = order;
  const isBuyer = Number(roleType) === Role.buyer;
  if (State === OrderState.cancelled) return reasonLine(order, roleType);
  if (State === OrderState.settling)
    return { stateText: t(isBuyer ? 'order_deliveryed_settling' : 'order_settles_later') };
  const isOfFurnace = type === TradeType.furnaceSale || type === TradeType.furnaceGift;
  if (isOfFurnace && followedElsewhere.includes(State)) return undefined;
  if (State === OrderState.completed && type !== TradeType.rentTransfer) return undefined;
  const { line, buttons } = viewOrder(order, roleType, t);
  if (!line.stateText) return undefined;
  return State === OrderState.toSend && buttons.includes('showFinalAmount')
    ? { ...line, stateTip: t('sale_complete_payment') }
    : line;
}
