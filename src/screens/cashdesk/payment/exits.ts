import { isEmpty } from '@/core/helpers/checks';
import { emit } from '@/core/events';
import { Router, type RouteName } from '@/core/navigation/router';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import type { End } from './businesses';

/** How the cash desk is left: so many screens close, then another may open; or it goes back to the screen of a result. */
export interface Exit {
  pop?: number;
  open?: [name: RouteName, params: unknown];
  returnTo?: [name: RouteName, params: unknown];
}

/** Goods that are bought for somebody or under conditions: their confirmations close with the desk. */
const confirmations: Record<string, number> = { 赠送: 2, 还价: 2, 预售: 2, 预租: 2, 批量赠送: 3 };
const bought = [1, 2, 3, 6, 8, 14, 202, 301];
const detailEvents = {
  1: 'OrderBuyDetailFromCrahDeskNoti',
  7: 'OrderBuyDetailFromCrahDeskNoti',
  11: 'OrderBuyDetailFromCrahDeskNoti',
  16: 'OrderBuyDetailFromCrahDeskNoti',
  3: 'OrderCounterOfferDetailFromCrahDeskNoti',
  2: 'OrderRentDetailFromCrahDeskNoti',
  9: 'OrderRentDetailFromCrahDeskNoti',
  4: 'OrderRentDetailNoti',
  5: 'OrderRentDetailNoti',
} as const;

/** Whether the purchase itself leads on: to its trade offers, not back to a page that has asked for it. */
export const isConfirmedBelow = ({ type, params }: CashDeskParams): boolean =>
  bought.includes(type) && String(params?.from) in confirmations;

/** Where a payment leads. */
export function exitOf(
  { type, returnUrl, errorReturnUrl, errorParams, params }: CashDeskParams,
  end: End,
  orderIds: readonly string[],
): Exit {
  const from = String(params?.from ?? '');
  const orderId = orderIds[0];
  // An order's own page has asked for it: it stays, and loads the order again.
  if (params?.orderPayType) {
    if (end === 'paid' && [4, 5].includes(Number(params.orderPayType)) && returnUrl)
      return { pop: 1, open: [returnUrl, params] };
    return end === 'unpaid' && errorReturnUrl ? { pop: 1, open: [errorReturnUrl, errorParams] } : { pop: 1 };
  }
  if (type === 13 || type === 101 || type === 102) return { pop: 2 };
  if (type === 12) return end === 'paid' ? { pop: 2, open: ['/OrderRentAccountDetail', { orderId }] } : { pop: 1 };
  if (type === 17 && end !== 'paid') return { pop: 1 };
  if (type === 6 || type === 8) return { pop: 2 };
  // What is ordered, or may be, isn't ordered again from its confirmation.
  if (bought.includes(type) && confirmations[from] && (orderId || end === 'unsure'))
    return { pop: confirmations[from] };

  // A package's page and the choice of materials are of no use once it is bought.
  const more = end === 'paid' && (type === 202 || type === 301) ? 1 : 0;
  if (!returnUrl || isEmpty(params)) return { pop: 1 + more };
  if (['预租', '租赁', '详情'].includes(from)) return { pop: 2 };
  if (from === '租赁过户')
    return orderId ? { returnTo: [returnUrl, { orderId, roleType: 0, orderType: params!.orderType }] } : { pop: 1 };
  if (type === 17) return { returnTo: [returnUrl, { orderId, status: 0, goodType: params!.goodsType ?? 0 }] };
  return { returnTo: [returnUrl, params], pop: more };
}

/** What was created without a payment has a page of its own, on which it can be paid. */
const orderPages: Record<number, [name: RouteName, more?: object]> = {
  6: ['/OrderBuyDetail', { roleType: 0, orderType: 1 }],
  8: ['/OrderBuyDetail', { roleType: 0, orderType: 1 }],
  202: ['/OrderBuyDetail', { roleType: 0, orderType: 1 }],
  12: ['/OrderRentAccountDetail'],
  17: ['/MyBoxOrderDetail', { roleType: 0 }],
};

/** Leads to what exists now, but couldn't be paid: the desk would create it anew. */
export function exitToOrder(params: CashDeskParams, orderIds: readonly string[]): Exit {
  const exit = exitOf(params, 'unpaid', orderIds);
  const page = orderPages[params.type];
  return page && orderIds[0] ? { ...exit, open: [page[0], { orderId: orderIds[0], ...page[1] }] } : exit;
}

/** An order's page loads the order again, however the payment has ended. */
export function reloadDetail({ params }: CashDeskParams): void {
  const event = detailEvents[Number(params?.orderPayType) as keyof typeof detailEvents];
  if (event) emit(event);
}

/** Leaves the desk. Where something else is in front by now, only the desk itself goes. */
export function leave(deskKey: string, { pop = 0, open, returnTo }: Exit): void {
  if (Router.getCurrentKey() !== deskKey) return Router.close(deskKey);
  if (returnTo) {
    // The balance was recharged for a payment that goes on: the opener lies below it again.
    if (returnTo[0] === '/CashDeskView') Router.clearPage('/Recharge');
    Router.getStackRefreshGoTo(...(returnTo as [never, never]));
  }
  if (pop) Router.pop(pop);
  if (open) Router.navigate(...(open as [never, never]));
}
