import { OrderState, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import type { RentOrderState } from '@/core/api/rentOrders';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { isReset, statusOf, subletOf } from '@/trade/leases/lease';
import { payWayNames } from '@/trade/payment/payWays';

/*
 * The texts for an order's state, for lists and pages of all types of orders. Unknown states have no text. A state must
 * be a number; texts are ignored. Components pass their own `t`.
 */

type Said = readonly [buyer: TextKey, seller: TextKey];
type States = Partial<Record<number, TextKey | Said>>;

/** The text of a state, which can be the same for both sides or differ. */
function say(states: States, state: unknown, isBuyer: boolean, t: LookUp): string {
  const said = typeof state === 'number' ? states[state] : undefined;
  return said ? t(typeof said === 'string' ? said : said[isBuyer ? 0 : 1]) : '';
}

const toDeliver: Said = ['os_wait_receive', 'os_wait_delivery'];

const purchase: States = {
  [OrderState.toSend]: toDeliver,
  [OrderState.toAccept]: toDeliver,
  [OrderState.sendUnconfirmed]: toDeliver,
  [OrderState.acceptUnconfirmed]: toDeliver,
  [OrderState.pending]: toDeliver,
  [OrderState.preSale]: toDeliver,
  [OrderState.cancelled]: 'os_order_cancel',
  [OrderState.completed]: 'os_order_success',
  [OrderState.unpaid]: 'os_wait_pay',
  [OrderState.settling]: 'order_settling',
};

/** Whether an item was sold during its cool-down, with a deposit now and the rest of the price later. */
export const isPreSaleOrder = ({
  TradeType: type,
  IsPurchasePreSale,
}: Pick<OrderRecord, 'TradeType' | 'IsPurchasePreSale'>): boolean =>
  type === TradeType.preSale ||
  type === TradeType.resale ||
  ((type === TradeType.supply || type === TradeType.counterOffer) && !!IsPurchasePreSale);

/** States whose text is only shown to the buyer and the seller. */
const betweenBoth: readonly unknown[] = [
  OrderState.toSend,
  OrderState.toAccept,
  OrderState.sendUnconfirmed,
  OrderState.pending,
];

/** The state of a purchase or sale. `isPaid`: for a pre-sale, the whole price is paid. */
export function orderState(state: unknown, tradeType: number, roleType: number, isPaid = true, t = defaultT): string {
  const role = Number(roleType);
  if (state === OrderState.completed && tradeType === TradeType.rentTransfer) return t('os_change_account_success');
  if (!isPaid && (state === OrderState.preSale || (state === OrderState.toSend && role === Role.buyer)))
    return t('os_wait_pay_payment');
  if (betweenBoth.includes(state) && role !== Role.buyer && role !== Role.seller) return '';
  return say(purchase, state, role === Role.buyer, t);
}

/** The state of a purchase or sale, from the order's record. */
export const stateOf = (order: OrderRecord, roleType: number, t = defaultT): string =>
  orderState(order.State, order.TradeType, roleType, !isPreSaleOrder(order) || !!order.IsPayeddeposit, t);

const lease: States = {
  1: 'os_wait_pay',
  2: toDeliver,
  3: 'os_in_rent',
  4: 'os_in_back',
  5: 'os_back_out_time',
  6: 'os_service_arbitration',
  7: 'os_returned',
  8: 'os_buyout_success',
  9: 'os_order_cancel',
  10: ['order_default', 'os_buyout_success'],
  100: 'os_wait_delivery',
};

/** The server's role number of a renter. */
const RENTER = 1;
const OWNER = 2;
const SETTLING = 11;

const isRenter = (role: number) => Number(role) === RENTER;
const isMissing = (status: unknown) => status === undefined || status === null || status === '';

/** The text for a sublet. In mode 2, the renter pays no rent until a new renter is found. */
function subletText(role: number, mode: unknown, t: LookUp): string {
  if (String(mode) === '1') return t('order_reRenting');
  return String(mode) === '2' ? t(isRenter(role) ? 'order_free_playing' : 'order_reRenting') : '';
}

const letAgain: readonly unknown[] = [3, 4, 5, 6, 7, 8, 10, 12, 100];

/** The state of a rent order, including sublets, settlements and resets. Role 1 is the renter, 2 the owner. */
export function rentOrderStateAll(role: number, order: RentOrderState, t = defaultT, now = getCurrentSecond()): string {
  const { ExtensionTab, ProgressStatus } = order;
  const sub = subletOf(order);
  const status = sub ? sub.Status : statusOf(order);
  if (isMissing(status)) return '';
  if (status === 7 && ProgressStatus === SETTLING) return t('order_settling');
  // Servers may leave out the mark of a lease that isn't sublet.
  const mode = (!isReset(order) && ExtensionTab) || 0;
  const sublet = subletText(role, mode, t);
  if (sub) {
    if (letAgain.includes(status)) return t('order_reRented');
    const isDue = status === 2 && Number(sub.DeliveryTime) < now;
    return isDue ? `${t('order_reRenting')}/${t('os_wait_delivery')}` : sublet;
  }
  if (status === 12 && Number(role) === OWNER) return t('os_changed_account');
  return status === 3 && mode ? sublet : say(lease, status, isRenter(role), t) || sublet;
}

/** The text for the status of a rent order alone, without sublets and resets. Screens use `rentOrderStateAll`. */
export const rentOrderState = (role: number, status: unknown, mode = '0', t = defaultT): string =>
  isMissing(status) ? '' : subletText(role, mode, t) || say(lease, status, isRenter(role), t);

/** The text for the status of a sublet order alone. */
export function reRentOrderState(role: number, status: unknown, mode = '0', t = defaultT): string {
  const sublet = subletText(role, mode, t);
  if (status === 1 || status === 9) return sublet;
  if (status === 2) return `${sublet}/${t('os_wait_delivery')}`;
  return status !== 12 && letAgain.includes(status) ? t('order_reRented') : '';
}

export const getPayType = (way: unknown, t = defaultT): string => say(payWayNames, way, true, t);

const resale: States = { 1: 'resell_reselling', 2: 'resell_success', 3: 'os_order_cancel' };
export const resellState = (status: unknown, t = defaultT): string => say(resale, status, true, t);

const rentedAccount: States = { 1: 'os_wait_pay', 2: 'os_in_rent', 3: 'os_completed', 4: 'account_withdrawn' };
const complaint: States = { 1: 'account_withdrawing', 2: 'account_withdrawn', 3: 'os_in_rent' };
/** The state of a rented game account. While the rent runs, the user can ask for a refund. */
export const rentAccountState = (
  status: unknown,
  isComplaint: unknown,
  complaintStatus: unknown,
  t = defaultT,
): string =>
  status === 2 && isComplaint ? say(complaint, complaintStatus, true, t) : say(rentedAccount, status, true, t);

const cases: Record<string, TextKey> = {
  '-1': 'os_order_cancel',
  0: 'os_wait_pay',
  1: 'box_opening',
  9: 'os_completed',
};
/** The state of an order of weapon cases. Its status is a number or a text. */
export function boxOrderState(status: unknown, t = defaultT): string {
  const text = cases[String(status)];
  return text ? t(text) : '';
}
