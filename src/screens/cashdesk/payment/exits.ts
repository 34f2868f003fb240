import { isEmpty } from '@/core/helpers/checks';
import type { PaidOrders } from '@/core/store';
import { Router, type RouteName } from '@/core/navigation/router';
import type { CashDeskParams, PaidFlow } from '@/trade/payment/shortcuts';
import type { End } from '@/trade/payment/usePaymentEnd';
import { pageOfOrder } from '@/trade/orders/openOrder';
import { businessOf, offersOf, tradeKindOf } from './businesses';

/** How the cash desk is left: `pop` screens close, then `open` opens; or it goes back to the screen of a result. */
export interface Exit {
  pop?: number;
  open?: [name: RouteName, params: unknown];
  returnTo?: [name: RouteName, params: unknown];
}

/** The flows with confirmation screens, and how many screens close with the desk. That of a rent becomes the lease's page. */
const confirmations: Partial<Record<PaidFlow, number>> = { 赠送: 2, 还价: 2, 预售: 2, 预租: 1, 批量赠送: 3 };

const closedWith = ({ params }: CashDeskParams) => params?.from && confirmations[params.from];

/** Whether the purchase has a confirmation screen, which closes with the desk. Then no dialog about Steam offers shows. */
const isConfirmedBelow = (desk: CashDeskParams): boolean =>
  businessOf(desk).offers !== undefined && closedWith(desk) !== undefined;

const formFlows = new Set<PaidFlow | undefined>(['赠送', '批量购买', '批量赠送', '还价', '预售', '租赁过户']);

/** Whether a form has opened the desk that goes on showing the listings, and their prices, as they were when it opened. */
export const isFromForm = ({ params }: CashDeskParams): boolean => formFlows.has(params?.from);

/** Whether the screen that opened the desk closes with it once there is an order, paid or not. */
export const closesWithOrder = (desk: CashDeskParams): boolean => isFromForm(desk) || !!desk.params?.IsFormulaBuy;

/** Where a payment leads. */
export function exitOf(desk: CashDeskParams, end: End, [orderId]: readonly string[]): Exit {
  const { returnUrl, errorReturnUrl, params } = desk;
  const business = businessOf(desk);
  // Opened by an order's page, which stays and reloads.
  if (params?.orderPayType) {
    const isRenewal = [4, 5].includes(Number(params.orderPayType));
    if (end === 'paid' && isRenewal && returnUrl) return { pop: 1, open: [returnUrl, params] };
    return end === 'unpaid' && errorReturnUrl ? { pop: 1, open: [errorReturnUrl, {}] } : { pop: 1 };
  }
  const own = business.exit?.(desk, end, orderId);
  if (own) return own;
  // What was ordered, or may have been, must not be ordered again from its confirmation.
  if (isConfirmedBelow(desk) && (orderId || end === 'unsure')) return { pop: closedWith(desk) };

  const more = end === 'paid' && business.closesOpener ? 1 : 0;
  if (!returnUrl || isEmpty(params)) return { pop: 1 + more };
  return { returnTo: [returnUrl, params], pop: more };
}

/** Leads to the page of an order whose payment couldn't be started: the desk would create the order again. */
export function exitToOrder(desk: CashDeskParams, orderIds: readonly string[]): Exit {
  const exit = exitOf(desk, 'unpaid', orderIds);
  return businessOf(desk).orderPage && !exit.returnTo ? { ...exit, open: pageOf(desk, orderIds) } : exit;
}

/** The page of what a payment has ordered. */
export function pageOf(
  desk: CashDeskParams,
  orderIds: readonly string[],
): [name: RouteName, params: object] | undefined {
  const { orderPage } = businessOf(desk);
  const [orderId] = orderIds;
  if (!orderId) return undefined;
  if (orderPage) return [orderPage[0], { orderId, ...orderPage[1] }];
  return offersOf(desk) === undefined ? undefined : pageOfOrder(orderOf(desk, orderIds));
}

const orderOf = (desk: CashDeskParams, orderIds: readonly string[]) => ({
  orderIds: [...orderIds],
  tradeKind: tradeKindOf(desk),
  isBatch: desk.params?.IsBatchBuy === true,
});

/** The orders whose Steam offers go out once they are paid. */
export function offersToSend(
  desk: CashDeskParams,
  orderIds: readonly string[],
  sellerSends: string[],
): PaidOrders | undefined {
  const tradeType = offersOf(desk);
  if (tradeType === undefined || !orderIds.length || desk.params?.orderPayType || isConfirmedBelow(desk))
    return undefined;
  return { ...orderOf(desk, orderIds), tradeType, goodsImg: desk.goodsImg, sellerSends };
}

/** Leaves the desk. When another screen is in front by now, only the desk itself closes. */
export function leave(deskKey: string, { pop = 0, open, returnTo }: Exit): void {
  if (Router.getCurrentKey() !== deskKey) return Router.close(deskKey);
  if (returnTo) {
    // The recharge screen goes, so that the desk stands on its opener again.
    if (returnTo[0] === '/CashDeskView') Router.clearPage('/Recharge');
    Router.getStackRefreshGoTo(...(returnTo as [never, never]));
  }
  if (pop) Router.pop(pop);
  if (open) Router.navigate(...(open as [never, never]));
}
