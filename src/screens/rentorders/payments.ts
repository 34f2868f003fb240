import type { RentOrderRecord } from '@/core/api/rentOrders';
import { accMul, accSub, sum, toMoney, type Amount } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import { buyOutSums, freeInstalmentDays, type BuyOutSums } from '@/trade/leases/lease';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { getGotoCashDesk, type Payable } from '@/trade/payment/shortcuts';
import { getBreachPenalty, getBuyOutAmount, type BreachPenaltyRecord } from './api';

/*
 * Paying a lease from its own page, which stays open and loads again.
 */

const failed = {
  errorReturnUrl: '/OrderPayfail',
} satisfies Partial<Payable>;

/** What the cash desk opens the page with when it comes back to it. */
const backTo = (order: RentOrderRecord, roleType: number, orderPayType: CashDeskType) => ({
  orderId: order.OrderId,
  roleType,
  isRefresh: true,
  type: 2,
  from: '详情' as const,
  orderPayType,
});

/** The rent without the voucher, with the deposit or without one. A rent-free chance leaves the rent a part of the deposit. */
export function rentDue(order: RentOrderRecord, hasDeposit: boolean): string {
  const rent = order.IsRentFree && !hasDeposit ? 0 : accMul(order.Price, order.RentDay);
  return toMoney(accSub(hasDeposit ? sum(rent, order.Deposits) : rent, order.CouponMoney));
}

/** Pays an order that was left open. */
export const payRent = (order: RentOrderRecord, role: number, hasDeposit: boolean): Promise<void> =>
  getGotoCashDesk({
    ...failed,
    type: CashDeskType.rent,
    orderIds: [order.OrderId],
    money: rentDue(order, hasDeposit),
    returnUrl: '/OrderRentDetail',
    params: {
      ...backTo(order, role, CashDeskType.rent),
      DepositsType: hasDeposit ? order.DepositsType : '201',
      ...(hasDeposit &&
        String(order.DepositsType) === '302' && { maxHirePurchaseDay: freeInstalmentDays(order.HBFQFreeFeeTime) }),
    },
    goodsImg: order.GoodsImg,
  });

const ended = (showDialog: boolean, orderPayType: CashDeskType) =>
  ({
    ...failed,
    type: orderPayType,
    returnUrl: '/OrderPaySuccess',
    params: { showDialog, from: '详情', orderPayType },
  }) satisfies Partial<Payable>;

export const payRenewal = (orderId: string, price: Amount, reletDay: string): Promise<void> =>
  getGotoCashDesk({
    ...ended(false, CashDeskType.renewLease),
    orderIds: [orderId],
    money: toMoney(price),
    reletDay,
  });

/** What keeping the item costs by now. An overdue lease costs more each day. */
export async function askBuyOut(order: RentOrderRecord): Promise<BuyOutSums & { daysLeft: number }> {
  const due = await callApi(getBuyOutAmount, { orderId: order.OrderId });
  return { ...buyOutSums(order, due), daysLeft: due.EarlyDay };
}

export const payBuyOut = (order: RentOrderRecord, price: Amount): Promise<void> =>
  getGotoCashDesk({
    ...ended(true, CashDeskType.buyOutLease),
    orderIds: [order.OrderId],
    money: toMoney(price),
    askDue: async () => (await askBuyOut(order)).total,
    reletDay: 0,
  });

const penaltyDue = ({ ClaimAmount, RecoverAmount }: BreachPenaltyRecord) => toMoney(accSub(ClaimAmount, RecoverAmount));

export const payPenalty = (order: RentOrderRecord, role: number, penalty: BreachPenaltyRecord): Promise<void> =>
  getGotoCashDesk({
    ...failed,
    type: CashDeskType.breachPenalty,
    orderIds: [order.OrderId],
    money: penaltyDue(penalty),
    // The platform may have collected some of it.
    askDue: async () => {
      const [now] = (await callApi(getBreachPenalty, [order.OrderId])) ?? [];
      return now ? penaltyDue(now) : 0;
    },
    returnUrl: '/OrderRentDetail',
    params: backTo(order, role, CashDeskType.breachPenalty),
    goodsImg: order.GoodsImg,
  });
