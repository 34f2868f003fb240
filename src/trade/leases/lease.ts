import { sameId } from '@/core/helpers/sameId';
import { LeaseState, type RentOrderRecord, type RentOrderState, type SubletOrder } from '@/core/api/rentOrders';
import { accMul, compareMoney, sum, type Amount } from '@/core/helpers/money';

/** The platform has set the order back: to another status, and without its sublet. There is no status 0. */
export const isReset = ({ ResetStatus }: RentOrderState): boolean => Number(ResetStatus) > 0;

/** The platform has two statuses for a renter who has defaulted. */
const ALSO_DEFAULTED = 11;

/** The status that counts. */
export function statusOf<Order extends RentOrderState>(order: Order): Order['Status'] {
  const status = isReset(order) ? Number(order.ResetStatus) : order.Status;
  return status === ALSO_DEFAULTED ? LeaseState.defaulted : status;
}

/** The order of the renter who takes the item over. One that was cancelled stays in the record, and changes nothing. */
export const subletOf = (order: RentOrderState): SubletOrder | undefined => {
  const { SubletOrder: sub } = order;
  return sub?.Status && sub.Status !== LeaseState.cancelled && !isReset(order) ? sub : undefined;
};

/** What buying a rented item comes to, in yuan. The deposit is shown, and never added: it is paid or vouched for already. */
export interface BuyOutSums {
  total: number;
  rent: number;
  deposit: number;
  overtime: number;
}

/** `early`: the days that are left. A lease on credit hasn't paid its rent yet. */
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

/** What a renter may still renew, and at which price. */
interface RenewalOffer {
  day: number;
  /** These days cost three times the rent. */
  isMax3Multiple: boolean;
}

/** The days at the plain price come first; those at three times the rent follow once they are used up. */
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
  /** Days that were renewed at three times the rent, and at the plain one. */
  tripleDays: number;
  renewedDays: number;
  /** Without renewals. */
  days: number;
  /** A day's rent; 0 for a renter who has used a rent-free chance. */
  price: number;
}

/** The rent of a whole lease. A rent-free chance covers the first days of its renter, and no renewals. */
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

/** For how many days a deposit in instalments costs nothing. The time without interest comes in minutes. */
export const freeInstalmentDays = (minutes: Amount): number =>
  minutes === '' || minutes === null || minutes === undefined ? 8 : Math.max(1, Math.floor(Number(minutes) / 1440 - 1));

/** Whether anything of a penalty is still to be paid. */
export const isOwed = (claimed: Amount, recovered: Amount): boolean => compareMoney(claimed, recovered) > 0;
