import { sameId, type Id } from '@/core/helpers/sameId';
import { compareMoney, isPositive, saveUpNumber } from '@/core/helpers/money';
import { isEmpty } from '@/core/helpers/checks';
import type { AssetPreview } from '@/core/api/market';
import type { LeaseTerms } from '@/trade/leases/sums';
import { isOutOfBand, type PriceBand } from '@/trade/shelf/item';
import type { RentTransferRecord, TransferredLease } from '../api';

/** A rented-out item that is offered together with its lease. */
export interface TransferEntry {
  AssetId: string;
  /** The id of the lease; only for a new offer. */
  OrderId?: string;
  /** The number of the offer, once it exists. */
  GoodsNum?: Id;
}

export interface RentTransferRow extends Partial<Omit<RentTransferRecord, 'AssetId'>>, TransferEntry {
  facts?: AssetPreview;
  /** The price as typed. */
  price: string;
  description: string;
}

/** Adds the server's data about items and leases to the entries, in the same order. */
export const rowsOf = (
  entries: readonly TransferEntry[],
  records: readonly RentTransferRecord[],
  facts: readonly AssetPreview[],
): RentTransferRow[] =>
  entries.map((entry) => {
    const record = records.find(({ AssetId }) => sameId(AssetId, entry.AssetId));
    const { Price, Description } = record?.Goods ?? {};
    return {
      ...entry,
      ...record,
      facts: facts.find(({ AssetId }) => sameId(AssetId, entry.AssetId)),
      price: isEmpty(Price) || !Price ? '' : String(Price),
      description: Description ?? '',
    };
  });

/** A lease with the field names that listings have. */
export const termsOf = ({ Price, ...lease }: TransferredLease): LeaseTerms => ({ ...lease, RentPrice: Price });

/** By how many days the renter can still renew. */
export const daysToRenew = ({ MaxRentDay, RentDayMax3Multiple, RentDay }: TransferredLease): number =>
  MaxRentDay + (RentDayMax3Multiple ?? 0) - RentDay;

/** Whether the price is missing. "0" and "0." count as missing, so that nobody gives an item away by mistake. */
export const isWithoutPrice = ({ price }: RentTransferRow): boolean => !(Number(price) > 0);

/** The limit that a price exceeds: the renter's deposit, or the platform's maximum. */
export function limitOf({ price, Order, MaxSellPrice }: RentTransferRow): string | undefined {
  const limit = [Order?.Deposits, MaxSellPrice].find((most) => !isEmpty(most) && compareMoney(price, most) > 0);
  return limit === undefined ? undefined : saveUpNumber(limit);
}

/** Whether a price has to be confirmed: it is far from the item's reference price, or there is none. */
export const isUnusual = ({ price, RefPrice }: RentTransferRow, band: PriceBand): boolean =>
  isPositive(RefPrice)
    ? isOutOfBand(price, RefPrice, band)
    : isPositive(band.MinimumDiscount) || isPositive(band.MaximumMultiple);
