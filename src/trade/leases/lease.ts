import { sameId } from '@/core/helpers/sameId';
import { LeaseState, type RentOrderRecord, type RentOrderState, type SubletOrder } from '@/core/api/rentOrders';
import { accMul, compareMoney, sum, type Amount } from '@/core/helpers/money';

/** Whether the platform has reset the order to another status, without its sublet. There is no status 0. */
export const isReset = ({ ResetStatus }: RentOrderState): boolean => Number(ResetStatus) > 0;

/** A second status for renters who have defaulted. */
const ALSO_DEFAULTED = 11;

/** The current status of an order, after a reset and with one value for defaults. */
export function statusOf<Order extends RentOrderState>(order: Order): Order['Status'] {
  const status = isReset(order) ? Number(order.ResetStatus) : order.Status;
  return status === ALSO_DEFAULTED ? LeaseState.defaulted : status;
}

/** The order of the new renter in a sublet. A cancelled one stays in the record, but doesn't count. */
export const subletOf = (order: RentOrderState): SubletOrder | undefined => {
  const { SubletOrder: sub } = order;
  return sub?.Status && sub.Status !== LeaseState.cancelled && !isReset(order) ? sub : undefined;
};

/**
 * The price of buying a rented item out, in yuan. The deposit is shown but not added, since it was already paid or
 * vouched for.
 */
export interface BuyOutSums {
  total: number;
  rent: number;
  deposit: number;
  overtime: number;
}

/**
 * The sums of a buy-out. `early` is the number of days that are left. For a lease on credit, the rent hasn't been paid
 * yet.
 */
export function buyOutSums(
  order: Pick<RentOrderRecord, 'DepositsType' | 'Deposits' | 'Price' | 'RentDay' | 'ReletDay'>,
  { PayAmount, EarlyDay = 0 }: { PayAmount: Amount; EarlyDay?: number },
): BuyOutSums {
  const { Deposits, Price, RentDay, ReletDay = 0 } = order;
  const overtime = Number(PayAmount) || 0;
  if (!sameId(order.DepositsType, 301)) return { total: overtime, rent: 0, deposit: 0, overtime };
  const rent = accMul(RentDay - Math.max(EarlyDay, ReletDay), Price);
  return { total: sum(rent, overtime), rent, deposit: Deposits || 0, overtime };
}

/** How many days a renter can still renew, and at which price. */
interface RenewalOffer {
  day: number;
  /** These days cost three times the rent. */
  isMax3Multiple: boolean;
}

/** How a lease can be renewed. The days at the normal price come first, then those at three times the rent. */
export function renewalOf({
  MaxRentDay = 0,
  RentDay,
  RentDayMax3Multiple = 0,
}: Pick<RentOrderRecord, 'MaxRentDay' | 'RentDay' | 'RentDayMax3Multiple'>): RenewalOffer {
  const beyond = RentDay - MaxRentDay;
  if (beyond < 0) return { day: -beyond, isMax3Multiple: false };
  return { day: Math.max(0, RentDayMax3Multiple - beyond), isMax3Multiple: RentDayMax3Multiple > 0 };
}

interface RentTotals {
  total: number;
  /** The days that were renewed at three times the rent, and at the normal price. */
  tripleDays: number;
  renewedDays: number;
  /** The days of the original lease, without renewals. */
  days: number;
  /** The rent per day; 0 if the renter has used a rent-free chance. */
  price: number;
}

/** The rent of the whole lease. A rent-free chance covers the first days, and no renewals. */
export function rentTotals(
  order: Pick<RentOrderRecord, 'Price' | 'RentDay' | 'ReletDay' | 'ReletOrders' | 'IsRentFree'>,
  isRenter: boolean,
): RentTotals {
  const { Price, RentDay, ReletDay = 0, ReletOrders } = order;
  const isFree = isRenter && !!order.IsRentFree;
  const renewals = ReletOrders ?? [];
  const days = renewals.length ? RentDay - ReletDay : RentDay;
  const tripleDays = renewals.filter(({ Multiple }) => Multiple === 3).reduce((total, each) => total + each.RentDay, 0);
  return {
    total: sum(isFree ? 0 : accMul(Price, days), ...renewals.map(({ Amont }) => Amont)),
    tripleDays,
    renewedDays: Math.max(0, ReletDay - tripleDays),
    days: RentDay - ReletDay,
    price: isFree && !ReletDay ? 0 : Price,
  };
}

/** For how many days a deposit in instalments costs no fee. The server sends minutes. */
export const freeInstalmentDays = (minutes: Amount): number =>
  minutes === '' || minutes === null || minutes === undefined ? 8 : Math.max(1, Math.floor(Number(minutes) / 1440 - 1));

/** Whether a part of the penalty still has to be paid. */
export const isOwed = (claimed: Amount, recovered: Amount): boolean => compareMoney(claimed, recovered) > 0;
