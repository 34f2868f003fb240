import { sameId } from '@/core/helpers/sameId';
import { isEmpty } from '@/core/helpers/checks';
import { accMul, compareMoney, sum, type Amount } from '@/core/helpers/money';
import { depositOf, priceOf, type ListingRecord } from '@/trade/listings/listing';
import type { InstalmentConfig, VoucherInfo } from '@/trade/payment/api';
import type { RentDepositTypes } from '../api';

/** The ways to secure a lease: the deposit is paid with the rent, in instalments, or the renter's credit stands in for it. */
export const Way = { deposit: 101, instalments: 302, credit: 301 } as const;
export type Way = (typeof Way)[keyof typeof Way];

const hasLongPrice = ({ LongRentPrice, LongRentDay }: ListingRecord, days: number) =>
  (LongRentPrice ?? 0) > 0 && (LongRentDay ?? 0) > 0 && days > Number(LongRentDay);

export interface RentSums {
  /** 1 for the usual price, 2 for the price of long leases. */
  rentType: 1 | 2;
  daily: number;
  rent: number;
  discount: Amount;
  deposit: Amount;
  total: number;
}

/** The sums of a lease for so many days, in yuan. A voucher can't take off more than the rent. */
export function sumsOf(listing: ListingRecord, days: number, voucher?: Pick<VoucherInfo, 'Face'>): RentSums {
  const isLong = hasLongPrice(listing, days);
  const daily = Number(isLong ? listing.LongRentPrice : priceOf(listing, 'rent'));
  const rent = accMul(daily, days);
  const discount = voucher ? (compareMoney(voucher.Face, rent) > 0 ? rent : voucher.Face) : 0;
  const deposit = depositOf(listing);
  return {
    rentType: isLong ? 2 : 1,
    daily,
    rent,
    discount,
    deposit,
    total: sum(rent, accMul(discount, -1), deposit),
  };
}

type Bounds = Pick<ListingRecord, 'RentMinDay' | 'RentMaxDay'>;

export const fewestDays = ({ RentMinDay }: Bounds): number => Math.max(1, RentMinDay || 1);
export const mostDays = (listing: Bounds): number => Math.max(fewestDays(listing), listing.RentMaxDay || 0);

/** The number of days that counts for a typed number: within the listing's limits. */
export const settledDays = (typed: number, listing: Bounds): number =>
  Math.min(mostDays(listing), Math.max(fewestDays(listing), typed));

/** Whether an amount can be paid in instalments. */
export function isInRange(total: Amount, config: InstalmentConfig | null | undefined): boolean {
  const { MinPrice, MaxPrice } = config ?? {};
  if (isEmpty(MinPrice) || !MaxPrice) return false;
  return compareMoney(total, Math.min(MinPrice, 10)) >= 0 && compareMoney(total, Math.max(MaxPrice, 5000)) <= 0;
}

/** The server's entry for a way to secure the lease. */
export const typeOf = (types: RentDepositTypes | undefined, way: Way) =>
  types?.DepositsTypes?.find(({ DepositsType }) => sameId(DepositsType, way));
