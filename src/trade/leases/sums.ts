import { accMul, compareMoney, saveUpNumber, sum, type Amount } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';

/** The terms of a running lease. `RentPrice` is the rent per day, `MaxRentDay` the longest lease at that price. */
export type LeaseTerms = Pick<
  ListingRecord,
  'RentDay' | 'RentPrice' | 'RentFeeRate' | 'ReletDay3Multiple' | 'LeasedDay' | 'MaxRentDay' | 'RentTotalAmount'
>;

const number = (amount: Amount) => Number(amount ?? 0);
const smaller = (amount: number, most: Amount) =>
  most === undefined || most === null || compareMoney(amount, most) <= 0 ? amount : most;

/**
 * The platform's fee on the rent, rounded up to the cent. For days that were renewed at three times the rent, the fee
 * is three times as high, too.
 */
export function serviceFee({ RentDay, RentPrice, RentFeeRate, ReletDay3Multiple }: LeaseTerms): string {
  const days = number(RentDay) + 2 * number(ReletDay3Multiple);
  return saveUpNumber(accMul(accMul(RentFeeRate, RentPrice), days));
}

/** The platform's fee, limited to the whole rent. */
export const serviceFeeWithin = (lease: LeaseTerms): string =>
  saveUpNumber(smaller(Number(serviceFee(lease)), lease.RentTotalAmount));

/** The rent that has been earned but not settled yet. Days beyond the longest normal lease count three times. */
export function pendingRent({ RentPrice, LeasedDay, MaxRentDay, RentTotalAmount }: LeaseTerms): string {
  const [leased, most] = [number(LeasedDay), number(MaxRentDay)];
  const earned = accMul(RentPrice, Math.min(leased, most) + 3 * Math.max(0, leased - most));
  return saveUpNumber(smaller(earned, RentTotalAmount));
}

/** The rent for all days, at the normal and the triple price. */
export function wholeRent({ RentPrice, RentDay, ReletDay3Multiple }: LeaseTerms): number {
  const triple = number(ReletDay3Multiple);
  return sum(accMul(RentPrice, Math.max(number(RentDay) - triple, 0)), accMul(accMul(3, RentPrice), triple));
}

/** The days that have passed, of all days. */
export interface Share {
  done: number;
  of: number;
}

export const shareText = ({ done, of }: Share): string => `${done}/${of}`;

/** The progress of a lease, and separately of its days at three times the rent, if it has any. */
export function progress({ RentDay, LeasedDay, MaxRentDay, ReletDay3Multiple }: LeaseTerms): {
  days: Share;
  triple?: Share;
} {
  const [leased, most, triple] = [number(LeasedDay), number(MaxRentDay), number(ReletDay3Multiple)];
  return {
    days: { done: Math.min(leased, most), of: number(RentDay) - triple },
    triple: triple ? { done: Math.min(Math.max(leased - most, 0), triple), of: triple } : undefined,
  };
}
