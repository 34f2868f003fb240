import { isSentByBuyer, OrderState, Role, TradeType, type OrderClaim, type OrderRecord } from '@/core/api/orders';
import { accSub, moneyText, sum, toMoney } from '@/core/helpers/money';
import { type LookUp, t as defaultT } from '@/core/i18n/texts';
import type { OrderButton } from './buttons';
import type { OrderDetailStateViewProps } from './OrderDetailStateView';
import { reasonLine, roundGap, secondsOf, viewClaim, type StateLine } from './stateLine';
import { isPreSaleOrder, stateOf } from './states';

/** The content of an order's page, for its state and viewer. */
export interface OrderView {
  title: string;
  line: StateLine;
  buttons: readonly OrderButton[];
  /** The cancel button asks the seller for a reason. */
  sellerCancel: boolean;
  /**
   * When the countdown falls to this number of seconds, the buyer can remind the other party or cancel. 0 if they never
   * can in this state.
   */
  reminderThreshold: number;
  /** The texts and amounts in the bar, next to the buttons. */
  bar: Pick<OrderDetailStateViewProps, 'priceTitle' | 'price' | 'transferFee' | 'topTitle' | 'topPrice'>;
  /** The end of the trade protection. */
  protectionExpiry?: string;
  /** The protection is over, and the seller will be paid soon. */
  payoutQueued?: true;
  /** The platform is checking the order. */
  pendingTip?: true;
  /** The seller has taken the item back, and the buyer is compensated. */
  claim?: OrderClaim;
}

/** Adds the buyer's buttons against a late partner. */
export const whenLate = (view: OrderView, left: number): OrderView =>
  view.reminderThreshold !== 0 && left <= view.reminderThreshold
    ? { ...view, buttons: [...view.buttons, 'cancelOrder', 'reminder'] }
    : view;

/** The amount to pay for the items. For a lease, it includes what the new owner pays on top. */
export const amountDue = (order: OrderRecord): string => {
  const { TotalMoney, BuyerFee, CouponMoney } = order;
  return toMoney(
    accSub(order.TradeType === TradeType.rentTransfer ? sum(TotalMoney, BuyerFee) : TotalMoney, CouponMoney),
  );
};

/** Gifts, whose seller always sends the Steam offer. */
const gifts: readonly number[] = [TradeType.gift, TradeType.furnaceGift];
const purchases: readonly number[] = [TradeType.purchase, TradeType.furnaceSale];

const PROTECTED_UNTIL = /保护到期时间:\s*(\d{4}-\d\d-\d\d \d\d:\d\d:\d\d)/;

/** The conditions that decide the content of an order's page, for its viewer. */
function factsOf(order: OrderRecord, roleType: number) {
  const { TradeType: type, IsPurchasePreSale } = order;
  const isBuyer = Number(roleType) === Role.buyer;
  const isGift = gifts.includes(type);
  const isPurchase = purchases.includes(type);
  const isSupply = type === TradeType.supply;
  const buyerSends = !isGift && isSentByBuyer(order);
  const left = secondsOf(order.ExceptionTime);
  return {
    order,
    roleType,
    isBuyer,
    isGift,
    isPurchase,
    isSupply,
    isPreSale: isPreSaleOrder(order),
    isTransfer: type === TradeType.rentTransfer,
    buyerSends,
    isSender: isBuyer === buyerSends,
    left,
    hasTime: left > 0,
    /** How many seconds the other party has been late, if they are. */
    waited: secondsOf(order.SendOfferAfterCancelExpiry) - secondsOf(order.SendOfferAfterCancelTotalTime),
    /** Sellers who send the offer can cancel, except counter-offers and pre-sales. */
    sellerMayCancel: !buyerSends && (isPurchase || isGift || (isSupply && !IsPurchasePreSale)),
  };
}

type Facts = ReturnType<typeof factsOf>;
type Shown = Partial<OrderView>;
type ViewState = (facts: Facts, t: LookUp) => Shown;

const timed = ({ left }: Facts, stateText: string, stateTip?: string): StateLine => ({
  stateText,
  countdownSeconds: left,
  ...(stateTip !== undefined && { stateTip }),
});

const sendButton = ({ order }: Facts): OrderButton =>
  order.SendPriceState?.Status === 1 ? 'reSendPrice' : 'sendPrice';

/** The seller's buttons, including the cancel button if they can cancel. */
const sellerCan = ({ sellerMayCancel }: Facts, ...buttons: OrderButton[]): Shown =>
  sellerMayCancel ? { buttons: [...buttons, 'cancelOrder'], sellerCancel: true } : { buttons };

