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

/**
 * The amount to pay: the rent minus the voucher, plus the deposit if `hasDeposit`. With a rent-free chance, the rent is
 * only part of the deposit.
 */
export function rentDue(order: RentOrderRecord, hasDeposit: boolean): string {
  const rent = order.IsRentFree && !hasDeposit ? 0 : accMul(order.Price, order.RentDay);
  return toMoney(accSub(hasDeposit ? sum(rent, order.Deposits) : rent, order.CouponMoney));
}

/** Pays an order that was created earlier. */
export const payRent = (page: OpenPage, order: RentOrderRecord, hasDeposit: boolean): Promise<void> =>
  getGotoCashDesk(page, {
    ...fromPage(order),
    type: CashDeskType.rent,
    money: rentDue(order, hasDeposit),
    DepositsType: hasDeposit ? order.DepositsType : '201',
    ...(hasDeposit &&
      sameId(order.DepositsType, 302) && { maxHirePurchaseDay: freeInstalmentDays(order.HBFQFreeFeeTime) }),
  });

/** Loads the current lease, which may have been renewed on another phone. */
export async function leaseNow(orderId: string): Promise<RentOrderRecord> {
  const lease = await callApi(getRentOrder, { orderId });
  if (!lease) throw emptyResponse();
  return lease;
}

/** `endDay` is the end of the lease that the renter has seen. */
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
    // Another phone may already have renewed the lease. Further days could then cost three times as much.
    askDue: async () => ((await leaseNow(orderId)).RentExpire === endDay ? price : 0),
  });

export interface BuyOut extends BuyOutSums {
  daysLeft: number;
  isReturning: boolean;
}

/** The current price of a buy-out. It rises daily for an overdue lease. */
export async function askBuyOut(orderId: string): Promise<BuyOut> {
  const [lease, due] = await Promise.all([leaseNow(orderId), callApi(getBuyOutAmount, { orderId })]);
  return { ...buyOutSums(lease, due), daysLeft: due.EarlyDay, isReturning: isReturning(readLease(lease)) };
}

/**
 * Whether the item was sent back from another phone since the renter was asked. Its owner would get both the item and
 * the money.
 */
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
    // The platform may have collected part of the penalty.
    askDue: async () => {
      const [now] = (await callApi(getBreachPenalty, [order.OrderId])) ?? [];
      return now ? penaltyDue(now) : 0;
    },
  });
