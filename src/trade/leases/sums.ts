import { accMul, compareMoney, saveUpNumber, sum, type Amount } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';

/** What a running lease comes to. `RentPrice` is a day's rent, `MaxRentDay` the longest lease at that price. */
export type LeaseTerms = Pick<
  ListingRecord,
  'RentDay' | 'RentPrice' | 'RentFeeRate' | 'ReletDay3Multiple' | 'LeasedDay' | 'MaxRentDay' | 'RentTotalAmount'
>;

const number = (amount: Amount) => Number(amount ?? 0);
const smaller = (amount: number, most: Amount) =>
  most === undefined || most === null || compareMoney(amount, most) <= 0 ? amount : most;

/** What the platform keeps of the rent, rounded up to the cent. Days that were renewed at three times the rent cost three times the fee. */
export function serviceFee({ RentDay, RentPrice, RentFeeRate, ReletDay3Multiple }: LeaseTerms): string {
  const days = number(RentDay) + 2 * number(ReletDay3Multiple);
  return saveUpNumber(accMul(accMul(RentFeeRate, RentPrice), days));
}

/** The same, but never more than the whole rent. */
export const serviceFeeWithin = (lease: LeaseTerms): string =>
  saveUpNumber(smaller(Number(serviceFee(lease)), lease.RentTotalAmount));

/** The rent that was earned so far and isn't settled yet. Days beyond the longest plain lease count three times. */
export function pendingRent({ RentPrice, LeasedDay, MaxRentDay, RentTotalAmount }: LeaseTerms): string {
  const [leased, most] = [number(LeasedDay), number(MaxRentDay)];
  const earned = accMul(RentPrice, Math.min(leased, most) + 3 * Math.max(0, leased - most));
  return saveUpNumber(smaller(earned, RentTotalAmount));
}

/** The rent of all days, by the plain price and the triple one. */
export function wholeRent({ RentPrice, RentDay, ReletDay3Multiple }: LeaseTerms): number {
  const triple = number(ReletDay3Multiple);
  return sum(accMul(RentPrice, Math.max(number(RentDay) - triple, 0)), accMul(accMul(3, RentPrice), triple));
}

/** Days that have passed, of all days. */
export interface Share {
  done: number;
  of: number;
}

export const shareText = ({ done, of }: Share): string => `${done}/${of}`;

/** How far the lease is; then its days at three times the rent, where there are any. */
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