/** The buyer can remind or cancel once the other party is late. */
const buyerCanRemindLater = ({ left, waited }: Facts): Shown => ({ reminderThreshold: left + waited });

/** For an order whose time is over without a delivery. */
const buyerCanRemind = ({ isBuyer, waited }: Facts): Shown =>
  isBuyer && waited > 0 ? { buttons: ['cancelOrder', 'reminder'] } : {};

/** A pre-sale before its Steam offer: the rest of the price has to be paid first. */
const viewPreSaleToSend: ViewState = (facts, t) => {
  const { order, isBuyer, hasTime } = facts;
  if (!hasTime) return {};
  if (order.IsPayeddeposit)
    return isBuyer
      ? { line: timed(facts, t('sale_wait_other_send_offer')), ...buyerCanRemindLater(facts) }
      : { line: timed(facts, t('sale_wait_send_offer')), buttons: [sendButton(facts)] };
  if (!isBuyer) return { line: timed(facts, t('sale_other_distance_payment')) };
  return {
    line: timed(facts, t('os_please_in'), t('sale_complete_payment_tip')),
    bar: { priceTitle: t('sale_off_final_amount'), price: order.FinalAmount },
    buttons: ['showFinalAmount'],
  };
};

const viewToSend: ViewState = (facts, t) => {
  const { order, isBuyer, isSupply, isSender, isTransfer, hasTime } = facts;
  if (facts.isPreSale && order.TradeType !== TradeType.counterOffer) return viewPreSaleToSend(facts, t);
  if (isTransfer) return {};
  if (!hasTime) return isSupply ? {} : buyerCanRemind(facts);
  if (isSender)
    return {
      line: timed(facts, t('sale_wait_send_offer')),
      ...(isBuyer ? { buttons: [sendButton(facts)] } : sellerCan(facts, sendButton(facts))),
    };
  return {
    line: timed(facts, t('sale_wait_other_send_offer')),
    ...(isBuyer && !isSupply && buyerCanRemindLater(facts)),
  };
};

const viewToAccept: ViewState = (facts, t) => {
  const { isBuyer, isGift, isPurchase, isSupply, isSender, isTransfer, hasTime } = facts;
  if (isTransfer) return {};
  if (!hasTime) return isPurchase || isGift ? buyerCanRemind(facts) : {};
  if (!isSender)
    return {
      line: timed(facts, t(isGift ? 'sale_wait_gived_receive_offer' : 'sale_wait_receive_offer')),
      buttons: ['acceptPrice'],
    };
  return {
    line: timed(facts, t('sale_wait_other_receive_offer')),
    ...(isBuyer ? !isSupply && buyerCanRemindLater(facts) : sellerCan(facts)),
  };
};

const viewSendUnconfirmed: ViewState = (facts, t) => {
  const { order, isBuyer, isGift, isPurchase, isSupply, isTransfer, buyerSends, hasTime } = facts;
  const isSent = order.DetailsState === 8;
  if (isTransfer) return {};
  if (!hasTime) return isGift || (isPurchase && isSent) ? buyerCanRemind(facts) : {};
  if (!isSent) return {};
  if (!isBuyer) return { line: timed(facts, t('sale_wait_make_sure_steam')), ...sellerCan(facts, 'makeSure') };
  if (!buyerSends)
    return {
      line: timed(facts, t('sale_wait_other_send_offer')),
      ...(!isSupply && buyerCanRemindLater(facts)),
    };
  return {
    line: timed(facts, t(isSupply ? 'sale_wait_send_offer' : 'sale_wait_other_receive_offer')),
    ...(isSupply && { buttons: [sendButton(facts)] }),
    ...buyerCanRemindLater(facts),
  };
};

const viewAcceptUnconfirmed: ViewState = (facts, t) => {
  if (!facts.hasTime) return {};
  return facts.isBuyer
    ? { line: timed(facts, facts.buyerSends ? t('sale_wait_other_receive_offer') : '') }
    : { line: timed(facts, t('sale_wait_make_sure_steam')), ...sellerCan(facts, 'makeSure') };
};

const viewCancelled: ViewState = ({ order, roleType, isBuyer }, t) =>
  (isBuyer && viewClaim(order.AnXinFuOfferRollBackInfo, t)) || { line: reasonLine(order, roleType) };

const viewCompleted: ViewState = ({ isBuyer, isTransfer }, t) => {
  const bought = isTransfer ? 'os_change_account_success_tip_for_buyer' : 'os_buy_success';
  const sold = isTransfer ? 'os_change_account_success_tip' : 'os_sale_success';
  return { line: { stateText: t(isBuyer ? bought : sold) } };
};

