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
  /** The lease; for a new offer. */
  OrderId?: string;
  /** The offer, once there is one. */
  GoodsNum?: Id;
}

export interface RentTransferRow extends Partial<Omit<RentTransferRecord, 'AssetId'>>, TransferEntry {
  facts?: AssetPreview;
  /** As typed. */
  price: string;
  description: string;
}

/** Joins what the server knows about the items and their leases to the entries, in their order. */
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

/** How many more days the renter can have. */
export const daysToRenew = ({ MaxRentDay, RentDayMax3Multiple, RentDay }: TransferredLease): number =>
  MaxRentDay + (RentDayMax3Multiple ?? 0) - RentDay;

/** A price of "0" or "0." is none: nobody gives an item away by mistake. */
export const isWithoutPrice = ({ price }: RentTransferRow): boolean => !(Number(price) > 0);

/** The limit that a price exceeds: the renter's deposit, or the highest price that the platform takes. */
export function limitOf({ price, Order, MaxSellPrice }: RentTransferRow): string | undefined {
  const limit = [Order?.Deposits, MaxSellPrice].find((most) => !isEmpty(most) && compareMoney(price, most) > 0);
  return limit === undefined ? undefined : saveUpNumber(limit);
}

/** Whether a price is worth a second look: it is far from what the item is worth, or nobody knows what that is. */
export const isUnusual = ({ price, RefPrice }: RentTransferRow, band: PriceBand): boolean =>
  isPositive(RefPrice)
    ? isOutOfBand(price, RefPrice, band)
    : isPositive(band.MinimumDiscount) || isPositive(band.MaximumMultiple);
