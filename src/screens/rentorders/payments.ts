import { sameId } from '@/core/helpers/sameId';
import { getRentOrder, type RentOrderRecord } from '@/core/api/rentOrders';
import { accMul, accSub, sum, toMoney, type Amount } from '@/core/helpers/money';
import { callApi, emptyResponse } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { buyOutSums, freeInstalmentDays, type BuyOutSums } from '@/trade/leases/lease';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { getBreachPenalty, getBuyOutAmount, type BreachPenaltyRecord } from './api';
import { isReturning, readLease } from './viewLease';

/*
 * Paying a lease from its own page, which stays open and loads again.
 */

const fromPage = ({ OrderId, GoodsImg }: RentOrderRecord) =>
  ({ isFromOrder: true, orderIds: [OrderId], goodsImg: GoodsImg }) as const;

/** The rent without the voucher, with the deposit or without one. A rent-free chance leaves the rent a part of the deposit. */
export function rentDue(order: RentOrderRecord, hasDeposit: boolean): string {
  const rent = order.IsRentFree && !hasDeposit ? 0 : accMul(order.Price, order.RentDay);
  return toMoney(accSub(hasDeposit ? sum(rent, order.Deposits) : rent, order.CouponMoney));
}

/** Pays an order that was left open. */
export const payRent = (page: OpenPage, order: RentOrderRecord, hasDeposit: boolean): Promise<void> =>
  getGotoCashDesk(page, {
    ...fromPage(order),
    type: CashDeskType.rent,
    money: rentDue(order, hasDeposit),
    DepositsType: hasDeposit ? order.DepositsType : '201',
    ...(hasDeposit &&
      sameId(order.DepositsType, 302) && { maxHirePurchaseDay: freeInstalmentDays(order.HBFQFreeFeeTime) }),
  });

/** The lease as it is by now: it may have been renewed elsewhere. */
export async function leaseNow(orderId: string): Promise<RentOrderRecord> {
  const lease = await callApi(getRentOrder, { orderId });
  if (!lease) throw emptyResponse();
  return lease;
}

/** `endDay`: until when the lease runs, as its renter has seen it. */
export const payRenewal = (
  page: OpenPage,
  orderId: string,
  price: Amount,
  reletDay: string,
  endDay: string,
): Promise<void> =>
  getGotoCashDesk(page, {
    type: CashDeskType.renewLease,
    isFromOrder: true,
    orderIds: [orderId],
    money: toMoney(price),
    reletDay,
    // On another phone, that may have been done already. Further days may cost three times as much, too.
    askDue: async () => ((await leaseNow(orderId)).RentExpire === endDay ? price : 0),
  });

export interface BuyOut extends BuyOutSums {
  daysLeft: number;
  isReturning: boolean;
}

/** What keeping the item costs by now. An overdue lease costs more each day. */
export async function askBuyOut(orderId: string): Promise<BuyOut> {
  const [lease, due] = await Promise.all([leaseNow(orderId), callApi(getBuyOutAmount, { orderId })]);
  return { ...buyOutSums(lease, due), daysLeft: due.EarlyDay, isReturning: isReturning(readLease(lease)) };
}

/** Another phone has sent the item back since the renter was asked. Its owner would get it, and the money for it, too. */
export const isSentBack = (asked: BuyOut | undefined, now: BuyOut): boolean => now.isReturning && !asked?.isReturning;

export const payBuyOut = (page: OpenPage, order: RentOrderRecord, asked: BuyOut): Promise<void> =>
  getGotoCashDesk(page, {
    ...fromPage(order),
    type: CashDeskType.buyOutLease,
    money: toMoney(asked.total),
    askDue: async () => {
      const now = await askBuyOut(order.OrderId);
      return isSentBack(asked, now) ? 0 : now.total;
    },
  });

const penaltyDue = ({ ClaimAmount, RecoverAmount }: BreachPenaltyRecord) => toMoney(accSub(ClaimAmount, RecoverAmount));

export const payPenalty = (page: OpenPage, order: RentOrderRecord, penalty: BreachPenaltyRecord): Promise<void> =>
  getGotoCashDesk(page, {
    ...fromPage(order),
    type: CashDeskType.breachPenalty,
    money: penaltyDue(penalty),
    // The platform may have collected some of it.
    askDue: async () => {
      const [now] = (await callApi(getBreachPenalty, [order.OrderId])) ?? [];
      return now ? penaltyDue(now) : 0;
    },
  });