const viewUnpaid: ViewState = (facts, t) => {
  const { order, isBuyer, isSupply, isPreSale, hasTime } = facts;
  const paysLater = isSupply && !!order.IsQGFreePay;
  if (!hasTime) return {};
  if (!isBuyer) return paysLater ? { line: { stateText: t('ob_other_paying') }, buttons: ['showPaying'] } : {};
  const toPay: Shown = { line: timed(facts, t('os_please_in'), t('os_complete_payment')), buttons: ['pay'] };
  if (paysLater || (isPreSale && order.IsFullPayment)) return toPay;
  if (!isPreSale) return { ...toPay, bar: { priceTitle: `${t('amount_to')}${t('colon')}`, price: amountDue(order) } };
  const transferFee = order.TradeType === TradeType.resale ? order.TransFee : undefined;
  return { ...toPay, bar: { priceTitle: t('sale_off_bond'), price: sum(order.Bond, order.TransFee), transferFee } };
};

/** The page of a pre-sale while the item is in its cool-down. */
const viewPreSale: ViewState = (facts, t) => {
  const { order, isBuyer, isPreSale, hasTime } = facts;
  if (!isPreSale || !hasTime) return {};
  const price = viewPreSalePrice(facts, t);
  const resell: OrderButton = order.ReSellGoodsNum ? 'showCancelResell' : 'showResell';
  return { ...price, buttons: [...(price.buttons ?? []), ...(isBuyer ? [resell] : []), 'cancelOrder'] };
};

/** The amounts of a pre-sale, depending on whether the rest of the price is paid. */
const viewPreSalePrice: ViewState = (facts, t) => {
  const { order, isBuyer } = facts;
  if (order.IsPayeddeposit) {
    const [stateText, stateTip] = roundGap(t(isBuyer ? 'or_pay_all_for_buyer_tip' : 'or_pay_all_for_saler_tip'));
    return {
      title: t(isBuyer ? 'os_wait_receive' : 'os_wait_delivery'),
      line: { stateText, countdownSeconds: secondsOf(order.ToTalSec), stateTip },
    };
  }
  if (!isBuyer) return { line: timed(facts, t('sale_other_distance_payment')) };
  return {
    line: timed(facts, t('sale_distance_payment')),
    bar: { topTitle: `${t('sale_off_final_amount')}${t('colon')}`, topPrice: moneyText(order.FinalAmount) },
    buttons: ['showFinalAmount'],
  };
};

const viewSettling: ViewState = ({ order, isBuyer }, t) => {
  const seconds = Number(order.ExceptionTime);
  return {
    line: { stateText: t('order_deliveryed_settling') },
    ...(isBuyer && { buttons: ['report'] }),
    ...(seconds > 0 && { protectionExpiry: PROTECTED_UNTIL.exec(order.CurrentReasons ?? '')?.[1] }),
    ...(!isBuyer && seconds < 0 && { payoutQueued: true }),
  };
};

/** The view of each state. A state must be a number; texts are ignored. */
const states = new Map<number, ViewState>([
  [OrderState.toSend, viewToSend],
  [OrderState.toAccept, viewToAccept],
  [OrderState.cancelled, viewCancelled],
  [OrderState.completed, viewCompleted],
  [OrderState.unpaid, viewUnpaid],
  [OrderState.sendUnconfirmed, viewSendUnconfirmed],
  [OrderState.pending, (_facts, t) => ({ line: { stateText: t('os_order_pending') }, pendingTip: true })],
  [OrderState.acceptUnconfirmed, viewAcceptUnconfirmed],
  [OrderState.preSale, viewPreSale],
  [OrderState.settling, viewSettling],
]);

/** The content of an order's page: its state line and its viewer's buttons. */
export const viewOrder = (order: OrderRecord, roleType: number, t = defaultT): OrderView => ({
  title: stateOf(order, roleType, t),
  line: { stateText: '' },
  buttons: [],
  sellerCancel: false,
  reminderThreshold: 0,
  bar: {},
  ...states.get(order.State)?.(factsOf(order, roleType), t),
});

/** States in which a furnace's orders have no line in lists, since the furnace's own page shows them. */
const followedElsewhere: readonly number[] = [
  OrderState.toAccept,
  OrderState.sendUnconfirmed,
  OrderState.acceptUnconfirmed,
];

/** The state line of an order in a list; `undefined` if there is nothing to say. */
export function lineInList(order: OrderRecord, roleType: number, t = defaultT): StateLine | undefined {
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
